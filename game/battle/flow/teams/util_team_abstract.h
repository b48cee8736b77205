#pragma once
#include <span>

#include "engine/base/block_pool.h"
#include "game/battle/flow/team_enum.h"
#include "game/battle/units/unit_enum.h"
#include "game/core/numbers/BBNumber.h"

namespace ns_unit {
class unit;
}
namespace ns_equipment {
class equipment_info_abstract;
}

namespace ns_team {

class team_abstract;

// By default the living units without the hero.
struct unit_list_options {
    const ns_unit::unit* except = nullptr;
    bool include_dead = false;
    bool include_hero = false;
};

// By default the living units of that type.
struct type_list_options {
    bool include_dead = false;
    bool hurt_only = false;
};

// Finds units of one side and acts on all of them. Reach it through battle_mgr::get_util_team, or as
// util_team_my and util_team_enemy. Units come in creation order; without a team every result is empty.
// A unit type of NONE means every type, the hero included.
class util_team_abstract {
  public:
    using unit = ns_unit::unit;
    using unit_type = ns_unit::unit_enum::unit_type;
    using unit_list = pooled_vector<unit*>;
    using equipment = ns_equipment::equipment_info_abstract;

    team_abstract* team() const;
    team_enum::team_type team_type() const { return team_type_; }
    std::span<const std::unique_ptr<unit>> units() const;  // all of them, without allocating
    int unit_count() const { return static_cast<int>(units().size()); }

    // ---- lists
    unit_list get_unit_list(const unit_list_options& in_options = {}) const;
    void get_unit_list_no_alloc(unit_list& inout_list,
                                const unit_list_options& in_options = {}) const;  // appends
    unit_list get_unit_list(unit_type in_type, const type_list_options& in_options = {}) const;
    unit_list get_unit_list_except_boss(bool in_is_include_dead_unit) const;  // with the hero
    unit_list get_attack_enable_unit_list(const unit& in_source, ns_unit::unit_enum::target_range in_range,
                                          const unit_list& in_exceptions = {}) const;
    unit_list get_soldier_all() const { return get_unit_list(unit_type::SOLDIER, {.include_dead = true}); }

    // ---- counts and sums
    int get_alive_unit_count() const;  // without the hero
    int get_dead_unit_count(unit_type in_type) const;
    BBNumber sum_hp() const;  // without the hero

    // ---- the first that fits
    unit* get_alive_unit() const;  // not the hero
    unit* get_unit_using_id(int in_id) const;
    // Unless forced, only a unit that can be hurt now.
    unit* get_unit_using_type(unit_type in_type, int in_unit_index, bool in_is_force,
                              bool in_is_find_from_start = true) const;
    unit* get_hero() const;  // living
    bool is_hero_exist() const { return get_hero(); }
    unit* get_soldier(int in_soldier_index) const;  // living
    bool is_soldier_exist(int in_soldier_index) const { return get_soldier(in_soldier_index); }
    unit* get_boss() const;  // dead or alive
    unit* get_boss_in_dead_ani_list() const;

    // ---- random picks
    unit* get_dead_unit() const;  // not the hero
    unit* get_agro_unit() const;
    unit* find_unit_random(unit_type in_type, const type_list_options& in_options = {}) const;

    // ---- extremes among the living. Ties: the later unit for the lowest, the earlier for the highest.
    static unit* find_unit_min_hp_ratio(const unit_list& in_list);
    unit* find_unit_min_hp_ratio() const;  // not the hero
    unit* find_unit_max_attack(unit_type in_type) const;
    unit* find_unit_max_hp_max(unit_type in_type) const;
    unit* find_soldier_for_heal_using_equipment() const;  // null when nobody is hurt

    // ---- team-wide actions
    void reset_team();
    void reset_units();  // new units' stats, and their HP: full, or what the run left them
    void reset_buff_units();
    void reset_stat_units(bool in_is_force);
    void reset_equipment_time();
    void reset_basic_state(bool in_is_change_force);
    void set_state_idle();
    void set_basic_state();
    bool battle_start(bool in_is_force);  // false for a team without units
    bool set_atk_add_random_battle_start();
    void reset_shield();
    void set_visible_units(bool in_is_visible);
    void hide_team() { set_visible_units(false); }
    bool init_equipment_battle_list();
    bool heal_units(BBNumber in_ratio);  // by that share of each HP maximum
    bool heal_hp_soldier_using_equipment(unit& in_target, const equipment& in_item);
    bool add_shield_soldier_using_equipment(const equipment& in_item);
    void refresh_hp_max_soldier();

    float attack_none_time = 0;  // seconds since this side last landed a hit; nothing advances it

  protected:
    explicit util_team_abstract(team_enum::team_type in_team) : team_type_(in_team) {}

  private:
    unit_list all_units() const { return get_unit_list({.include_dead = true, .include_hero = true}); }

    team_enum::team_type team_type_;
};

}  // namespace ns_team
