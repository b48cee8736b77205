/*
 * Runs battles on the real teams and hit rules, with units whose stats come from the test and
 * random draws that the test can queue. Units are created by add(), which hands a test_unit to its
 * team and starts it; frame() then updates both teams and the world, and hit() strikes directly
 * without waiting for a turn. Animations need a scripted_view beside the battle: it listens to the
 * unit events, logs them and moves units on to their next state after fixed times.
 */
#include "tests/support/test_battle.h"

#include <cmath>

#include "engine/base/format_text.h"
#include "engine/base/log.h"
#include "engine/base/rng.h"
#include "game/app/scenes/scene_mgr.h"
#include "game/battle/abilities/ability_container.h"
#include "game/battle/abilities/team/global_buff_mgr.h"
#include "game/battle/flow/battle_info_mgr.h"
#include "game/battle/flow/battle_mgr.h"
#include "game/battle/flow/teams/team_abstract.h"
#include "game/battle/scene_objects/units/unit_obj_mgr.h"
#include "game/battle/units/hits/util_hurt.h"
#include "game/battle/units/unit_list_abstract.h"
#include "game/save/tables/table_registry.h"

using namespace ns_unit;
using ns_battle::battle_info_mgr;
using ns_battle::battle_mgr;

namespace {

constexpr double TEST_BATTLE_DEFAULT_DRAW = 0.5;

// Takes its stats from the spec instead of computing them from tables and progress, so a test's
// numbers don't move when the game's balance does.
class test_unit : public unit {
  public:
    explicit test_unit(test_unit_spec in_spec) : spec_(std::move(in_spec)) {}

    // Writes the ratings first, then attack and HP as origin values, and fills the HP to the
    // spec's full amount. The ability container is emptied before the spec's records go in, so a
    // second reset does not stack them.
    bool reset_stat(bool) override {
        stat().set_using_base_stat({.critical = spec_.critical,
                                    .hit = spec_.hit,
                                    .defense = spec_.defense,
                                    .dodge = spec_.dodge,
                                    .attack_speed = spec_.interval_sec});
        stat().set_origin_value(stat_enum::index::ATTACK, spec_.attack);
        stat().set_origin_value(stat_enum::index::HP, spec_.hp);
        play_stat().reset_hp(spec_.hp);
        ability_container().reset();
        for (const auto& record : spec_.abilities) {
            // The record is applied as the unit's own, with its team and id as the source. A
            // refusal is logged as an error and the remaining records are still tried.
            if (!ability_container().refresh_ability(record, false, stat_enum::buff_type::MYSELF,
                                                     {team(), id()}))
                log_error("test_battle", "ability {0} is not a unit's own", record.index);
        }
        return true;
    }

    // Heroes can't be hurt and count as backpack users, which is also why
    // scripted_view::play_attack doesn't start their hit.
    bool is_hurt_enable() const override { return !is_hero() && unit::is_hurt_enable(); }
    bool is_backpack_using() const override { return is_hero(); }
    bool is_boss_all() const override { return spec_.is_boss; }
    bool is_boss_or_elite() const override { return spec_.is_boss; }
    unit_enum::target_range target_range() const override { return spec_.targets.range; }
    unit_enum::target_type target_type() const override { return spec_.targets.type; }
    int target_count() const override { return spec_.targets.count; }

  private:
    test_unit_spec spec_;
};

}  // namespace

ns_ability::ability_stat_data own_ability(ability_index in_index, float in_ratio, float in_duration_sec) {
    return {in_index, in_ratio, 1, -1, in_duration_sec, ns_skill::skill_enum::target_type::MYSELF};
}

test_battle::test_battle(ns_scene::scene_enum::index in_scene) {
    local_json_data::table_registry::load_all();
    ns_scene::scene_mgr::instance().reset_scene(in_scene);
    battle_mgr::instance().init_team();
    battle_info_mgr::instance().set_battle_mode(ns_battle::battle_enum::battle_mode::NORMAL);
    // Draws queued by roll() are used up in order, then each further draw is 0.5. After roll({0.1,
    // 0.9}) the sequence is 0.1, 0.9, 0.5, 0.5.
    rng::script([this] {
        if (draws_.empty()) return TEST_BATTLE_DEFAULT_DRAW;
        const double draw = draws_.front();
        draws_.pop_front();
        return draw;
    });
}

// The script captures this battle, so it must be taken out before draws_ is gone.
test_battle::~test_battle() { rng::script({}); }

unit& test_battle::add(team_type in_team, unit_enum::unit_type in_type, const test_unit_spec& in_spec) {
    auto& team = *battle_mgr::instance().get_team(in_team);
    unit_make_data make;
    make.unit_type = in_type;
    // The id comes from the team's list for this unit type, so the type passed in has to be the
    // one the unit will be listed under.
    make.id = team.get_unit_list(in_type)->add_item_id();
    make.unit_index = in_spec.unit_index;
    make.lv = in_spec.lv;
    make.team = in_team;
    make.formation_type = in_spec.formation;

    auto made = std::make_unique<test_unit>(in_spec);
    made->init(make);
    // The team takes ownership and the returned reference points to its unit. The reset and the
    // battle start follow once the unit is in the team.
    unit& added = team.add_unit(std::move(made));
    added.reset(true);
    added.battle_start(true);
    return added;
}

unit& test_battle::add_soldier(const test_unit_spec& in_spec) {
    return add(team_type::MY_TEAM, unit_enum::unit_type::SOLDIER, in_spec);
}

unit& test_battle::add_hero(const test_unit_spec& in_spec) {
    return add(team_type::MY_TEAM, unit_enum::unit_type::HERO, in_spec);
}

unit& test_battle::add_monster(const test_unit_spec& in_spec) {
    return add(team_type::ENEMY_TEAM, unit_enum::unit_type::MONSTER, in_spec);
}

void test_battle::grant(team_type in_team, ability_index in_index, float in_ratio,
                        ns_global_buff::global_buff_enum::part in_part) {
    // The buff is filed under the current battle scene, the one that the constructor chose through
    // reset_scene().
    const auto scene = ns_scene::scene_mgr::instance().get_current_battle_scene_index();
    const ns_ability::ability_stat_data record(in_index, in_ratio,
                                               ns_skill::skill_enum::target_type::TEAM_MY);
    if (!ns_global_buff::global_buff_mgr::instance().add(scene, in_part, record, in_team))
        log_error("test_battle", "ability {0} is not team-wide", in_index);
}

bool test_battle::hit(unit& in_attacker, unit& in_target, unit_hurt_data in_hit) {
    // Attacker and target overwrite whatever the given data holds; its other fields reach the hit
    // rules unchanged.
    in_hit.unit_from = &in_attacker;
    in_hit.unit_hurt = &in_target;
    return util_hurt::hurt(in_hit);
}

void test_battle::frame() {
    // The player's team moves first, so within one frame its actions come before the enemy's, and
    // the world's timers run after both.
    battle_mgr::instance().team_my()->update(FRAME_SEC, true);
    battle_mgr::instance().team_enemy()->update(FRAME_SEC, true);
    w.frame();
}

void test_battle::seconds(float in_seconds) {
    // Rounding keeps a float quotient just below a whole number from losing a frame: 0.5 seconds
    // are 30 frames, even if the division gives 29.99.
    for (long i = std::lround(in_seconds / FRAME_SEC); i > 0; --i) frame();
}

// Subscribes to the shared unit hub, so it hears the units of both teams. Create it before the
// actions that a test wants in the log.
scripted_view::scripted_view() {
    auto& hub = ns_unit_obj::unit_obj_mgr::instance();
    on(hub.event_ani_attack, [this](unit& in_unit, bool) { start(play_attack(&in_unit)); });
    on(hub.event_ani_hurt, [this](unit& in_unit) { start(play_hurt(&in_unit)); });
    on(hub.event_ani_dead, [this](unit& in_unit, bool) { start(play_dead(&in_unit)); });
    on(hub.event_dead, [this](unit& in_unit) { note(in_unit, "dead"); });
    on(hub.event_revival, [this](unit& in_unit) {
        note(in_unit, "revival");
        // A revival takes no animation time here: the unit is back in its basic state within the
        // event.
        in_unit.set_basic_state();
    });
    on(hub.event_hurt_effect,
       [this](unit& in_unit, unit_enum::unit_type, BBNumber in_damage, bool in_is_critical) {
           note(in_unit, format_text("shows {0}{1}", in_damage.ToString(), in_is_critical ? "!" : ""));
       });
    on(hub.event_hp_gauge_refresh, [this](unit& in_unit, unit::gauge_refresh_type in_type) {
        // Refreshes of type NONE are left out of the log, whereas shield refreshes below are
        // logged whatever their type.
        if (in_type != unit::gauge_refresh_type::NONE) note(in_unit, "hp " + in_unit.hp().ToString());
    });
    on(hub.event_shield_gauge_refresh, [this](unit& in_unit, unit::gauge_refresh_type) {
        note(in_unit, "shield " + in_unit.shield().ToString());
    });
}

void scripted_view::note(const unit& in_unit, std::string_view in_what) {
    log.push_back(format_text("{0} {1}", in_unit.id(), in_what));
}

// Hits at 0.3 seconds and ends at 0.6. The unit may die, be removed or change state during either
// wait, so both the reference and the state are tested again after each one.
routine scripted_view::play_attack(ref<unit> in_unit) {
    note(*in_unit, "attacks");
    in_unit->data().is_attack_ani_ing = true;
    // A frozen view leaves the attack flag set and the unit in its attack state, as if the
    // animation never finished.
    if (is_frozen) co_return;
    co_await seconds(HIT_SEC);
    if (in_unit && in_unit->is_state_attack() && !in_unit->is_backpack_using()) in_unit->attack_start();
    co_await seconds(ATTACK_SEC - HIT_SEC);
    if (in_unit && in_unit->is_state_attack()) in_unit->set_basic_state();
}

routine scripted_view::play_hurt(ref<unit> in_unit) {
    note(*in_unit, "flinches");
    // The action starts before the frozen test, so a frozen view still begins the pause but never
    // brings the unit back to its basic state.
    battle_info_mgr::instance().action_start();
    if (is_frozen) co_return;
    co_await seconds(HURT_SEC);
    if (in_unit && in_unit->is_state_hurt()) in_unit->set_basic_state();
}

routine scripted_view::play_dead(ref<unit> in_unit) {
    note(*in_unit, "falls");
    battle_info_mgr::instance().action_start();
    if (is_frozen) co_return;
    co_await seconds(DEAD_SEC);
    // Only a unit still in its dying animation becomes dead; one that was revived during the half
    // second keeps its new state.
    if (in_unit && in_unit->is_state_dead_ani()) in_unit->set_state_dead();
}
