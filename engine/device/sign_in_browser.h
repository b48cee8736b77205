#pragma once
#include <string>

// Signing in with an account of somebody else's happens in the device's browser. It comes back by a link to
// the game, device::event_link, or never.
class sign_in_browser {
  public:
    virtual ~sign_in_browser() = default;
    virtual bool open(const std::string& in_address, const std::string& in_way_back) = 0;
};
