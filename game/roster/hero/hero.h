#pragma once
#include "game/battle/units/unit.h"

namespace ns_equipment {
struct item_action;
}

namespace ns_unit::hero {

// The hero in battle. It never attacks on its own and cannot be hurt: it carries out the actions of its
// team's backpack items.
class hero : public unit {
  public:
    bool init(const unit_make_data& in_make_data, bool in_is_reuse = false) override;
    bool reset_stat(bool in_is_force) override;

    int hero_index() const { return unit_index(); }
    int skin_index() const override { return skin_index_; }
    bool is_attack_cooltime_ok() const override { return true; }
    bool is_hurt_enable() const override { return false; }
    bool is_attack_enable() const override { return false; }
    bool is_backpack_using() const override { return true; }
    bool is_skill_auto() const override { return team() == team_type::ENEMY_TEAM; }

    bool attack_using_equipment(unit& in_target, BBNumber in_attack,
                                const ns_equipment::equipment_info_abstract& in_item, bool in_is_again);

  private:
    bool is_own_action(const ns_equipment::item_action& in_action) const;
    void onInventoryActionStart(const ns_equipment::item_action& in_action);
    void onInventoryActionEffect(const ns_equipment::item_action& in_action);

    int skin_index_ = -1;
};

}  // namespace ns_unit::hero
