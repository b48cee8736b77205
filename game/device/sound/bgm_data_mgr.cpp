#include "game/device/sound/bgm_data_mgr.h"

#include <algorithm>

namespace ns_sound {

namespace {
using bgm_type = sound_enum::bgm_type;
using bgm_group = sound_enum::bgm_group;

constexpr bgm_data BGM_ITEMS[] = {
    {bgm_type::INTRO, bgm_group::INTRO, "lobby/Celesta Trails"},
    {bgm_type::LOBBY, bgm_group::LOBBY, "lobby/Celesta Trails"},
    {bgm_type::SHOP, bgm_group::SHOP, "shop/Hearth Before the Depths"},
    {bgm_type::STAGE_1, bgm_group::STAGE, "stage/Depths Beneath the Torch"},
    {bgm_type::STAGE_2, bgm_group::STAGE, "stage/Depths Beneath the Torch2"},
    {bgm_type::STAGE_3, bgm_group::STAGE, "stage/Labyrinth Pulse2"},
    {bgm_type::BATTLE, bgm_group::BATTLE, "stage/Depth Charge Run"},
    {bgm_type::CHAPTER_BOSS, bgm_group::CHAPTER_BOSS, "stage/chapter_boss"},
    {bgm_type::STORY_CONVERSATION, bgm_group::STORY, "story/bgm_conversation01"},
};
}  // namespace

std::span<const bgm_data> bgm_data_mgr::items() { return BGM_ITEMS; }

std::string_view bgm_data_mgr::get_filename(sound_enum::bgm_type in_type) {
    auto* found = std::ranges::find(BGM_ITEMS, in_type, &bgm_data::type);
    return found == std::end(BGM_ITEMS) ? std::string_view() : found->filename;
}

}  // namespace ns_sound
