#pragma once
#include "engine/base/cues.h"

namespace ns_battle {

// The two moments of a projectile or a skill phase that a rule waits for. A view that can play it calls
// take(), then effect.done() at the impact and end.done() when the battle may go on. Reporting the end first
// implies the effect. A view that fails to load its template reports the end at once.
struct action_cue {
    cue effect;
    cue end;

    void take() { effect.take(), end.take(); }
};

}  // namespace ns_battle
