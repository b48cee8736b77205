#pragma once
#include "engine/base/event.h"
#include "engine/base/vec.h"

class node;

namespace ns_touch_checker {

// Tells how a finger drags one thing of a screen, whatever it is. Whoever made it updates it in every frame.
class touch_checker_ui {
  public:
    touch_checker_ui(node* in_touch_obj, bool in_is_enable_on_btn);  // may it begin on a button, too?
    ~touch_checker_ui() { reset(); }

    event<vec2> event_drag;  // in units of the world, since the last one
    event<> event_drag_end;

    bool update();  // true when a touch began on it, or went on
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
