/*
 * Produces the ability records that get granted and checks them against the rules of their kind.
 * util_levelup derives a record from a table default and a level, and ability_stat_random_data
 * draws its ratio from a range. The check_exception methods return true when a record breaks a
 * rule, so false is the good result. What a record means, such as percent or plain amount, comes
 * from its kind's row in local_data, so the table must be loaded before these methods are used.
 */
#include "game/battle/abilities/ability_stat_data.h"

#include <algorithm>

#include "game/battle/abilities/ability_index.h"
#include "game/battle/abilities/ability_mgr.h"
#include "game/battle/abilities/buffs/buff_enum.h"
#include "game/battle/abilities/converters/converter_ability.h"
#include "game/battle/abilities/texts/util_str.h"
#include "game/battle/flow/skills/skill_mgr.h"
#include "game/core/numbers/amounts.h"
#include "game/core/numbers/random.h"
#include "game/core/numbers/util_math.h"

namespace ns_ability {

namespace {

// For a percent kind 25 becomes 0.25. The amount of any other kind, or of one without a row, is
// returned unchanged.
BBNumber real_amount(const ability_data* in_row, BBNumber in_amount) {
    return in_row && in_row->is_percent_ratio ? percent_to_decimal(in_amount) : in_amount;
}

}  // namespace

ability_stat_data::ability_stat_data(ability_index in_index, BBNumber in_ratio, target in_target)
    : index(in_index), ratio(in_ratio), target_type(in_target) {}

ability_stat_data::ability_stat_data(ability_index in_index, float in_ratio, target in_target)
    : ability_stat_data(in_index, BBNumber(in_ratio), in_target) {}

ability_stat_data::ability_stat_data(ability_index in_index, BBNumber in_ratio, BBNumber in_ratio_sub,
                                     target in_target)
    : index(in_index), ratio(in_ratio), ratio_sub(in_ratio_sub), target_type(in_target) {}

ability_stat_data::ability_stat_data(ability_index in_index, BBNumber in_ratio, float in_probability,
                                     float in_cooltime, float in_duration, target in_target)
    : index(in_index),
      ratio(in_ratio),
      probability(in_probability),
      cooltime(in_cooltime),
      duration(in_duration),
      target_type(in_target) {}

ability_stat_data::ability_stat_data(ability_index in_index, float in_ratio, float in_probability,
                                     float in_cooltime, float in_duration, target in_target)
    : ability_stat_data(in_index, BBNumber(in_ratio), in_probability, in_cooltime, in_duration, in_target) {}

const ability_data* ability_stat_data::row() const { return local_data::instance().row(index); }

ability_enum::effect_type ability_stat_data::effect_type() const {
    const ability_data* found = row();
    return found ? found->effect_type : ability_enum::effect_type::NONE;
}

bool ability_stat_data::is_global_buff() const { return ability_mgr::instance().is_global_buff(index); }

BBNumber ability_stat_data::ratio_real() const { return real_amount(row(), ratio); }

BBNumber ability_stat_data::ratio_sub_real() const { return real_amount(row(), ratio_sub); }

bool ability_stat_data::is_enable_use() const {
    if (target_type == target::NONE) return false;
    // A kind that maps to a buff passes without a roll, whatever its probability; the others roll
    // on each call, so repeated calls can differ.
    if (converter_ability_buff::get_buff_index(index) != ns_buff::buff_enum::index::NONE) return true;
    return is_random_prob_ok(probability);
}

std::string ability_stat_data::ToString() const { return util_str::str_ability(*this); }

void ability_stat_data::fields(archive& a) {
    a("index_", index);
    a("ratio_", ratio);
    a("ratio_sub_", ratio_sub);
    a("prob_", probability);
    a("cooltime_", cooltime);
    a("duration_", duration);
    a("target_type_", target_type);
}

bool ability_stat_default_data::check_exception() const {
    // An entry without a kind counts as empty and passes, even if its levelup fields are filled.
    if (stat.index == ability_index::NONE) return false;
    // The value per level must be positive for COOLTIME too, because calc_stat subtracts it there.
    if (levelup.levelup_type != ability_enum::levelup_type::NONE && levelup.levelup_value.IsZeroOrBelow())
        return true;
    return util_exception::check_exception(stat);
}

ability_stat_data ability_stat_random_data::make_ability_stat_data() const {
    // Only the ratio is random, and it is drawn again on each call. The order must match the
    // constructor's parameters: three neighbouring ones are floats, so a swap would still compile.
    return {stat.index,       random_value(ratio_min, ratio_max),
            stat.probability, stat.cooltime,
            stat.duration,    stat.target_type};
}

std::optional<ability_stat_data> util_levelup::calc_stat(const ability_stat_default_data& in_default,
                                                         int in_lv, bool in_is_start_from_lv1) {
    constexpr float PROBABILITY_MIN = 0.01f;
    using levelup_type = ability_enum::levelup_type;

    // Level 5 counted from level 1 is 4 steps, so ratio 10 with 2 per level gives 18; counted from
    // 0 it is 5 steps and gives 20. Level 0 counted from level 1 would be -1 steps and gives no
    // record.
    const int steps = in_is_start_from_lv1 ? in_lv - 1 : in_lv;
    if (steps < 0) return std::nullopt;
    ability_stat_data result = in_default.stat;
    const auto& [type, per_level] = in_default.levelup;
    // The ratio grows in BBNumber, before the conversion to float below, and has no upper limit.
    if (type == levelup_type::RATIO) result.ratio += per_level * steps;

    const float change = static_cast<float>(per_level) * static_cast<float>(steps);
    // Without a change the table's values are returned as they are, not clamped to the limits
    // below.
    if (util_math::approximately(change, 0)) return result;
    // Probability 0.9 with 0.05 per level would reach 1.1 after 4 steps and is held at 1. Here and
    // below, a value of zero or less is left alone, so a level never turns it into a positive one.
    if (type == levelup_type::PROB && result.probability > 0)
        result.probability = std::clamp(result.probability + change, PROBABILITY_MIN, 1.0f);
    // Levels shorten the cooltime: 10 with 0.5 per level is 8 after 4 steps, unless the minimum is
    // higher.
    if (type == levelup_type::COOLTIME && result.cooltime > 0)
        result.cooltime = std::max(result.cooltime - change, ns_cooltime::cooltime_enum::ACTIVE_COOLTIME_MIN);
    if (type == levelup_type::DURATION && result.duration > 0)
        result.duration = std::max(result.duration + change, ns_buff::buff_enum::DURATION_MIN);
    return result;
}

std::vector<ability_stat_data> util_levelup::calc_stat(
    const std::vector<ability_stat_default_data>& in_defaults, int in_lv, bool in_is_start_from_lv1) {
    std::vector<ability_stat_data> records;
    for (const auto& each : in_defaults) {
        // Whether a record is dropped depends only on the level, which is the same for the whole
        // list. The result is therefore either complete and in order, or empty.
        if (auto record = calc_stat(each, in_lv, in_is_start_from_lv1)) records.push_back(*std::move(record));
    }
    return records;
}

bool util_exception::check_exception(const ability_stat_data& in_record) {
    using ns_skill::skill_mgr;
    using target = ability_stat_data::target;

    if (in_record.ratio.IsZeroOrBelow()) return true;
    if (in_record.probability <= 0 || in_record.probability > 1) return true;
    // The effect must end by the time it can start again: duration 8 with cooltime 5 is refused,
    // while equal values pass. A negative cooltime skips this rule.
    if (in_record.cooltime >= 0 && in_record.duration > in_record.cooltime) return true;

    const ability_data* row = in_record.row();
    const target target_type = in_record.target_type;
    if (!row || target_type == target::NONE) return true;
    if (row->type == ability_enum::type::SKILL) {
        const auto skill = converter_ability_skill::get_skill_index(in_record.index);
        if (!skill_mgr::get_data(skill)) return true;
        // An attack skill needs at least the minimum cooltime.
        if (skill_mgr::is_action_type_attack(skill) &&
            in_record.cooltime < ns_cooltime::cooltime_enum::ACTIVE_COOLTIME_MIN)
            return true;
    }
    if (row->is_global_buff() && !skill_mgr::is_target_type_global(target_type)) return true;
    if (row->type == ability_enum::type::TEAM && !skill_mgr::is_target_type_team(target_type)) return true;
    // An ONLY_TYPE kind is accepted only with MYSELF as its target.
    if (target_type != target::MYSELF) return row->sub_type == ability_enum::sub_type::ONLY_TYPE;
    // A record aimed at its own holder must not be an attack or act on the enemy. get_target_team
    // judges a variant by its base, so its own type is tested here as well.
    return row->type == ability_enum::type::ATTACK ||
           ability_mgr::instance().get_target_team(row) == ns_team::team_enum::team_type::ENEMY_TEAM;
}

// Compares rows with each other, so it needs the whole table. Each variant's base must exist and
// must not be a global buff itself. That also rules out a base that has a base, which matters
// because get_base_index follows only one step.
bool util_exception::check_exception_after_load() {
    const auto& table = local_data::instance();
    return std::ranges::any_of(table.index_list(), [&](int in_position) {
        const ability_data* row = table.get_data_using_list_index(in_position);
        if (row->base_index == ability_index::NONE || row->is_global_buff_without_base_index) return false;
        const ability_data* base = table.row(row->base_index);
        return !base || base->is_global_buff();
    });
}

}  // namespace ns_ability
