#pragma once

// A component that is also one of these knows how large its rectangle had best be: a label by its text, a
// picture by its sprite, a layout by its children. Layouts and fitters ask it, widths before heights.
// When the answer changes, it calls `body().tell_measure_changed()`.
class measured {
  public:
    virtual float preferred_width() const = 0;                  // with all the room it likes: a text in one line
    virtual float preferred_height(float in_width) const = 0;  // at that width: a text in its lines

  protected:
    ~measured() = default;
};
