// The names, descriptions and pictures of the contents.
#include "engine/base/texts.h"
#include "game/app/scenes/scene_index.h"
#include "game/app/scenes/scene_mgr.h"
#include "game/backpack/model/equipment_mgr.h"
#include "game/backpack/model/items/util_pic.h"
#include "game/backpack/model/items/util_str.h"
#include "game/device/assets/atlas_mgr.h"
#include "game/device/lang/lang_mgr.h"
#include "game/liveops/unlock/contents_unlock_mgr.h"
#include "game/roster/soldiers/soldier_mgr.h"

namespace ns_contents_unlock {

namespace {

using content = contents_unlock_enum::index;
using rune_type = ns_equipment::equipment_enum::rune_type;

// One row of how a content is presented. Fields left out are empty: without a pattern_key the name
// is shown as it stands.
struct content_look {
    content index;
    std::string_view picture;
    std::string_view name_key;
    std::string_view pattern_key;  // a text whose {0} takes the name
};

// The two dungeons and PVP have no name key, because str_contents_name takes their names from the
// scenes. Runes, heroes, gimmicks and the last two contents have no row at all, so find_look gives
// null for them.
constexpr content_look CONTENT_LOOKS[] = {
    {content::MENU_SOLDIER, "unlock_menu_hero", "SOLDIER", "MENU_SPECIFIC"},
    {content::MENU_SHOP, "unlock_menu_shop", "SHOP", "MENU_SPECIFIC"},
    {content::OFFLINE_MODE, "unlock_offline_mode", "OFFLINE_MODE_POPUP_TITLE"},
    {content::MENU_WORKSHOP, "unlock_menu_workshop", "WORKSHOP", "MENU_SPECIFIC"},
    {content::COLLECTION_BACKPACK_CARD, "unlock_collection_backpack_card", "BACKPACK_CARD",
     "COLLECTION_SPECIFIC"},
    {content::COLLECTION_TALENT, "unlock_collection_talent", "TALENT", "COLLECTION_SPECIFIC"},
    {content::DUNGEON_MIMIC, "unlock_dungeon_mimic"},
    {content::DUNGEON_VELL, "unlock_dungeon_vell"},
    {content::PVP, "unlock_pvp"},
    {content::ROULETTE, "luckywheel1", "ROULETTE"},
    {content::PICK_SOLDIER, "icon_pick_ally", "PICK_SOLDIER_TITLE"},
    {content::PICK_SOLDIER_PICKUP, "pick_key_soldier", "PICK_PICKUP"},
    {content::PICK_JEWEL, "jewel_box", "PICK_JEWEL_TITLE"},
    {content::MILEAGE_SHOP, "mileage", "MILEAGE"},
    {content::SOULSTONE_SHOP, "soldier_stone", "SHOP_SOLDIER"},
    {content::ATTENDANCE, "icon_rewards", "ATTENDANCE"},
    {content::MISSION_DAILY, "icon_story", "MISSION_DAILY"},
    {content::ACHIEVEMENT, "medal1", "ACHIEVEMENT"},
    {content::EVENT_DUNGEON, "event", "EVENT"},
    {content::RANKING, "icon_guild_rank", "RANKING"},
    {content::HONOR_SHOP, "coin_pvp", "PVP_SHOP"}};

const content_look* find_look(content in_index) {
    // Searches by the index field, so the rows may stand in any order and a content may be left
    // out.
    auto found = std::ranges::find(CONTENT_LOOKS, in_index, &content_look::index);
    return found == std::end(CONTENT_LOOKS) ? nullptr : found;
}

// Ties a content to the runes it opens; RUNE_FORCE_SPEED opens two at once. For other contents the
// list is empty, and the callers use that as the sign that no runes are involved.
std::vector<rune_type> runes_of(content in_index) {
    switch (in_index) {
        case content::RUNE_FORCE_SPEED: return {rune_type::FORCE, rune_type::SPEED};
        case content::RUNE_RESONANCE: return {rune_type::RESONANCE};
        case content::RUNE_TWINS: return {rune_type::TWINS};
        default: return {};
    }
}

std::string str_rune_name(rune_type in_rune) {
    // A rune without a table row gives an empty name, but it still takes its place in the joined
    // text.
    const auto* row = ns_equipment::equipment_mgr::instance().get_data_rune(in_rune);
    return row ? ns_equipment::util_str::str_name(row->index) : "";
}

// Takes the text function as a parameter, so names and descriptions share one loop. A content
// without runes gives an empty string.
std::string join_runes(content in_index, std::string (*in_text_of)(rune_type),
                       std::string_view in_separator) {
    std::vector<std::string> texts;
    for (rune_type rune : runes_of(in_index)) texts.push_back(in_text_of(rune));
    return joined(texts, in_separator);
}

}  // namespace

std::string contents_unlock_mgr::str_contents_name(index in_index) const {
    using ns_scene::scene_mgr;
    using ns_unit::soldier::soldier_enum;
    const auto& soldiers = ns_unit::soldier::soldier_mgr::instance();
    // Must come before the lookup in CONTENT_LOOKS: DUNGEON_MIMIC, for example, has a row there,
    // but its empty name_key would be sent to the language lookup.
    switch (in_index) {
        case index::DUNGEON_MIMIC: return scene_mgr::str_name(scene_mgr::index::DUNGEON_MIMIC);
        case index::DUNGEON_VELL: return scene_mgr::str_name(scene_mgr::index::DUNGEON_VELL);
        case index::PVP: return scene_mgr::str_name(scene_mgr::index::PVP);
        case index::HERO_TIRA: return soldiers.str_name(soldier_enum::TIRA);
        case index::HERO_JOY: return soldiers.str_name(soldier_enum::JOY);
        default: break;
    }
    const content_look* look = find_look(in_index);
    // Rune contents end here, with RUNE_FORCE_SPEED giving two names and a dot between them.
    // Contents with neither row nor runes, such as GIMMICK_SAGE, get an empty name.
    if (!look) return join_runes(in_index, str_rune_name, " · ");

    const auto& lang = lang_mgr::instance();
    const std::string& name = lang.get_text(look->name_key);
    // For MENU_SHOP the text of "SHOP" is put into the text of "MENU_SPECIFIC"; for MILEAGE_SHOP
    // the name is returned alone.
    return look->pattern_key.empty() ? name : format_text(lang.get_text(look->pattern_key), name);
}

// Only rune contents have a description, one line for each rune. For others it is empty, and the
// popup then hides its label.
std::string contents_unlock_mgr::str_contents_desc(index in_index) const {
    return join_runes(in_index, ns_equipment::util_str::str_desc_rune, "\n");
}

const sprite* contents_unlock_mgr::get_pic(index in_index) const {
    if (const content_look* look = find_look(in_index))
        return ns_atlas::atlas_mgr::instance().get_sprite(ns_atlas::atlas_enum::type::COMMON, look->picture);

    // A content with several runes is shown by its first, so RUNE_FORCE_SPEED shows the picture of
    // FORCE. This makes the order in runes_of visible to the player.
    const std::vector<rune_type> runes = runes_of(in_index);
    // Heroes and gimmicks get null here, so a caller must cope with a content that has no picture.
    // The test also keeps front() from being called on an empty list.
    if (runes.empty()) return nullptr;
    return ns_equipment::util_pic::get_pic(
        ns_equipment::equipment_mgr::instance().get_data_rune(runes.front()), 0);
}

}  // namespace ns_contents_unlock
