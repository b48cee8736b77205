#pragma once
#include <string_view>

#include "engine/base/ref.h"

class animator;

// Null-safe animator helpers. Animators run in game time, so they speed up with the battle; with
// in_use_speed_origin they ignore the game speed.
namespace util_ani {

// Plays a state from its start. Returns false for an unknown state or a speed of 0 or less.
bool ani_play(const ref<animator>& in_animator, std::string_view in_name, float in_speed = 1,
              bool in_use_speed_origin = false);
bool ani_play_origin(const ref<animator>& in_animator, std::string_view in_name);

bool set_speed(const ref<animator>& in_animator, float in_speed);
// Re-applies the speed correction.
bool refresh_speed_correction(const ref<animator>& in_animator, float in_base_speed);
float get_duration(const ref<animator>& in_animator, std::string_view in_name);  // seconds; 0 for none

}  // namespace util_ani
