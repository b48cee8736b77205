#pragma once
#include "engine/motion/tween.h"
#include "engine/scene/component.h"

namespace ns_maze_obj {

// The intro of an event room's popup: a speech bubble fades in, stays, and gives way to the room's title.
class room_intro : public component {
  public:
    void bind(binder& b) override;
    void became_active() override;
    void became_inactive() override { sequence_.stop(); }

    void play();
    void skip_to_end();

  private:
    ref<node> game_obj_bubble_, game_obj_title_;
    float duration_bubble_hold_ = 2.6f, duration_fade_ = 0.35f;  // seconds
    float title_scale_from_ = 0.85f;
    bool is_auto_play_ = true;
    tween sequence_;
};

}  // namespace ns_maze_obj
