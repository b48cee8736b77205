/*
 * Turns the rows of the "jewel" table into jewel_data and answers lookups on them. A row is read
 * into json_data, make_data drops it when its id does not convert, and load_complete then indexes
 * the remaining rows by id and by tier. Both indexes hold bare pointers to the table's rows, so
 * dispose empties them along with the table.
 */
#include "game/meta/hero_gear/jewels/jewel_data.h"

#include <algorithm>
#include <cctype>
#include <charconv>

#include "game/battle/abilities/ability_index.h"
#include "game/battle/abilities/table_flag.h"
#include "game/core/numbers/random.h"

REGISTER_TABLE(ns_jewel::local_data);

namespace ns_jewel {

// A flag's position in PART_KEYS is the index that the constructor later looks up with the number
// of a gear_part, so the keys must stay in the order of that enum. RATIO_KEYS follows the tiers in
// the same way.
void json_data::fields(archive& a) {
    constexpr std::string_view PART_KEYS[] = {"en_w", "en_a", "en_g", "en_h", "en_c", "en_b"};
    constexpr std::string_view RATIO_KEYS[] = {"ab_r_0", "ab_r_1", "ab_r_2", "ab_r_3", "ab_r_4", "ab_r_5"};
    a("id", id), a("ab_i", ability);
    for (size_t i = 0; i < fits_part.size(); ++i) table_flag(a, PART_KEYS[i], fits_part[i]);
    for (size_t i = 0; i < ratios.size(); ++i) a(RATIO_KEYS[i], ratios[i]);
    table_flag(a, "i_e", is_enable);
    a("d", desc_lang);
}

// The letter gives the hundreds: "c12" is 3 * 100 + 12 = 312. Numbers from 100 up are refused
// because "A100" would become 200, the id of "B0".
int jewel_data::convert_id(std::string_view in_text) {
    if (in_text.size() < 2) return -1;
    // The cast is needed because toupper is undefined for a negative char.
    const int letter = std::toupper(static_cast<unsigned char>(in_text.front()));
    const char* end = in_text.data() + in_text.size();
    int number = -1;
    // Reaching the end rules out trailing text such as "A1x". A number too large for an int also
    // reaches it, but from_chars then leaves the -1 in place and the range check refuses it.
    const bool is_number = std::from_chars(in_text.data() + 1, end, number).ptr == end;
    if (letter < 'A' || letter > 'Z' || !is_number || number < 0 || number >= ID_CATEGORY_MUL) return -1;
    return (letter - 'A' + 1) * ID_CATEGORY_MUL + number;
}

jewel_data::jewel_data(const json_data& in_row) : id_(convert_id(in_row.id)), is_enable_(in_row.is_enable) {
    for (gear_part part : ns_equipment_hero::equipment_hero_enum::PARTS) {
        if (in_row.fits_part[static_cast<size_t>(part)]) enable_type_list_.push_back(part);
    }
    // Without an ability no tier is filled, so such a kind is never put among the candidates for a
    // draw.
    if (in_row.ability == ability_index::NONE) return;
    for (size_t tier = 0; tier < in_row.ratios.size(); ++tier) {
        // A ratio of zero or less means that the kind does not exist in this tier; the empty slot
        // later reads as null.
        if (in_row.ratios[tier] <= 0) continue;
        ability_items_[tier].emplace(in_row.ability, in_row.ratios[tier],
                                     ns_skill::skill_enum::target_type::TEAM_MY);
        ability_items_[tier]->desc_lang = in_row.desc_lang;
    }
}

bool jewel_data::is_enable_type(gear_part in_part) const {
    return std::ranges::find(enable_type_list_, in_part) != enable_type_list_.end();
}

gear_part jewel_data::random_type() const { return random_element(enable_type_list_, gear_part::NONE); }

const ns_ability::ability_stat_data* jewel_data::get_ability_stat_data(jewel_tier in_tier) const {
    if (!jewel_enum::is_tier(in_tier)) return nullptr;
    const auto& ability = ability_items_[static_cast<size_t>(in_tier)];
    return ability ? &*ability : nullptr;
}

std::optional<jewel_data> local_data::make_data(json_data& in_row) {
    if (jewel_data::convert_id(in_row.id) < 0) return std::nullopt;
    return jewel_data(in_row);
}

void local_data::dispose() {
    local_data_abstract::dispose();
    rows_by_id_.clear();
    valid_rows_by_tier_ = {};
}

void local_data::load_complete() {
    for (int key : index_list()) {
        const jewel_data* row = get_data_using_list_index(key);
        // Of several rows with one id the first stays. Disabled rows are indexed too, so a stored
        // jewel of a disabled kind still finds its row.
        rows_by_id_.try_emplace(row->id(), row);
        for (int tier = 0; tier < jewel_enum::TIER_COUNT; ++tier) {
            if (row->is_valid() && row->get_ability_stat_data(static_cast<jewel_tier>(tier)))
                valid_rows_by_tier_[tier].push_back(row);
        }
    }
}

const jewel_data* local_data::get_data_using_id(int in_id) const {
    const auto found = rows_by_id_.find(in_id);
    return found == rows_by_id_.end() ? nullptr : found->second;
}

const jewel_data* local_data::get_random_data_using_tier(jewel_tier in_tier, gear_part in_part) const {
    if (!jewel_enum::is_tier(in_tier)) return nullptr;
    // This must be a copy, since the filter below erases from it and the shared list serves later
    // draws.
    auto candidates = valid_rows_by_tier_[static_cast<size_t>(in_tier)];
    if (in_part != gear_part::NONE)
        std::erase_if(candidates, [=](const jewel_data* in_row) { return !in_row->is_enable_type(in_part); });
    return random_element(candidates);
}

}  // namespace ns_jewel
