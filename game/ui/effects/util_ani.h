#pragma once
#include <string_view>

#include "engine/base/ref.h"

class animator;

// Animators that a template may lack. They keep to the game's clock, so a battle at double speed hurries
// them, too; with in_use_speed_origin they go at their own pace whatever the game does.
namespace util_ani {

// From the state's start. False, and nothing changes, without that state or for a speed of 0 or less.
bool ani_play(const ref<animator>& in_animator, std::string_view in_name, float in_speed = 1,
              bool in_use_speed_origin = false);
bool ani_play_origin(const ref<animator>& in_animator, std::string_view in_name);

bool set_speed(const ref<animator>& in_animator, float in_speed);
bool refresh_speed_correction(const ref<animator>& in_animator, float in_base_speed);  // its own pace again
float get_duration(const ref<animator>& in_animator, std::string_view in_name);        // seconds; 0 for none

}  // namespace util_ani
