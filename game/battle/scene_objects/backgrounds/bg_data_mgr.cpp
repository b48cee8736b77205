/*
 * Holds the table of backgrounds and builds template paths from it. Rows are found by their index
 * field, not by position, so their order is free.
 */
#include "game/battle/scene_objects/backgrounds/bg_data_mgr.h"

namespace ns_bg::bg_data_mgr {

namespace {

using index = bg_enum::index;
using stage_type = bg_enum::stage_type;

constexpr bg_data BG_TABLE[] = {
    {index::INTRO, stage_type::STORY, "bg_intro"},
    {index::INTRO_BATTLE, stage_type::STORY, "bg_intro_battle"},
    {index::STAGE_CH_1, stage_type::NORMAL, "ch_1/bg"},
    {index::STAGE_CH_2, stage_type::NORMAL, "ch_2/bg"},
    {index::STAGE_CH_3, stage_type::NORMAL, "ch_3/bg"},
    {index::STAGE_CH_4, stage_type::NORMAL, "ch_4/bg"},
    {index::STAGE_CH_2_STORY, stage_type::NORMAL, "ch_2/item/item_open_1"},
    {index::STAGE_CH_1_BOSS_OVERVIEW, stage_type::NORMAL, "ch_1/bg_boss_overview"},
    {index::DUNGEON_MIMIC, stage_type::DUNGEON, "dungeon_mimic/bg"},
    {index::DUNGEON_VELL, stage_type::DUNGEON, "dungeon_vell/bg"},
    {index::PVP, stage_type::PVP, "bg_pvp"},
};

// By stage type.
constexpr std::string_view BG_FOLDERS[] = {"stage", "dungeon", "pvp", "story", "special"};

}  // namespace

std::span<const bg_data> items() { return BG_TABLE; }

// A linear search in which the first matching row wins. The pointer leads into the constant table
// and stays valid for the whole run.
const bg_data* get_item(bg_enum::index in_index) {
    const auto* found = std::ranges::find(BG_TABLE, in_index, &bg_data::index);
    return found == std::end(BG_TABLE) ? nullptr : found;
}

std::string str_path(bg_enum::index in_index) {
    const bg_data* row = get_item(in_index);
    if (!row) return {};
    // The stage type is the subscript into BG_FOLDERS, so the folders must keep the enum's order.
    // DUNGEON_VELL has type DUNGEON, 1, and gives background/dungeon/dungeon_vell/bg.
    return format_text("background/{0}/{1}", BG_FOLDERS[static_cast<size_t>(row->stage_type)], row->filename);
}

}  // namespace ns_bg::bg_data_mgr
