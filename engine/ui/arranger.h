#pragma once
#include "engine/scene/component.h"

// A component that sizes or places rectangles by their contents. `layouts` calls its `arrange` once a frame,
// parents before children, and only after something about the contents has changed.
class arranger : public component {
  public:
    void became_active() override { arrange_soon(); }
    void resized() override { arrange_soon(); }
    void measure_changed() override { arrange_soon(); }
    void children_changed() override;

  protected:
    virtual void arrange() = 0;
    void arrange_soon();  // nothing while it sleeps: it does so when it wakes

  private:
    friend class layouts;
    bool is_waiting_ = false;
};
