/*
 * Remembers which mails are being taken, so that their rewards can still be granted if the game
 * stops before the answer. begin() stores an entry for each mail, commit() confirms those that the
 * server took and grants them, and an entry leaves the list once its grant has succeeded. Without
 * an answer, settle() compares the unconfirmed entries with the history, passes the taken ones to
 * commit() and drops the others. Confirmed entries whose grant failed stay and are tried again at
 * each commit.
 */
#include "game/social/mail/message_box_journal.h"

#include <algorithm>

#include "engine/base/format_text.h"
#include "engine/base/texts.h"
#include "game/app/game_info_mgr.h"
#include "game/economy/rewards/reward_claim.h"
#include "game/economy/rewards/reward_data_list.h"
#include "game/economy/rewards/reward_mgr.h"
#include "game/economy/rewards/reward_type.h"
#include "game/liveops/mission/mission_daily_info_mgr.h"
#include "game/roster/soldiers/soldier_info_mgr.h"
#include "game/roster/soldiers/soldier_mgr.h"
#include "game/save/logs/log_connect_mgr.h"
#include "game/save/logs/log_enum.h"
#include "game/save/logs/log_event_mgr.h"
#include "game/save/save_data_mgr.h"
#include "game/social/mail/message_box_info_mgr.h"
#include "game/ui/notices/notice_mgr.h"
#include "game/ui/popups/popup_index.h"
#include "game/ui/popups/popup_mgr.h"

CREATE_MANAGER(ns_message_box::message_box_journal)

namespace ns_message_box {

using ns_reward::reward_data;
using ns_save_data::save_data_mgr;

namespace {

// Decided at the grant, so that the second of two mails with one new soldier also becomes pieces.
reward_data reward_to_grant(const message_box_journal::entry& in_entry) {
    using enum ns_reward::reward_enum::type;
    const int index = in_entry.reward_index;
    // The amount of pieces comes from soldier_mgr; the mail's own amount is not used in this case.
    if (in_entry.reward_type == SOLDIER && ns_unit::soldier::soldier_info_mgr_my::instance().is_alive(index))
        return {SOLDIER_PIECE, index, ns_unit::soldier::soldier_mgr::instance().get_soul_stone_count(index)};
    return {in_entry.reward_type, index, in_entry.reward_value};
}

void report_taken_mails(const std::vector<message_box_enum::type>& in_types) {
    using enum message_box_enum::type;
    // Web shop purchases are sent one by one, daily rewards as one sum: two such mails add 2.
    for (const auto type : in_types) {
        if (type == IAP_WEB_SHOP)
            ns_log::log_event_mgr::instance().send(ns_log::log_enum::EVENT_WEBSHOP_PURCHASE);
    }
    if (const auto daily_count = static_cast<int>(std::ranges::count(in_types, DAILY_REWARD_WEB_SHOP))) {
        ns_mission::daily::mission_daily_info_mgr::instance().add_value(
            ns_mission::daily::mission_daily_enum::condition::OSKELD_DAILY_CLAIM, daily_count);
    }
}

}  // namespace

// is_reported is not saved, so a grant that still fails is reported again after a restart.
void message_box_journal::entry::fields(archive& a) {
    a("no", no);
    a("type", type);
    a("reward_type", reward_type);
    a("reward_index", reward_index);
    a("reward_value", reward_value);
    a("is_confirmed", is_confirmed);
}

void message_box_journal::saved_data::fields(archive& a) { a("items", items); }

bool message_box_journal::load_from_save_data(saved_data in_data) {
    data_ = std::move(in_data);
    return true;
}

void message_box_journal::begin(const std::vector<const message_box_info*>& in_mails) {
    for (const message_box_info* mail : in_mails) {
        // A mail that is taken again after an unanswered request keeps its first entry. A second
        // one would grant the reward twice.
        if (std::ranges::count(data_.items, mail->no, &entry::no) > 0) continue;
        const reward_data& reward = mail->reward;
        // The reward is copied, because the mail leaves its list at the answer and is not saved
        // itself.
        data_.items.push_back({mail->no, mail->type, reward.type(), reward.index(), reward.value()});
    }
    save();
    save_data_mgr::instance().save_now();
}

void message_box_journal::commit(const std::vector<int>& in_numbers) {
    // The grants and the shortened journal belong in one write. If only one of them were stored, a
    // reward could be lost or granted again.
    save_data_mgr::instance().write_together([&] {
        std::vector<message_box_enum::type> types;
        for (entry& each : data_.items) {
            // Entries confirmed earlier are skipped, so a repeated grant does not report their
            // types a second time.
            if (each.is_confirmed || std::ranges::count(in_numbers, each.no) == 0) continue;
            each.is_confirmed = true;
            types.push_back(each.type);
        }
        grant_confirmed();
        report_taken_mails(types);
        save();
    });
    save_data_mgr::instance().save_waiting();
    save_data_mgr::instance().save_auto({.force = true});
    report_failed_grants();
}

void message_box_journal::settle(const message_box_record_info_mgr& in_history) {
    if (is_empty()) return;
    std::vector<int> taken;
    // With entries 5, 6 and 7 and a history that has 5 as taken and 6 as expired, 5 goes to
    // commit() while 6 and 7 are erased.
    std::erase_if(data_.items, [&](const entry& in_entry) {
        if (in_entry.is_confirmed) return false;
        const auto* record = in_history.get_item_using_no(in_entry.no);
        const bool is_taken = record && record->state == message_box_enum::state::RECEIVED;
        if (is_taken) taken.push_back(in_entry.no);
        return !is_taken;
    });
    // Called even when nothing was taken, so that confirmed entries from before get another try.
    commit(taken);
}

void message_box_journal::grant_confirmed() {
    auto& rewards = ns_reward::reward_mgr::instance();
    ns_reward::reward_data_list given;
    // The list is emptied first and the unfinished entries are put back in their old order.
    for (const entry& each : std::exchange(data_.items, {})) {
        const reward_data reward = reward_to_grant(each);
        // An unconfirmed entry is never granted, and a mail without a reward is done as soon as it
        // is confirmed.
        const bool is_done =
            each.is_confirmed && (!reward.is_valid() || rewards.take(reward, "msg", false, given));
        if (!is_done) data_.items.push_back(each);
    }
    if (!given.is_valid()) return;
    using enum ns_popup::popup_enum::index;
    const bool is_letter_open = ns_popup::popup_mgr::instance().is_show(MAIL_DETAIL);
    ns_reward::show_late_result(given.merged(), is_letter_open ? MAIL_DETAIL : MAIL_BOX);
}

void message_box_journal::report_failed_grants() {
    if (!game_info_mgr::instance().is_process_enable()) return;  // the next lobby tries again
    std::vector<std::string> failed;
    for (entry& each : data_.items) {
        // Tests the mark and sets it in one step, so each failed entry is reported once per run.
        if (!each.is_confirmed || std::exchange(each.is_reported, true)) continue;
        failed.push_back(
            format_text("{} (reward {}/{})", each.no, static_cast<int>(each.reward_type), each.reward_index));
    }
    if (failed.empty()) return;
    ns_log::log_connect_mgr::instance().debug_log("mails not granted: " + joined(failed, ", "));
    ns_notice::notice_mgr::instance().show_error_notice("ERROR_NONE");
}

}  // namespace ns_message_box
