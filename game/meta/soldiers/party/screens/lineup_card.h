#pragma once
#include "engine/base/event.h"
#include "engine/scene/component.h"
#include "engine/ui/drag_target.h"
#include "engine/ui/press_target.h"

namespace ns_soldier_ui {
class item_ally;
}
namespace ns_unit::soldier {
class soldier_info;
}

namespace ns_party {

enum class drag_phase { BEGIN, MOVE, END };

// Base of the lineup editor's slots and bench cards. It turns one touch into exactly one of a tap, a long
// press or a drag; a drag that it refuses goes to the scroll view above it.
class lineup_card : public component, public press_target, public drag_target {
  public:
    event<> event_click, event_long_press;
    event<lineup_card&, drag_phase, const pointer&> event_drag;

    void bind(binder& b) override;
    void listen() override;

    int soldier_index() const { return soldier_index_; }  // -1 for none
    virtual int slot() const { return -1; }
    ns_soldier_ui::item_ally& face() const;
    void set_visible_normal(bool in_is_visible);  // a dragged card's face is invisible and keeps its place
    // Its faction has today's bonus; only in the mimic dungeon.
    static bool is_advantage(const ns_unit::soldier::soldier_info& in_info);

    void press(const pointer& in_finger) override;
    void release(const pointer& in_finger) override;
    void click(const pointer& in_finger) override;
    bool begin_drag(const pointer& in_finger) override;
    void drag(const pointer& in_finger) override;
    void end_drag(const pointer& in_finger) override;

  protected:
    void show_soldier(const ns_unit::soldier::soldier_info* in_info);  // null for none
    bool is_draggable() const;
    virtual bool is_drag_gesture(const pointer&) const { return true; }
    virtual void end_hold();  // the finger was lifted, moved on, or made a long press

  private:
    void refresh_advantage();
    routine wait_for_long_press(int in_finger);

    ref<ns_soldier_ui::item_ally> item_ally_;
    int soldier_index_ = -1;
    routine_handle long_press_wait_;
    bool long_press_consumed_ = false;
};

}  // namespace ns_party
