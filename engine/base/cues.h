#pragma once
#include <cstdint>
#include <functional>
#include <vector>

#include "engine/base/block_pool.h"
#include "engine/base/ref.h"

class cues;

// A rule's question to whoever shows it: "tell me when the sword is down". Copies are the same question, and
// answering it again, or after the rule is gone, does nothing.
class cue {
  public:
    void take();         // a view will answer: the rule waits for it
    bool taken() const;  // also true once it is answered
    void done();         // the rule goes on, inside this call

  private:
    friend class cues;
    ref<cues> asked_by_;
    uint32_t id_ = 0;
};

// The open questions of one rule, a unit for instance; they end with it. A rule goes on when a view says so,
// or at its limit, or at once when nobody took the question, so it never hangs on an animation and runs the
// same without a screen:
//
//     auto c = cues_.ask(5.0f, [this] { hit(); });
//     hub.event_ani_attack.raise(*this, c);
//     if (!c.taken()) c.done();
class cues : public referable {
  public:
    cue ask(float in_limit, std::function<void()> in_then);
    // In the rule's own time: battle time for a battle.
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
