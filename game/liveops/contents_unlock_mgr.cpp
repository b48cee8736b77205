/*
 * Treats all contents as unlocked: checks ignore their arguments, and no unlock popup appears.
 */
#include "game/liveops/contents_unlock_mgr.h"

namespace ns_contents_unlock {

bool contents_unlock_mgr::check_use_enable(contents_unlock_enum::index, bool, int) { return true; }

bool contents_unlock_mgr::show_unlock_popup(int) { return false; }

}  // namespace ns_contents_unlock
