#pragma once
#include "engine/base/ref.h"

class timeline;

// Timelines that a template may lack, which are seen only while somebody plays them. For their pace see
// util_ani.
namespace util_timeline {

bool play(const ref<timeline>& in_timeline, float in_speed = 1, bool in_use_speed_origin = false);
bool play_origin(const ref<timeline>& in_timeline);
bool set_speed(const ref<timeline>& in_timeline, float in_speed, bool in_use_speed_origin = false);
bool stop(const ref<timeline>& in_timeline);  // and hides it
bool skip(const ref<timeline>& in_timeline);  // shows its end at once
bool is_playing(const ref<timeline>& in_timeline);

}  // namespace util_timeline
