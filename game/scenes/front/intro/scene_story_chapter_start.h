#pragma once
#include "game/scenes/front/intro/scene_story_ingame_abstract.h"

namespace ns_scene_story_chapter_start {

struct enums {
    enum class state_type : int { NONE = -1, IDLE, BRIDGE, SETTING, MAKE_MY_TEAM, READY, END };
};
using state_type = enums::state_type;

// A stage for scripts: the player's own team, unseen and without enemies, on the intro's background. It rests
// in READY until a script moves it. Nothing leads into this scene yet.
class scene_story_chapter_start : public ns_scene_story_ingame::scene_story_ingame_abstract {
  public:
    void listen() override;
    void destroyed() override;
    void refresh_sound() override;

    bool change_state(state_type in_type);
    state_type current_state_type() const;
    // Waits in BRIDGE, then goes on to in_next_type. Origin time is real time.
    bool set_bridge_state(state_type in_next_type, float in_seconds, bool in_use_origin_time);

  protected:
    bool init_internal() override;
    bool set_state_after_reset(bool) override;
};

}  // namespace ns_scene_story_chapter_start
