#pragma once
#include "game/core/manager.h"
#include "game/device/esc_input_enum.h"

namespace ns_input_checker {

// The back key closes what was opened last.
// to be built with game/device
class esc_input_checker : public manager<esc_input_checker> {
  public:
    void add_item(esc_input_enum::type in_type, int in_sub_index);  // the last to be opened
    bool remove_item(esc_input_enum::type in_type, int in_sub_index);
    void reset();
    bool check_cancel();  // one press of the key; true when somebody had use for it
};

}  // namespace ns_input_checker
