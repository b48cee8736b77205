#pragma once
#include "engine/scene/component.h"

// The base of components that size or position rectangles from their contents. `layouts` calls `arrange` at
// most once a frame, parents first, and only after a change.
class arranger : public component {
  public:
    void became_active() override { arrange_soon(); }
    void resized() override { arrange_soon(); }
    void measure_changed() override { arrange_soon(); }
    void children_changed() override;

  protected:
    virtual void arrange() = 0;
    void arrange_soon();  // while inactive, it arranges on activation instead

  private:
    friend class layouts;
    bool is_waiting_ = false;
};
