/*
 * Checks the typed name in two stages: at once against the local rules and, after a pause in
 * typing, with the server. onInputNickname restarts the timer, onNicknameExistCheck sends the
 * request and remembers its name in requested_name_, and onNicknameExist shows the answer only if
 * the field still holds that name. What happens with a chosen name is up to the derived class's
 * onChooseClick.
 */
#include "game/net/account/screens/nickname_popup.h"

#include <algorithm>

#include "engine/device/device.h"
#include "engine/input/input.h"
#include "engine/scene/binder.h"
#include "engine/text/label.h"
#include "engine/ui/text_field.h"
#include "game/app/game_event_mgr.h"
#include "game/app/game_info_mgr.h"
#include "game/core/node_helpers.h"
#include "game/core/time/timer_helper.h"
#include "game/device/lang/lang_mgr.h"
#include "game/device/lang/nickname_mgr.h"
#include "game/net/session/session.h"

using ns_network::session;
using ns_nickname::nickname_mgr;
using ns_timer::timer_enum;
using ns_timer::timer_helper;

namespace ns_account {

void nickname_popup::bind(binder& b) {
    popup::bind(b);
    b.part("input_nickname", input_nickname_);
    b.part("txt_warning", game_obj_txt_warning_);
    b.part("txt_enable", game_obj_txt_enable_);
    b.part("txt_forbidden", txt_forbidden_);
    b.action("onInputNickname", &nickname_popup::onInputNickname);
    b.action("onChooseClick", &nickname_popup::onChooseClick);
}

void nickname_popup::listen() {
    on(session::instance().event_nickname_exist, &nickname_popup::onNicknameExist);
    on(game_event_mgr::instance().event_click_reset, [this] { set_did_click(false); });
}

void nickname_popup::started() {
    // On a device with a screen keyboard, the player has to tap the field first.
    if (input_nickname_ && !device::has_screen_keyboard()) input_nickname_->focus();
}

void nickname_popup::update() {
    if (did_click() || !input_nickname_) return;
    if (is_enter_released()) onChooseClick();
    if (input::is_released("tab")) input_nickname_->focus();
}

std::string nickname_popup::nickname() const {
    return input_nickname_ ? input_nickname_->text() : std::string();
}

// Like the server, it ignores the case of Latin letters.
bool nickname_popup::is_own_name() const {
    const auto lower = [](char in) {
        return in >= 'A' && in <= 'Z' ? static_cast<char>(in - 'A' + 'a') : in;
    };
    const auto& info = game_info_mgr::instance();
    // Only A to Z are folded, so "ANNA" matches "Anna", while other characters must be equal as
    // they are. The displayed name is compared exactly.
    return std::ranges::equal(nickname(), info.nickname(), {}, lower, lower) ||
           nickname() == info.nickname_view();
}

// Checks with the server once the player stops typing.
void nickname_popup::onInputNickname() {
    constexpr float PAUSE = 0.5f;
    hide_texts();
    // Removing the waiting timer starts the pause anew: input at 0.0 and 0.3 seconds leads to one
    // check at about 0.8. It comes before the local check, so that an invalid name also cancels
    // the check of the earlier one.
    timer_helper::instance().remove_items(timer_enum::type::NICKNAME_EXIST_TO_SERVER);
    if (check_exception_input()) return;
    timer_helper::instance().start_using_sec(
        timer_enum::type::NICKNAME_EXIST_TO_SERVER, PAUSE, true, *this, [this] { onNicknameExistCheck(); },
        true);
}

// The server would report the player's own name as taken, since the request doesn't say who asks.
void nickname_popup::onNicknameExistCheck() {
    if (check_exception_input() || is_own_name()) return;
    // If the send is refused, requested_name_ keeps its value, so an answer still under way is
    // compared with its own name.
    if (session::instance().nickname_exist(nickname())) requested_name_ = nickname();
}

// If the player typed on meanwhile, or opened the popup again, the response is about an earlier name, and
// only now can the next request be sent.
void nickname_popup::onNicknameExist(bool in_is_exist) {
    // For example, if "Ann" was requested and the field now holds "Anna", the answer for "Ann" is
    // dropped and "Anna" is checked. The exchange empties requested_name_ so that no later answer
    // is matched with the old name.
    if (std::exchange(requested_name_, {}) != nickname()) return onNicknameExistCheck();
    hide_texts();
    if (check_exception_input()) return;
    set_visible_obj(in_is_exist ? game_obj_txt_warning_ : game_obj_txt_enable_, true);
}

bool nickname_popup::check_exception_input() {
    std::string forbidden;
    auto found = nickname_mgr::check_exception(nickname(), forbidden);
    // Only a forbidden word gets a text here. Other failures just make the function return true.
    if (!forbidden.empty()) {
        set_text(txt_forbidden_, format_text(lang_mgr::instance().get_text("NICKNAME_ERROR_FORBIDDEN"),
                                             label::plain(forbidden)));
        set_visible_obj(txt_forbidden_, true);
    }
    return found != ns_nickname::nickname_enum::CHECK_RESULT::SUCC;
}

void nickname_popup::hide_texts() {
    set_visible_obj(game_obj_txt_warning_, false);
    set_visible_obj(game_obj_txt_enable_, false);
    set_visible_obj(txt_forbidden_, false);
}

}  // namespace ns_account
