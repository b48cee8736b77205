#pragma once
#include <cstdint>
#include <functional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/ref.h"

class owner;

namespace lib_network {

// A server response: elements separated by "|". Element 0 is unused and element 1 is the result, usually 1
// for success. A missing or non-numeric element reads as the default.
//
//     void util_login::onLoginCountAddAns(const response& in_response) {
//         if (!in_response.is_ok()) ...
//         int rest = in_response.number(2, 0);
class response {
  public:
    response() = default;                         // no response arrived
    explicit response(std::string_view in_body);  // an empty body counts as no response
    explicit response(std::vector<std::string> in_elements) : elements_(std::move(in_elements)) {}

    explicit operator bool() const { return !elements_.empty(); }
    int size() const { return static_cast<int>(elements_.size()); }
    bool is_ok() const { return number(1) == 1; }

    const std::string& text(int in_index) const;
    int number(int in_index, int in_default = -1) const;
    int64_t long_number(int in_index, int64_t in_default = -1) const;
    const std::vector<std::string>& elements() const { return elements_; }

  private:
    std::vector<std::string> elements_;
};

// A callback with an owner: `{this, &util_login::onLoginAns}` or `{this, [this] { ... }}`. It does nothing
// once the owner is destroyed; `{}` is no callback.
template <class... Args>
class owned_call {
  public:
    owned_call() = default;
    template <class Self, class Maker>
    owned_call(Self* in_owner, void (Maker::*in_method)(Args...))
        : owner_(in_owner),
          call_([in_owner, in_method](Args... in_args) { (in_owner->*in_method)(in_args...); }) {}
    template <class Call>
    requires std::is_invocable_v<Call&, Args...>
    owned_call(owner* in_owner, Call in_call) : owner_(in_owner), call_(std::move(in_call)) {}

    explicit operator bool() const { return call_ && owner_; }
    void operator()(Args... in_args) const {
        if (*this) call_(in_args...);
    }

  private:
    ref<owner> owner_;
    std::function<void(Args...)> call_;
};

using callback = owned_call<>;
using callback_with_obj = owned_call<const response&>;  // gets an empty response if the request failed

}  // namespace lib_network
