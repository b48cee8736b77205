/*
 * Draws a jewel's tier, part or id at random and lists the ids that one part has at one tier, both
 * from the jewel table.
 */
#include "game/meta/hero_gear/jewels/util_make.h"

#include "game/core/numbers/random.h"
#include "game/meta/hero_gear/jewels/jewel_data.h"

namespace ns_jewel::util_make {

jewel_tier random_tier() { return static_cast<jewel_tier>(random_value(0, jewel_enum::TIER_COUNT)); }

gear_part random_type() { return static_cast<gear_part>(random_value(0, static_cast<int>(gear_part::END))); }

std::vector<int> make_id_list(jewel_tier in_tier, gear_part in_part) {
    const auto& table = local_data::instance();
    std::vector<int> ids;
    for (int key : table.index_list()) {
        // The tier and part come from the caller and only the id from the table, so is_valid
        // decides whether that combination is kept.
        const jewel_info kind{
            .id = table.get_data_using_list_index(key)->id(), .type = in_part, .tier = in_tier};
        if (kind.is_valid()) ids.push_back(kind.id);
    }
    return ids;
}

int random_id(jewel_tier in_tier, gear_part in_part) {
    if (in_part == gear_part::NONE) return -1;
    const jewel_data* kind = local_data::instance().get_random_data_using_tier(in_tier, in_part);
    return kind ? kind->id() : -1;
}

}  // namespace ns_jewel::util_make
