#include "game/tutorial/tutorial_mgr.h"

#include "game/tutorial/tutorial_info_mgr.h"

namespace ns_tutorial {

bool tutorial_mgr::is_playing(std::initializer_list<tutorial_enum::index>) const { return false; }

bool tutorial_mgr::is_playing_anything() const { return false; }

void tutorial_mgr::check_popup_block_shop_tuto(ns_popup::popup_enum::index) {}

bool tutorial_mgr::is_intro_complete() const {
    using enum tutorial_enum::index;
    const auto& done = tutorial_info_mgr::instance();
    return done.is_exist(INTRO_END) || done.is_exist(INTRO_TITLE) || done.is_exist(SHOP_INVEN);
}
bool tutorial_mgr::abort() { return false; }

bool tutorial_mgr::skip_confirm() { return false; }

}  // namespace ns_tutorial
