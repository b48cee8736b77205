#pragma once
#include <vector>

#include "engine/base/event.h"
#include "engine/ui/pointer.h"

// Hit testing and touch dispatch: see press_target and drag_target. The topmost drawable under a finger takes
// the touch, even if it doesn't handle it.
//
// Below a `group` that isn't usable nothing is pressed or dragged.
//
// Nobody answers a question unread: clicks that follow each other within half a second at one place belong
// together, and a screen that comes to the front meanwhile ignores them for its first second. A click
// elsewhere, after a short pause, or on a target that `leads_back` counts at once, and so does a drag.
class pointers {
  public:
    static constexpr float DRAG_BEGINS = 14;  // canvas units from where it went down: about 1.5 mm
    static constexpr float ONE_PLACE = 60;    // canvas units between two clicks of a series
    static constexpr double SERIES_SEC = 0.55, UNREAD_SEC = 1;

    static void update();  // by the frame loop

    // All nodes hit at this screen point, topmost first.
    static std::vector<node*> under(vec2 in_position);
    static bool is_on_ui(vec2 in_position);  // whether the topmost hit is on a canvas

    // Converts a screen point to the world, through the camera of the node's canvas.
    static vec2 place_for(const node& in_node, vec2 in_position);

    // Called by whatever comes to the front, by what makes room for it, and by a choice that the second tap
    // of a double tap would take back.
    static void screen_changed();
    // Called by a screen that now shows something else at the same place. A finger that is already down meant
    // what was there before, so it doesn't click.
    static void content_changed();
    // The window lost the desktop's focus to another one, or got it back. The player hasn't read what came up
    // in between, or in the second before: the click that brings the window back is ignored, like one of a
    // series that began earlier.
    static void set_focus(bool in_has_focus);
    // Whether a click there would belong to a series that began before the screen changed.
    static bool is_ignored(vec2 in_position);
    // Whether it changed less than half a second ago, so that a key may have been meant for the last one.
    static bool is_screen_new();

    // Cancels the click of this finger, after a long press or a touch that only stopped a list.
    static void drop_click(int in_finger);

    // Raised for every touch down that isn't ignored, before its target is called.
    static inline event<const pointer&> event_press;

    static void clear();
};
