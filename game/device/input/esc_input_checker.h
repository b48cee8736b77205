#pragma once
#include <vector>

#include "game/core/manager.h"
#include "game/device/input/esc_input_enum.h"

namespace ns_input_checker {

// The back-key stack: the key closes what was opened last, or goes to the scene if nothing is open.
class esc_input_checker : public manager<esc_input_checker> {
  public:
    void add_item(esc_input_enum::type in_type, int in_sub_index);  // pushes it on top
    bool remove_item(esc_input_enum::type in_type, int in_sub_index);
    void reset() { items_.clear(); }
    bool check_cancel();  // handles one key press; true if something consumed it

    void update();  // once a frame

  private:
    struct esc_input_data {
        esc_input_enum::type type;
        int sub_index;  // a popup's index
        bool operator==(const esc_input_data&) const = default;
    };

    bool close_last();

    std::vector<esc_input_data> items_;  // the last opened at the end
};

}  // namespace ns_input_checker
