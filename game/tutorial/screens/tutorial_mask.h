#pragma once
#include "engine/motion/tween.h"
#include "engine/scene/component.h"
#include "engine/ui/press_target.h"
#include "game/tutorial/tutorial_mgr.h"

class drawable;

namespace ns_tutorial {

// Darkens the screen with four panels around a hole. The panels catch every touch, so only the element in
// the hole can be used; depending on the touch type a tap on them advances the sequence.
class tutorial_mask : public component, public press_target {
  public:
    void bind(binder& b) override;
    void update() override;
    void resized() override { place_items(); }
    void click(const pointer& in_finger) override;

    void set_info(const mask_request& in_request);  // without a hole, like remove_hole()
    void remove_hole();                             // also resets touch type and circle; a fade goes on
    void set_pos(const area& in_hole);              // moves the hole; a fade goes on
    void set_touch_enable_type(tutorial_enum::mask_touch_type in_type);
    void set_circle_enable(bool in_is);   // the ring around the hole
    void set_outline_enable(bool in_is);  // the pulsing frame; it shows from the next hole on

  private:
    void place_items();
    void set_alpha(float in_alpha);
    void advance();

    ref<drawable> item_left_, item_top_, item_right_, item_bottom_, item_circle_, outline_;
    tween fade_;
    float alpha_ = 0;
    guide_rect hole_;
    tutorial_enum::mask_touch_type touch_enable_type_ = tutorial_enum::mask_touch_type::NONE;
    bool is_circle_enable_ = false, is_outline_enable_ = false;
};

}  // namespace ns_tutorial
