#pragma once
#include "engine/base/block_pool.h"
#include "game/battle/units/hits/unit_hurt_data.h"
#include "game/battle/units/unit.h"

namespace ns_unit::soldier {

struct soldier_data;
struct soldier_data_active;
class soldier_info;

// A soldier in battle. It takes its stats, abilities and carried-over HP from its team's record, and every
// attack is a use of its active skill.
class soldier : public unit {
  public:
    bool init(const unit_make_data& in_make_data, bool in_is_reuse = false) override;

    int soldier_index() const { return unit_index(); }
    const ns_unit::soldier::soldier_data* soldier_data() const { return row_; }

    bool reset_stat(bool in_is_force) override;
    bool is_reset_stat_from_backup() const override;
    bool refresh_hp_max() override;  // keeps the share of HP that is left
    bool heal_hp_using_equipment(const ns_equipment::equipment_info_abstract& in_equipment,
                                 BBNumber& out_heal) override;
    bool add_shield_using_equipment(const ns_equipment::equipment_info_abstract& in_equipment) override;

    bool attack_start(std::span<const unit_bullet_info> in_bullet_info_list = {},
                      std::span<const vec2> in_bullet_pos_list = {}) override;
    bool is_skill_shield_double() const override;
    unit_enum::target_range target_range() const override;
    unit_enum::target_type target_type() const override;
    int target_count() const override;

  private:
    const soldier_data_active* active() const;
    void reset_stat_for_intro();
    pooled_vector<unit*> find_skill_targets() const;
    hit_debuff make_skill_debuff() const;
    void use_skill_buff();

    const ns_unit::soldier::soldier_data* row_ = nullptr;
    int skill_lv_ = 1;
};

}  // namespace ns_unit::soldier
