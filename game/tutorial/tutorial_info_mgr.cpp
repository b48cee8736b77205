#include "game/tutorial/tutorial_info_mgr.h"

#include "game/app/game_info_mgr.h"

CREATE_MANAGER(ns_tutorial::tutorial_info_mgr)

namespace ns_tutorial {

void tutorial_info_mgr::saved_data::fields(archive& a) { a("items", items); }

bool tutorial_info_mgr::load_from_save_data(saved_data in_data) {
    data_ = std::move(in_data);
    return true;
}

bool tutorial_info_mgr::push_data(index in_index, bool in_need_save) {
    if (in_index == index::NONE || data_.items.get_item(static_cast<int>(in_index))) return false;
    data_.items.add(static_cast<int>(in_index), true);
    if (in_need_save) save();
    return true;
}

bool tutorial_info_mgr::remove_data(index in_index, bool in_need_save) {
    if (!data_.items.has_item(static_cast<int>(in_index))) return false;
    data_.items.remove(static_cast<int>(in_index));
    if (in_need_save) save();
    return true;
}

bool tutorial_info_mgr::is_exist(index in_index) const {
    return game_info_mgr::instance().is_judge_version() || data_.items.get_item(static_cast<int>(in_index));
}

}  // namespace ns_tutorial
