/*
 * Finishes the current quest when its goal is already met or can't be worked on any more, pays its
 * reward and leads the player to its screen. It keeps no progress of its own: the position is in
 * quest_info_mgr, and the facts come from the managers of soldiers, gear, jewels, stages and
 * dungeons. take_reward hands next_quest to the claim, and next_quest calls check_complete_already
 * again, so a player ahead of the chain can find the following quest complete right after
 * claiming.
 */
#include "game/liveops/quest/quest_mgr.h"

#include "game/economy/rewards/reward_claim.h"
#include "game/economy/rewards/reward_mgr.h"
#include "game/liveops/quest/quest_data.h"
#include "game/liveops/quest/quest_info_mgr.h"
#include "game/liveops/quest/util_move.h"
#include "game/meta/collections/backpack_cards/backpack_card_mgr.h"
#include "game/meta/collections/talents/talent_mgr.h"
#include "game/meta/hero_gear/equipment_hero_info_mgr.h"
#include "game/meta/hero_gear/jewels/jewel_info_mgr.h"
#include "game/meta/hero_gear/sockets/jewel_equip_info_mgr.h"
#include "game/meta/soldiers/party/party_info_mgr.h"
#include "game/modes/dungeons/mimic/dungeon_mimic_info_mgr.h"
#include "game/modes/stage/stage_info_mgr.h"
#include "game/roster/soldiers/growth/util_levelup.h"
#include "game/roster/soldiers/soldier_info_mgr.h"
#include "game/save/logs/ftue_log_mgr.h"
#include "game/save/logs/log_connect_mgr.h"
#include "game/save/logs/log_event_mgr.h"
#include "game/save/save_data_mgr.h"
#include "game/ui/notices/refuse.h"

CREATE_MANAGER(ns_quest::quest_mgr)

namespace ns_quest {

namespace {

using ns_unit::soldier::soldier_info;

// Takes the getter as a parameter so that level and transcendence share one walk. Without soldiers
// it gives -1, which is below any accepted condition_value.
int highest_of_soldiers(int (soldier_info::*in_value)() const) {
    int highest = -1;
    for (const soldier_info* soldier : ns_unit::soldier::soldier_info_mgr_my::instance().alive_list())
        highest = std::max(highest, (soldier->*in_value)());
    return highest;
}

// -1 for a goal that counts reports.
int reached_value(quest_enum::condition in_condition) {
    using enum quest_enum::condition;
    switch (in_condition) {
        // The stage before last_stage() is the one that counts as cleared: at 31, a goal of stage
        // 30 is met and one of 31 is not.
        case STAGE_CLEAR: return ns_stage::stage_info_mgr::instance().last_stage() - 1;
        case HERO_LEVEL_REACH: return highest_of_soldiers(&soldier_info::lv);
        case HERO_TRANSCEND_REACH: return highest_of_soldiers(&soldier_info::transcendence);
        case MIMIC_FOREST_FLOOR_CLEAR:
            return ns_dungeon_mimic::dungeon_mimic_info_mgr::instance().stage_cleared();
        default: return -1;
    }
}

bool is_all_gear_at_max() {
    const auto& gear = ns_equipment_hero::equipment_hero_info_mgr_my::instance();
    return std::ranges::all_of(gear.index_list(),
                               [&](auto in_part) { return gear.get_item(in_part)->is_lv_total_max(); });
}

// Whether it has no gap, or nobody is left to fill it.
bool is_lineup_complete() {
    const auto& lineup = ns_party::party_info_mgr_my::instance();
    const auto soldiers = ns_unit::soldier::soldier_info_mgr_my::instance().alive_list();
    // With three soldiers, all of them placed, a slot that is still empty doesn't hold the goal
    // back.
    return lineup.get_slot_empty() < 0 ||
           std::ranges::all_of(
               soldiers,
               [&](const soldier_info* soldier) { return lineup.is_equipped(soldier->soldier_index()); });
}

bool are_all_jewels_socketed() {
    const auto& jewels = ns_jewel::jewel_info_mgr_my::instance().items();
    // all_of is true for an empty list, so without the first test a player who owns no jewel would
    // pass as having socketed them all.
    return !jewels.empty() && std::ranges::all_of(jewels, [](const auto& each) {
        return ns_jewel_equip::jewel_equip_info_mgr_my::instance().is_equipped(each.item);
    });
}

// Whether the player has used up the action that a goal counts, or what it costs. Only the current quest
// counts, so a player who is ahead of the chain could otherwise not finish it.
bool is_exhausted(quest_enum::condition in_hook) {
    using enum quest_enum::condition;
    // Expects the result of hook_condition(), so the cumulative conditions need no case.
    // Conditions that fall to the default can't be finished early this way; they wait for their
    // reports or their target value.
    switch (in_hook) {
        case PARTY_ASSIGN: return is_lineup_complete();
        case HERO_LEVELUP: return !ns_unit::soldier::util_levelup::is_enable_levelup_any();
        case EQUIP_UPGRADE: return is_all_gear_at_max();
        case GEM_EQUIP: return are_all_jewels_socketed();
        case TALENT_GACHA: return ns_talent::util_star::is_star_max_all();
        case BACKPACK_GACHA: return ns_backpack_card::backpack_card_mgr::instance().is_graduated_all();
        case MIMIC_FOREST_ENTER: return ns_dungeon_mimic::dungeon_mimic_info_mgr::instance().is_stage_max();
        default: return false;
    }
}

}  // namespace

bool quest_mgr::check_complete_already() {
    auto& progress = quest_info_mgr::instance();
    const quest_data* quest = progress.current_data();
    if (!quest || quest->is_pending()) return false;
    const auto hook = quest->hook_condition();
    // Only one half matters for a given goal. A counting goal has a reached value of -1, below its
    // condition_value of at least 1, so exhaustion decides. A target goal has no case in
    // is_exhausted, so the value decides.
    if (reached_value(hook) < quest->condition_value && !is_exhausted(hook)) return false;
    // Reports what is left: a goal of 10 with 4 done gets 6. Passing the goal's own sub index
    // meets the target test in add_count. For a quest that is already COMPLETE nothing is left,
    // and add_count returns false.
    return progress.add_count(hook, quest->sub_index(), quest->count() - progress.current_count());
}

bool quest_mgr::take_reward() {
    auto& progress = quest_info_mgr::instance();
    if (progress.current_state() != quest_enum::state::COMPLETE) return false;

    // Refers to the row in the table, not to the position, so the logs below still name the
    // claimed quest after next_quest has moved on.
    const quest_data& quest = *progress.current_data();
    ns_reward::reward_data_list given;
    if (!ns_reward::claim(quest.reward_data, "quest", given, [&] { progress.next_quest(); }))
        return ns_notice::refuse();
    // By now the chain stands on the next quest, so the reward and the new position go into the
    // same save, ahead of the popup and the logs.
    ns_save_data::save_data_mgr::instance().save_auto({.force = true});
    ns_reward::reward_mgr::instance().show_take_result_popup(given);

    // This log and the ftue log take the number made of phase and order, while send_quest_clear
    // takes the position in the table, which shifts when rows are inserted.
    ns_log::log_connect_mgr::instance().quest_clear_log(quest.log_index());
    ns_log::log_event_mgr::instance().send_quest_clear(quest.index);
    ns_log::ftue_log_mgr::instance().quest_clear(quest.log_index());
    return true;
}

bool quest_mgr::move_to_current() {
    const quest_data* quest = quest_info_mgr::instance().current_data();
    // False when the chain has ended as well as when the move itself fails.
    return quest && util_move::move(quest->target_screen);
}

}  // namespace ns_quest
