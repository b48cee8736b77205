#pragma once
#include "engine/scene/component.h"

// Alpha and input settings for a node and its subtree.
class group : public component {
  public:
    group() : component(role::GROUP) {}

    static group& of(node& in_node);  // adds one to a node that has none

    void bind(binder& b) override;

    float alpha() const { return alpha_; }
    void set_alpha(float in_alpha);
    // Fades the subtree as one image, so that overlapping parts don't show through each other. Costs a screen
    // copy while it fades.
    bool is_whole() const { return is_whole_; }
    void set_whole(bool in_is) { is_whole_ = in_is; }
    // If false, buttons below ignore touches but still block them.
    bool is_usable() const { return is_usable_; }
    void set_usable(bool in_is) { is_usable_ = in_is; }
    // If false, touches pass through. A press in progress still gets its drag and release.
    bool takes_touches() const { return takes_touches_; }
    void set_takes_touches(bool in_does) { takes_touches_ = in_does; }

  private:
    float alpha_ = 1;
    bool is_whole_ = false;
    bool is_usable_ = true;
    bool takes_touches_ = true;
};
