#pragma once
#include <vector>

#include "engine/motion/tween.h"
#include "engine/scene/component.h"

class skeleton;

namespace ns_unit {

// A character of a scripted scene, which tutorials fade in and out and give a talk bubble.
class unit_tuto : public component {
  public:
    static constexpr float FADE_DURATION = 0.2f;

    void bind(binder& b) override;
    void init() override;

    void set_visible(bool in_is_visible, bool in_is_immediate);
    void set_visible_bubble(bool in_is_visible);
    float alpha() const;

  private:
    void set_alpha(float in_alpha);

    ref<node> game_obj_bubble_;
    std::vector<ref<skeleton>> skeleton_list_;
    tween visible_tweener_;
};

namespace hero {

class hero_tuto : public unit_tuto {
  public:
    void listen() override;
};

}  // namespace hero

namespace soldier {

class soldier_tuto : public unit_tuto {
  public:
    void bind(binder& b) override;
    int soldier_index() const { return soldier_index_; }

  private:
    int soldier_index_ = -1;
};

// Gathers the soldier_tuto figures below it, hidden at first, and applies the tutorial's commands to them.
class soldier_tuto_list : public component {
  public:
    void init() override;
    void listen() override;

    soldier_tuto* get_item(int in_soldier_index) const;
    bool show_item(int in_soldier_index);
    void reset_items();  // fades them all out
    void reset_talk_bubble();

  private:
    std::vector<ref<soldier_tuto>> items_;
};

}  // namespace soldier
}  // namespace ns_unit
