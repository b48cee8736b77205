/*
 * Holds the table of music tracks and answers lookups in it: by type, and from a track and take to
 * the path of its sound.
 */
#include "game/device/sound/bgm_data_mgr.h"

#include <algorithm>

#include "engine/base/format_text.h"

namespace ns_sound {

namespace {
using bgm_type = sound_enum::bgm_type;
using bgm_group = sound_enum::bgm_group;

// find returns the first row of a type, so a second row for the same type would never be found.
// Without a number at the end a track has a single take.
constexpr bgm_data BGM_ITEMS[] = {
    {bgm_type::INTRO, bgm_group::INTRO, "lobby/Celesta Trails"},
    {bgm_type::LOBBY, bgm_group::LOBBY, "lobby/Celesta Trails"},
    {bgm_type::SHOP, bgm_group::SHOP, "shop/Hearth Before the Depths"},
    {bgm_type::STAGE_1, bgm_group::STAGE, "stage/Depths Beneath the Torch", 2},
    {bgm_type::STAGE_2, bgm_group::STAGE, "stage/Depths Beneath the Torch2", 2},
    {bgm_type::STAGE_3, bgm_group::STAGE, "stage/Labyrinth Pulse2", 2},
    {bgm_type::BATTLE, bgm_group::BATTLE, "stage/Depth Charge Run", 3},
    {bgm_type::CHAPTER_BOSS, bgm_group::CHAPTER_BOSS, "stage/chapter_boss"},
    {bgm_type::STORY_CONVERSATION, bgm_group::STORY, "story/bgm_conversation01"},
};
}  // namespace

std::span<const bgm_data> bgm_data_mgr::items() { return BGM_ITEMS; }

const bgm_data* bgm_data_mgr::find(sound_enum::bgm_type in_type) {
    auto* found = std::ranges::find(BGM_ITEMS, in_type, &bgm_data::type);
    return found == std::end(BGM_ITEMS) ? nullptr : found;
}

std::string bgm_data_mgr::get_path(const bgm_data& in_track, int in_take) {
    // Takes count from 0 but file names from 2: take 1 of STAGE_1 is "bgm/stage/Depths Beneath the
    // Torch.2".
    return in_take == 0 ? format_text("bgm/{}", in_track.filename)
                        : format_text("bgm/{}.{}", in_track.filename, in_take + 1);
}

}  // namespace ns_sound
