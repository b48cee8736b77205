/*
 * Ties a timeline's node to its playback: play() activates the node and stop() deactivates it.
 * skip() moves the time but leaves the node active.
 */
#include "game/ui/effects/util_timeline.h"

#include "engine/motion/timeline.h"
#include "engine/scene/node.h"
#include "game/app/game_info_mgr.h"

namespace util_timeline {

bool play(const ref<timeline>& in_timeline, float in_speed, bool in_use_speed_origin) {
    if (!in_timeline) return false;
    in_timeline->body().set_active(true);
    in_timeline->play();
    // A speed of 0 or less is ignored here, so the timeline plays on at the speed it has and
    // play() still returns true.
    set_speed(in_timeline, in_speed, in_use_speed_origin);
    return true;
}

bool play_origin(const ref<timeline>& in_timeline) { return play(in_timeline, 1, true); }

bool set_speed(const ref<timeline>& in_timeline, float in_speed, bool in_use_speed_origin) {
    if (!in_timeline || in_speed <= 0) return false;
    if (in_use_speed_origin) in_speed = game_info_mgr::instance().convert_game_speed(in_speed);
    in_timeline->set_speed(in_speed);
    return true;
}

bool stop(const ref<timeline>& in_timeline) {
    if (!in_timeline) return false;
    in_timeline->stop();
    // Tested again, because the reference may have become null during stop().
    if (in_timeline) in_timeline->body().set_active(false);
    return true;
}

bool skip(const ref<timeline>& in_timeline) {
    if (in_timeline) in_timeline->set_time(in_timeline->duration());
    return bool(in_timeline);
}

bool is_playing(const ref<timeline>& in_timeline) { return in_timeline && in_timeline->is_playing(); }

}  // namespace util_timeline
