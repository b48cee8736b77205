#pragma once
#include <functional>

#include "game/ui/popups/popup_enum.h"

namespace ns_popup {

// A queued lobby popup: see popup_reserve_mgr.
struct reserve_data {
    popup_enum::reserve_type type = popup_enum::reserve_type::NONE;
    std::function<bool()> do_process;   // opens it; false if there is nothing to show any more
    int key = -1;                       // distinguishes several of one type
    bool need_check_popup_show = true;  // only while no other popup is open
    bool is_first = false;              // goes before the others, such as a result that is told only once

    bool is_same(const reserve_data& in_other) const { return type == in_other.type && key == in_other.key; }
};

reserve_data reserve_data_ad_stamp();
reserve_data reserve_data_ad_stamp_get();
reserve_data reserve_data_contents_unlock(int in_index);
reserve_data reserve_data_notice_game(bool in_need_send_packet);
reserve_data reserve_data_review();
reserve_data reserve_data_iap_condition(int in_index);
reserve_data reserve_data_package_effect(int in_iap_index);
reserve_data reserve_data_attendance(popup_enum::reserve_type in_type);
reserve_data reserve_data_survey();
reserve_data reserve_data_beta_clear_all();

}  // namespace ns_popup
