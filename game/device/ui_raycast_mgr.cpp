/*
 * Tells whether the current pointer position is over UI that claims the touch. One node is enough,
 * but its canvas must have a layer of 0 or above.
 */
#include "game/device/ui_raycast_mgr.h"

#include "engine/render/canvas.h"
#include "engine/ui/pointers.h"
#include "game/device/ui_raycast_obj.h"
#include "game/device/util_input.h"
#include "game/ui/popup.h"

namespace ns_raycast {

bool ui_raycast_mgr::is_collision_current_pos() const {
    return std::ranges::any_of(pointers::under(util_input::mouse_position()), [](node* each) {
        auto* screen = each->find_above<canvas>();
        return screen && screen->layer() >= 0 &&
               (each->find_above<ns_popup::popup>() || each->find_above<ui_raycast_obj>());
    });
}

}  // namespace ns_raycast
