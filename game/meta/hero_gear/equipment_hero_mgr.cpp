/*
 * Serves the game's screens with facts about the hero's gear: a team's score, the jewel slots of a
 * tier, and the names, pictures and colours of parts and tiers. Levels and tiers are read from
 * equipment_hero_info_mgr, while texts and sprites are fetched from the language and atlas
 * managers under keys built from the part and tier. Arguments outside the enums are sorted out
 * before the constant arrays are indexed.
 */
#include "game/meta/hero_gear/equipment_hero_mgr.h"

#include <algorithm>

#include "engine/base/format_text.h"
#include "game/core/node_helpers.h"
#include "game/device/assets/atlas_mgr.h"
#include "game/device/lang/lang_mgr.h"
#include "game/meta/hero_gear/equipment_hero_info_mgr.h"
#include "game/ui/popups/popup_index.h"
#include "game/ui/popups/popup_mgr.h"

CREATE_MANAGER(ns_equipment_hero::equipment_hero_mgr)

namespace ns_equipment_hero {

namespace {

constexpr int JEWEL_SLOT_COUNT_TIER_1 = 3;  // each further tier opens one more
// Indexed by the part's number, so the order must stay that of gear_part, from WEAPON to RING.
constexpr std::string_view PART_NAME_KEYS[] = {"EQUIPMENT_HERO_WEAPON",
                                               "EQUIPMENT_HERO_ARMOR",
                                               "EQUIPMENT_HERO_GLOVE",
                                               "EQUIPMENT_HERO_HELMET",
                                               "NECKLACE",
                                               "RING"};
// One entry for each tier from TIER_1 to TIER_5. Tiers count from 1, so the index comes from
// tiers_above_first.
constexpr std::string_view TIER_COLORS[] = {"#9E9E9E", "#4CAF50", "#2196F3", "#9C27B0", "#FFD700"};

const sprite* find_gear_sprite(std::string_view in_name) {
    return ns_atlas::atlas_mgr::instance().get_sprite(ns_atlas::atlas_enum::type::EQUIPMENT_HERO, in_name);
}

}  // namespace

int equipment_hero_mgr::calc_equip_score(team_type in_team) {
    int score = 0;
    for (gear_part part : equipment_hero_enum::PARTS) {
        // Adds the level within the tier, not the total level. A part without a table row reports
        // -1 and counts as 0, so it can't lower the score: levels 10, 8, 8, 5, 5 and one such part
        // make 36.
        if (const auto* gear = equipment_hero_info_mgr::get_info(in_team, part))
            score += std::max(gear->lv(), 0);
    }
    return score;
}

int equipment_hero_mgr::get_jewel_slot_count(gear_tier in_tier) {
    if (in_tier == gear_tier::NONE) return -1;
    // A number that is neither NONE nor a known tier gets the most slots. Known tiers are counted
    // up from the first: TIER_3 has 3 + 2 = 5.
    if (!equipment_hero_enum::is_tier(in_tier)) return JEWEL_SLOT_COUNT_MAX;
    return JEWEL_SLOT_COUNT_TIER_1 + equipment_hero_enum::tiers_above_first(in_tier);
}

int equipment_hero_mgr::get_jewel_slot_count(team_type in_team, gear_part in_part) {
    const auto* store = equipment_hero_info_mgr::get_info_mgr(in_team);
    // A part without a table row has the tier NONE, so it gives -1 just as a team without a store
    // does.
    return store ? get_jewel_slot_count(store->get_tier(in_part)) : -1;
}

std::string equipment_hero_mgr::str_equipment(gear_part in_part) {
    // Keeps NONE and END away from the array, which is indexed without a further check.
    if (!equipment_hero_enum::is_part(in_part)) return {};
    return lang_mgr::instance().get_text(PART_NAME_KEYS[static_cast<int>(in_part)]);
}

std::string equipment_hero_mgr::str_tier(gear_tier in_tier) {
    return lang_mgr::instance().get_text(format_text("EQUIPMENT_HERO_TIER_{0}", static_cast<int>(in_tier)));
}

const sprite* equipment_hero_mgr::get_pic(gear_part in_part, gear_tier in_tier) {
    if (!equipment_hero_enum::is_part(in_part) || in_tier == gear_tier::NONE) return nullptr;
    // The part's name and the tier's number form the sprite name: a TIER_2 glove is "glove_2".
    return find_gear_sprite(format_text("{0}_{1}", name_of(in_part), static_cast<int>(in_tier)));
}

const sprite* equipment_hero_mgr::get_pic_icon(gear_part in_part) {
    if (!equipment_hero_enum::is_part(in_part)) return nullptr;
    return find_gear_sprite(format_text("icon_{0}", name_of(in_part)));
}

// The view refers to constant text, so a caller may keep it.
std::string_view equipment_hero_mgr::get_color_str_tier(gear_tier in_tier) {
    return equipment_hero_enum::is_tier(in_tier)
               ? TIER_COLORS[equipment_hero_enum::tiers_above_first(in_tier)]
               : "";
}

color equipment_hero_mgr::get_color_tier(gear_tier in_tier) {
    return convert_color_using_string(get_color_str_tier(in_tier), color());
}

bool equipment_hero_mgr::show_workshop() {
    return ns_popup::popup_mgr::instance().show(ns_popup::popup_enum::index::WORKSHOP_MANAGE);
}

bool equipment_hero_mgr::show_manage(gear_part in_part) {
    // For NONE the second operand isn't evaluated, so no popup is requested.
    return in_part != gear_part::NONE && ns_popup::popup_mgr::instance().show(
                                             ns_popup::popup_enum::index::EQUIPMENT_HERO_MANAGE, {in_part});
}

}  // namespace ns_equipment_hero
