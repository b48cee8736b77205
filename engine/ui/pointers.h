#pragma once
#include <vector>

#include "engine/base/event.h"
#include "engine/ui/pointer.h"

// Hit testing and touch dispatch: see press_target and drag_target. The topmost drawable under a finger takes
// the touch, even if it doesn't handle it.
//
// Below a `group` that isn't usable nothing is pressed or dragged.
class pointers {
  public:
    static constexpr float DRAG_BEGINS = 14;  // canvas units from where it went down: about 1.5 mm

    static void update();  // by the frame loop

    // All nodes hit at this screen point, topmost first.
    static std::vector<node*> under(vec2 in_position);
    static bool is_on_ui(vec2 in_position);  // whether the topmost hit is on a canvas

    // Converts a screen point to the world, through the camera of the node's canvas.
    static vec2 place_for(const node& in_node, vec2 in_position);

    // Cancels the click of this finger, after a long press or a touch that only stopped a list.
    static void drop_click(int in_finger);

    // Raised for every touch down, before its target is called.
    static inline event<const pointer&> event_press;

    static void clear();
};
