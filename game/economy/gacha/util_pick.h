#pragma once
#include "game/economy/gacha/pick_request.h"

// The draw transaction. A draw takes two writes, each of which reaches the disk whole or not at all: the
// payment with the journal of the results, and, after the reveal, the grants with the clearing of the
// journal. So a killed game has either neither paid nor drawn, or finishes the draw on its next lobby entry.
namespace ns_pick::util_pick {

bool do_pick(const pick_request& in_request);  // true when it is paid and journaled
bool pick_process();                           // commits the journaled draw, after its reveal
bool check_pick_pending();                     // the same for a journal that an earlier session left

}  // namespace ns_pick::util_pick
