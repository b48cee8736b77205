#pragma once

// An interface for components with a preferred size: a label from its text, a picture from its sprite, a
// layout from its children. Layouts ask for widths before heights. Call `body().notify_measure_changed()`
// when the size changes.
class measured {
  public:
    virtual float preferred_width() const = 0;                 // unconstrained: a text on one line
    virtual float preferred_height(float in_width) const = 0;  // at that width: a wrapped text

  protected:
    ~measured() = default;
};
