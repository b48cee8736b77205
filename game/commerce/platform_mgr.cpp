/*
 * Gives fixed answers: the restore and logout calls return false, saving and resetting do nothing,
 * the names are empty and is_mobile is true.
 */
#include "game/commerce/platform_mgr.h"

namespace ns_platform {

bool platform_mgr::restore_login_type(platform_enum::login_type) { return false; }

void platform_mgr::save_login_type() {}

void platform_mgr::reset_login() {}

bool platform_mgr::logout(bool) { return false; }

bool platform_mgr::is_mobile() const { return true; }

std::string platform_mgr::str_current_platform_name() const { return {}; }

std::string platform_mgr::str_current_loing_type() const { return {}; }

bool platform_mgr::iap_restore() { return false; }

}  // namespace ns_platform
