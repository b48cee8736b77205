/*
 * Keeps one team's item cooldowns and turns passing time into item actions. init_items builds the
 * entries, reset_time prepares them for a battle, and update_cooltime then advances them. An entry
 * that fires or finishes calls back into refresh_active_count, which passes the number of running
 * actions to the battle and starts or ends its pause. An entry takes its cooldown length from
 * calc_cooltime when it is built and again at each reset.
 */
#include "game/backpack/model/battle/equipment_battle_list.h"

#include "game/app/scenes/scene_mgr.h"
#include "game/backpack/model/bonuses/util_placement_bonus.h"
#include "game/backpack/model/equipment_mgr.h"
#include "game/backpack/model/inventory_mgr.h"
#include "game/battle/abilities/util_atk_speed_common.h"
#include "game/battle/abilities/util_operation.h"
#include "game/battle/flow/battle_info_mgr.h"
#include "game/battle/flow/battle_mgr.h"
#include "game/battle/flow/teams/util_team_abstract.h"
#include "game/battle/units/unit.h"

namespace ns_equipment {

equipment_battle_data* equipment_battle_list::get_item(int in_inventory_index) const {
    const auto found = std::ranges::find(items_, in_inventory_index, &equipment_battle_data::inventory_index);
    return found == items_.end() ? nullptr : found->get();
}

// An item in the middle of its action has its time at 0, so it counts with its full cooldown. The
// first entry wins a tie. The pointer is good only until the list is rebuilt.
equipment_battle_data* equipment_battle_list::find_item_cooltime_min() const {
    const auto found = std::ranges::min_element(items_, {}, &equipment_battle_data::cooltime_remain);
    return found == items_.end() ? nullptr : found->get();
}

// The old entries are moved out before their actions are ended, so the active count taken during
// that step sees an empty list and comes to 0.
bool equipment_battle_list::init_items() {
    // An action that was cut short by the end of a battle would otherwise hold the next battle's pause.
    for (const auto& entry : std::exchange(items_, {})) entry->do_action_end();
    if (team_ == team_type::ENEMY_TEAM && !ns_scene::scene_mgr::instance().is_current_scene_pvp())
        return false;

    const auto placed =
        equipment_mgr::instance().make_equipment_list(true, equipment_enum::main_type::NONE, team_);
    for (const equipment_info* item : placed) {
        if (item->is_cooltime_using() && item->cooltime() > 0)
            items_.push_back(std::make_shared<equipment_battle_data>(*this, *item));
    }
    refresh_cooltime_offset_first();
    // Tells whether anything is placed, not whether anything has a cooldown: with only passive
    // items it is true while the list is empty.
    return !placed.empty();
}

// Items of one type take turns: the k-th of n waits k / n of a cooldown longer for its first action.
void equipment_battle_list::refresh_cooltime_offset_first() {
    for (const auto& entry : items_) {
        // Three items of one type at inventory indexes 2, 5 and 9 get 0, 1/3 and 2/3. With a
        // cooldown of 3 seconds they start at 0, -1 and -2, and first fire after 3, 4 and 5
        // seconds if nothing slows or pauses them. An entry counts itself, so the divisor is at
        // least 1.
        int same_type = 0, older = 0;
        for (const auto& other : items_) {
            if (other->equipment_type() != entry->equipment_type()) continue;
            ++same_type;
            older += other->inventory_index() < entry->inventory_index();
        }
        entry->set_cooltime_offset_ratio_first(static_cast<float>(older) / same_type);
    }
}

bool equipment_battle_list::reset_time() {
    for (const auto& entry : items_) entry->reset_time_battle_start();
    return true;
}

bool equipment_battle_list::update_cooltime(float in_elapsed, bool in_is_state_skip) {
    if (items_.empty()) return false;
    const float slow = hero_atk_speed_sub_multiply();
    bool did_advance = false;
    // Goes by index and rereads the size, since an action may rebuild the list and would
    // invalidate iterators. The copied pointer keeps the running entry alive until its update
    // returns.
    for (size_t i = 0; i < items_.size(); ++i) {
        const auto entry = items_[i];
        did_advance |= entry->update_cooltime(in_elapsed, slow, in_is_state_skip);
    }
    if (did_advance && !in_is_state_skip)
        ns_inventory::inventory_mgr::instance().event_cooltime_refresh.raise(team_);
    return did_advance;
}

float equipment_battle_list::calc_cooltime(const equipment_info_abstract& in_item) {
    namespace atk_speed = ns_ability::util_atk_speed_common;
    BBNumber cooltime = static_cast<double>(in_item.cooltime());
    // Leaves before the lower limit is applied, so an item without a cooldown stays at 0 instead
    // of being raised to COOLTIME_MIN.
    if (cooltime.IsZeroOrBelow()) return 0;

    const BBNumber speed_bonus = atk_speed::calc_common_add_ratio(in_item.team());
    ns_ability::util_operation::calc_operation_real(atk_speed::ABILITY_INDEX_ATK_SPEED_ADD_BASE, speed_bonus,
                                                    cooltime);
    util_placement_bonus::apply_rune_bonus_cooltime(in_item, cooltime);
    atk_speed::apply_sub_all_debuff(in_item.team(), cooltime);
    return std::max(static_cast<float>(cooltime), equipment_enum::COOLTIME_MIN);
}

float equipment_battle_list::hero_atk_speed_sub_multiply() const {
    // Elapsed time is divided by this: at 2, half a second adds a quarter to a cooldown. Starting
    // from 1 means that a team without living members runs at normal speed and that no value can
    // speed it up.
    float strongest = 1;
    if (const auto* members = ns_battle::battle_mgr::instance().get_util_team(team_)) {
        for (const auto& member : members->units()) {
            if (!member->is_dead()) strongest = std::max(strongest, member->data().atk_speed_sub_multiply());
        }
    }
    return strongest;
}

// Counts the entries' own flags afresh, so an entry must change its flag before it calls this.
void equipment_battle_list::refresh_active_count(bool in_is_action_start) {
    auto& battle = ns_battle::battle_info_mgr::instance();
    battle.set_equipment_obj_active_count(
        static_cast<int>(std::ranges::count_if(items_, &equipment_battle_data::is_action_ing)));
    if (in_is_action_start) {
        battle.action_start();
    } else {
        battle.refresh_action_ing_end();
    }
    equipment_mgr::instance().event_active_count_refresh.raise(team_, in_is_action_start);
}

}  // namespace ns_equipment
