/*
 * Turns repeated looks at the screen into a list of fights. A call to watch opens a fight or moves
 * the end of the last one, so the times are as fine as the calls are frequent.
 */
#include "tests/bot/fight_log.h"

#include <cmath>
#include <utility>

#include "engine/base/format_text.h"
#include "tests/bot/player.h"

namespace bot {

void fight_log::watch(double in_now) {
    const bool sees_controls = player::sees(marker_);
    // A story in the middle of a boss's fight hides the controls.
    const bool was_fighting =
        std::exchange(is_fighting_, sees_controls || (is_fighting_ && player::sees("tutorial")));
    // During a story the fight stays open, but its end waits here until the controls return.
    if (!sees_controls) return;
    if (!was_fighting) fights_.push_back({.start_time = in_now});
    fights_.back().end_time = in_now;
}

std::string fight_log::seconds(std::string_view in_kind) const {
    std::string list;
    for (const fight& each : fights_) {
        if (each.kind == in_kind)
            list +=
                format_text("{}{}", list.empty() ? "" : ",", std::lround(each.end_time - each.start_time));
    }
    return list.empty() ? "-" : list;
}

}  // namespace bot
