#include "game/tutorial/tutorial_mgr.h"

namespace ns_tutorial {

bool tutorial_mgr::is_playing(std::initializer_list<tutorial_enum::index>) const { return false; }

bool tutorial_mgr::is_playing_anything() const { return false; }

void tutorial_mgr::check_popup_block_shop_tuto(ns_popup::popup_enum::index) {}

bool tutorial_mgr::abort() { return false; }

bool tutorial_mgr::skip_confirm() { return false; }

}  // namespace ns_tutorial
