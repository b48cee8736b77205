/*
 * Runs one-shot delays identified by text, in two separate lists for frames and seconds. Both
 * public start methods fill in an entry and hand it to the shared start(), which decides between
 * calling back at once, replacing, refusing and queuing. From then on update() drives the lists,
 * and an entry's callback runs at the end of the pass in which it falls due.
 */
#include "game/core/time/delay_timer_helper.h"

#include "engine/base/rng.h"
#include "game/app/game_info_mgr.h"

CREATE_MANAGER(ns_delay_timer::delay_timer_helper)

namespace ns_delay_timer {

bool delay_timer_helper::start(delay_list& inout_list, delay_list::entry in_delay, bool in_is_reset) {
    if (in_delay.key.empty() || !in_delay.complete) return false;
    // This comes before any removal, so an immediate call leaves a pending delay with the same id
    // waiting. Only the unit in use is set; the other is 0 and can't keep the delay alive.
    if (in_delay.frames < 1 && in_delay.seconds <= 0) return in_delay.complete(), true;
    // Removal must precede the start, since it ends every entry with the key and would end the new
    // one too.
    if (in_is_reset)
        inout_list.remove(in_delay.key);
    else if (inout_list.find(in_delay.key))
        return false;
    inout_list.start(std::move(in_delay));
    return true;
}

bool delay_timer_helper::start_using_frame(std::string_view in_id, int in_frames, const referable& in_owner,
                                           callback in_call, bool in_is_reset) {
    return start(
        items_frame_,
        {.key = std::string(in_id), .owner = &in_owner, .complete = std::move(in_call), .frames = in_frames},
        in_is_reset);
}

bool delay_timer_helper::start_using_sec(std::string_view in_id, float in_seconds, bool in_use_origin_time,
                                         const referable& in_owner, callback in_call, bool in_is_reset) {
    return start(items_sec_,
                 {.key = std::string(in_id),
                  .owner = &in_owner,
                  .complete = std::move(in_call),
                  .seconds = in_seconds,
                  .is_real = in_use_origin_time},
                 in_is_reset);
}

bool delay_timer_helper::remove_item_using_frame(std::string_view in_id) {
    return items_frame_.remove(std::string(in_id));
}
bool delay_timer_helper::remove_item_using_sec(std::string_view in_id) {
    return items_sec_.remove(std::string(in_id));
}
// A delay whose owner is gone no longer counts, even before a pass has erased it.
bool delay_timer_helper::is_exist_using_frame(std::string_view in_id) const {
    return items_frame_.find(std::string(in_id));
}
bool delay_timer_helper::is_exist_using_sec(std::string_view in_id) const {
    return items_sec_.find(std::string(in_id));
}

void delay_timer_helper::reset() {
    items_frame_.remove_all();
    items_sec_.remove_all();
}

float delay_timer_helper::delay_random() { return rng::random_float(1, 10); }
float delay_timer_helper::delay_random_reset() { return rng::random_float(5, 15); }

void delay_timer_helper::update() {
    // Real-time delays stop here as well, because neither list is passed.
    if (game_info_mgr::instance().is_pause()) return;
    // A second delay started by a frame callback is already counted in the pass below.
    items_frame_.pass_frame();
    items_sec_.pass_seconds();
}

}  // namespace ns_delay_timer
