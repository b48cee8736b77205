/*
 * Keeps the open mails and the history in two separate lists with shared rules for adding and
 * finding, and announces changes through the events of message_box_mgr. A relogin empties the open
 * list, a change of player the history. Adding a mail raises no event: whoever fills a list resets
 * it first, and that reset's event announces the new rows too.
 */
#include "game/social/mail/message_box_info_mgr.h"

#include <algorithm>

#include "game/app/game_event_mgr.h"
#include "game/social/mail/message_box_mgr.h"

CREATE_MANAGER(ns_message_box::message_box_info_mgr)
CREATE_MANAGER(ns_message_box::message_box_record_info_mgr)

namespace ns_message_box {

using mail_state = message_box_enum::state;

bool message_box_info_mgr_abstract::add_item(message_box_info in_mail) {
    const bool is_open = in_mail.state == mail_state::NORMAL || in_mail.state == mail_state::NEW;
    const bool is_state_proper = is_record_ ? in_mail.is_record() : is_open;
    // A repeated number keeps the first mail, so lookups and removals by number stay unambiguous.
    if (in_mail.no < 0 || static_cast<int>(in_mail.type) < 0 || !is_state_proper ||
        get_item_using_no(in_mail.no))
        return false;
    items_.push_back(std::move(in_mail));
    return true;
}

// The pointer leads into the vector and is valid only until the list changes.
const message_box_info* message_box_info_mgr_abstract::get_item_using_no(int in_no) const {
    const auto found = std::ranges::find(items_, in_no, &message_box_info::no);
    return found == items_.end() ? nullptr : &*found;
}

void message_box_info_mgr::init() {
    on(game_event_mgr::instance().event_relogin, &message_box_info_mgr::reset);
}

void message_box_info_mgr::reset() {
    items_.clear();
    set_alarm_count(0);
    message_box_mgr::instance().event_refresh.raise();
}

bool message_box_info_mgr::remove_item(int in_no) {
    if (std::erase_if(items_, [=](const auto& in_mail) { return in_mail.no == in_no; }) == 0) return false;
    // Counts down from 0 after a list request, so taking three mails leaves -3.
    set_alarm_count(alarm_count_ - 1);
    return true;
}

bool message_box_info_mgr::mark_read(int in_no) {
    const auto found = std::ranges::find(items_, in_no, &message_box_info::no);
    if (found == items_.end() || found->state != mail_state::NEW) return false;
    found->state = mail_state::NORMAL;
    return true;
}

void message_box_info_mgr::set_alarm_count(int in_count) {
    alarm_count_ = in_count;
    message_box_mgr::instance().event_count_refresh.raise();
}

void message_box_record_info_mgr::init() {
    on(game_event_mgr::instance().event_player_change, &message_box_record_info_mgr::reset);
}

void message_box_record_info_mgr::reset() {
    items_.clear();
    message_box_mgr::instance().event_record_refresh.raise();
}

void message_box_record_info_mgr::sort() {
    // Fewer seconds passed means more recent: 30 comes before 500. Equal times are ordered by
    // number.
    std::ranges::sort(items_, {},
                      [](const auto& in_mail) { return std::pair(in_mail.time_passed, in_mail.no); });
}

}  // namespace ns_message_box
