#pragma once
#include "engine/ui/pointer.h"

// A component that is also one of these hears the drags that begin on its node or below. The nearest that
// wants a drag keeps it to its end, and no second finger drags it meanwhile. A drag is no click.
//
// Gone, hidden or switched off meanwhile, it hears no end: `became_inactive` is the place to clean up.
class drag_target {
  public:
    // A finger went down and may come to drag; every target above it is told, the nearest first.
    virtual void potential_drag(const pointer&) {}
    // False leaves the drag to the next target above, as a list does that only scrolls the other way.
    virtual bool begin_drag(const pointer&) = 0;
    virtual void drag(const pointer&) = 0;
    virtual void end_drag(const pointer&) {}

    // The wheel turned over it, upwards when above 0. False leaves it to the next target above.
    virtual bool turn_wheel(float) { return false; }

  protected:
    ~drag_target() = default;
};
