/*
 * Keeps the ability table as an array indexed by kind and answers questions about kinds from its
 * rows. While the table loads, make_data filters the rows; load_complete then fills rows_, which
 * local_data::row reads. Until that has happened, and again after dispose, lookups give null and
 * the queries fall back to their defaults. The ability_mgr methods keep no state of their own.
 */
#include "game/battle/abilities/ability_mgr.h"

#include "engine/base/numbers.h"
#include "game/app/scenes/scene_index.h"
#include "game/battle/abilities/ability_index.h"
#include "game/battle/abilities/converters/converter_ability.h"
#include "game/battle/flow/skills/skill_mgr.h"
#include "game/modes/stage/stage_mgr.h"

CREATE_MANAGER(ns_ability::ability_mgr)

REGISTER_TABLE(ns_ability::local_data);

namespace ns_ability {

// The first row of a kind is kept; returning no value drops a later one.
std::optional<ability_data> local_data::make_data(ability_data& in_row) {
    if (get_data_using_list_index(static_cast<int>(in_row.index))) return std::nullopt;  // a repeated kind
    return std::move(in_row);
}

void local_data::load_complete() {
    // Positions from ABILITY_COUNT up to the array's capacity stay null, as do kinds that the
    // table leaves out.
    for (int position = 0; position < ABILITY_COUNT; ++position)
        rows_[position] = get_data_using_list_index(position);
}

void local_data::dispose() {
    local_data_abstract::dispose();
    // Clears the cached pointers along with the table, so that row() gives null and not a pointer
    // to a disposed row.
    rows_ = {};
}

// Follows one step only: a base row's own base_index is not looked at. Null when the kind or its
// base has no row.
const ability_data* ability_mgr::get_base_data(ability_index in_index) const {
    const ability_data* row = get_data(in_index);
    return row && row->base_index != ability_index::NONE ? get_data(row->base_index) : row;
}

ability_index ability_mgr::get_base_index(ability_index in_index) const {
    const ability_data* row = get_data(in_index);
    if (!row) return ability_index::NONE;
    // The base kind is returned as written, without a check that it has a row.
    return row->base_index == ability_index::NONE ? in_index : row->base_index;
}

ability_enum::operation_type_part ability_mgr::get_operation_type(ability_index in_index) const {
    const ability_data* row = get_data(in_index);
    // A missing row counts as MULTIPLY, but a row that holds NONE gives NONE.
    return row ? row->operation_type_part : ability_enum::operation_type_part::MULTIPLY;
}

ns_team::team_enum::team_type ability_mgr::get_target_team(const ability_data* in_row) const {
    using team_type = ns_team::team_enum::team_type;
    using type = ability_enum::type;

    // A variant is judged by its base row. in_row itself is replaced, so the skill lookup below
    // also uses the base kind; a missing base ends in NONE.
    if (in_row && in_row->base_index != ability_index::NONE) in_row = get_data(in_row->base_index);
    switch (in_row ? in_row->type : type::NONE) {
        case type::BUFF:
        case type::STAT:
        case type::SUMMON:
        case type::TEAM: return team_type::MY_TEAM;
        case type::DEBUFF:
        case type::ATTACK: return team_type::ENEMY_TEAM;
        // A skill kind has no fixed side; the target team in the skill's own data decides.
        case type::SKILL: {
            const auto* skill =
                ns_skill::skill_mgr::get_data(converter_ability_skill::get_skill_index(in_row->index));
            return skill ? skill->active_data.target_team : team_type::NONE;
        }
        default: return team_type::NONE;
    }
}

bool ability_mgr::is_percent_ratio(ability_index in_index) const {
    const ability_data* row = get_data(in_index);
    return row && row->is_percent_ratio;
}

bool ability_mgr::is_global_buff(ability_index in_index) const {
    const ability_data* row = get_data(in_index);
    return row && row->is_global_buff();
}

bool ability_mgr::is_buff_atk(ability_index in_index) const {
    const ability_data* row = get_data(in_index);
    return row && row->buff_atk_type != ability_enum::buff_atk_type::NONE;
}

bool ability_mgr::is_only_type(ability_index in_index) const {
    const ability_data* row = get_data(in_index);
    return row && row->sub_type == ability_enum::sub_type::ONLY_TYPE;
}

bool ability_mgr::is_prob_independant(ability_index in_index) const {
    const ability_data* row = get_data(in_index);
    return row && row->sub_type == ability_enum::sub_type::PROB_INDEPENENT;
}

bool ability_mgr::is_stat_buff(ability_index in_index) const {
    // Asks about the base kind, so a variant of a stat buff counts as one too.
    return converter_ability_stat::get_stat_type(get_base_index(in_index)) != ns_unit::stat_enum::index::NONE;
}

bool ability_mgr::is_effect_direct(const ability_stat_data& in_record) const {
    return in_record.effect_type() == ability_enum::effect_type::ONCE;
}

bool ability_mgr::is_target_random(ability_index in_index) {
    return in_index == ability_index::ATK_ADD_SOLDIER_RANDOM_1 ||
           in_index == ability_index::CRITICAL_PROB_ADD_SOLDIER_RANDOM_1 ||
           in_index == ability_index::ATK_SPEED_ADD_SOLDIER_RANDOM_1;
}

bool ability_mgr::is_target_rule(ability_index in_index) {
    return in_index == ability_index::ATK_ADD_SOLDIER_MAX_ATK_1 ||
           in_index == ability_index::DAMAGE_HURT_REDUCE_ADD_SOLDIER_MAX_HP_1;
}

ability_enum::buff_stat_scene ability_mgr::get_buff_stat_scene(ns_scene::scene_enum::index in_scene) {
    return in_scene == ns_scene::scene_enum::index::GAME ? ability_enum::buff_stat_scene::STAGE
                                                         : ability_enum::buff_stat_scene::NONE;
}

std::optional<ability_stat_data> ability_mgr::convert_data_coin_add_using_formula(
    const ability_stat_data& in_record, int in_floor) {
    if (in_record.index != ability_index::COIN_ADD_DIRECT_USING_FORMULA) return std::nullopt;
    // A floor below 1 or a ratio of zero or less gives no record, so callers must handle the empty
    // result.
    if (in_floor < 1 || in_record.ratio.IsZeroOrBelow()) return std::nullopt;
    const float coins =
        rounded_even(in_record.ratio_float() * ns_stage::stage_mgr::calc_bonus_floor(in_floor));
    // With ratio 2 and a floor bonus of 50 the new ratio is 100 coins. Only the kind is carried
    // over: probability, cooltime and duration of the given record are not copied, and the target
    // becomes TEAM_MY.
    return ability_stat_data(in_record.index, coins, ability_stat_data::target::TEAM_MY);
}

}  // namespace ns_ability
