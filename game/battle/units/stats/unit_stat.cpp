/*
 * Holds a unit's stats as a set of stat_item objects and routes each request to the right one by
 * index. Lookups go through get_stat, so an index without an item reads as zero and a change to it
 * returns false. A base stat load sets the origins and drops the old buffs; buffs are then added
 * one by one or from a global buff total. The limits and the folding of ratios stay in stat_item.
 */
#include "game/battle/units/stats/unit_stat.h"

#include "game/battle/abilities/buffs/buff_enum.h"
#include "game/battle/abilities/team/global_buff_mgr.h"
#include "game/battle/units/unit_local_data.h"

namespace ns_unit {

const stat_item* unit_stat::get_stat(index in_index) const {
    // The cast turns NONE, which is -1, into the largest size_t, so one comparison rejects
    // negative and too large indexes alike.
    return static_cast<size_t>(in_index) < items_.size() ? &at(in_index) : nullptr;
}

stat_item* unit_stat::get_stat(index in_index) {
    // Reuses the range check of the const version; removing const is valid because this object is
    // not const here.
    return const_cast<stat_item*>(std::as_const(*this).get_stat(in_index));
}

BBNumber unit_stat::get_stat_value(index in_index) const {
    const stat_item* item = get_stat(in_index);
    return item ? item->value() : BBNumber::Zero;
}

BBNumber unit_stat::get_stat_origin_value(index in_index) const {
    const stat_item* item = get_stat(in_index);
    return item ? item->origin_value() : BBNumber::Zero;
}

// Rounded for display only; calculations need the exact get_stat_value.
BBNumber unit_stat::get_stat_value_for_viewing(index in_index) const {
    return BBNumber::Round(get_stat_value(in_index));
}

BBNumber unit_stat::get_stat_origin_value_for_viewing(index in_index) const {
    return BBNumber::Round(get_stat_origin_value(in_index));
}

// Zero means no counting buff or no such stat, not a multiplier of zero.
BBNumber unit_stat::get_buff_ratio_total(index in_index) const {
    const stat_item* item = get_stat(in_index);
    return item ? item->total_buff_ratio_multiply() : BBNumber::Zero;
}

BBNumber unit_stat::get_buff_ratio(index in_index, int in_id) const {
    const stat_item* item = get_stat(in_index);
    return item ? item->get_buff_ratio(in_id) : BBNumber::Zero;
}

// These are the correction entries that get_buff_ratio_total leaves out, summed instead of
// multiplied.
BBNumber unit_stat::get_buff_ratio_revise(index in_index) const {
    return get_buff_ratio(in_index, ns_buff::buff_enum::ID_TYPE_INFINITY_REVISE);
}

// The result tells whether the stat exists, not whether the value was stored unclamped.
bool unit_stat::set_origin_value(index in_index, BBNumber in_value) {
    stat_item* item = get_stat(in_index);
    if (item) item->set_origin_value(in_value);
    return item;
}

// Each stat set here loses all its buffs, lasting ones included, so buffs must be applied after
// this call.
void unit_stat::set_using_base_stat(const unit_base_stat& in_base_stat) {
    reset_stat(index::ATTACK, in_base_stat.attack);
    reset_stat(index::HP, in_base_stat.hp);
    reset_stat(index::CRITICAL, in_base_stat.critical);
    reset_stat(index::HIT, in_base_stat.hit);
    reset_stat(index::DEFENSE, in_base_stat.defense);
    reset_stat(index::DODGE, in_base_stat.dodge);
    reset_stat(index::ATTACK_SPEED, BBNumber(in_base_stat.attack_speed));
}

bool unit_stat::reset_stat(index in_index, BBNumber in_origin_value) {
    // The reset comes first so that the new origin is not multiplied by old buffs.
    if (stat_item* item = get_stat(in_index)) item->reset();
    return set_origin_value(in_index, in_origin_value);
}

void unit_stat::reset() {
    for (auto& item : items_) item.reset();
}

// False covers both a missing stat and a buff that stat_item refuses, such as a timed id already
// held.
bool unit_stat::buff_stat(index in_index, BBNumber in_ratio, int in_id, stat_enum::buff_type in_buff_type,
                          team_type in_maker_team, int in_maker_unit_id) {
    stat_item* item = get_stat(in_index);
    return item && item->buff({in_id, in_ratio, in_buff_type, in_maker_team, in_maker_unit_id});
}

// Each part becomes an entry of its own under the same id. Only the lasting and correction ids may
// repeat, so with a timed id just the first accepted part is kept.
bool unit_stat::buff_stat(index in_index, const ns_global_buff::global_buff_total_data& in_total, int in_id,
                          team_type in_maker_team, int in_maker_unit_id) {
    bool did_buff = false;
    for (const auto& [part, ratio] : in_total.items) {
        const auto source = ns_global_buff::global_buff_mgr::get_buff_type(part);
        if (source == stat_enum::buff_type::NONE) continue;
        // The |= evaluates the call each time, so later parts are still applied after one has
        // succeeded.
        did_buff |= buff_stat(in_index, ratio, in_id, source, in_maker_team, in_maker_unit_id);
    }
    return did_buff;
}

bool unit_stat::restore_stat(index in_index, int in_id) {
    stat_item* item = get_stat(in_index);
    return item && item->restore(in_id);
}

// Origins survive, unlike in reset; each item recomputes its value if it lost an entry.
void unit_stat::reset_buff(bool in_is_except_global_buff) {
    for (auto& item : items_) item.reset_buff(in_is_except_global_buff);
}

}  // namespace ns_unit
