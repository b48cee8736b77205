#include "game/backpack/model/battle/equipment_battle_data.h"

#include "game/backpack/model/battle/equipment_battle_list.h"
#include "game/backpack/model/battle/equipment_strike.h"
#include "game/backpack/model/battle/util_action.h"
#include "game/backpack/model/bonuses/util_placement_bonus.h"
#include "game/backpack/model/inventory_mgr.h"
#include "game/battle/flow/battle_info_mgr.h"
#include "game/tutorial/tutorial_mgr.h"

namespace ns_equipment {

using ns_battle::battle_info_mgr;

equipment_battle_data::equipment_battle_data(equipment_battle_list& in_list,
                                             const ns_equipment::equipment_info& in_item)
    : list_(in_list), item_(in_item), cooltime_max_(equipment_battle_list::calc_cooltime(in_item)) {
    refresh_value();
}

void equipment_battle_data::refresh_value() {
    value_ = item_.value();
    util_placement_bonus::apply_rune_bonus_value(item_, value_);
}

team_type equipment_battle_data::team() const { return list_.team(); }

bool equipment_battle_data::update_cooltime(float in_elapsed, float in_slow, bool in_is_state_skip) {
    if (in_elapsed <= 0) return false;
    if (is_action_ing_) {
        action_time_ += in_elapsed;
        return action_time_ < equipment_enum::ACTION_TIME_MAX || close_action_window();
    }
    if (!in_is_state_skip && !battle_info_mgr::instance().is_unit_update_enable()) return true;

    cooltime_ += in_elapsed / in_slow;
    return !is_cooltime_ok() || do_action(false);
}

bool equipment_battle_data::do_action(bool in_is_again) {
    const battle_info_mgr& battle = battle_info_mgr::instance();
    if (!battle.is_battle_normal_ing()) return false;
    if (!in_is_again && (battle.is_action_ing() || is_action_ing_)) return false;

    is_action_ing_ = true;
    reset_time();
    if (!in_is_again && team() == team_type::MY_TEAM)
        ns_tutorial::tutorial_mgr::instance().count_intro_battle_ally_attack();
    list_.refresh_active_count(true);
    if (ns_inventory::util_action::do_action(*this, in_is_again)) return true;
    do_action_end();  // with nobody to act on, the battle must not wait for an effect
    return false;
}

// A view that took the action and vanished, or is too slow, must not cost the item its effect.
bool equipment_battle_data::close_action_window() {
    if (const auto strike = strike_) strike->do_effect(strike->pos_start());
    return do_action_end();
}

bool equipment_battle_data::do_action_end() {
    if (!is_action_ing_) return false;
    is_action_ing_ = false;
    strike_.reset();
    reset_time();
    list_.refresh_active_count(false);
    ns_inventory::inventory_mgr::instance().event_action_end.raise(team(), inventory_index());
    return true;
}

void equipment_battle_data::reset_time() {
    cooltime_ = 0;
    cooltime_max_ = equipment_battle_list::calc_cooltime(item_);
    action_time_ = 0;
}

void equipment_battle_data::reset_time_battle_start() {
    do_action_end();  // one that the end of the previous battle cut short would hold this one's pause
    refresh_value();  // a shrine or a relic may have added abilities since the list was built
    reset_time();
    cooltime_ = -cooltime_max_ * cooltime_offset_ratio_first_;
}

}  // namespace ns_equipment
