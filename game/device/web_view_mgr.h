#pragma once
#include <string>

#include "game/core/manager.h"

namespace lib_web_view {

// Shows the reward service's pages in the in-app web view. Their "orvreward://" links open in the system
// browser.
class web_view_mgr : public manager<web_view_mgr> {
  public:
    void init() override;

    bool show(const std::string& in_address);  // false if it can't; the caller may use the browser instead
    void hide();

  private:
    void onLink(const std::string& in_link);
};

class OpenUrlManager {
  public:
    // Opens the system browser. Anything but a web URL is refused.
    static bool OpenURLInBrowser(const std::string& in_address);
};

}  // namespace lib_web_view
