#pragma once
#include "engine/scene/component.h"

// Rules for everything on its node and below.
class group : public component {
  public:
    group() : component(role::GROUP) {}

    void bind(binder& b) override;

    float alpha() const { return alpha_; }
    void set_alpha(float in_alpha);
    // On: it fades as one picture, in which nothing shines through what covers it. That costs a picture of
    // the screen while it fades; for what is large and full.
    bool is_whole() const { return is_whole_; }
    void set_whole(bool in_is) { is_whole_ = in_is; }
    // Off: buttons below do nothing, and swallow the touch all the same.
    bool is_usable() const { return is_usable_; }
    void set_usable(bool in_is) { is_usable_ = in_is; }
    // Off: touches fall through to what lies under it. A press that began before keeps its drag and release.
    bool takes_touches() const { return takes_touches_; }
    void set_takes_touches(bool in_does) { takes_touches_ = in_does; }

  private:
    float alpha_ = 1;
    bool is_whole_ = false;
    bool is_usable_ = true;
    bool takes_touches_ = true;
};
