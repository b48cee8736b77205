#pragma once
#include "engine/motion/tween.h"
#include "engine/scene/component.h"
#include "game/modes/maze_events/views/maze_obj_enum.h"

namespace ns_maze_obj {

// Base of the views of what stands in a maze room. All of them exist from the scene's start, below the
// maze_obj_controller, which shows at most one. A view places itself by its type and fades in.
class maze_obj_abstract : public component {
  public:
    static constexpr float SHOW_TWEEN_DURATION = 0.2f;  // seconds

    void bind(binder& b) override;

    maze_obj_enum::type type() const { return type_; }
    virtual void show(bool in_is_immediate);
    virtual void leave();  // its object is dealt with; a subclass may show how it goes
    void fade_out();       // the party walks past it

  protected:
    ref<node> game_obj_quest_arrow_;

  private:
    void refresh_pos();
    bool is_quest_arrow_enable() const;
    void play_show_tween();

    maze_obj_enum::type type_ = maze_obj_enum::type::NONE;
    tween tween_show_;
};

}  // namespace ns_maze_obj
