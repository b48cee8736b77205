/*
 * Opens only for a player who isn't a new user, with an empty text field. The button and the Enter
 * key both lead to onConfirmClick, which compares the text and hands over to the derived class's
 * run(). If run() returns true, the popup hides; a wrong word or a false result gives a notice and
 * leaves it open.
 */
#include "game/net/account/screens/account_confirm_popup.h"

#include "engine/base/letters.h"
#include "engine/input/input.h"
#include "engine/scene/binder.h"
#include "engine/ui/text_field.h"
#include "game/app/game_event_mgr.h"
#include "game/app/game_info_mgr.h"
#include "game/ui/notices/notice_mgr.h"
#include "game/ui/notices/refuse.h"

using ns_notice::notice_mgr;

namespace ns_account {

void account_confirm_popup::bind(binder& b) {
    popup::bind(b);
    b.part("input", input_);
    b.action("onConfirmClick", &account_confirm_popup::onConfirmClick);
}

void account_confirm_popup::listen() {
    on(game_event_mgr::instance().event_click_reset, [this] { set_did_click(false); });
}

bool account_confirm_popup::set_info(const args&) {
    if (game_info_mgr::instance().is_new_user()) return ns_notice::refuse("ACCOUNT_EMPTY_NOTI");
    set_text(input_, "");
    return true;
}

void account_confirm_popup::update() {
    if (did_click() || !input_) return;
    if (is_enter_released()) onConfirmClick();
    if (input::is_released("tab")) input_->focus();
}

void account_confirm_popup::onConfirmClick() {
    // Only the typed text is put in upper case, so word_ must be in upper case itself: "delete"
    // then matches "DELETE".
    if (!input_ || upper_case(input_->text()) != word_)
        notice_mgr::instance().show_error_notice(help_);
    else if (run())
        hide();
    else
        notice_mgr::instance().show_error_notice();
}

}  // namespace ns_account
