// Whether a hit lands and whether it is critical, and the levels behind those chances.
#include <algorithm>

#include "game/app/scenes/scene_index.h"
#include "game/app/scenes/scene_mgr.h"
#include "game/backpack/model/equipment_mgr.h"
#include "game/battle/abilities/ability_container.h"
#include "game/battle/abilities/ability_index.h"
#include "game/battle/abilities/converters/converter_ability.h"
#include "game/battle/abilities/converters/converter_meta.h"
#include "game/battle/abilities/triggers/util_ability_condition.h"
#include "game/battle/abilities/util_operation.h"
#include "game/battle/units/hits/util_damage.h"
#include "game/battle/units/hits/util_unit.h"
#include "game/battle/units/stats/util_stat_formula.h"
#include "game/battle/units/unit.h"
#include "game/core/numbers/random.h"
#include "game/meta/hero_gear/equipment_hero_info_mgr.h"
#include "game/modes/dungeons/mimic/dungeon_mimic_info_mgr.h"
#include "game/modes/dungeons/mimic/dungeon_mimic_mgr.h"
#include "game/modes/dungeons/tower/dungeon_vell_info_mgr.h"
#include "game/modes/dungeons/tower/dungeon_vell_mgr.h"
#include "game/modes/stage/stage_data.h"
#include "game/modes/stage/stage_info_mgr.h"
#include "game/roster/soldiers/tables/soldier_data.h"

namespace ns_unit::util_damage {

using ns_ability::ability_list;
using ns_equipment::equipment_mgr;
using item_type = ns_equipment::equipment_enum::type;

namespace {

// The abilities are looked up for the holder's team, so the caller must pass the unit whose chance
// it is. If none applied, the chance comes back untouched, without a trip through BBNumber.
float apply_team_abilities(float in_chance, const unit& in_holder, const ability_list& in_abilities) {
    BBNumber chance = in_chance;
    const bool did_apply =
        ns_ability::util_operation::calc_operation_real(chance, in_holder.team(), in_abilities);
    return did_apply ? static_cast<float>(chance) : in_chance;
}

// Starts from the attacker's HIT rating against the defender. HIT_SUB_ALL is looked up on the
// attacker's own team as well, so it stands for a penalty that this team suffers.
float calc_hit_ratio(const unit& in_attacker, const unit& in_defender) {
    ability_list abilities = util_ability_condition::make_hit_ability_list(in_attacker);
    abilities.add(ability_index::HIT_SUB_ALL);
    return apply_team_abilities(calc_secondary_ratio(in_attacker, stat_enum::index::HIT, in_defender),
                                in_attacker, abilities);
}

// The mirror of calc_hit_ratio: the defender holds the rating and the abilities, and the attacker
// is only the opponent to measure against. The arguments are therefore in the opposite order.
float calc_dodge_ratio(const unit& in_defender, const unit& in_attacker) {
    ability_list abilities{ability_index::DODGE_RATIO_ADD_ALL};
    abilities.add_if(in_defender.is_soldier(), ability_index::DODGE_RATIO_ADD_SOLDIER);
    abilities.add_if(equipment_mgr::instance().is_exist_type(in_defender.team(), item_type::ARMOR),
                     ability_index::DODGE_RATIO_ADD_ALL_WHEN_ARMOR_EXIST_IN_BACKPACK);
    abilities.add(ability_index::DODGE_RATIO_SUB_ALL);
    return apply_team_abilities(calc_secondary_ratio(in_defender, stat_enum::index::DODGE, in_attacker),
                                in_defender, abilities);
}

// Two kinds of condition meet here. Those on the backpack hold for each attacker of the team,
// whatever it hits with; those on weapon hold only when this very hit was made with such an item.
ability_list make_critical_prob_ability_list(const unit& in_attacker, int in_equipment_index) {
    using enum ability_index;
    const auto& backpack = equipment_mgr::instance();
    const auto team = in_attacker.team();
    const item_type weapon = backpack.get_type(in_equipment_index);

    ability_list list{CRITICAL_PROB_ADD_ALL_REALTIME, CRITICAL_PROB_ADD_ALL_PER_CHEST_OPEN};
    list.add_if(backpack.is_exist_type(team, item_type::SWORD_SHORT),
                CRITICAL_PROB_ADD_ALL_WHEN_SWORD_SHORT_EXIST_IN_BACKPACK);
    list.add_if(backpack.calc_count_kind_weapon(team) >= 5,
                CRITICAL_PROB_ADD_ALL_WHEN_WEAPON_KIND_5_IN_BACKPACK);
    list.add_if(backpack.calc_count_ranged(team) >= 2,
                CRITICAL_PROB_ADD_ALL_WHEN_RANGED_WEAPON_2_IN_BACKPACK);
    list.add_if(backpack.is_exist_type(team, item_type::BOW),
                CRITICAL_PROB_ADD_ALL_WHEN_BOW_EXIST_IN_BACKPACK);
    list.add_if(in_attacker.is_soldier(), CRITICAL_PROB_ADD_SOLDIER);
    list.add_if(weapon == item_type::SWORD_SHORT, CRITICAL_PROB_ADD_SWORD_SHORT);
    list.add_if(weapon == item_type::STAFF, CRITICAL_PROB_ADD_STAFF);
    list.add_if(weapon == item_type::BOW, CRITICAL_PROB_ADD_BOW);
    list.add(CRITICAL_PROB_SUB_ALL);
    return list;
}

// The maze row of the fight in progress; each mode keeps its own floor or stage number. The result
// is null in other scenes, and calc_monster_duel_lv then falls back on the monster's own level.
const ns_stage::stage_data_maze* current_maze_row() {
    switch (ns_scene::scene_mgr::instance().current_scene_index()) {
        case ns_scene::scene_enum::index::GAME:
            return ns_stage::stage_info_mgr::instance().current_maze_data();
        case ns_scene::scene_enum::index::DUNGEON_VELL:
            return ns_dungeon_vell::dungeon_vell_mgr::instance().get_maze_data(
                ns_dungeon_vell::dungeon_vell_info_mgr::instance().floor());
        case ns_scene::scene_enum::index::DUNGEON_MIMIC:
            return ns_dungeon_mimic::dungeon_mimic_mgr::instance().get_maze_data(
                ns_dungeon_mimic::dungeon_mimic_info_mgr::instance().stage());
        default: return nullptr;
    }
}

// Ratings play no part in the arena: everybody counts as level 1.
bool is_arena() { return ns_scene::scene_mgr::instance().is_current_scene_pvp(); }

}  // namespace

// ---- rolls

bool is_hit(const unit& in_attacker, const unit& in_defender) {
    // In the intro scenes every attack lands, and no random number is drawn.
    return ns_scene::scene_mgr::instance().is_current_scene_intro_all() ||
           is_random_prob_ok(calc_hit_rate(in_attacker, in_defender));
}

float calc_hit_rate(const unit& in_attacker, const unit& in_defender) {
    const float hit = calc_hit_ratio(in_attacker, in_defender);
    const float dodge = calc_dodge_ratio(in_defender, in_attacker);
    // Equal hit and dodge ratios cancel out and leave the base rate. The floor keeps strong
    // dodging from making a unit untouchable: a sum of 0.25 still gives a chance of 0.4.
    return std::clamp(hit + BASE_HIT_RATE - dodge, HIT_RATE_FLOOR, 1.0f);
}

bool is_critical(const unit& in_attacker, const unit& in_defender, float in_critical_prob_add,
                 int in_equipment_index) {
    // A forced critical skips the roll. It doesn't show in calc_critical_rate, which returns the
    // ordinary chance.
    return in_attacker.is_force_critical_now() ||
           is_random_prob_ok(
               calc_critical_rate(in_attacker, in_defender, in_critical_prob_add, in_equipment_index));
}

// The order matters: rating, then the soldier's type and faction abilities, then the flat
// additions, then the team list. An ability in that list that multiplies also scales the
// additions: 0.1 + 0.05 + 0.05 times 1.5 gives 0.3.
float calc_critical_rate(const unit& in_attacker, const unit& in_defender, float in_critical_prob_add,
                         int in_equipment_index) {
    float chance = calc_secondary_ratio(in_attacker, stat_enum::index::CRITICAL, in_defender);
    if (const auto* soldier = util_unit::get_soldier_data(in_attacker)) {
        chance = apply_team_abilities(
            chance, in_attacker,
            {converter_ability_critical_prob_add::get_ability_soldier(soldier->equipment_type),
             converter_ability_critical_prob_add::get_ability_soldier(soldier->faction)});
    }
    // A fraction, not a percentage: 0.05 adds five points of chance.
    chance += in_critical_prob_add;
    chance += static_cast<float>(
        in_attacker.ability_container().get_ratio_convert(ability_index::CRITICAL_PROB_ADD_MYSELF));
    chance = apply_team_abilities(chance, in_attacker,
                                  make_critical_prob_ability_list(in_attacker, in_equipment_index));
    return std::clamp(chance, 0.0f, 1.0f);
}

// Returns a whole factor, as calc() in util_damage.cpp multiplies the attack by it. The backpack
// conditions look at the team's items, the weapon conditions at the item behind this hit.
BBNumber calc_critical_multiplier(const unit& in_attacker, int in_equipment_index) {
    using enum ability_index;
    const auto& backpack = equipment_mgr::instance();
    const auto team = in_attacker.team();
    const item_type weapon = backpack.get_type(in_equipment_index);

    ability_list bonuses{CRITICAL_RATIO_ADD_ALL};
    bonuses.add_if(backpack.is_exist_type(team, item_type::AXE),
                   CRITICAL_RATIO_ADD_ALL_WHEN_AXE_EXIST_IN_BACKPACK);
    bonuses.add_if(backpack.calc_count_melee(team) >= 2,
                   CRITICAL_RATIO_ADD_ALL_WHEN_MELEE_WEAPON_2_IN_BACKPACK);
    bonuses.add_if(in_attacker.is_soldier(), CRITICAL_RATIO_ADD_SOLDIER);
    bonuses.add_if(weapon == item_type::SWORD, CRITICAL_RATIO_ADD_SWORD);
    bonuses.add_if(weapon == item_type::WAND, CRITICAL_RATIO_ADD_WAND);
    bonuses.add_if(weapon == item_type::AXE, CRITICAL_RATIO_ADD_AX);
    bonuses.add_if(in_attacker.formation_type() == unit_enum::formation_type::BACK,
                   CRITICAL_RATIO_ADD_SOLDIER_BACK);

    BBNumber multiplier = CRITICAL_MULTIPLIER_DEFAULT;
    // The attacker's own bonus is added before the team's abilities run, so a team ability that
    // multiplies scales it too.
    multiplier += in_attacker.ability_container().get_ratio_convert(CRITICAL_RATIO_ADD_MYSELF);
    ns_ability::util_operation::calc_operation_real(multiplier, team, bonuses);
    return multiplier;
}

// ---- levels

float calc_secondary_ratio(const unit& in_unit, stat_enum::index in_index, const unit& in_opponent) {
    // The anchor depends on whether the unit that owns the rating is a monster; the opponent
    // enters only through its level.
    const float anchor = util_stat_formula::get_anchor(in_index, in_unit.is_monster());
    float ratio = util_stat_formula::calc_secondary_ratio(
        in_index, anchor, calc_effective_lv(in_unit, in_index), calc_opponent_lv(in_opponent));
    // Only the dodge of monsters has this extra cap. The result has no other upper limit here, so
    // callers clamp their final chance themselves.
    if (in_unit.is_monster() && in_index == stat_enum::index::DODGE)
        ratio = std::min(ratio, util_stat_formula::DODGE_CAP_MONSTER);
    return std::max(ratio, 0.0f);
}

float calc_effective_lv(const unit& in_unit, stat_enum::index in_index) {
    // Passes the unit's type, team, level and rating to the overload below, which needs no unit
    // object.
    return calc_effective_lv(in_unit.unit_type(), in_unit.team(), in_unit.lv(), in_index,
                             in_unit.stat().get_stat_value(in_index));
}

// A monster's rating is a plain level bonus. The others' ratings come from the hero's gear and are measured
// against the level of the piece that carries them; the unit's own level plays no part.
float calc_effective_lv(unit_enum::unit_type in_unit_type, ns_team::team_enum::team_type in_team, int in_lv,
                        stat_enum::index in_index, BBNumber in_rating) {
    if (is_arena()) return 1;
    // A negative rating counts as 0, so it can't pull the level below its base.
    const float rating = in_rating.IsZeroOrBelow() ? 0 : static_cast<float>(in_rating);
    // A duel level of 30 and a rating of 5 give 35. The duel level may come from the maze row
    // instead of in_lv.
    if (in_unit_type == unit_enum::unit_type::MONSTER) return calc_monster_duel_lv(in_lv) + rating;

    const auto part = converter_stat_equipment_hero_type::get_equipment_hero_type(in_index);
    const auto* gear = ns_equipment_hero::equipment_hero_info_mgr::get_info(in_team, part);
    // Without a piece of gear for this stat, the rating is measured against level 1.
    return util_stat_formula::calc_effective_lv(rating, gear ? static_cast<float>(gear->lv_total) : 1);
}

float calc_opponent_lv(const unit& in_opponent) {
    if (is_arena()) return 1;
    // A monster's ratings are left out when it is the opponent; only its duel level counts.
    if (in_opponent.is_monster()) return calc_monster_duel_lv(in_opponent.lv());

    using enum stat_enum::index;
    constexpr std::array ratings{CRITICAL, HIT, DEFENSE, DODGE};
    float sum = 0;
    for (auto rating : ratings) sum += calc_effective_lv(in_opponent, rating);
    // The average of the four effective levels: 40, 20, 30 and 10 give 25. It never drops below 1.
    return std::max(sum / ratings.size(), 1.0f);
}

float calc_monster_duel_lv(int in_monster_lv) {
    const auto* maze = current_maze_row();
    // A positive dual_lv in the maze row replaces the monster's level, even a higher one: 50 wins
    // over 30 and also over 70. Without it the monster's own level counts, raised to 1 if it is
    // lower.
    return static_cast<float>(maze && maze->dual_lv > 0 ? maze->dual_lv : std::max(in_monster_lv, 1));
}

}  // namespace ns_unit::util_damage
