/*
 * Decides which notice, reward banner or toast is on screen, as they share one place. A request
 * becomes a message, a popup index with its arguments, and reaches take_turn, for notices and
 * banners by way of a frame timer. take_turn opens it or leaves it in waiting_, which the routine
 * show_waiting empties when the place is free. shown_ is the message opened last, and whether the
 * place is taken is judged by its popup. The loading notice and tooltips go straight to popup_mgr
 * and take no turn.
 */
#include "game/ui/notices/notice_mgr.h"

#include "engine/base/clocks.h"
#include "engine/base/format_text.h"
#include "engine/scene/component.h"
#include "engine/scene/node.h"
#include "engine/scene/rectangle.h"
#include "game/app/game_event_mgr.h"
#include "game/app/game_info_mgr.h"
#include "game/app/scenes/loading_helper.h"
#include "game/app/scenes/scene_mgr.h"
#include "game/battle/flow/battle_info_mgr.h"
#include "game/core/time/timer_helper.h"
#include "game/device/lang/lang_mgr.h"
#include "game/device/sound/sound_helper.h"
#include "game/economy/rewards/reward_data.h"
#include "game/tutorial/tutorial_mgr.h"
#include "game/ui/notices/notice_enum.h"
#include "game/ui/popups/popup.h"
#include "game/ui/popups/popup_index.h"
#include "game/ui/popups/popup_mgr.h"

using ns_popup::popup_enum;
using ns_popup::popup_mgr;
using ns_reward::reward_data;
using ns_timer::timer_enum;
using ns_timer::timer_helper;
using ns_unit::stat_enum;

CREATE_MANAGER(ns_notice::notice_mgr)

namespace ns_notice {

void notice_mgr::init() {
    on(game_event_mgr::instance().event_relogin, &notice_mgr::hide_notice);
    on(ns_tutorial::tutorial_mgr::instance().event_start, &notice_mgr::make_way);
}

// Takes a banner away when a tutorial starts. interrupt() puts it back in the queue if it was seen
// too briefly, and show_waiting brings it again once is_held_back allows it.
void notice_mgr::make_way() {
    if (!is_place_taken() || !is_held_back(shown_)) return;
    interrupt();
    if (!turns_.is_running()) turns_ = start(show_waiting());
}

// ---- turns

void notice_mgr::take_turn(message in_message) {
    // A newer message drops the waiting ones it replaces, so at most one toast waits, with the
    // latest content.
    std::erase_if(waiting_, [&](const message& each) { return replaces(in_message, each); });
    const bool is_held = is_held_back(in_message);
    // A message of the same kind may take over the popup that is open. A held banner gets no
    // further than the queue, even if the place is free.
    if (!is_held && (!is_place_taken() || replaces(in_message, shown_))) return open(std::move(in_message));
    // A notice doesn't wait. Here the place belongs to a banner or a toast, which has to give way;
    // banners and toasts themselves queue at the end.
    if (in_message.what == popup_enum::index::NOTICE) {
        interrupt();
        open(std::move(in_message));
    } else {
        waiting_.push_back(std::move(in_message));
    }
    // One routine serves the whole queue, so it is started only when the last one has ended. With
    // an empty queue it ends at once.
    if (!turns_.is_running()) turns_ = start(show_waiting());
}

// What was shown for less than a notice's time comes again, unless it is fading out already: then it is over.
void notice_mgr::interrupt() {
    // Without a popup the message counts as unfinished.
    const auto* popup = popup_mgr::instance().get_item(shown_.what);
    const bool is_over = popup && popup->state() == popup_enum::state::HIDING;
    // Adds up over several showings: 1 second now and 0.5 after the next opening make 1.5. The
    // copy in the queue takes the sum along, and open() resets only opened_at.
    shown_.seen_sec += clocks::real_time() - shown_.opened_at;
    // At the front, so that it returns before messages that have not been shown yet.
    if (!is_over && shown_.seen_sec < DURATION) waiting_.insert(waiting_.begin(), shown_);
    popup_mgr::instance().hide(shown_.what, false);
}

void notice_mgr::open(message in_message) {
    shown_ = std::move(in_message);
    shown_.opened_at = clocks::real_time();
    auto& popups = popup_mgr::instance();
    popups.reset_loading(shown_.what);  // or the last one, if it is about to open, would come in its place
    if (shown_.what == popup_enum::index::NOTICE_REWARD)
        popups.hide(shown_.what, false);  // a banner always starts afresh
    popups.show(shown_.what, shown_.line);
}

// A popup that is still loading counts too, or the next message would open before this one has
// appeared.
bool notice_mgr::is_place_taken() const {
    const auto& popups = popup_mgr::instance();
    return popups.is_show(shown_.what) || popups.is_loading(shown_.what);
}

// A banner would cover the lines of a story or a lesson, a boss's HP, and what the player is shown while
// buttons are off. A loading cover would hide it until it is over.
bool notice_mgr::is_held_back(const message& in_message) {
    // Notices and toasts fail this first test, so they are never held back.
    return in_message.what == popup_enum::index::NOTICE_REWARD &&
           (ns_tutorial::tutorial_mgr::instance().is_playing_anything() ||
            !game_info_mgr::instance().is_btn_click_enable() ||
            ns_battle::battle_info_mgr::instance().is_battle_ing() ||
            ns_loading::loading_helper::instance().is_covering());
}

// Banners with different texts tell of different things, such as a quest and a mission that one fight
// finished.
bool notice_mgr::replaces(const message& in_message, const message& in_older) {
    // The text is argument 1, after the title, as show_notice_reward lists them. Two banners with
    // the same text but different titles therefore replace each other.
    const auto text = [](const message& in_banner) {
        return convert_to_type<std::string>(in_banner.line, 1);
    };
    return in_message.what == in_older.what &&
           (in_message.what != popup_enum::index::NOTICE_REWARD || text(in_message) == text(in_older));
}

// Looks once a frame while something waits, including a banner that is held back for long.
routine notice_mgr::show_waiting() {
    while (!waiting_.empty()) {
        co_await next_frame();
        if (is_place_taken()) continue;
        // Takes the first message that may be shown now, not the first in line: during a fight a
        // toast overtakes a banner queued before it. It also finds nothing if hide_notice emptied
        // the queue during the frame, and the loop then ends.
        const auto found = std::ranges::find_if_not(waiting_, is_held_back);
        if (found == waiting_.end()) continue;
        message next = std::move(*found);
        waiting_.erase(found);
        open(std::move(next));
    }
}

// ---- notices and banners

bool notice_mgr::show_notice(std::string_view in_text, color in_color, float in_duration, bool in_is_show_bg,
                             bool in_is_show_block) {
    if (in_text.empty()) return false;
    args line{in_text, in_color, in_duration, in_is_show_bg, in_is_show_block};
    // Waits 0 frames while the game is paused and 1 otherwise. The result is that of starting the
    // timer, as take_turn decides later whether the notice opens.
    return timer_helper::instance().start_using_frame(
        timer_enum::type::DELAY_NOTICE, game_info_mgr::instance().is_pause() ? 0 : 1, *this,
        [this, line = std::move(line)] { take_turn({popup_enum::index::NOTICE, line}); }, true);
}

bool notice_mgr::show_error_notice(std::string_view in_lang_key) {
    return show_error_notice_using_str(lang_mgr::instance().get_text(in_lang_key));
}

// The sound plays at once, before the notice has had its turn. An unset text still gives a default
// message.
bool notice_mgr::show_error_notice_using_str(std::string_view in_text) {
    ns_sound::sound_helper::instance().play_effect_refuse();
    return show_notice(in_text.empty() ? "@ERROR_NONE" : in_text, ERROR_COLOR);
}

bool notice_mgr::show_notice_take() { return show_notice("@TAKE_NOTICE"); }

bool notice_mgr::show_noti_lock(bool in_is_lock) {
    return show_notice(in_is_lock ? "@LOCK_NOTI" : "@UNLOCK_NOTI");
}

bool notice_mgr::show_notice_reward(std::string_view in_text) { return show_notice_reward({}, in_text); }

bool notice_mgr::show_notice_reward(std::string_view in_title, std::string_view in_text) {
    return show_notice_reward(in_title, in_text, reward_data(), false);
}

bool notice_mgr::show_notice_reward(std::string_view in_title, std::string_view in_text,
                                    const reward_data& in_reward, bool in_use_value) {
    // Refused here, before a timer starts, so that nothing from the intro scenes turns up later.
    if (in_text.empty() || ns_scene::scene_mgr::instance().is_current_scene_intro_all()) return false;
    // The order matters: replaces() reads the text at index 1.
    args banner{in_title, in_text, in_reward, in_use_value};
    return timer_helper::instance().start_using_frame(
        timer_enum::type::DELAY_NOTICE_REWARD, 1, *this,
        [this, banner = std::move(banner)] { take_turn({popup_enum::index::NOTICE_REWARD, banner}); });
}

// Puts in_contents into the COMPLETE_TITLE text to make the banner's title. An empty in_text is
// refused by show_notice_reward.
bool notice_mgr::show_notice_reward_succ(std::string_view in_contents, std::string_view in_text,
                                         const reward_data& in_reward) {
    if (in_contents.empty()) return false;
    return show_notice_reward(format_text(lang_mgr::instance().get_text("COMPLETE_TITLE"), in_contents),
                              in_text, in_reward, false);
}

bool notice_mgr::show_notice_loading(bool in_is_show_block) {
    is_show_loading_msg_ = true;
    does_loading_block_ = in_is_show_block;
    return popup_mgr::instance().show(popup_enum::index::NOTICE_LOADING, {in_is_show_block});
}

bool notice_mgr::hide_notice_loading() {
    is_show_loading_msg_ = does_loading_block_ = false;
    return popup_mgr::instance().hide(popup_enum::index::NOTICE_LOADING);
}

// A scene change takes the notice away without hiding it.
bool notice_mgr::is_show_loading_msg() const {
    // Needs both the request and a popup that is open or loading. notice_loading asks this once a
    // second and hides itself when it turns false.
    constexpr auto NOTE = popup_enum::index::NOTICE_LOADING;
    const auto& popups = popup_mgr::instance();
    return is_show_loading_msg_ && (popups.is_show(NOTE) || popups.is_loading(NOTE));
}

// A scene change can leave does_loading_block_ set, so it counts only together with a loading
// notice that is still there.
bool notice_mgr::is_loading_blocking() const { return does_loading_block_ && is_show_loading_msg(); }

void notice_mgr::hide_notice() {
    // The queue and the timers go first, since a pending timer would call take_turn and open its
    // message after the hiding. show_waiting ends by itself when it finds the queue empty. Waiting
    // toasts are dropped as well, but one on screen stays.
    waiting_.clear();
    timer_helper::instance().remove_items(timer_enum::type::DELAY_NOTICE);
    timer_helper::instance().remove_items(timer_enum::type::DELAY_NOTICE_REWARD);
    popup_mgr::instance().hide(popup_enum::index::NOTICE);
    popup_mgr::instance().hide(popup_enum::index::NOTICE_REWARD);
    hide_notice_loading();
}

void notice_mgr::screen_changed() {
    // A toast opened at 10.0 stays if the screen changes at 10.3 and goes if it changes at 10.6.
    // It doesn't come back, as this bypasses interrupt(). Banners stay in both cases.
    constexpr float SAME_ACTION_SEC = 0.5f;  // a popup may close or follow along with the message
    if (shown_.what != popup_enum::index::NOTICE_REWARD &&
        clocks::real_time() - shown_.opened_at > SAME_ACTION_SEC)
        popup_mgr::instance().hide(shown_.what);
}

// ---- toasts and tooltips

bool notice_mgr::show_toast(args in_line) {
    // The caller gets true even if the toast has to wait.
    take_turn({popup_enum::index::TOAST_MSG, std::move(in_line)});
    return true;
}

bool notice_mgr::show_toast_msg(std::string_view in_text) {
    // The four arguments are kind, text, reward and stat; the ones a kind doesn't use are filled
    // with empty values.
    return !in_text.empty() &&
           show_toast({notice_enum::toast_type::NORMAL, in_text, reward_data(), stat_enum::index::NONE});
}

bool notice_mgr::show_toast_msg(const reward_data& in_reward) {
    return in_reward.is_valid() &&
           show_toast({notice_enum::toast_type::REWARD, "", in_reward, stat_enum::index::NONE});
}

bool notice_mgr::show_toast_msg(stat_enum::index in_stat, std::string_view in_value) {
    // The value of the stat travels in the place of the text.
    return in_stat != stat_enum::index::NONE &&
           show_toast({notice_enum::toast_type::STAT, in_value, reward_data(), in_stat});
}

bool notice_mgr::hide_toast_msg() { return popup_mgr::instance().hide(popup_enum::index::TOAST_MSG); }

bool notice_mgr::show_tooltip(const component* in_what, std::string_view in_text) {
    return in_what && show_tooltip(&in_what->body(), in_text);
}

bool notice_mgr::show_tooltip(const node* in_what, std::string_view in_text) {
    if (!in_what || !in_what->rect() || in_text.empty()) return false;
    // Hands over the node itself rather than a position.
    return popup_mgr::instance().show(popup_enum::index::TOOLTIP, {in_text, ref(in_what)});
}

bool notice_mgr::hide_tooltip() { return popup_mgr::instance().hide(popup_enum::index::TOOLTIP); }

}  // namespace ns_notice
