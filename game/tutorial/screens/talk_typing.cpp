/*
 * Runs the reveal and the blinking marker as two routines on the owner. play() starts the typing,
 * and its natural end, skip() and a text that cannot be typed all meet in show_all(), which starts
 * the blinking if there is a marker.
 */
#include "game/tutorial/screens/talk_typing.h"

#include "engine/text/label.h"

namespace ns_tutorial {

bool talk_typing::play(float in_delay_start) {
    if (!txt_) return false;
    stop();
    if (sec_per_char_ > 0 && owner_.is_awake() && count_text() > 0)
        typing_ = owner_.start(do_typing(in_delay_start));
    else
        show_all();
    return true;
}

bool talk_typing::stop() {
    const bool was_typing = is_typing();
    owner_.stop(blink_);
    owner_.stop(typing_);
    return was_typing;
}

// Returns true for any existing label, even if nothing was being typed.
bool talk_typing::skip() {
    stop();
    show_all();
    return bool(txt_);
}

void talk_typing::set_indicator_count(int in_count) {
    count_indicator_ = std::max(in_count, 0);
    if (!is_typing()) show_all();
}

// A label of 10 characters with a marker of 1 has 9 to type.
int talk_typing::count_text() const { return txt_ ? std::max(txt_->characters() - count_indicator_, 0) : 0; }

// "Go on" has 4 characters that are not blank, so at 0.03 it takes 0.12 seconds. A start delay is
// not included.
float talk_typing::calc_duration() const {
    float duration = 0;
    for (int i = 0, count = count_text(); i < count; ++i) {
        if (!txt_->is_space(i)) duration += sec_per_char_;
    }
    return std::max(duration, 0.0f);
}

void talk_typing::show_all() {
    if (!txt_) return;
    owner_.stop(blink_);
    txt_->set_visible_characters(-1);
    if (count_indicator_ > 0) blink_ = owner_.start(do_blink());
}

routine talk_typing::do_typing(float in_delay_start) {
    txt_->set_visible_characters(0);
    if (in_delay_start > 0) co_await seconds(in_delay_start);
    for (int shown = 0; shown < count_text();) {
        co_await seconds(sec_per_char_);
        // The label may have gone during the wait.
        if (!txt_) co_return;
        ++shown;
        while (shown < count_text() && txt_->is_space(shown)) ++shown;
        txt_->set_visible_characters(shown);
    }
    show_all();
}

routine talk_typing::do_blink() {
    for (bool is_marker_shown = true; txt_; is_marker_shown = !is_marker_shown) {
        txt_->set_visible_characters(is_marker_shown ? -1 : count_text());
        co_await seconds(SEC_BLINK);
    }
}

}  // namespace ns_tutorial
