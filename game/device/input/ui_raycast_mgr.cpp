/*
 * Looks at the nodes under the pointer to decide who gets a touch. Both collision checks search
 * for a node that belongs to a popup or a ui_raycast_obj and whose canvas lies above a given
 * layer. compute_raycast() makes that check first and then looks for one node on its own canvas.
 */
#include "game/device/input/ui_raycast_mgr.h"

#include "engine/render/canvas.h"
#include "engine/ui/pointers.h"
#include "game/device/input/ui_raycast_obj.h"
#include "game/device/input/util_input.h"
#include "game/ui/popups/popup.h"

CREATE_MANAGER(ns_raycast::ui_raycast_mgr)

namespace ns_raycast {

namespace {
bool is_swallowed_above(int in_layer) {
    return std::ranges::any_of(pointers::under(util_input::mouse_position()), [in_layer](node* each) {
        auto* screen = each->find_above<canvas>();
        return screen && screen->layer() > in_layer &&
               (each->find_above<ns_popup::popup>() || each->find_above<ui_raycast_obj>());
    });
}
}  // namespace

// With -1 as the limit, blockers on layer 0 and up count.
bool ui_raycast_mgr::is_collision_current_pos() const { return is_swallowed_above(-1); }

bool ui_raycast_mgr::check_collision(const canvas& in_canvas) const {
    return is_swallowed_above(in_canvas.layer());
}

bool ui_raycast_mgr::compute_raycast(const node& in_object, const canvas& in_canvas,
                                     vec2& out_position) const {
    if (check_collision(in_canvas)) return false;
    vec2 position = util_input::mouse_position();
    for (node* each : pointers::under(position)) {
        if (each->find_above<canvas>() != &in_canvas) continue;
        if (each == &in_object) return out_position = position, true;
        // A descendant is skipped, but another node of this canvas that comes earlier in the list
        // hides the object. The position is written only on a hit.
        if (!each->is_below(in_object)) return false;
    }
    return false;
}

}  // namespace ns_raycast
