/*
 * Keeps what one team's sources granted for one scene, grouped by part and then by target, and
 * answers ratio queries from cached totals. Changes to the parts only mark the cache as stale; the
 * next get_ratio_total rebuilds it for all held kinds in one go. Totals are built from the
 * whole-team container of each part. Kinds that roll a probability or multiply by a live count are
 * computed again on each query. The cache is mutable, so even a const query can write to the
 * store.
 */
#include "game/battle/abilities/team/global_buff_store.h"

#include <algorithm>

#include "game/backpack/model/equipment_mgr.h"
#include "game/battle/abilities/ability_index.h"
#include "game/battle/abilities/ability_mgr.h"
#include "game/battle/abilities/converters/converter_ability.h"
#include "game/battle/abilities/team/global_buff_mgr.h"
#include "game/battle/abilities/triggers/util_ability_use.h"
#include "game/battle/abilities/util_operation.h"
#include "game/battle/flow/battle_mgr.h"
#include "game/battle/flow/skills/skill_mgr.h"
#include "game/battle/flow/teams/util_team_abstract.h"
#include "game/meta/soldiers/party/party_mgr.h"

namespace ns_global_buff {

using ns_ability::ability_container;
using ns_ability::ability_mgr;

// False when the target type isn't team-wide or the row names no target team; otherwise the
// container decides the result.
bool global_buff_store::add(part in_part, const record& in_record, int in_maker_unit_id) {
    if (!ns_skill::skill_mgr::is_target_type_global(in_record.target_type)) return false;
    const auto& abilities = ability_mgr::instance();
    const team_type side = abilities.get_target_team(in_record.row());
    if (side == team_type::NONE) return false;
    // The row's side is relative to the granting team: MY_TEAM means team_ itself and any other
    // side its opponent. In the enemy's store, an ability for MY_TEAM therefore goes to the enemy.
    const team_type target_team =
        side == team_type::MY_TEAM ? team_ : ns_battle::battle_mgr::get_opponent_team_type(team_);
    const auto target = util_target::make_target_data(in_record.target_type, target_team, false);

    global_buff_ability& entries = parts_[static_cast<size_t>(in_part)];
    auto entry = std::ranges::find(entries, *target, &global_buff_ability_data::target);
    // One entry per distinct target. Inserting at end() appends, and the returned iterator
    // replaces the old one, which the insertion invalidates.
    if (entry == entries.end()) entry = entries.insert(entry, {.target = *target});

    // Copied because the record is filed under the index from get_base_index, while the caller's
    // record stays untouched.
    record as_base = in_record;
    as_base.index = abilities.get_base_index(in_record.index);
    // Marked whatever refresh_ability returns: a needless mark costs one rebuild, a missing one
    // would keep old ratios in use.
    is_cache_stale_ = true;
    // The maker is the granting team and unit, even when the target is the opponent.
    return entry->container.refresh_ability(as_base, true, global_buff_mgr::get_buff_type(in_part),
                                            {team_, in_maker_unit_id});
}

// Sets no stale mark, because the cached totals come from parts_ alone and these records are read
// through find_multi.
bool global_buff_store::add_multi(const record& in_record) {
    if (find_multi(in_record.index)) return false;
    multi_records_.push_back(in_record);
    return true;
}

bool global_buff_store::remove(part in_part, ns_ability::ability_maker in_maker, ability_index in_index) {
    bool is_removed = false;
    for (auto& [target, container] : parts_[static_cast<size_t>(in_part)]) {
        // A maker may have granted to several targets in one part, and |= doesn't short-circuit,
        // so the remaining containers are still worked through after a hit.
        is_removed |= in_index == ability_index::NONE
                          ? ns_unit::util_ability::remove_ability(container, in_maker)
                          : container.remove_item(in_index, in_maker);
    }
    // With |= a call that removed nothing keeps the mark left by an earlier change.
    is_cache_stale_ |= is_removed;
    return is_removed;
}

void global_buff_store::reset_part(part in_part) {
    parts_[static_cast<size_t>(in_part)].clear();
    is_cache_stale_ = true;
}

void global_buff_store::reset() {
    parts_ = {};
    multi_records_.clear();
    is_cache_stale_ = true;
}

// Null when the part has no entry for the team as a whole. The pointer is good only until the part
// changes: add may reallocate the vector, and a reset destroys its entries.
const ability_container* global_buff_store::team_container(part in_part) const {
    const global_buff_target_data whole_team{team_, ns_unit::unit_enum::unit_type::TEAM, 0};
    for (const auto& entry : parts_[static_cast<size_t>(in_part)]) {
        if (entry.target == whole_team) return &entry.container;
    }
    return nullptr;
}

const ns_ability::ability_container_data* global_buff_store::find(ability_index in_index) const {
    for (int i = 0; i < global_buff_enum::PART_COUNT; ++i) {
        const ability_container* container = team_container(static_cast<part>(i));
        if (container && container->has_ability(in_index)) return container->get_item(in_index);
    }
    return nullptr;
}

const global_buff_store::record* global_buff_store::find_multi(ability_index in_index) const {
    const auto found = std::ranges::find(multi_records_, in_index, &record::index);
    return found == multi_records_.end() ? nullptr : &*found;
}

// Works on the live containers and not on the cache, so it needs no rebuild first. A part without
// a whole-team container gives zero.
BBNumber global_buff_store::get_part_ratio(part in_part, ns_ability::ability_span in_list,
                                           bool in_is_check_enable) const {
    const ability_container* container = team_container(in_part);
    if (!container) return {};
    BBNumber sum;
    for (ability_index index : in_list) {
        const BBNumber ratio = container->get_ratio(index, in_is_check_enable);
        // A counted kind is scaled by its current count: a ratio of 0.02 with a count of 3 adds
        // 0.06. Testing for zero first saves the count lookup.
        if (!ratio.IsZero()) sum += is_counted_kind(index) ? ratio * count_of_kind(index, team_) : ratio;
    }
    return sum;
}

BBNumber global_buff_store::calc_ratio_total(ability_index in_index, total_type in_type,
                                             bool in_is_check_enable) const {
    const ns_ability::ability_data* row = ability_mgr::instance().get_data(in_index);
    if (!row) return {};
    const bool is_raw = in_type == total_type::SUM_RAW || in_type == total_type::SUM_RAW_GROWTH;
    BBNumber total;
    for (int i = 0; i < global_buff_enum::PART_COUNT; ++i) {
        const auto each = static_cast<part>(i);
        const bool is_growth = global_buff_mgr::is_growth_part(each);
        // A growth part is skipped for COMBINED_WITHOUT_GROWTH, any other part for SUM_RAW_GROWTH.
        // COMBINED and SUM_RAW match neither and so cover every part.
        if (in_type == (is_growth ? total_type::COMBINED_WITHOUT_GROWTH : total_type::SUM_RAW_GROWTH))
            continue;
        const BBNumber ratio = get_part_ratio(each, {&in_index, 1}, in_is_check_enable);
        // Raw totals are plain sums, so parts with 0.1 and 0.2 give 0.3. Otherwise the row's part
        // operation folds each ratio into the total, including the zero from a part that lacks the
        // kind.
        if (is_raw)
            total += ratio;
        else
            ns_ability::util_operation::calc_operation_part(ratio, row->operation_type_part,
                                                            row->is_percent_ratio, total);
    }
    return total;
}

BBNumber global_buff_store::get_ratio_total(ability_index in_index, total_type in_type,
                                            bool in_is_check_enable) const {
    // Rebuilding here and not in add lets a source hand over many records for the price of one
    // rebuild.
    if (is_cache_stale_) rebuild_cache();
    const auto position = static_cast<size_t>(in_index);
    // The unsigned cast turns a negative index into a huge one, so a single bound check covers
    // both ends.
    if (position >= slots_.size() || slots_[position] == NOT_HELD) return {};
    const held_kind& kind = held_kinds_[slots_[position]];
    // The check flag matters only on the computed path, since a constant kind has no probability
    // to roll.
    return kind.is_constant ? kind.totals[static_cast<size_t>(in_type)]
                            : calc_ratio_total(in_index, in_type, in_is_check_enable);
}

void global_buff_store::rebuild_cache() const {
    is_cache_stale_ = false;
    slots_.fill(NOT_HELD);
    held_kinds_.clear();
    for (int i = 0; i < global_buff_enum::PART_COUNT; ++i) {
        const ability_container* container = team_container(static_cast<part>(i));
        if (!container) continue;
        for (const auto& item : container->items()) {
            int16_t& slot = slots_[static_cast<size_t>(item.index)];
            // A kind held in several parts turns up once per part. Its first appearance already
            // computed the totals over all parts, so later ones have nothing to add.
            if (slot != NOT_HELD) continue;
            // Taken before emplace_back, so the size is the position of the new element: 0 for the
            // first kind, 1 for the second.
            slot = static_cast<int16_t>(held_kinds_.size());
            held_kind& kind = held_kinds_.emplace_back();
            // Party, backpack and casualty counts change without marking this store stale, so a
            // cached total of a counted kind would go out of date. A PROB kind needs a new roll
            // per query.
            kind.is_constant = item.effect_type != ns_ability::ability_enum::effect_type::PROB &&
                               !is_counted_kind(item.index);
            // For a kind that isn't constant the loop ends at once and its totals stay unused.
            // calc_ratio_total doesn't touch held_kinds_, so the reference stays valid throughout.
            for (size_t type = 0; kind.is_constant && type < kind.totals.size(); ++type)
                kind.totals[type] = calc_ratio_total(item.index, static_cast<total_type>(type), false);
        }
    }
}

// Keep in step with count_of_kind: a kind listed here without a case there is counted as a faction
// kind.
bool is_counted_kind(ability_index in_index) {
    switch (in_index) {
        case ability_index::ATK_ADD_SOLDIER_USING_PER_FACTION_ORDER:
        case ability_index::ATK_ADD_SOLDIER_USING_PER_FACTION_NEUTRAL:
        case ability_index::ATK_ADD_SOLDIER_USING_PER_FACTION_CHAOS:
        case ability_index::SHIELD_RATIO_ADD_SOLDIER_USING_PER_SHIELD:
        case ability_index::HP_MAX_ADD_SOLDIER_USING_PER_ARMOR:
        case ability_index::HEAL_RATIO_ADD_SOLDIER_USING_PER_POTION:
        case ability_index::ATK_ADD_SOLDIER_USING_SOLDIER_DEAD: return true;
        default: return false;
    }
}

int count_of_kind(ability_index in_index, ns_team::team_enum::team_type in_team) {
    using item_type = ns_equipment::equipment_enum::type;
    const auto& backpack = ns_equipment::equipment_mgr::instance();
    switch (in_index) {
        case ability_index::SHIELD_RATIO_ADD_SOLDIER_USING_PER_SHIELD:
            return backpack.calc_count(in_team, item_type::SHIELD);
        case ability_index::HP_MAX_ADD_SOLDIER_USING_PER_ARMOR:
            return backpack.calc_count(in_team, item_type::ARMOR);
        case ability_index::HEAL_RATIO_ADD_SOLDIER_USING_PER_POTION:
            return backpack.calc_count(in_team, item_type::POTION);
        case ability_index::ATK_ADD_SOLDIER_USING_SOLDIER_DEAD: {
            const auto* team = ns_battle::battle_mgr::instance().get_util_team(in_team);
            // Without a team object the count is 0, and the kind then adds nothing.
            return team ? team->get_dead_unit_count(ns_unit::unit_enum::unit_type::SOLDIER) : 0;
        }
        // Meant for the three PER_FACTION kinds, whose index is converted to the faction to count.
        // Callers test is_counted_kind first, so that no other kind ends up here.
        default:
            return ns_party::party_mgr::instance().get_party_count(
                in_team, converter_ability_to_faction::get_faction(in_index));
    }
}

}  // namespace ns_global_buff
