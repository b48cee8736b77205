#pragma once
#include "engine/ui/pointer.h"

// An interface for components that can be tapped. The nearest one at or above the hit node captures the
// finger until it is lifted, and ignores other fingers meanwhile. It gets `press`, any drag, `release`, and
// then `click` if it was one. Whatever else acts on a tap asks pointer::may_click.
//
// A target that is destroyed, hidden or disabled gets no calls: clean up in `became_inactive`. If it is shown
// again while the finger rests, as by a refresh, the rest of the press still arrives.
class press_target {
  public:
    virtual void press(const pointer&) {}
    // Whether releasing now would click. Called when the finger leaves, returns or starts a drag.
    virtual void aim(bool) {}
    virtual void release(const pointer&) {}
    virtual void click(const pointer&) {}
    // Whether its click only closes a page and loses nothing, so that it needn't be read first.
    virtual bool leads_back() const { return false; }

  protected:
    ~press_target() = default;
};
