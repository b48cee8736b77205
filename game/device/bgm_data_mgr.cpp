/*
 * Keeps the background music in one constant table that links each type to a group and a file;
 * callers get the whole table or look up one filename.
 */
#include "game/device/bgm_data_mgr.h"

#include <algorithm>

namespace ns_sound {

namespace {
using type = sound_enum::bgm_type;
using group = sound_enum::bgm_group;

// INTRO and LOBBY play the same file but stay separate groups. A type should have one row, since
// the search stops at the first.
constexpr bgm_data BGM_ITEMS[] = {
    {type::INTRO, group::INTRO, "lobby/Celesta Trails"},
    {type::LOBBY, group::LOBBY, "lobby/Celesta Trails"},
    {type::SHOP, group::SHOP, "shop/Hearth Before the Depths"},
    {type::STAGE_1, group::STAGE, "stage/Depths Beneath the Torch"},
    {type::STAGE_2, group::STAGE, "stage/Depths Beneath the Torch2"},
    {type::STAGE_3, group::STAGE, "stage/Labyrinth Pulse2"},
    {type::BATTLE, group::BATTLE, "stage/Depth Charge Run"},
    {type::CHAPTER_BOSS, group::CHAPTER_BOSS, "stage/chapter_boss"},
    {type::STORY_CONVERSATION, group::STORY, "story/bgm_conversation01"},
};
}  // namespace

// The span stays valid for the whole run, because the table is static.
std::span<const bgm_data> bgm_data_mgr::items() { return BGM_ITEMS; }

std::string_view bgm_data_mgr::get_filename(sound_enum::bgm_type in_type) {
    // A type without a row yields an empty name.
    auto* found = std::ranges::find(BGM_ITEMS, in_type, &bgm_data::type);
    return found == std::end(BGM_ITEMS) ? std::string_view() : found->filename;
}

}  // namespace ns_sound
