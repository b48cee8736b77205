/*
 * Assigns the two test arms independently and stores them as integers in game_info_mgr. Reading
 * goes through to_arm, which treats a stored value other than 0 or 1 as no arm, so the next
 * assignment draws that one again.
 */
#include "game/device/ab_mgr.h"

#include "engine/base/rng.h"
#include "game/app/game_info_mgr.h"
#include "game/save/logs/ftue_log_mgr.h"

namespace ns_ab {

namespace {
ab_enum::arm to_arm(int in_stored) {
    return in_stored == 0 || in_stored == 1 ? static_cast<ab_enum::arm>(in_stored) : ab_enum::arm::NONE;
}
}  // namespace

ab_enum::arm ab_mgr::arm_tuto() { return to_arm(game_info_mgr::instance().ab_arm()); }

ab_enum::arm ab_mgr::arm_intro() { return to_arm(game_info_mgr::instance().ab_arm_intro()); }

bool ab_mgr::assign_if_needed() {
    auto& info = game_info_mgr::instance();
    auto& log = ns_log::ftue_log_mgr::instance();
    // Both are read before anything is stored, because the result must tell what was missing on
    // entry.
    bool is_tuto_new = arm_tuto() == arm::NONE, is_intro_new = arm_intro() == arm::NONE;
    if (is_tuto_new) {
        info.set_ab_arm(rng::random_int(0, 2));
        log.ab_arm(info.ab_arm());
    }
    if (is_intro_new) {
        info.set_ab_arm_intro(rng::random_int(0, 2));
        log.ab_arm_intro(info.ab_arm_intro());
    }
    return is_tuto_new || is_intro_new;
}

}  // namespace ns_ab
