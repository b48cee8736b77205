/*
 * Decides which item types have cards, packs a card into one integer and back, and turns a number
 * of copies into stars. Both conversions rely on is_valid, so a card outside the ranges gets no
 * index and an index that decodes to one gives no card. The star functions keep no state and all
 * follow the rule in calc_need_star.
 */
#include "game/meta/collections/backpack_cards/backpack_card.h"

#include <algorithm>

#include "game/backpack/model/equipment_mgr.h"

namespace ns_backpack_card {

namespace {

// A reward index holds the generation in bits 0-9, the type in bits 10-19 and the tier in bits 20-29.
constexpr int TYPE_SHIFT = 10, TIER_SHIFT = 20, FIELD_MASK = 1023;

}  // namespace

bool is_proper_type(item_type in_type) {
    const auto& items = ns_equipment::equipment_mgr::instance();
    return items.get_type_data(in_type) && !items.is_rune(in_type);
}

std::vector<item_type> proper_types() {
    std::vector<item_type> types;
    for (int type = 0; type < static_cast<int>(item_type::END); ++type) {
        if (is_proper_type(static_cast<item_type>(type))) types.push_back(static_cast<item_type>(type));
    }
    return types;
}

bool backpack_card::is_valid() const {
    return generation >= 0 && generation < backpack_card_enum::GENERATION_COUNT && tier >= 0 &&
           tier < backpack_card_enum::TIER_COUNT && is_proper_type(type);
}

int util_converter::make_reward_index(const backpack_card& in_card) {
    if (!in_card.is_valid()) return -1;
    // Generation 1, type 5 and tier 2 give 1 + 5 * 1024 + 2 * 1048576 = 2102273.
    return in_card.generation | static_cast<int>(in_card.type) << TYPE_SHIFT | in_card.tier << TIER_SHIFT;
}

std::optional<backpack_card> util_converter::make_backpack_card_info(int in_reward_index) {
    const backpack_card card{.generation = in_reward_index & FIELD_MASK,
                             .type = static_cast<item_type>(in_reward_index >> TYPE_SHIFT & FIELD_MASK),
                             .tier = in_reward_index >> TIER_SHIFT & FIELD_MASK};
    // The sign needs its own test, since the masks drop the top bits and a negative index could
    // decode to a proper card.
    if (in_reward_index < 0 || !card.is_valid()) return std::nullopt;
    return card;
}

int util_star::calc_star(int in_count) {
    int star = 0;
    while (star < backpack_card_enum::STAR_MAX && in_count >= calc_need_star(star + 1)) ++star;
    return star;
}

int util_star::calc_need_star(int in_star) {
    // The stars need 1, 4, 9, 16 and 25 copies in all, so 10 copies make 3 stars.
    return in_star >= 1 && in_star <= backpack_card_enum::STAR_MAX ? in_star * in_star : 0;
}

level_data util_star::make_star_data(int in_count) {
    const int star = calc_star(in_count);
    // Ten copies give the range 9 to 16. At five stars the range stays 16 to 25.
    const int next_star = std::min(star + 1, backpack_card_enum::STAR_MAX);
    return {.lv = star,
            .lv_max = backpack_card_enum::STAR_MAX,
            .next_exp = calc_need_star(next_star),
            .start_exp = calc_need_star(next_star - 1),
            .current_exp = in_count};
}

}  // namespace ns_backpack_card
