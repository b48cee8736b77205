#pragma once
#include <deque>
#include <string>
#include <vector>

#include "game/app/scenes/scene_enum.h"
#include "game/app/scenes/scene_index.h"
#include "game/battle/abilities/ability_stat_data.h"
#include "game/battle/abilities/team/global_buff_enum.h"
#include "game/battle/units/hits/unit_hurt_data.h"
#include "game/battle/units/hits/util_target.h"
#include "game/battle/units/unit.h"
#include "tests/world.h"

// A unit whose stats the test chooses. With the default ratings a soldier has 20 % defence, a 20 % critical
// chance and a 10 % dodge chance, each less one step of the rating formula (19 %, 19 %, 9.5 %); a monster has
// none.
struct test_unit_spec {
    int unit_index = -1;  // a table row is only needed for faction, role and weapon type
    int lv = 1;
    BBNumber attack = 100;
    BBNumber hp = 1000;
    int critical = 0, hit = 0, defense = 0, dodge = 0;
    float interval_sec = 0;  // 0: it never attacks by itself
    ns_unit::unit_enum::formation_type formation = ns_unit::unit_enum::formation_type::FRONT;
    ns_unit::target_rule targets;
    bool is_boss = false;
    std::vector<ns_ability::ability_stat_data> abilities;  // its own; see own_ability()
};

// A record for test_unit_spec::abilities. Most ratios are percent.
ns_ability::ability_stat_data own_ability(ability_index in_index, float in_ratio, float in_duration_sec = -1);

// A running battle without a scene: the shipped tables, two empty teams, and rolls of 0.5, with which every
// hit lands and none is critical. Units join in their basic state.
//
//     test_battle b;
//     auto& knight = b.add_soldier({.attack = 50});
//     auto& slime = b.add_monster({.hp = 80});
//     b.hit(knight, slime);
//     EXPECT_EQ(slime.hp(), 30);
class test_battle {
  public:
    using unit = ns_unit::unit;
    using team_type = ns_team::team_enum::team_type;
    static constexpr float FRAME_SEC = 1.0f / 60;

    explicit test_battle(ns_scene::scene_enum::index in_scene = ns_scene::scene_enum::index::GAME);
    ~test_battle();

    unit& add(team_type in_team, ns_unit::unit_enum::unit_type in_type, const test_unit_spec& in_spec = {});
    unit& add_soldier(const test_unit_spec& in_spec = {});  // the player's
    unit& add_hero(const test_unit_spec& in_spec = {});
    unit& add_monster(const test_unit_spec& in_spec = {});  // the enemy's

    // Gives a team a team-wide ability; fails the test if the kind is not one.
    void grant(team_type in_team, ability_index in_index, float in_ratio,
               ns_global_buff::global_buff_enum::part in_part = ns_global_buff::global_buff_enum::part::BUFF);

    // The next random draws, from 0 to 1: a chance succeeds when its draw is at most the chance. A hit draws
    // once to land and once for a critical.
    void roll(std::initializer_list<double> in_draws) { draws_.insert(draws_.end(), in_draws); }
    bool hit(unit& in_attacker, unit& in_target, ns_unit::unit_hurt_data in_hit = {});

    void frame();  // both teams, then timers and shots
    void seconds(float in_seconds);

    world w;

  private:
    std::deque<double> draws_;
};

// Stands in for the units' scene objects: completes animation requests after fixed times, holds the action
// pause as they do, and logs what it is asked to show, as "5001 hp 40".
class scripted_view : public owner {
  public:
    static constexpr float HIT_SEC = 0.3f;  // into the attack animation
    static constexpr float ATTACK_SEC = 0.6f;
    static constexpr float HURT_SEC = 0.25f;
    static constexpr float DEAD_SEC = 0.5f;

    scripted_view();

    bool is_frozen = false;  // it still listens, but no animation ever reports back
    std::vector<std::string> log;

  private:
    void note(const ns_unit::unit& in_unit, std::string_view in_what);
    routine play_attack(ref<ns_unit::unit> in_unit);
    routine play_hurt(ref<ns_unit::unit> in_unit);
    routine play_dead(ref<ns_unit::unit> in_unit);
};
