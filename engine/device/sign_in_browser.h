#pragma once
#include <functional>
#include <string>
#include <string_view>

// Third-party sign-in in the system browser. It returns through a deep link, device::event_link, or not at
// all.
class sign_in_browser {
  public:
    // Where the desktop stand-in gets its single-use codes. Without one it refuses every sign-in.
    static inline std::function<std::string(std::string_view in_name)> issue_code;

    virtual ~sign_in_browser() = default;
    virtual bool open(const std::string& in_address, const std::string& in_way_back) = 0;
};
