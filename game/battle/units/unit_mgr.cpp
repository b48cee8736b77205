// Lookups in the running battle, skill use and classification. Texts and pictures are in unit_mgr_texts.cpp.
#include "game/battle/units/unit_mgr.h"

#include <algorithm>

#include "game/battle/abilities/triggers/util_ability_triggers.h"
#include "game/battle/flow/battle_mgr.h"
#include "game/battle/flow/skills/skill_effect_data.h"
#include "game/battle/flow/skills/skill_mgr.h"
#include "game/battle/flow/teams/util_team_abstract.h"
#include "game/battle/units/brain/unit_attack_normal.h"
#include "game/battle/units/hits/util_skill.h"
#include "game/battle/units/unit.h"
#include "game/roster/hero/hero_info_mgr.h"
#include "game/roster/hero/hero_mgr.h"
#include "game/roster/soldiers/soldier_info_mgr.h"
#include "game/roster/soldiers/soldier_mgr.h"

CREATE_MANAGER(ns_unit::unit_mgr)

namespace ns_unit {

namespace {

template <class Test>
bool is_any_in_team(unit::team_type in_team, Test in_test) {
    const auto* team = ns_battle::battle_mgr::instance().get_util_team(in_team);
    // A missing team gives the same false as a team without a match.
    return team && std::ranges::any_of(team->units(), [&](const auto& each) { return in_test(*each); });
}

// Combines the skill use with the kind and table index of its user. The area flag turns into 1 or
// -1, so an unset flag is passed on as -1 and not as 0.
ns_skill::skill_effect_data make_skill_effect_data(const unit& in_unit, const skill_use& in_use) {
    return {
        .unit_type = in_unit.unit_type(),
        .unit_index = in_unit.unit_index(),
        .skill_stat_data = {in_use.skill_index, in_use.ratio},
        .is_shield_double = in_use.is_shield_double,
        .critical_prob_add = in_use.critical_prob_add,
        .is_penetration = in_use.is_penetration,
        .debuff = in_use.debuff,
        .debuff_2 = in_use.debuff_2,
        .is_area_override = in_use.is_area_override ? 1 : -1,
    };
}

}  // namespace

// ---- units of the running battle

unit* unit_mgr::get_hero(team_type in_team) {
    const auto* team = ns_battle::battle_mgr::instance().get_util_team(in_team);
    return team ? team->get_hero() : nullptr;
}

// A hero gets itself back without a team lookup and without a check that it still lives.
unit* unit_mgr::get_hero(unit& in_unit) { return in_unit.is_hero() ? &in_unit : get_hero(in_unit.team()); }

bool unit_mgr::is_hero_exist(team_type in_team) { return get_hero(in_team); }

unit* unit_mgr::get_soldier(team_type in_team, int in_soldier_index) {
    const auto* team = ns_battle::battle_mgr::instance().get_util_team(in_team);
    return team ? team->get_soldier(in_soldier_index) : nullptr;
}

unit* unit_mgr::get_soldier(int in_soldier_index, unit& in_unit) {
    if (in_soldier_index < 0) return nullptr;
    // The asking soldier is tried first, so it finds itself even when the lookup by team would no
    // longer return it.
    if (in_unit.is_soldier() && in_unit.unit_index() == in_soldier_index) return &in_unit;
    return get_soldier(in_unit.team(), in_soldier_index);
}

unit* unit_mgr::find_unit(team_type in_team, unit_type in_type, int in_unit_index) {
    const auto* team = ns_battle::battle_mgr::instance().get_util_team(in_team);
    return team ? team->get_unit_using_type(in_type, in_unit_index, true) : nullptr;
}

int unit_mgr::find_unit_id(team_type in_team, unit_type in_type, int in_unit_index) {
    const unit* found = find_unit(in_team, in_type, in_unit_index);
    // -1 is also the unset id in unit_make_data, so it cannot be mistaken for a unit that was
    // given an id.
    return found ? found->id() : -1;
}

unit* unit_mgr::get_maker(const unit& in_unit) {
    const auto* team = ns_battle::battle_mgr::instance().get_util_team(in_unit.team());
    // The maker is sought only in the unit's own team. A negative maker id means that nobody
    // summoned the unit, and the result is null.
    return team && in_unit.maker_id() >= 0 ? team->get_unit_using_id(in_unit.maker_id()) : nullptr;
}

BBNumber unit_mgr::get_hero_attack(team_type in_team) {
    const unit* hero = get_hero(in_team);
    // This form needs the hero in the battle: without one the attack is zero, with no fallback to
    // the roster record.
    return hero ? get_hero_attack(*hero) : BBNumber::Zero;
}

BBNumber unit_mgr::get_hero_attack(const unit& in_unit) {
    // A hero answers with its own stat in battle. Any other unit gets the attack from the hero
    // record of its team, so it has a value even when no hero is on the field, and that value can
    // differ from the one the team form returns.
    if (in_unit.is_hero()) return in_unit.stat().attack();
    auto* record = hero::hero_info_mgr::get_hero(in_unit.team());
    if (!record) return BBNumber::Zero;
    // The refresh has to come before the read, or the attack could be based on outdated stats.
    record->refresh_stat(false);
    return record->stat().attack();
}

bool unit_mgr::is_unit_attack_ani_ing(team_type in_team) {
    return is_any_in_team(in_team, [](const unit& each) {
        // Dead units are left out, so a flag still set at death does not keep the team looking
        // busy.
        return !each.is_hero() && !each.is_dead() && each.data().is_attack_ani_ing;
    });
}

bool unit_mgr::is_soldier_attack_state_ready(team_type in_team) {
    return is_any_in_team(in_team, [](const unit& each) {
        return each.is_soldier() && !each.is_dead() && each.is_attack_state_ready();
    });
}

bool unit_mgr::use_skill(unit& in_unit, const pooled_vector<unit*>& in_targets, const skill_use& in_use) {
    const auto* skill = ns_skill::skill_mgr::get_data(in_use.skill_index);
    // These checks run before anything is changed. The ratio in skill_use defaults to 0, so a
    // caller that does not set it gets false.
    if (!skill || in_use.ratio <= 0 || in_targets.empty()) return false;
    // When the skill itself does not start, the method leaves before the abilities and the attack
    // state are touched.
    if (!util_skill::use_skill_using_target_with_data(in_unit, *skill, in_targets,
                                                      make_skill_effect_data(in_unit, in_use)))
        return false;

    // A use that an ability repeats skips this step, since running the after-skill abilities again
    // could let such an ability trigger itself over and over.
    if (!in_use.is_retrigger) {
        util_ability_after_skill::use_ability(in_unit, {.skill_index = in_use.skill_index,
                                                        .ratio = in_use.ratio,
                                                        .targets = {in_targets.begin(), in_targets.end()},
                                                        .is_shield_double = in_use.is_shield_double,
                                                        .critical_prob_add = in_use.critical_prob_add});
    }
    // This happens for repeated uses too. Units without an attack part simply skip it.
    if (auto* attack = in_unit.unit_attack()) attack->attack_state = unit_enum::attack_state::DID_ATTACK;
    return true;
}

bool unit_mgr::dispatch_stat_reset_ingame(team_type in_team, int in_soldier_index) {
    if (in_team == team_type::NONE) return false;
    // The soldier index narrows only the call below; the hero is told to recompute whichever
    // soldier is meant.
    hero::hero_mgr::instance().dispatch_stat_reset_ingame(in_team);
    soldier::soldier_mgr::instance().dispatch_stat_reset_ingame(in_team, in_soldier_index);
    return true;
}

void unit_mgr::reset_did_refresh_stat() {
    hero::hero_info_mgr_my::instance().reset_did_refresh_stat();
    soldier::soldier_info_mgr_my::instance().reset_did_refresh_stat();
}

// ---- classification

bool unit_mgr::is_bomb_attack(unit_enum::attack_type in_type) {
    return in_type == unit_enum::attack_type::BOMB;
}

bool unit_mgr::is_bomb_attack(unit_enum::damage_type in_type) {
    using enum unit_enum::damage_type;
    // The list decides alone what counts as a bomb, so a new bomb damage type must be added here
    // to be recognised.
    constexpr std::array bombs{
        BOMB1, BOMB2, BOMB_SMALL, BOMB_BIG, BOMB_BLUE, PARTICLE_BOMB_RED, PARTICLE_BOMB_BLUE};
    return std::ranges::find(bombs, in_type) != bombs.end();
}

bool unit_mgr::is_skill_attack(unit_enum::attack_type in_type, bool in_is_dps_include) {
    using enum unit_enum::attack_type;
    // Damage over time from a skill counts only on request: SKILL_DPS gives true with the flag set
    // and false without it, while the other two ignore the flag.
    return in_type == SKILL || in_type == SKILL_UNABLE_DODGE || (in_type == SKILL_DPS && in_is_dps_include);
}

bool unit_mgr::is_hp_using(unit_type in_type) {
    // Soldiers and every other kind give false.
    return in_type == unit_type::HERO || in_type == unit_type::MONSTER;
}

unit_mgr::team_type unit_mgr::get_opponent_team(team_type in_team) {
    return ns_battle::battle_mgr::get_opponent_team_type(in_team);
}

game_enum::dir unit_mgr::get_opponent_dir(game_enum::dir in_dir) {
    // Anything but RIGHT turns into RIGHT, including UP, DOWN and NONE. Only for LEFT and RIGHT
    // does applying it twice lead back to the start.
    return in_dir == game_enum::dir::RIGHT ? game_enum::dir::LEFT : game_enum::dir::RIGHT;
}

game_enum::dir unit_mgr::convert_to_target_dir(game_enum::dir in_dir) {
    // Vertical directions have no sideways part and become NONE; LEFT, RIGHT and NONE pass
    // unchanged.
    return in_dir == game_enum::dir::UP || in_dir == game_enum::dir::DOWN ? game_enum::dir::NONE : in_dir;
}

float unit_mgr::calc_hp_ratio(BBNumber in_hp, BBNumber in_hp_max) {
    // Keeps the division below from running with a maximum of zero or less.
    if (in_hp_max.IsZeroOrBelow()) return 0;
    // The clamp covers HP outside its range: 150 of 100 gives 1, and -20 of 100 gives 0.
    return std::clamp(static_cast<float>(in_hp / in_hp_max), 0.0f, 1.0f);
}

}  // namespace ns_unit
