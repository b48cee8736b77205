#pragma once
#include <vector>

#include "game/core/manager.h"
#include "game/ui/popups/reserve_data.h"

namespace ns_popup {

// What wants to greet the player waits here until the lobby is free, and then opens one after the other.
//
//     popup_reserve_mgr::instance().add_data(reserve_data_contents_unlock(index));
class popup_reserve_mgr : public manager<popup_reserve_mgr> {
  public:
    bool add_data(reserve_data in_data);  // false when the same waits already
    bool remove_data(const reserve_data& in_data);
    void reset() { items_.clear(); }
    bool is_exist_data(const reserve_data& in_data) const;
    bool is_exist() const { return !items_.empty(); }

    // Looks soon whether the oldest may open: something was closed or ended, or the lobby is there.
    bool check_start_timer(popup_enum::reserve_timer_type in_type);
    bool do_process();
    bool is_process_enable(const reserve_data& in_data) const;

  private:
    std::vector<reserve_data> items_;  // the oldest first
};

}  // namespace ns_popup
