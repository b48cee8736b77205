#pragma once
#include <optional>
#include <vector>

#include "game/backpack/model/equipment_enum.h"
#include "game/battle/abilities/records/level_data.h"

namespace ns_backpack_card {

using item_type = ns_equipment::equipment_enum::type;

struct backpack_card_enum {
    enum class graduate_bonus_type : int { NONE, COOLTIME_SUB, VALUE_ADD };

    static constexpr int STAR_MAX = 5;
    static constexpr float BUFF_RATIO_PER_STAR = 5;  // percent
    static constexpr int GENERATION_COUNT = ns_equipment::equipment_enum::GENERATION_MAX + 1;
    static constexpr int TIER_COUNT = ns_equipment::equipment_enum::TIER_MAX + 1;
};

bool is_proper_type(item_type in_type);  // every item type but the runes has cards
std::vector<item_type> proper_types();

// Names one card. Its stars strengthen the player's items of that generation, type and tier.
struct backpack_card {
    int generation = -1;
    item_type type = item_type::NONE;
    int tier = -1;

    bool is_valid() const;
    bool operator==(const backpack_card&) const = default;
};

// A card as the index of a BACKPACK_CARD reward.
namespace util_converter {
int make_reward_index(const backpack_card& in_card);  // -1 for an invalid card
std::optional<backpack_card> make_backpack_card_info(int in_reward_index);
}  // namespace util_converter

// How copies of a card become stars.
namespace util_star {
int calc_star(int in_count);
int calc_need_star(int in_star);          // copies in all; 0 outside 1 to 5
level_data make_star_data(int in_count);  // the progress towards the next star, counted in copies
}  // namespace util_star

}  // namespace ns_backpack_card
