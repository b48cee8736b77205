#pragma once
#include <string>

#include "game/core/manager.h"

namespace lib_web_view {

// Pages of the reward service inside the game. Their links of the kind "orvreward://" lead out of it, into
// the device's browser.
class web_view_mgr : public manager<web_view_mgr> {
  public:
    void init() override;

    bool show(const std::string& in_address);  // false: it can't, and the browser may
    void hide();

  private:
    void onLink(const std::string& in_link);
};

class OpenUrlManager {
  public:
    // In the device's browser. Only pages of the web: whatever else somebody names is refused.
    static bool OpenURLInBrowser(const std::string& in_address);
};

}  // namespace lib_web_view
