/*
 * Lookup by product id returns null, so callers must test the pointer.
 */
#include "game/commerce/iap_mgr.h"

namespace ns_iap {

const iap_data* iap_mgr::get_data(std::string_view) const { return nullptr; }

bool iap_mgr::show_package_effect(int) { return false; }

}  // namespace ns_iap
