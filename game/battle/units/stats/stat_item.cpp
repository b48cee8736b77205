/*
 * Keeps one stat's final value in step with its origin and its list of multipliers. Operations
 * that change the origin or the list end in calc_value, which folds the ratios, applies them to
 * the origin and clamps the result; reset alone writes the value directly. Timed buffs are unique
 * by id, while lasting and correction entries may pile up.
 */
#include "game/battle/units/stats/stat_item.h"

#include <algorithm>

#include "game/battle/abilities/buffs/buff_enum.h"
#include "game/battle/units/unit_enum.h"
#include "game/core/numbers/amounts.h"

namespace ns_unit {

namespace {

// is_exist_buff relies on this to let these ids repeat, and reset_buff to spare them.
bool is_lasting_buff_id(int in_id) {
    return in_id == ns_buff::buff_enum::ID_TYPE_INFINITY ||
           in_id == ns_buff::buff_enum::ID_TYPE_INFINITY_REVISE;
}

}  // namespace

// Ratios multiply rather than add: 1.2 and 1.5 give 1.8.
BBNumber stat_item::total_buff_ratio_multiply() const {
    BBNumber product;
    for (const auto& entry : buff_list_) {
        if (entry.id != ns_buff::buff_enum::ID_TYPE_INFINITY_REVISE) multiply_buff(entry.ratio, product);
    }
    return product;
}

// Unlike the total, this adds: entries of 1.2 and 1.3 under one id give 2.5.
BBNumber stat_item::get_buff_ratio(int in_id) const {
    BBNumber sum;
    for (const auto& entry : buff_list_) {
        if (entry.id == in_id) sum += entry.ratio;
    }
    return sum;
}

bool stat_item::is_exist_buff(int in_id) const {
    return !is_lasting_buff_id(in_id) &&
           std::ranges::find(buff_list_, in_id, &unit_stat_buff_info::id) != buff_list_.end();
}

void stat_item::set_origin_value(BBNumber in_value) {
    origin_value_ = check_exception(in_value);
    calc_value();
}

bool stat_item::buff(const unit_stat_buff_info& in_buff) {
    if (in_buff.id < 0 || in_buff.ratio.IsZero() || is_exist_buff(in_buff.id)) return false;
    buff_list_.push_back(in_buff);
    calc_value();
    return true;
}

// For an id that repeats, one call takes off one entry and the others keep counting.
bool stat_item::restore(int in_id) {
    auto found = std::ranges::find(buff_list_, in_id, &unit_stat_buff_info::id);
    if (found == buff_list_.end()) return false;
    buff_list_.erase(found);
    calc_value();
    return true;
}

// Both filters must match, so a team with unit -1 clears everything lasting from that team. Timed
// and correction entries stay.
bool stat_item::remove_buff_infinity(ns_team::team_enum::team_type in_maker_team, int in_maker_unit_id) {
    const size_t removed = std::erase_if(buff_list_, [&](const unit_stat_buff_info& entry) {
        return entry.id == ns_buff::buff_enum::ID_TYPE_INFINITY &&
               (in_maker_team == ns_team::team_enum::team_type::NONE || entry.maker_team == in_maker_team) &&
               (in_maker_unit_id < 0 || entry.maker_unit_id == in_maker_unit_id);
    });
    if (removed > 0) calc_value();
    return removed > 0;
}

void stat_item::reset_buff(bool in_is_except_global_buff) {
    const size_t removed = std::erase_if(buff_list_, [&](const unit_stat_buff_info& entry) {
        return !in_is_except_global_buff || !is_lasting_buff_id(entry.id);
    });
    if (removed > 0) calc_value();
}

// Bypasses calc_value and its limits, so an HP stat reads 0 here, below HP_MIN, until an origin is
// set.
void stat_item::reset() {
    origin_value_ = value_ = BBNumber::Zero;
    buff_list_.clear();
}

// Applied to the origin and again to the product, so buffs cannot pass a limit: an interval of
// 8000 with a ratio of 1.5 stops at 10000.
BBNumber stat_item::check_exception(BBNumber in_value) const {
    switch (stat_index_) {
        case stat_enum::index::HP: return BBNumber::Max(in_value, unit_enum::HP_MIN);
        case stat_enum::index::ATTACK_SPEED: return BBNumber::Clamp(in_value, 0, stat_enum::ATTACK_SPEED_MAX);
        default: return BBNumber::Max(in_value, 0);
    }
}

// An origin of 0 with buffs becomes the product itself; that is how multiply_buff folds.
void stat_item::calc_value() {
    // Starting from the origin, not from the last value, lets a removed buff leave no trace: 100
    // with 1.2 and 1.5 is 180, and without the 1.5 it is 120.
    BBNumber value = origin_value_;
    multiply_buff(total_buff_ratio_multiply(), value);
    value_ = check_exception(value);
}

}  // namespace ns_unit
