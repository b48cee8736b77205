/*
 * Runs two clocks side by side, one up to the next resend and one for the whole wait.
 */
#include "game/modes/arena/scene/response_wait.h"

namespace ns_scene_pvp {

response_wait::action response_wait::update(float in_time_elapsed, bool in_is_pending) {
    if (did_end_) return action::WAIT;
    total_time_ += in_time_elapsed;
    retry_time_ += in_time_elapsed;
    if (total_time_ < limits_.giveup_sec) {
        if (retry_time_ < limits_.retry_sec) return action::WAIT;
        retry_time_ = 0;
        if (in_is_pending) return action::WAIT;
        // With retry_sec 8 and giveup_sec 30 and nothing pending, it resends near 8 and 16 and
        // gives up near 24.
        if (retry_count_++ < RETRY_MAX) return action::RESEND;
    }
    did_end_ = true;
    return action::GIVE_UP;
}

}  // namespace ns_scene_pvp
