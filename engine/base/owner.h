#pragma once
#include <type_traits>

#include "engine/base/ref.h"
#include "engine/base/routine.h"

template <class... Args>
class event;

// The base of components and managers: it owns event subscriptions, coroutines and pending callbacks, which
// all end with it. A sleeping owner (an inactive component) gets no events and runs no coroutines.
class owner : public referable {
  public:
    virtual ~owner();

    bool is_awake() const { return is_awake_; }

    // Subscribes for this object's lifetime. The method may omit all of the event's arguments.
    template <class... Args, class Self, class... Taken>
    void on(event<Args...>& in_event, void (Self::*in_method)(Taken...));
    template <class... Args, class Call>
    requires std::is_invocable_v<Call, Args...>
    void on(event<Args...>& in_event, Call in_call);
    template <class... Args>
    void off(event<Args...>& in_event);

    // Runs the coroutine up to its first wait before returning. A sleeping owner discards it unstarted.
    routine_handle start(routine in_routine);
    // A coroutine that stops itself runs on to its next wait.
    void stop(routine_handle in_routine);
    void stop_all();

  protected:
    explicit owner(bool in_is_awake = true);
    void wake();
    void sleep();
    // For displays that must not miss a change while they are hidden.
    void listen_while_inactive() { listens_while_inactive_ = true, start_listening(); }

  private:
    friend class event_base;
    friend class routines;
    void start_listening();

    uint64_t listens_since_ = 0;  // the sequence number from which raises reach it; 0 while it receives none
    int routine_count_ = 0;       // running coroutines
    bool is_awake_ = false;
    bool listens_while_inactive_ = false;
};

// A sequence number that orders raises, subscriptions and unsubscriptions.
uint64_t next_moment();
