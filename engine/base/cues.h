#pragma once
#include <cstdint>
#include <functional>
#include <vector>

#include "engine/base/block_pool.h"
#include "engine/base/ref.h"

class cues;

// A handle through which a view tells a rule that an animation has reached its key moment. Copies refer to
// the same cue. Completing it twice, or after the rule is destroyed, does nothing.
class cue {
  public:
    void take();         // a view will call done(), so the rule waits
    bool taken() const;  // also true once it is done
    void done();         // runs the rule's callback synchronously

  private:
    friend class cues;
    ref<cues> asked_by_;
    uint32_t id_ = 0;
};

// The pending cues of one rule object, such as a unit. The rule continues when a view completes the cue, at
// its time limit, or at once if no view took it. So it never hangs on an animation, and runs the same without
// views:
//
//     auto c = cues_.ask(5.0f, [this] { hit(); });
//     hub.event_ani_attack.raise(*this, c);
//     if (!c.taken()) c.done();
class cues : public referable {
  public:
    cue ask(float in_limit, std::function<void()> in_then);
    // Advances the time limits, in the rule's own time: battle time for a battle.
    void pass(float in_seconds);
    void drop_all() { open_.clear(); }
    bool is_waiting() const { return !open_.empty(); }

  private:
    friend class cue;
    struct pending {
        uint32_t id;
        float left;
        bool is_taken;
        std::function<void()> then;
    };
    pending* find(uint32_t in_id);
    void resolve(uint32_t in_id);

    pooled_vector<pending> open_;
    uint32_t last_id_ = 0;
};
