#pragma once
#include "engine/ui/pointers.h"

// An interface for components that receive drags starting on their node or below. The nearest that accepts a
// drag keeps it to its end, and no second finger can drag it meanwhile. A drag is not a click.
//
// A target that is destroyed, hidden or disabled gets no end_drag: clean up in `became_inactive`. If it is
// shown again while the finger rests, the rest of the drag still arrives.
class drag_target {
  public:
    // A finger went down and may start a drag. Called on every target above it, nearest first.
    virtual void potential_drag(const pointer&) {}
    // How far a finger moves first, in canvas units. With more, a tap that slips is still a tap.
    virtual float drag_begins() const { return pointers::DRAG_BEGINS; }
    // Return false to pass the drag to the next target above, as a list does for the other axis. If nobody
    // takes it, all are asked again as the finger goes on.
    virtual bool begin_drag(const pointer&) = 0;
    virtual void drag(const pointer&) = 0;
    virtual void end_drag(const pointer&) {}

    // The mouse wheel, positive upwards. Return false to pass it to the next target above.
    virtual bool turn_wheel(float) { return false; }

  protected:
    ~drag_target() = default;
};
