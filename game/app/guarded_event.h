#pragma once
#include "engine/base/event.h"

// An event with a precondition on its arguments. A raise that fails it is dropped and returns false.
template <class... Args>
class guarded_event : public event<Args...> {
  public:
    explicit guarded_event(std::function<bool(const std::decay_t<Args>&...)> in_may_pass)
        : may_pass_(std::move(in_may_pass)) {}

    bool raise(Args... in_args) override {
        return may_pass_(in_args...) && event<Args...>::raise(in_args...);
    }
    bool raise_forced(Args... in_args) { return event<Args...>::raise(in_args...); }

  private:
    std::function<bool(const std::decay_t<Args>&...)> may_pass_;
};
