/*
 * Blocks the closing tap and hides its hint together, then restores both after the delay.
 */
#include "game/ui/popups/timed_close_popup.h"

#include "engine/scene/binder.h"
#include "game/core/node_helpers.h"

namespace ns_popup {

void timed_close_popup::bind(binder& b) {
    popup::bind(b);
    b.optional_part("close_msg", game_obj_close_msg_);
}

routine timed_close_popup::close_enable_after_delay() {
    // Needed at each activation, because the previous showing left the popup closable.
    set_closable(false);
    co_await real_seconds(delay_sec_);
    set_closable(true);
}

void timed_close_popup::set_closable(bool in_is) {
    set_is_hide_when_click_dark_layer(in_is);
    set_visible_obj(game_obj_close_msg_, in_is);
}

}  // namespace ns_popup
