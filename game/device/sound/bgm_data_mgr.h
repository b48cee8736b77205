#pragma once
#include <span>
#include <string>
#include <string_view>

#include "game/device/sound/sound_enum.h"

namespace ns_sound {

struct bgm_data {
    sound_enum::bgm_type type;
    sound_enum::bgm_group group;
    std::string_view filename;  // below content/sound/bgm/
    int takes = 1;              // the others are FILENAME.2, FILENAME.3 and so on
};

// The music tracks by group. The title has none, because the game is still loading there.
class bgm_data_mgr {
  public:
    static std::span<const bgm_data> items();
    static const bgm_data* find(sound_enum::bgm_type in_type);           // null: none
    static std::string get_path(const bgm_data& in_track, int in_take);  // the first take is 0
};

}  // namespace ns_sound
