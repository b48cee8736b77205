/*
 * Declares the battle unit for monsters, which joins three sources: the make data for this one
 * monster, its table row, and its class, from which targets and passives are read. The row stays
 * the same from init() on, while a subclass may swap the class through set_class(). The overrides
 * answer the base unit's questions from these three.
 */
#pragma once
#include "game/battle/units/unit.h"
#include "game/roster/monsters/monster_list.h"

namespace ns_skill {
struct skill_stat_data;
}

namespace ns_unit::monster {

struct monster_class_data;
struct monster_data;

// A monster in battle. Its stats and passive abilities are rebuilt from its class at every stat reset.
class monster : public unit {
  public:
    bool init(const unit_make_data& in_make_data, bool in_is_reuse = false) override;
    bool reset(bool in_need_reset_detail) override;
    bool reset_stat(bool in_is_force) override;  // also refills the HP
    bool battle_start(bool in_is_force) override;

    int monster_index() const { return unit_index(); }
    const ns_unit::monster::monster_data* monster_data() const { return row_; }
    const monster_class_data* class_data() const { return class_; }  // a boss's changes with its phase
    const monster_make_data& make_data() const { return make_data_; }
    monster_enum::type_ingame type_ingame() const override { return make_data_.type_ingame; }
    // A number from the make data, not to be mixed up with row_, the table row.
    int row() const override { return make_data_.row; }
    bool is_boss_all() const override { return type_ingame() == monster_enum::type_ingame::BOSS; }
    bool is_boss_or_elite() const override;
    // Decides for elites as well as bosses whether the boss gauge events are raised.
    bool is_boss_hp_enable() const override { return is_boss_or_elite(); }
    void refresh_hp_gauge(gauge_refresh_type in_type) override;

    bool attack_start(std::span<const unit_bullet_info> in_bullet_info_list = {},
                      std::span<const vec2> in_bullet_pos_list = {}) override;
    bool do_after_attack() override;
    bool is_force_critical_now() const override { return is_first_attack_instant_critical_pending_; }
    bool use_skill() override;  // its SKILL entry, on every opponent
    // One SKILL cooltime serves every skill, so the index does not matter.
    bool is_skill_cooltime_ok(int) const override { return !is_exist_cooltime(cooltime_type::SKILL); }
    unit_enum::target_range target_range() const override;
    unit_enum::target_type target_type() const override;
    int target_count() const override;

  protected:
    // Swaps the pointer and nothing else; stats and passives stay those of the old class until the
    // next reset_stat().
    void set_class(const monster_class_data* in_class) { class_ = in_class; }

  private:
    // False in the arena and, outside the intro scenes, for stats that fail the check;
    // reset_stat() then stops before the HP.
    bool refresh_stat();
    void refresh_ability();
    void reset_hp_dungeon_vell();
    void arm_opener();
    const ns_skill::skill_stat_data* find_skill(monster_enum::skill_type in_type) const;

    monster_make_data make_data_;
    // Null until init() has succeeded, as is class_.
    const ns_unit::monster::monster_data* row_ = nullptr;
    const monster_class_data* class_ = nullptr;
    bool is_first_attack_instant_critical_pending_ = false;
};

}  // namespace ns_unit::monster
