/*
 * Implements the loading covers as calls without effect: the methods with a result return false,
 * so nothing is reported as shown, hidden or visible, and hide_all and hide_when_ready do nothing.
 */
#include "game/app/loading_helper.h"

namespace ns_loading {

bool loading_helper::show_indicator() { return false; }

bool loading_helper::hide_indicator() { return false; }

bool loading_helper::show_transition() { return false; }

bool loading_helper::hide_transition() { return false; }

bool loading_helper::show_loading_tween(index, float, float, color) { return false; }

bool loading_helper::hide_loading_tween(index, float) { return false; }

bool loading_helper::hide_loading(index) { return false; }

bool loading_helper::is_loading_visible(index) const { return false; }

void loading_helper::hide_all() {}

void loading_helper::hide_when_ready() {}

}  // namespace ns_loading
