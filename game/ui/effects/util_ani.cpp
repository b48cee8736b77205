/*
 * Wraps animator calls with null tests and, on request, converts the speed through the game info
 * manager before passing it on.
 */
#include "game/ui/effects/util_ani.h"

#include "engine/motion/animator.h"
#include "game/app/game_info_mgr.h"

namespace util_ani {

bool ani_play(const ref<animator>& in_animator, std::string_view in_name, float in_speed,
              bool in_use_speed_origin) {
    if (!in_animator || in_speed <= 0) return false;
    // The conversion is done once, at the call. After the game speed changes,
    // refresh_speed_correction must run again with the base speed, not with an already converted
    // one.
    if (in_use_speed_origin) in_speed = game_info_mgr::instance().convert_game_speed(in_speed);
    return in_animator->play(in_name, in_speed);
}

bool ani_play_origin(const ref<animator>& in_animator, std::string_view in_name) {
    return ani_play(in_animator, in_name, 1, true);
}

bool set_speed(const ref<animator>& in_animator, float in_speed) {
    if (in_animator) in_animator->set_speed(in_speed);
    return bool(in_animator);
}

bool refresh_speed_correction(const ref<animator>& in_animator, float in_base_speed) {
    return in_base_speed > 0 &&
           set_speed(in_animator, game_info_mgr::instance().convert_game_speed(in_base_speed));
}

float get_duration(const ref<animator>& in_animator, std::string_view in_name) {
    return in_animator ? in_animator->length(in_name) : 0;
}

}  // namespace util_ani
