#pragma once
#include "game/core/manager.h"

namespace lib_screenshot {

// Takes promotional screenshots at any resolution, laying the screens out for it meanwhile. They are saved in
// the data folder.
class screenshot_controller : public manager<screenshot_controller> {
  public:
    bool take_screenshot(int in_width, int in_height);  // false while another is in progress

  private:
    routine co_take_screenshot(int in_width, int in_height);

    routine_handle capture_;
};

}  // namespace lib_screenshot
