#pragma once
#include "engine/ui/pointer.h"

// A component that is also one of these can be tapped: the nearest one at or above what a finger goes down
// on. The finger is its own until it is lifted, wherever either of them goes; other fingers mean nothing to
// it meanwhile. It hears `press`, then whatever drag there is, `release`, and `click` if it was one.
//
// Gone, hidden or switched off meanwhile, it hears no more: `became_inactive` is the place to clean up.
class press_target {
  public:
    virtual void press(const pointer&) {}
    // Letting go now would click it, or no longer would: the finger left it, came back, or began a drag.
    virtual void aim(bool) {}
    virtual void release(const pointer&) {}
    virtual void click(const pointer&) {}
    // A mouse came to rest on it, or went away.
    virtual void hover(bool) {}

  protected:
    ~press_target() = default;
};
