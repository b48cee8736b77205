#pragma once
#include "game/battle/scene_objects/models/model_skel_component.h"
#include "game/modes/maze_events/views/maze_obj_abstract.h"

class label;
class timeline;

// The kinds of maze object view. Which kind draws which object is up to the template.
namespace ns_maze_obj {

// Pictures and particles that need no code to move.
class maze_obj_sprite : public maze_obj_abstract {};

// The skeleton of a view: it plays "appear" once, if it has that clip, and then idles.
class model_obj_skel : public ns_model::model_skel_component {
  public:
    static constexpr std::string_view ANI_NAME_APPEAR = "appear", ANI_NAME_IDLE = "idle",
                                      ANI_NAME_DISAPPEAR = "disappear";

    void listen() override;
    void refresh() override {}

    void show();
    bool ani_appear();  // a running one is not restarted
    bool ani_idle();
    bool ani_disappear();

  private:
    void onModelComplete(std::string_view in_ani_name, bool in_is_loop);
};

class maze_obj_skel : public maze_obj_abstract {
  public:
    void bind(binder& b) override;
    void show(bool in_is_immediate) override;
    void leave() override;  // plays "disappear", if it has that clip: a chest opens

  private:
    routine play_disappear();

    ref<model_obj_skel> model_obj_;
    routine_handle leaving_;
};

// The keeper of the run's shop, with her speech bubble.
class maze_obj_inven_shop : public maze_obj_skel {
  public:
    void bind(binder& b) override;
    void show(bool in_is_immediate) override;  // an immediate show keeps her line and is silent

  private:
    static std::string_view pick_bubble_key();

    ref<label> txt_bubble_;
    std::string_view bubble_key_;
};

// A view whose timeline plays shortly after it is shown, and is hidden before and after: a trap springing.
class maze_obj_timeline : public maze_obj_abstract {
  public:
    static constexpr float DELAY_PLAY = 0.5f;  // seconds

    void bind(binder& b) override;
    void listen() override;
    void show(bool in_is_immediate) override;

  private:
    routine play_timeline_after_delay();

    ref<timeline> timeline_;
    routine_handle delay_play_;
};

}  // namespace ns_maze_obj
