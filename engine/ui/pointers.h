#pragma once
#include <vector>

#include "engine/base/event.h"
#include "engine/ui/pointer.h"

// Brings every finger to what it touches: see press_target and drag_target. The topmost thing under a finger
// takes it, also when that thing does nothing with it, and a finger that stays where it went down is a tap.
//
// Below a `group` that isn't usable nothing is pressed or dragged.
class pointers {
  public:
    static constexpr float DRAG_BEGINS = 14;  // canvas units from where it went down: about 1.5 mm

    static void update();  // by the frame loop

    // Everything that would take a touch at this point of the screen, from the top, with what it covers.
    static std::vector<node*> under(vec2 in_position);
    static bool is_on_ui(vec2 in_position);  // the topmost thing there stands on a canvas

    // Where a point of the screen lies for a node: in the world, as its canvas' camera sees it.
    static vec2 place_for(const node& in_node, vec2 in_position);

    // Lifting this finger won't click: a long press has had its effect, or the touch only stopped a list.
    static void drop_click(int in_finger);

    // Every finger that goes down, before what it went down on hears of it.
    static inline event<const pointer&> event_press;

    static void clear();
};
