#pragma once
#include "engine/base/event.h"
#include "engine/base/vec.h"

class node;

namespace ns_touch_checker {

// Reports drags on one node. Its owner calls update() every frame.
class touch_checker_ui {
  public:
    touch_checker_ui(node* in_touch_obj, bool in_is_enable_on_btn);  // whether a drag may start on a button
    ~touch_checker_ui() { reset(); }

    event<vec2> event_drag;  // the movement since the last event, in world units
    event<> event_drag_end;

    bool update();  // true if a touch began on it, or moved
    void reset();

  private:
    enum class state : int { UP, DOWN, DRAG, DOWN_EXCEPTION };

    bool check_input_start();
    bool check_drag();
    vec2 place() const;

    ref<node> touch_obj_;
    bool is_enable_on_btn_;
    state state_ = state::UP;
    vec2 touch_pos_, touch_start_pos_;
};

}  // namespace ns_touch_checker
