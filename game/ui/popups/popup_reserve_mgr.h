#pragma once
#include <vector>

#include "game/core/manager.h"
#include "game/ui/popups/reserve_data.h"

namespace ns_popup {

// Queues popups until the lobby is free, and then opens them one at a time.
//
//     popup_reserve_mgr::instance().add_data(reserve_data_contents_unlock(index));
class popup_reserve_mgr : public manager<popup_reserve_mgr> {
  public:
    void init() override;
    bool add_data(reserve_data in_data);  // false if the same one is already queued
    bool remove_data(const reserve_data& in_data);
    void reset() { items_.clear(); }
    bool is_exist_data(const reserve_data& in_data) const;
    bool is_exist() const { return !items_.empty(); }

    // Schedules a check whether the oldest can open. Call it when something has closed or the lobby is ready.
    bool check_start_timer(popup_enum::reserve_timer_type in_type);
    bool do_process();
    bool is_process_enable(const reserve_data& in_data) const;

  private:
    std::vector<reserve_data> items_;  // in opening order
};

}  // namespace ns_popup
