#pragma once
#include <vector>

#include "game/core/manager.h"
#include "game/device/input/esc_input_enum.h"

namespace ns_input_checker {

// The back key closes what was opened last. With nothing open it belongs to the scene.
class esc_input_checker : public manager<esc_input_checker> {
  public:
    void add_item(esc_input_enum::type in_type, int in_sub_index);  // the last to be opened
    bool remove_item(esc_input_enum::type in_type, int in_sub_index);
    void reset() { items_.clear(); }
    bool check_cancel();  // one press of the key; true when somebody had use for it

    void update();  // once a frame

  private:
    struct esc_input_data {
        esc_input_enum::type type;
        int sub_index;  // of a popup, its index
        bool operator==(const esc_input_data&) const = default;
    };

    bool close_last();

    std::vector<esc_input_data> items_;  // the last opened at the end
};

}  // namespace ns_input_checker
