/*
 * Builds one report for each battle. battle_start opens it and raises the recording flag, the on_
 * calls add to its rows while the flag is up, and battle_end settles deaths, result and duration.
 * The finished report stays readable, and open to the set_ calls, until the next start replaces it
 * or reset drops it.
 */
#include "game/battle/flow/damage_meter/damage_meter_mgr.h"

#include "engine/base/clocks.h"
#include "game/app/game_event_mgr.h"
#include "game/app/scenes/scene_mgr.h"
#include "game/backpack/model/items/equipment_info.h"
#include "game/battle/flow/teams/util_team_enemy.h"
#include "game/battle/flow/teams/util_team_my.h"
#include "game/battle/units/unit.h"
#include "game/modes/stage/stage_info_mgr.h"

CREATE_MANAGER(ns_damage_meter::damage_meter_mgr)

namespace ns_damage_meter {

namespace {

bool is_players_unit(const ns_unit::unit* in_unit) {
    return in_unit && in_unit->team() == ns_team::team_enum::team_type::MY_TEAM;
}

}  // namespace

void damage_meter_mgr::init() {
    // Drops the report on a player change, so one player's figures do not show up for the next.
    on(game_event_mgr::instance().event_player_change, &damage_meter_mgr::reset);
}

void damage_meter_mgr::battle_start() {
    // Replaces the report of the previous battle. This has to come before the soldier_entry calls
    // below, which use report_ without checking it.
    report_.emplace();
    is_recording_ = true;
    time_battle_start_ = clocks::game_time();
    if (ns_scene::scene_mgr::instance().is_current_scene_game()) {
        report_->floor = ns_stage::stage_info_mgr::instance().current_floor();
    }
    // Every soldier has a row, even one that does nothing.
    for (const auto& each : ns_team::util_team_my::instance().units()) soldier_entry(each.get());
}

bool damage_meter_mgr::battle_end() {
    using result = ns_battle::battle_enum::result;
    // Clearing the flag here makes a second call return false and leave the finished report as it
    // is.
    if (!std::exchange(is_recording_, false)) return false;

    const auto soldiers = ns_team::util_team_my::instance().get_soldier_all();
    for (const unit* soldier : soldiers) {
        if (auto* entry = soldier_entry(soldier)) entry->is_dead = soldier->is_dead();
    }
    // An enemy left alive counts as a loss even when soldiers survive, as when a battle stops
    // early. all_of is also true for an empty list, so the next line tests for no soldiers first
    // and gives NONE.
    const bool is_lost = std::ranges::all_of(soldiers, &unit::is_dead) ||
                         ns_team::util_team_enemy::instance().get_alive_unit_count() > 0;
    report_->result = soldiers.empty() ? result::NONE : is_lost ? result::FAIL : result::CLEAR;
    report_->duration_sec = static_cast<float>(clocks::game_time() - time_battle_start_);
    report_->did_finish = true;
    return true;
}

void damage_meter_mgr::reset() {
    report_.reset();
    is_recording_ = false;
}

bool damage_meter_mgr::on_damage(const unit* in_attacker, int in_inventory_index, int in_equipment_index,
                                 int in_equipment_lv, const unit* in_hurt_unit, BBNumber in_damage_hp,
                                 BBNumber in_damage_shielded) {
    // Negative parts count as zero, so they cannot eat into the other part: -5 hp with 20 shielded
    // records 20.
    const BBNumber hp = BBNumber::Max(in_damage_hp, 0);
    const BBNumber shielded = BBNumber::Max(in_damage_shielded, 0);
    if (!is_recording_ || (hp + shielded).IsZero()) return false;
    note_monster(in_attacker, hp + shielded);

    bool did_record = false;
    if (is_players_unit(in_attacker)) {
        // An inventory index credits the item instead of the unit that carried the hit. Without
        // one, only a soldier gets a row, so a hero's own hit leaves dealer null.
        auto* dealer = in_inventory_index >= 0
                           ? item_entry(in_inventory_index, in_equipment_index, in_equipment_lv)
                           : soldier_entry(in_attacker);
        if (dealer) dealer->damage_dealt += hp + shielded;
        did_record = dealer != nullptr;
    }
    // The two sides are recorded independently: a hit of 30 hp and 20 shielded adds 50 to the
    // dealer and 30 and 20 to the victim. dealer must not be used after this call, which may add a
    // row and so move the others.
    if (auto* victim = soldier_entry(in_hurt_unit)) {
        victim->damage_taken_hp += hp;
        victim->damage_taken_shielded += shielded;
        did_record = true;
    }
    return did_record;
}

bool damage_meter_mgr::on_heal(const unit* in_source, const equipment* in_item, const unit* in_target,
                               BBNumber in_value) {
    note_monster(in_source, in_value);
    auto* entry = support_entry(in_source, in_item, in_target, in_value);
    if (entry) entry->heal_effective += in_value;
    return entry;
}

bool damage_meter_mgr::on_shield(const unit* in_source, const equipment* in_item, const unit* in_target,
                                 BBNumber in_value) {
    note_monster(in_source, in_value);
    auto* entry = support_entry(in_source, in_item, in_target, in_value);
    if (entry) entry->shield_generated += in_value;
    return entry;
}

bool damage_meter_mgr::set_result(ns_battle::battle_enum::result in_result) {
    // Needs a report but no running recording, so a result screen can still call it after
    // battle_end. NONE is refused and leaves the stored result alone.
    if (!report_ || in_result == ns_battle::battle_enum::result::NONE) return false;
    report_->result = in_result;
    return true;
}

bool damage_meter_mgr::set_floor(int in_floor) {
    if (!report_ || in_floor < 1) return false;
    report_->floor = in_floor;
    return true;
}

bool damage_meter_mgr::set_round(int in_round) {
    if (!report_ || in_round < 1) return false;
    report_->round = in_round;
    return true;
}

// Damage, heals and shields of a monster go into one figure per unit index: 30 dealt and 10 healed
// make 40. This does not affect what the on_ calls return.
void damage_meter_mgr::note_monster(const unit* in_source, BBNumber in_value) {
    if (is_recording_ && in_source && in_source->is_monster())
        report_->work_by_monster[in_source->unit_index()] += in_value;
}

// Null for anything but a soldier of the player.
damage_meter_entry* damage_meter_mgr::soldier_entry(const unit* in_unit) {
    if (!is_players_unit(in_unit) || !in_unit->is_soldier()) return nullptr;
    // Rows are keyed by unit index, so soldiers that share an index share a row. report_ must
    // exist by now.
    return report_->get_or_make_entry(damage_meter_enum::source_type::SOLDIER, in_unit->unit_index());
}

damage_meter_entry* damage_meter_mgr::item_entry(int in_inventory_index, int in_equipment_index,
                                                 int in_equipment_lv) {
    // The key is the inventory index, so two copies of the same equipment get separate rows.
    // Equipment index and level are only for display.
    auto* entry =
        report_->get_or_make_entry(damage_meter_enum::source_type::BACKPACK_ITEM, in_inventory_index);
    if (entry) entry->set_display_equipment(in_equipment_index, in_equipment_lv);
    return entry;
}

// The source to which a heal or a shield is attributed; null when it is not recorded.
damage_meter_entry* damage_meter_mgr::support_entry(const unit* in_source, const equipment* in_item,
                                                    const unit* in_target, BBNumber in_value) {
    // The target decides first: only what a unit of the player's team gains is recorded. Without
    // an item, the source must also be one of the player's soldiers.
    if (!is_recording_ || in_value.IsZeroOrBelow() || !is_players_unit(in_target)) return nullptr;
    if (!in_item) return soldier_entry(in_source);
    return item_entry(in_item->inventory_index(), in_item->equipment_index(), in_item->compose_lv());
}

}  // namespace ns_damage_meter
