#pragma once
#include "game/battle/flow/damage_meter/damage_meter_report.h"
#include "game/core/manager.h"

namespace ns_unit {
class unit;
}
namespace ns_equipment {
class equipment_info_abstract;
}

namespace ns_damage_meter {

// Records what the player's soldiers and backpack items deal, take, heal and shield in a battle, for the
// report shown afterwards. The on_ calls return whether they recorded anything.
class damage_meter_mgr : public manager<damage_meter_mgr> {
  public:
    using unit = ns_unit::unit;
    using equipment = ns_equipment::equipment_info_abstract;

    void init() override;

    void battle_start();
    bool battle_end();  // false when nothing was being recorded
    void reset();

    // The three item numbers are -1 for a hit that no backpack item made.
    bool on_damage(const unit* in_attacker, int in_inventory_index, int in_equipment_index,
                   int in_equipment_lv, const unit* in_hurt_unit, BBNumber in_damage_hp,
                   BBNumber in_damage_shielded);
    // The value is what the target really gained. An item, if given, is credited instead of the unit.
    bool on_heal(const unit* in_source, const equipment* in_item, const unit* in_target, BBNumber in_value);
    bool on_shield(const unit* in_source, const equipment* in_item, const unit* in_target, BBNumber in_value);

    // For result screens, which know better than the battle.
    bool set_result(ns_battle::battle_enum::result in_result);
    bool set_floor(int in_floor);
    bool set_round(int in_round);

    const damage_meter_report* report() const { return report_ ? &*report_ : nullptr; }
    bool is_recording() const { return is_recording_; }
    bool is_exist_report() const { return report_ && report_->did_finish; }

  private:
    void note_monster(const unit* in_source, BBNumber in_value);
    damage_meter_entry* soldier_entry(const unit* in_unit);
    damage_meter_entry* item_entry(int in_inventory_index, int in_equipment_index, int in_equipment_lv);
    damage_meter_entry* support_entry(const unit* in_source, const equipment* in_item, const unit* in_target,
                                      BBNumber in_value);

    std::optional<damage_meter_report> report_;
    bool is_recording_ = false;
    double time_battle_start_ = 0;
};

}  // namespace ns_damage_meter
