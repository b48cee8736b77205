/*
 * Edits UTF-8 text with a caret, a selection and an input method's composition, and displays it
 * through a label. Taking the focus starts a routine that asks for the keyboard and applies the
 * typed keys each frame; edits replace a range of bytes, move the caret and redraw. The caret and
 * the anchor are byte offsets into the stored text and differ while something is selected.
 * Composed text is kept apart from the stored text until it is finished. One field at a time has
 * the focus, and the previous one leaves before the next takes it.
 */
#include "engine/ui/text_field.h"

#include "engine/base/clocks.h"
#include "engine/base/utf8.h"
#include "engine/input/input.h"
#include "engine/render/camera.h"
#include "engine/scene/binder.h"
#include "engine/scene/rectangle.h"
#include "engine/text/label.h"
#include "engine/ui/pointers.h"

REGISTER_COMPONENT(text_field);

namespace {

constexpr float BLINK_SECONDS = 0.5f;
constexpr double DOUBLE_TAP_SECONDS = 0.4;
constexpr std::string_view PASSWORD_DOT = "•";

// In UTF-8 the bytes after the first of a code point have the form 10xxxxxx, so "é", which is c3
// a9, counts once.
bool begins_field_letter(char in_byte) { return (static_cast<unsigned char>(in_byte) & 0xc0) != 0x80; }

size_t field_letters(std::string_view in_text) {
    return static_cast<size_t>(std::count_if(in_text.begin(), in_text.end(), begins_field_letter));
}

// The byte offset after so many code points.
size_t after_field_letters(std::string_view in_text, size_t in_count) {
    size_t at = 0;
    // Runs on over continuation bytes once the count is used up, so that the offset never splits a
    // letter: one letter into "éa" is 2.
    while (at < in_text.size() && (in_count > 0 || !begins_field_letter(in_text[at]))) {
        in_count -= begins_field_letter(in_text[at]);
        ++at;
    }
    return at;
}

}  // namespace

void text_field::bind(binder& b) {
    b.value("value", text_);
    b.value("limit", limit_);
    b.value("kind", kind_);
    b.value("lines", has_lines_);
    b.value("read_only", is_read_only_);
    change_.bind(b, "change");
    submit_.bind(b, "submit");
    end_.bind(b, "end");
    b.part("text", shown_);
    b.part("placeholder", placeholder_);
    b.part("caret", caret_mark_);
    b.part("selection", selection_);
    b.part("composed", underline_);
}

void text_field::init() {
    if (shown_) {
        text_style style = shown_->style();
        style.is_plain = true;  // typed text is not markup
        style.wraps = has_lines_;
        style.smallest = 0;
        shown_->set_style(style);
    }
    show_text(std::string(text_));
}

void text_field::listen() {
    // A press on nothing, or on something outside this field, takes the focus away.
    on(pointers::event_press, [this](const pointer& in_finger) {
        if (has_focus() && !(in_finger.pressed && in_finger.pressed->is_below(body()))) leave();
    });
}

std::string text_field::readable_text() const { return shown_ ? shown_->readable_text() : text_; }

// ---- the text

int text_field::length() const { return static_cast<int>(field_letters(text_)); }

void text_field::set_text(std::string_view in_text) {
    std::string before = text_;
    show_text(in_text);
    // Compares the text after the limit has cut it: with a limit of 3, setting "abcd" over "abc"
    // raises nothing.
    if (text_ != before) notify(event_change, change_);
}

void text_field::show_text(std::string_view in_text) {
    if (limit_ > 0) in_text = in_text.substr(0, after_field_letters(in_text, static_cast<size_t>(limit_)));
    text_ = in_text;
    move_caret(text_.size());
}

void text_field::set_read_only(bool in_is) {
    is_read_only_ = in_is;
    if (in_is) leave();
}

void text_field::notify(event<const std::string&>& in_event, const named_action& in_action) {
    ref<text_field> self = this;
    std::string text = text_;  // a handler may change it
    in_event.raise(text);
    action_call call;
    call.text = text;
    if (self) in_action.call(body(), call);
}

// ---- the focus

void text_field::focus() {
    if (has_focus() || is_read_only_ || !shown_ || !is_awake()) return;
    if (focused_) focused_->leave();
    focused_ = this;
    move_caret(text_.size());
    writing_ = start(write());
}

void text_field::leave() {
    if (!has_focus()) return;
    ref<text_field> self = this;
    finish_composing();
    // Finishing the composition can raise a change, and its handler may destroy this field or move
    // the focus.
    if (!self || !has_focus()) return;
    stop_writing();
    notify(event_end, end_);
}

void text_field::stop_writing() {
    // Must come before move_caret() below, whose redraw hides the caret and the selection and
    // scrolls back to the start only when the focus is gone.
    focused_ = nullptr;
    composed_.clear();
    stop(writing_);
    input::ask_for_text(nullptr);
    move_caret(caret_);
}

void text_field::select_all() {
    move_caret(0);
    move_caret(text_.size(), true);
}

void text_field::click(const pointer& in_finger) {
    bool is_second = clocks::real_time() - clicked_at_ < DOUBLE_TAP_SECONDS;
    clicked_at_ = clocks::real_time();
    focus();
    // Comes before the touch is looked up, because it changes the text, and its handlers may take
    // the focus away.
    finish_composing();
    if (!has_focus()) return;
    // The label draws its text moved by the shift, so that is taken off to find the touched byte.
    vec2 touched = shown_->body().to_local(in_finger.place) - shown_->shift();
    if (is_second)
        select_all();
    else
        move_caret(place_of_shown(shown_->byte_at(touched)));
}

routine text_field::write() {
    while (shown_ && has_focus()) {
        ask_for_keyboard();
        // The caret is on for the first half of each second: 1.2 leaves 0.2 and shows it, 1.7
        // leaves 0.7 and hides it. move_caret() resets the time, so it stays visible during
        // typing.
        if (caret_mark_) caret_mark_->set_active(std::fmod(since_change_, 2 * BLINK_SECONDS) < BLINK_SECONDS);
        co_await next_frame();
        since_change_ += clocks::real_frame_time();
        // The label may have gone during the wait, and the key handling uses it without a test.
        if (shown_) take_keys();
    }
}

void text_field::ask_for_keyboard() const {
    area place;
    if (camera* view = body().rect() ? shown_->view() : nullptr) {
        auto corners = body().rect()->world_corners();
        place = area::from_corners(view->to_screen(corners[0]), view->to_screen(corners[2]));
    }
    input::ask_for_text(&place);
}

// ---- typing

bool text_field::take_edit_key(char in_key) {
    auto beside = [&](int in_steps) {
        return place_of_shown(shown_->byte_beside(shown_place(caret_), in_steps));
    };
    // Codes from SELECT_LEFT up keep the anchor and so extend the selection; those that only move
    // the caret must stay below it.
    const bool selects = in_key >= input::SELECT_LEFT;
    switch (in_key) {
        case input::CARET_LEFT:
        case input::SELECT_LEFT: return move_caret(beside(-1), selects), true;
        case input::CARET_RIGHT:
        case input::SELECT_RIGHT: return move_caret(beside(1), selects), true;
        case input::CARET_HOME:
        case input::SELECT_HOME: return move_caret(0, selects), true;
        case input::CARET_END:
        case input::SELECT_END: return move_caret(text_.size(), selects), true;
        case input::SELECT_ALL: return select_all(), true;
        default: return false;
    }
}

void text_field::take_keys() {
    std::string before = text_, typed = input::typed();
    bool is_submitted = false;
    // Typed letters end the composition. The label is redrawn without it first, because the steps
    // beside the caret are looked up in the displayed text.
    if (!typed.empty() && !std::exchange(composed_, {}).empty()) show();
    // In a field of one line, a line break submits and the rest is dropped: "ab\ncd" enters "ab".
    for (size_t at = 0; at < typed.size() && !is_submitted;) {
        size_t end = at + after_field_letters(std::string_view(typed).substr(at), 1);
        is_submitted = typed[at] == '\n' && !has_lines_;
        if (!is_submitted && !take_edit_key(typed[at]))
            take_letter(std::string_view(typed).substr(at, end - at));
        at = end;
    }
    take_composed();
    ref<text_field> self = this;
    if (text_ != before) notify(event_change, change_);
    if (!self || !is_submitted) return;
    stop_writing();  // a listener may focus it again, as the chat does
    notify(event_submit, submit_);
    if (self) notify(event_end, end_);
}

void text_field::take_letter(std::string_view in_letter) {
    size_t from = std::min(caret_, anchor_), to = std::max(caret_, anchor_);
    char first = in_letter[0];
    if (first == '\b' || first == '\x7f') {
        size_t beside = place_of_shown(shown_->byte_beside(shown_place(caret_), first == '\b' ? -1 : 1));
        // Without a selection, one step beside the caret is erased: in "abc" with the caret at 2,
        // backspace removes bytes 1 to 2. With one, only the selection goes.
        if (from == to) from = std::min(caret_, beside), to = std::max(caret_, beside);
        return replace(from, to, {});
    }
    // A refused letter leaves the selection as it is, instead of erasing it.
    if (std::string letter = accepted(in_letter); !letter.empty()) replace(from, to, letter);
}

std::string text_field::allowed(std::string_view in_letters) const {
    std::string letters;
    while (!in_letters.empty()) {
        const char32_t letter = take_code_point(in_letters);
        if (is_allowed(letter)) append_code_point(letters, letter);
    }
    return letters;
}

std::string text_field::accepted(std::string_view in_letters) const {
    const size_t from = std::min(caret_, anchor_), to = std::max(caret_, anchor_);
    // Selected letters are about to be replaced and don't count: with a limit of 5 and "ll"
    // selected in "hello", 3 are kept and 2 more fit. The minimum below stops the subtraction from
    // wrapping when the text is already over the limit.
    const size_t kept = field_letters(text_) - field_letters(std::string_view(text_).substr(from, to - from));
    const size_t limit = limit_ < 1 ? std::string::npos : static_cast<size_t>(limit_);
    const std::string letters = allowed(in_letters);
    return letters.substr(0, after_field_letters(letters, limit - std::min(limit, kept)));
}

bool text_field::is_allowed(char32_t in_letter) const {
    // Digits only, so a sign, a decimal point or a line break is refused.
    if (kind_ == kind::NUMBER) return in_letter >= '0' && in_letter <= '9';
    if (in_letter < ' ') return in_letter == '\n';
    return !shown_ || shown_->style().letters->has_glyph(in_letter);
}

void text_field::take_composed() {
    // The method may shorten it, as from "zhong guo" to two letters, so the limit only cuts the result.
    std::string composed = accepted(input::composed()).empty() ? "" : allowed(input::composed());
    // This runs each frame, and an unchanged composition must not reach move_caret(), which would
    // restart the blinking and redraw.
    if (composed == composed_) return;
    if (caret_ != anchor_) take_letter("\b");  // it replaces the selection
    composed_ = std::move(composed);
    move_caret(caret_);
}

void text_field::finish_composing() {
    if (!has_focus() || input::composed().empty()) return;
    // The letters are copied out before the composition is ended, cut to the limit, and then put
    // in place of any selection.
    std::string before = text_, letters = accepted(input::composed());
    input::end_composing();
    composed_.clear();
    replace(std::min(caret_, anchor_), std::max(caret_, anchor_), letters);
    if (text_ != before) notify(event_change, change_);
}

void text_field::replace(size_t in_from, size_t in_to, std::string_view in_letters) {
    text_.replace(in_from, in_to - in_from, in_letters);
    move_caret(in_from + in_letters.size());
}

void text_field::move_caret(size_t in_to, bool in_selects) {
    // Code that changes the text has to end here, so that the caret and the anchor stay within it
    // and the display follows.
    caret_ = std::min(in_to, text_.size());
    if (!in_selects) anchor_ = caret_;
    since_change_ = 0;
    show();
}

// ---- display

std::string text_field::shown_text() const {
    std::string text = text_;
    // Only this copy gets the composed letters, at the caret; in a password they become dots as
    // well.
    text.insert(caret_, composed_);
    if (kind_ != kind::PASSWORD) return text;
    std::string dots;
    for (size_t i = 0; i < field_letters(text); ++i) dots += PASSWORD_DOT;
    return dots;
}

size_t text_field::shown_place(size_t in_byte) const {
    if (kind_ != kind::PASSWORD) return in_byte;
    // Each letter is displayed as a dot of three bytes: in "éa", byte 2 lies after one letter and
    // so at 3. place_of_shown() goes the other way, from 3 to one letter to byte 2.
    return field_letters(std::string_view(text_).substr(0, in_byte)) * PASSWORD_DOT.size();
}

size_t text_field::place_of_shown(size_t in_byte) const {
    return kind_ == kind::PASSWORD ? after_field_letters(text_, in_byte / PASSWORD_DOT.size()) : in_byte;
}

void text_field::show() {
    if (placeholder_) placeholder_->set_active(text_.empty() && composed_.empty());
    if (caret_mark_) caret_mark_->set_active(has_focus());
    if (selection_) selection_->set_active(has_focus() && caret_ != anchor_);
    if (underline_) underline_->set_active(!composed_.empty());
    if (!shown_) return;
    const std::string text = shown_text();
    shown_->set_text(text);

    // Shows the start of the text, or while focused scrolls to keep the caret visible.
    node& line = shown_->body();
    // The caret stands behind the composed text, which has no selection.
    const size_t composed =
        kind_ == kind::PASSWORD ? field_letters(composed_) * PASSWORD_DOT.size() : composed_.size();
    area caret = shown_->caret(shown_place(caret_) + composed), anchor = shown_->caret(shown_place(anchor_));
    area begin = shown_->caret(0), end = shown_->caret(text.size());
    vec2 shift;
    if (rectangle* around = has_focus() && line.parent() ? line.parent()->rect() : nullptr) {
        auto between = [](float in_value, float in_low, float in_high) {
            // The bounds can cross, as when the caret is wider than the view. The upper one then
            // wins, where std::clamp would be undefined.
            return std::min(std::max(in_value, in_low), in_high);
        };
        area view = around->local_area();
        vec2 low = view.low() - line.position(), high = view.high() - line.position();  // in the line's space
        shift = shown_->shift();
        // Moves the text just far enough to show the caret: in a view from 0 to 100, a thin caret
        // at 150 changes a shift of 0 to -50.
        shift.x = between(shift.x, low.x - caret.x, high.x - caret.right());
        // Leaves no needless gap behind the text: if it then shrinks to end at 120, the shift of
        // -50 becomes -20.
        shift.x = between(shift.x, std::min(0.0f, high.x - end.right()), std::max(0.0f, low.x - begin.x));
        shift.y = between(shift.y, low.y - caret.y, high.y - caret.top());
        // Here y grows upwards, so the upper bound comes from the bottom of the last line and the
        // lower one from the top of the first.
        shift.y = between(shift.y, std::min(0.0f, high.y - begin.top()), std::max(0.0f, low.y - end.y));
    }
    shown_->set_shift(shift);

    auto cover = [&](const ref<node>& in_mark, area in_place, float in_least_width) {
        rectangle* mark = in_mark ? in_mark->rect() : nullptr;
        if (!mark) return;
        mark->set_size({std::max(in_place.width, in_least_width), in_place.height});
        // A position places the mark's pivot, not its middle: a mark 10 wide with its pivot at the
        // left edge is moved by -5.
        vec2 off_middle = mark->size() * (mark->pivot() - vec2{0.5f, 0.5f});
        in_mark->set_world_position(line.to_world(in_place.center() + shift + off_middle));
    };
    cover(caret_mark_, caret, caret_mark_ && caret_mark_->rect() ? caret_mark_->rect()->size().x : 0);
    vec2 low{std::min(caret.x, anchor.x), std::min(caret.y, anchor.y)};
    vec2 high{std::max(caret.right(), anchor.right()), std::max(caret.top(), anchor.top())};
    cover(selection_, area::from_corners(low, high), 0);
    // During composition the anchor is where the composed text begins and the caret where it ends,
    // so the same corners span it; the mark keeps its own height along their lower edge.
    if (rectangle* line_below = underline_ ? underline_->rect() : nullptr)
        cover(underline_, area::from_corners(low, {high.x, low.y + line_below->size().y}), 0);
}

// An empty text is replaced by the alternative; the result tells only whether there is a field.
bool set_text(const ref<text_field>& in_field, std::string_view in_text, std::string_view in_else) {
    if (in_field) in_field->set_text(in_text.empty() ? in_else : in_text);
    return bool(in_field);
}
