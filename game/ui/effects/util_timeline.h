#pragma once
#include "engine/base/ref.h"

class timeline;

// Null-safe helpers for timelines that are visible only while they play. For their speed see util_ani.
namespace util_timeline {

bool play(const ref<timeline>& in_timeline, float in_speed = 1, bool in_use_speed_origin = false);
bool play_origin(const ref<timeline>& in_timeline);
bool set_speed(const ref<timeline>& in_timeline, float in_speed, bool in_use_speed_origin = false);
bool stop(const ref<timeline>& in_timeline);  // and hides it
bool skip(const ref<timeline>& in_timeline);  // jumps to its end
bool is_playing(const ref<timeline>& in_timeline);

}  // namespace util_timeline
