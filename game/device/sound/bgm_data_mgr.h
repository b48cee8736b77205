#pragma once
#include <span>
#include <string_view>

#include "game/device/sound/sound_enum.h"

namespace ns_sound {

struct bgm_data {
    sound_enum::bgm_type type;
    sound_enum::bgm_group group;
    std::string_view filename;  // below content/sound/bgm/
};

// The music tracks by group. The title has none, because the game is still loading there.
class bgm_data_mgr {
  public:
    static std::span<const bgm_data> items();
    static std::string_view get_filename(sound_enum::bgm_type in_type);  // empty: none
};

}  // namespace ns_sound
