/*
 * Stores the notification choices and falls back to defaults where the save has none.
 */
#include "game/core/time/noti_local_info_mgr.h"

CREATE_MANAGER(lib_noti::noti_local_info_mgr)

namespace lib_noti {

void noti_local_info_mgr::saved_data::fields(archive& a) { a("items", items); }

void noti_local_info_mgr::init() {
    data_ = {};
    data_.items.add(type::OFFLINE, true);
}

bool noti_local_info_mgr::load_from_save_data(saved_data in_data) {
    // A save without any entries starts from the defaults.
    if (in_data.items.empty())
        init();
    else
        data_ = std::move(in_data);
    return true;
}

bool noti_local_info_mgr::is_using(type in_type) const {
    // A missing entry means on, so GOLD_SAFE is on after init() although only OFFLINE is added
    // there. Only a stored false turns a kind off.
    return in_type != type::NONE && (data_.items.get_item(in_type) || !data_.items.has_item(in_type));
}

bool noti_local_info_mgr::set_using(type in_type, bool in_is_using, bool in_is_save) {
    if (in_type == type::NONE) return false;
    data_.items.add(in_type, in_is_using);
    if (in_is_save) save();
    return true;
}

}  // namespace lib_noti
