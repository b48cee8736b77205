#pragma once
#include <type_traits>

#include "engine/base/ref.h"
#include "engine/base/routine.h"

template <class... Args>
class event;

// Whoever hears events, takes steps over time and waits for answers: components and managers. All of that
// ends with it. An owner that sleeps (an inactive component) hears nothing and takes no steps.
class owner : public referable {
  public:
    virtual ~owner();

    bool is_awake() const { return is_awake_; }

    // Begins to listen, for as long as this lives. The method may leave the arguments out altogether.
    template <class... Args, class Self, class... Taken>
    void on(event<Args...>& in_event, void (Self::*in_method)(Taken...));
    template <class... Args, class Call>
    requires std::is_invocable_v<Call, Args...>
    void on(event<Args...>& in_event, Call in_call);
    template <class... Args>
    void off(event<Args...>& in_event);

    // Runs the steps up to their first wait before it returns. Asleep, they are dropped without a step.
    routine_handle start(routine in_steps);
    // What is stopped runs no further than its next wait.
    void stop(routine_handle in_steps);
    void stop_all();

  protected:
    explicit owner(bool in_is_awake = true);
    void wake();
    void sleep();
    // Some listen on while they sleep: displays that must not miss a change.
    void listen_while_inactive() { wants_to_hear_asleep_ = true, hear(); }

  private:
    friend class event_base;
    friend class routines;
    void hear();

    uint64_t hears_since_ = 0;  // the moment from which raises reach it; 0 while it hears nothing
    int step_count_ = 0;        // routines of its own that have not ended
    bool is_awake_ = false;
    bool wants_to_hear_asleep_ = false;
};

// Raises, joins and leaves in the order in which they happen.
uint64_t next_moment();
