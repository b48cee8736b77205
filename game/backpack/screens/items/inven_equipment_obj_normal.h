#pragma once
#include "engine/ui/pointers.h"
#include "engine/ui/press_target.h"
#include "game/backpack/screens/items/inven_equipment_obj_abstract.h"

namespace ns_inventory {

class inven_abstract;

// The view of an owned item, and what a finger does with it. A tap opens its detail. On an editable screen a
// drag or a short hold picks it up, and it floats above the finger. It turns with a second finger or the
// right mouse button, and on release is placed, merged, sold or sent back to the table.
class inven_equipment_obj_normal final : public inven_equipment_obj_abstract, public press_target {
  public:
    using inven_type = inventory_enum::inven_type;
    enum class mouse_state : int { READY, DOWN, DOWN_READY, NONE };  // DOWN: held; DOWN_READY: only pressed

    // Canvas units, about 3 mm. With less, a tap that slips would throw the item out of the backpack.
    static constexpr float LIFT_BEGINS = 2 * pointers::DRAG_BEGINS;
    static constexpr float HOLD_TO_PICK_UP_SEC = 0.3f;
    static constexpr float TOUCH_MULTI_DELAY = 0.1f;  // least seconds between two turns by a second finger
    static constexpr float HELD_ALPHA = 0.5f;

    void update() override;
    void became_inactive() override { cancel_drag(); }
    void press(const pointer& in_finger) override;
    void release(const pointer& in_finger) override;

    using inven_equipment_obj_abstract::set_info;
    bool set_info(const ns_equipment::equipment_info& in_item, int in_rot_index, inven_type in_type,
                  inven_abstract& in_grid);
    int inventory_index() const { return inventory_index_; }
    const ns_equipment::equipment_info* equipment_info() const;  // null once it is merged away or sold

    bool is_held() const { return current_mouse_state_ == mouse_state::DOWN; }
    void do_rotation();  // a quarter turn of the held item
    // What the held item is aimed at: without the half cell by which its sides may lie on neighbours. The
    // lower edge counts while a finger holds it there.
    area world_aim() const;
    void cancel_drag();  // ends a press or a drag without a drop; a held item returns to its place
    void hide_star_list();

  private:
    void move_finger(vec2 in_screen);
    bool is_rotation_requested() const;
    bool do_mouse_down();
    void follow_finger();
    void do_mouse_up();
    void end_hold();
    void do_action_after_just_mouse_up();
    void refresh_star_list_on_off();

    ref<inven_abstract> inventory_;
    int inventory_index_ = -1;
    inven_type inven_type_ = inven_type::VIEW;

    mouse_state current_mouse_state_ = mouse_state::NONE;
    int finger_ = -1;
    vec2 mouse_pos_screen_press_, mouse_pos_screen_last_;
    bool is_moved_ = false;  // since the press, or turned: only then does a release drop the item
    double press_time_ = 0, touch_multi_time_last_ = -TOUCH_MULTI_DELAY;  // real seconds
};

}  // namespace ns_inventory
