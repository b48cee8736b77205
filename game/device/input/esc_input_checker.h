#pragma once
#include "game/core/manager.h"

namespace ns_input_checker {

// The back key: it closes the popup that was opened last, or goes to the scene if none is open.
class esc_input_checker : public manager<esc_input_checker> {
  public:
    bool check_cancel();  // handles one key press; true if something consumed it

    void update();  // once a frame
};

}  // namespace ns_input_checker
