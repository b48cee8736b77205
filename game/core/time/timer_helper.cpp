/*
 * Runs typed timers from a single list that holds both frame and second timers. The start methods
 * check their input, call back at once for an empty duration, and otherwise queue an entry.
 * update() then counts each entry in the pass that fits its unit, and completion, removal or the
 * loss of its owner ends it.
 */
#include "game/core/time/timer_helper.h"

#include "game/app/game_info_mgr.h"

CREATE_MANAGER(ns_timer::timer_helper)

namespace ns_timer {

bool timer_helper::start_using_frame(type in_type, int in_frames, const referable& in_owner,
                                     callback in_complete, bool in_is_unique) {
    if (in_type == type::NONE || !in_complete) return false;
    // Checked before the removal, so timers of this type that are already waiting stay.
    if (in_frames < 1) return in_complete(), true;
    // Must come before the start, or it would remove the new timer too. Without in_is_unique,
    // several timers of a type run side by side.
    if (in_is_unique) items_.remove(in_type);
    items_.start(
        {.key = in_type, .owner = &in_owner, .complete = std::move(in_complete), .frames = in_frames});
    return true;
}

bool timer_helper::start_using_sec(type in_type, float in_seconds, bool in_use_origin_time,
                                   const referable& in_owner, callback in_complete, bool in_is_unique) {
    // The passes check both progress callbacks before use, so null simply means no reports.
    return start_using_sec(in_type, in_seconds, in_use_origin_time, in_owner, std::move(in_complete), nullptr,
                           nullptr, in_is_unique);
}

bool timer_helper::start_using_sec(type in_type, float in_seconds, bool in_use_origin_time,
                                   const referable& in_owner, callback in_complete,
                                   std::function<void(float)> in_update, std::function<void()> in_update_sec,
                                   bool in_is_unique) {
    if (in_type == type::NONE || !in_complete) return false;
    if (in_seconds <= 0) return in_complete(), true;
    if (in_is_unique) items_.remove(in_type);
    items_.start({.key = in_type,
                  .owner = &in_owner,
                  .complete = std::move(in_complete),
                  .seconds = in_seconds,
                  .is_real = in_use_origin_time,
                  .update = std::move(in_update),
                  .update_sec = std::move(in_update_sec)});
    return true;
}

bool timer_helper::remove_items(type in_type) { return items_.remove(in_type); }
bool timer_helper::is_exist(type in_type) const { return items_.find(in_type); }
void timer_helper::reset() { items_.remove_all(); }

bool timer_helper::complete_force(type in_type) {
    // Finds the one started first, as the list keeps the start order.
    auto* found = items_.find(in_type);
    if (!found) return false;
    found->owner = nullptr;  // so that it doesn't complete again if it was due just now
    // Without an owner the entry can't be found any more, even by its own callback, which may
    // therefore start the same type again. The entry stays in memory until a later pass erases it.
    found->complete();
    return true;
}

void timer_helper::update() {
    if (game_info_mgr::instance().is_pause()) return;
    // Frame timers count here and are skipped by the pass below; second timers the reverse. A
    // timer of 3 frames completes in the third update after its start.
    items_.pass_frame();
    items_.pass_seconds();
}

}  // namespace ns_timer
