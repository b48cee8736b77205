/*
 * Holds the player's copies by generation, type and tier, together with the number of picks and
 * the candidates of a pending pick. Stars aren't stored but derived from the copies at each query.
 * The methods that change the data after loading call save themselves, and add_count then also
 * reports the new star total and raises the refresh event.
 */
#include "game/meta/collections/backpack_cards/backpack_card_info_mgr.h"

#include <algorithm>
#include <limits>

#include "game/liveops/achievement/achievement_info_mgr.h"
#include "game/meta/collections/backpack_cards/backpack_card_mgr.h"
#include "game/save/saved_counts.h"

CREATE_MANAGER(ns_backpack_card::backpack_card_info_mgr)

namespace ns_backpack_card {

void backpack_card_info::fields(archive& a) { a("type_", type), a("items_", items); }

// The generation is stored under the key "type_", so renaming the key would lose it in existing
// saves.
void backpack_card_info_struct::fields(archive& a) { a("type_", generation), a("items_", items); }

void backpack_card_info_mgr::saved_data::fields(archive& a) {
    a("items", items), a("pick_count", pick_count), a("pick_pending", pick_pending);
}

void backpack_card_info_mgr::init() {
    data_ = {};
    // An entry for each generation exists from the start, even without copies.
    for (int generation = 0; generation < backpack_card_enum::GENERATION_COUNT; ++generation)
        data_.items[generation].generation = generation;
}

bool backpack_card_info_mgr::load_from_save_data(saved_data in_data) {
    data_ = std::move(in_data);
    ns_save_data::limit_counts(data_.pick_count);
    return true;
}

const backpack_card_info* backpack_card_info_mgr::get_item(int in_generation, item_type in_type) const {
    const auto* cards = data_.items.get_item(in_generation);
    return cards ? cards->items.get_item(in_type) : nullptr;
}

int backpack_card_info_mgr::get_count(const backpack_card& in_card) const {
    const auto* info = get_item(in_card.generation, in_card.type);
    // A generation or type without an entry counts as 0 copies.
    return info ? info->items.get_item(in_card.tier) : 0;
}

int backpack_card_info_mgr::get_star_total(int in_generation) const {
    int total = 0;
    for (item_type type : proper_types()) {
        for (int tier = 0; tier < backpack_card_enum::TIER_COUNT; ++tier)
            total += get_star({in_generation, type, tier});
    }
    return total;
}

int backpack_card_info_mgr::get_star_total_all() const {
    int total = 0;
    for (int generation = 0; generation < backpack_card_enum::GENERATION_COUNT; ++generation)
        total += get_star_total(generation);
    return total;
}

bool backpack_card_info_mgr::add_count(const backpack_card& in_card, int in_count) {
    // The limit is tested before the addition: 24 copies plus 5 are accepted and make 29, after
    // which the card is full and refuses more.
    if (in_count <= 0 || !in_card.is_valid() || is_star_max(in_card)) return false;
    // Subtracting from the maximum tests for overflow without causing it, as in_count is positive
    // here.
    if (get_count(in_card) > std::numeric_limits<int>::max() - in_count) return false;

    backpack_card_info_struct& cards = data_.items[in_card.generation];
    cards.generation = in_card.generation;
    backpack_card_info& info = cards.items[in_card.type];
    info.type = in_card.type;
    info.items[in_card.tier] += in_count;
    save();

    // The achievement receives the total over all generations, not the stars just gained, so it
    // must be computed after the copies are added.
    ns_achievement::achievement_info_mgr::instance().set_value(
        ns_achievement::achievement_enum::condition::BACKPACK_STAR_TOTAL, get_star_total_all(), true);
    backpack_card_mgr::instance().event_refresh.raise();
    return true;
}

bool backpack_card_info_mgr::add_count_using_reward_index(int in_reward_index, int in_count) {
    const auto card = util_converter::make_backpack_card_info(in_reward_index);
    return card && add_count(*card, in_count);
}

void backpack_card_info_mgr::set_pick_count(int in_count) {
    data_.pick_count = std::max(0, in_count);
    save();
}

std::span<const int> backpack_card_info_mgr::pick_pending() const {
    // The span views the stored vector, so setting or clearing the pick invalidates it. Copy a
    // value out before doing either.
    return data_.pick_pending ? std::span<const int>(*data_.pick_pending) : std::span<const int>();
}

bool backpack_card_info_mgr::set_pick_pending(std::vector<int> in_candidates) {
    // A refused list leaves the earlier pick in place; a caller that wants it gone must clear it.
    if (in_candidates.empty()) return false;
    data_.pick_pending = std::move(in_candidates);
    save();
    return true;
}

bool backpack_card_info_mgr::clear_pick_pending() {
    if (!data_.pick_pending) return false;
    data_.pick_pending.reset();
    save();
    return true;
}

}  // namespace ns_backpack_card
