#pragma once
#include "game/core/manager.h"

namespace lib_screenshot {

// Pictures of the running game for whoever tells of it elsewhere, in any size: the screens are laid out for
// it while the picture is taken. They go where the player's files are.
class screenshot_controller : public manager<screenshot_controller> {
  public:
    bool take_screenshot(int in_width, int in_height);  // false while another one is taken

  private:
    routine co_take_screenshot(int in_width, int in_height);

    routine_handle capture_;
};

}  // namespace lib_screenshot
