/*
 * Turns the rows of the unlock table into typed rules. json_data::fields reads the raw columns,
 * the constructor of contents_unlock_data translates ids into enumerators and applies the
 * override, and make_data drops rows whose content is unknown. The gate then looks rules up by
 * content through get_data. Id lists and enumerations are tied together by position alone, so they
 * have to change together.
 */
#include "game/liveops/unlock/contents_unlock_data.h"

#include "engine/base/numbers.h"
#include "engine/base/texts.h"
#include "game/save/tables/table_registry.h"
#include "game/save/tables/table_rows.h"

REGISTER_TABLE(ns_contents_unlock::local_data);

namespace ns_contents_unlock {

namespace {

// Each list is in the order of its enumeration.
constexpr std::string_view CONTENT_IDS[] = {"hero_menu",          "shop",           "idle_reward",
                                            "workshop",           "backpack_card",  "talent",
                                            "mimic_forest",       "duskmire_tower", "blood_arena",
                                            "roulette",           "hero_summon",    "pickup_summon",
                                            "gem_summon",         "mileage_shop",   "soulstone_shop",
                                            "attendance",         "daily_mission",  "achievement",
                                            "event_dungeon",      "ranking",        "honor_shop",
                                            "rune_power_haste",   "rune_resonance", "rune_twin",
                                            "hero_tira",          "hero_joy",       "gimmick_sage",
                                            "gimmick_trap",       "gimmick_mimic",  "gimmick_blessing",
                                            "gimmick_merchant",   "gimmick_fate",   "backpack_t4",
                                            "relic_215_best_luck"};
// Stops the build when a content is added without its id or the reverse. It compares only the
// lengths, so a wrong order goes unnoticed here.
static_assert(std::ssize(CONTENT_IDS) == static_cast<int>(contents_unlock_enum::index::END));
// Neither this list nor CONDITION_IDS has a length check, so a new enumerator needs its id added
// by hand at the same position.
constexpr std::string_view CATEGORY_IDS[] = {"menu",     "content", "hero",
                                             "tutorial", "gimmick", "dungeon_pool"};
constexpr std::string_view CONDITION_IDS[] = {"stage_clear", "quest", "none", "stage_reach", "summon_count"};

template <class Enum>
Enum parse_id(std::span<const std::string_view> in_ids, std::string_view in_text) {
    // The position found is the enumerator's value: "gimmick" is at 4 in CATEGORY_IDS, and
    // category::GIMMICK is 4. This needs enumerations that count from 0 without gaps and have a
    // NONE.
    auto found = std::ranges::find(in_ids, in_text);
    return found == in_ids.end() ? Enum::NONE : static_cast<Enum>(found - in_ids.begin());
}

}  // namespace

contents_unlock_enum::index parse_content_id(std::string_view in_content_id) {
    return parse_id<contents_unlock_enum::index>(CONTENT_IDS, in_content_id);
}

void json_data::fields(archive& a) {
    a("content_id", content_id);
    a("category", category);
    a("unlock_type", unlock_type);
    a("unlock_value", unlock_value);
    a("unlock_value_softlaunch", unlock_value_softlaunch);
    a("parent_content", parent_content);
    // Both columns are read into a local that is then dropped, so no rule depends on them.
    std::string for_designers;
    a("content_name", for_designers);
    a("note", for_designers);
}

// An empty or unknown parent_content becomes NONE, which the gate treats as having no parent.
contents_unlock_data::contents_unlock_data(const json_data& in_row)
    : index(parse_content_id(in_row.content_id)),
      category(parse_id<contents_unlock_enum::category>(CATEGORY_IDS, in_row.category)),
      condition(parse_id<contents_unlock_enum::condition>(CONDITION_IDS, in_row.unlock_type)),
      condition_value(in_row.unlock_value),
      parent_index(parse_content_id(in_row.parent_content)) {
    const std::string_view override_text = trimmed(in_row.unlock_value_softlaunch);
    // Works on condition_value after the initializers have set it: an unlock_value of 30 with an
    // override of "12" ends as 12.
    read_number(override_text, condition_value);
    // The shop menu is closed whatever its row says. Other contents are closed by the override, in
    // capital or small letter.
    is_never_open = contents_unlock_enum::is_lock_beta(index) ||
                    override_text == contents_unlock_enum::SOFTLAUNCH_VALUE_NEVER || override_text == "x";
}

bool contents_unlock_data::is_valid() const {
    using enum contents_unlock_enum::condition;
    // ALWAYS needs no value, so its default of -1 is fine. The other conditions need at least 1,
    // or they would be met from the start.
    return index != contents_unlock_enum::index::NONE && condition != NONE &&
           (condition == ALWAYS || condition_value > 0);
}

std::optional<contents_unlock_data> local_data::make_data(json_data& in_row) {
    const contents_unlock_data data(in_row);
    // Only an unknown content drops the row. A row with an unknown condition is kept but fails
    // is_valid, so the gate finds it and refuses it.
    if (data.index == contents_unlock_enum::index::NONE) return std::nullopt;
    return data;
}

const contents_unlock_data* local_data::get_data(contents_unlock_enum::index in_index) const {
    return find_row(*this, [=](auto& in_row) { return in_row.index == in_index; });
}

}  // namespace ns_contents_unlock
