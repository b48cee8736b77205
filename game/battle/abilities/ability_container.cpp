/*
 * Merges granted abilities into one entry per kind and answers what the holder has.
 * refresh_ability finds the kind's table row and passes the record to one of three init methods,
 * chosen by effect type; remove_item undoes grants by their maker. items_ holds the entries and
 * held_ has a bit for each of them. Both must change together, as get_item trusts the bit and then
 * dereferences the search result. Ratio reads pass through held_ratio, where a PROB kind may roll
 * its probability on each call.
 */
#include "game/battle/abilities/ability_container.h"

#include <algorithm>

#include "game/battle/abilities/ability_mgr.h"
#include "game/battle/abilities/util_buff_calc.h"
#include "game/core/numbers/amounts.h"

namespace ns_ability {

namespace {

using effect_type = ability_enum::effect_type;

// Matches by team alone and ignores the unit id, so all units of a team share one item. Gives the
// end iterator when the team has none.
template <class Items>
auto find_team_item(Items& in_items, ability_maker in_maker) {
    return std::ranges::find(in_items, in_maker.team, [](const auto& item) { return item.maker.team; });
}

BBNumber sum_of_items(const std::vector<ability_container_data_stat_item>& in_items) {
    BBNumber sum;
    for (const auto& item : in_items) sum += item.total_value();
    return sum;
}

// Takes over each value that is better in the new record. True when any was.
bool keep_best_values(ability_stat_data& inout_held, const ability_stat_data& in_new) {
    // Must be computed before the lines below overwrite the held values. Equal values don't count
    // as better.
    const bool is_improved = in_new.ratio > inout_held.ratio || in_new.probability > inout_held.probability ||
                             in_new.cooltime < inout_held.cooltime || in_new.duration > inout_held.duration;
    // Each value is picked on its own, so the result can mix grants: held ratio 20 with
    // probability 0.3 and new ratio 10 with probability 0.5 become ratio 20 with probability 0.5.
    inout_held.ratio = BBNumber::Max(inout_held.ratio, in_new.ratio);
    inout_held.probability = std::max(inout_held.probability, in_new.probability);
    inout_held.cooltime = std::min(inout_held.cooltime, in_new.cooltime);
    inout_held.duration = std::max(inout_held.duration, in_new.duration);
    return is_improved;
}

}  // namespace

void ability_container_data_stat_item::add_value(ns_unit::stat_enum::buff_type in_source,
                                                 BBNumber in_amount) {
    if (in_source == ns_unit::stat_enum::buff_type::NONE) return;
    auto held = std::ranges::find(amounts, in_source, &source_amount::source);
    if (held == amounts.end())
        amounts.push_back({in_source, in_amount});
    else
        held->amount += in_amount;
}

BBNumber ability_container_data_stat_item::total_value() const {
    BBNumber sum;
    for (const auto& each : amounts) sum += each.amount;
    return sum;
}

bool ability_container_data::is_proper_maker(ability_maker in_maker) const {
    return effect_type == ability_enum::effect_type::STAT_CHANGE
               ? find_team_item(items, in_maker) != items.end()
               : maker == in_maker;
}

bool ability_container::refresh_ability(const ability_stat_data& in_record, bool in_is_enable_global_buff,
                                        source in_source, ability_maker in_maker) {
    const ability_data* row = in_record.row();
    // The row is needed for the effect type. Its presence also keeps the index within held_, which
    // has the same capacity as the table's row array.
    if (!row || (row->is_global_buff() && !in_is_enable_global_buff)) return false;
    switch (row->effect_type) {
        case effect_type::PROB: return init_item_using_data(in_record, in_maker);
        case effect_type::STAT_CHANGE: return init_item_using_stat(in_record, in_source, in_maker);
        case effect_type::ETC: return init_item_using_etc(in_record, in_maker);
        default: return false;
    }
}

bool ability_container::init_item_using_data(const ability_stat_data& in_record, ability_maker in_maker) {
    ability_container_data* held = find(in_record.index);
    if (!held) {
        add_item(in_record.index, effect_type::PROB, in_maker).data = in_record;
        return true;
    }
    // A zero ratio on either side refuses the merge and leaves the entry and its maker as they
    // were.
    if (in_record.ratio.IsZero() || held->data.ratio.IsZero()) return false;
    // The entry passes to the maker of the latest improvement, and from then on only that maker
    // can remove it without force.
    if (keep_best_values(held->data, in_record)) held->maker = in_maker;
    return true;
}

bool ability_container::init_item_using_stat(const ability_stat_data& in_record, source in_source,
                                             ability_maker in_maker) {
    if (in_record.ratio.IsZero()) return false;
    ability_container_data* held = find(in_record.index);
    if (!held) held = &add_item(in_record.index, effect_type::STAT_CHANGE, in_maker);
    auto item = find_team_item(held->items, in_maker);
    if (item == held->items.end()) item = held->items.insert(item, {.maker = in_maker});
    item->add_value(in_source, in_record.ratio);
    // Summed anew from the items, here and in remove_item, so the cached value can't drift from
    // them.
    held->value = sum_of_items(held->items);
    return true;
}

bool ability_container::init_item_using_etc(const ability_stat_data& in_record, ability_maker in_maker) {
    if (has_ability(in_record.index)) return false;
    add_item(in_record.index, effect_type::ETC, in_maker);
    return true;
}

// Doesn't look for an existing entry, so callers check first. The returned reference is valid only
// until items_ next grows or shrinks.
ability_container_data& ability_container::add_item(ability_index in_index, effect_type in_effect_type,
                                                    ability_maker in_maker) {
    held_.set(static_cast<size_t>(in_index));
    items_.push_back({.index = in_index, .effect_type = in_effect_type, .maker = in_maker});
    return items_.back();
}

bool ability_container::remove_item(ability_index in_index, ability_maker in_maker, bool in_is_force) {
    // A maker without a unit or a team can take back nothing, even with force.
    if (in_maker.unit_id < 0 || in_maker.team == ns_team::team_enum::team_type::NONE) return false;
    ability_container_data* held = find(in_index);
    if (!held || !(in_is_force || held->is_proper_maker(in_maker))) return false;

    // Force doesn't help here: the maker's team must have an item. With items of two teams,
    // removing one leaves the entry with the other's sum; the entry itself goes only with its last
    // item.
    if (held->effect_type == effect_type::STAT_CHANGE) {
        const auto item = find_team_item(held->items, in_maker);
        if (item == held->items.end()) return false;
        held->items.erase(item);
        held->value = sum_of_items(held->items);
        if (!held->items.empty()) return true;
    }
    // held points into items_, so its distance from the start gives the position to erase. The
    // pointer must not be used afterwards.
    items_.erase(items_.begin() + (held - items_.data()));
    held_.reset(static_cast<size_t>(in_index));
    return true;
}

void ability_container::reset() {
    items_.clear();
    held_.reset();
}

bool ability_container::clone(const ability_container& in_source) {
    if (&in_source != this) {
        items_ = in_source.items_;
        held_ = in_source.held_;
    }
    return !items_.empty();
}

ability_container_data* ability_container::find(ability_index in_index) {
    return const_cast<ability_container_data*>(get_item(in_index));
}

const ability_container_data* ability_container::get_item(ability_index in_index) const {
    return has_ability(in_index) ? &*std::ranges::find(items_, in_index, &ability_container_data::index)
                                 : nullptr;
}

std::vector<ability_index> ability_container::index_list() const {
    // The indices are copied, so a caller can remove kinds while it walks the list.
    std::vector<ability_index> indices;
    for (const auto& item : items_) indices.push_back(item.index);
    return indices;
}

BBNumber ability_container::held_ratio(ability_index in_index, bool in_is_check_enable) const {
    // Requires a held kind, since get_item gives null for an absent one.
    const ability_container_data& held = *get_item(in_index);
    if (held.effect_type != effect_type::PROB) return held.value;
    return !in_is_check_enable || held.data.is_enable_use() ? held.data.ratio : BBNumber::Zero;
}

BBNumber ability_container::get_ratio_convert(ability_index in_index, bool in_is_check_enable,
                                              bool in_is_add_1) const {
    return convert_to_multiply_value(get_ratio(in_index, in_is_check_enable), in_is_add_1);
}

BBNumber ability_container::get_ratio_buff_atk(ability_enum::buff_atk_type in_attack,
                                               bool in_is_check_enable) const {
    BBNumber sum;
    // Held kinds for ALL with 10 and for HERO with 20 give a hero 30 and a soldier 10. With the
    // check each PROB kind rolls separately. The sum is in table units, not converted to a
    // fraction.
    for (const auto& item : items_) {
        if (util_buff_atk::is_proper_buff_atk_type(local_data::instance().row(item.index), in_attack))
            sum += held_ratio(item.index, in_is_check_enable);
    }
    return sum;
}

BBNumber ability_container::get_stat_value(ability_index in_index) const {
    const ability_container_data* held = get_item(in_index);
    return held ? held->value : BBNumber::Zero;
}

const ability_stat_data* ability_container::get_ability_stat_data(ability_index in_index) const {
    const ability_container_data* held = get_item(in_index);
    // The pointer leads into items_, so granting a new kind or removing one can invalidate it.
    return held && held->effect_type == effect_type::PROB ? &held->data : nullptr;
}

float ability_container::get_duration(ability_index in_index, bool in_is_check_enable) const {
    const ability_stat_data* record = get_ability_stat_data(in_index);
    // The check here is separate from the one in get_ratio, so for the same kind one may pass and
    // the other fail.
    return record && (!in_is_check_enable || record->is_enable_use()) ? record->duration : 0;
}

float ability_container::get_prob(ability_index in_index) const {
    const ability_stat_data* record = get_ability_stat_data(in_index);
    return record ? record->probability : 0;
}

bool ability_container::has_ability_bool(ability_index in_index) const {
    const ability_container_data* held = get_item(in_index);
    return held && held->effect_type == effect_type::ETC;
}

bool util_buff_atk::is_proper_buff_atk_type(const ability_data* in_row,
                                            ability_enum::buff_atk_type in_attack) {
    using buff_atk_type = ability_enum::buff_atk_type;
    if (!in_row || in_attack == buff_atk_type::NONE) return false;
    return in_row->buff_atk_type == buff_atk_type::ALL || in_row->buff_atk_type == in_attack;
}

}  // namespace ns_ability
