#pragma once
#include "engine/base/color.h"
#include "game/app/scenes/scene_enum.h"
#include "game/core/manager.h"

class node;

namespace ns_loading {

class loading;

// Covers the screen while scenes change, and shows that the game waits. What it shows stands in
// content/prefab/loading/ and outlives the scenes. An answer is false where there was nothing to do.
class loading_helper : public manager<loading_helper> {
  public:
    using index = ns_scene::scene_enum::index;

    void init() override;

    bool show_indicator();  // one switch, not counted
    bool hide_indicator();
    bool show_transition();  // closes over the screen and opens again
    bool hide_transition();

    // The cover that belongs to a scene. Without a duration it shows no gauge.
    bool show_loading_tween(index in_scene_next, float in_duration, float in_tween_time,
                            color in_color = {0, 0, 0, 1});
    bool hide_loading_tween(index in_scene, float in_tween_time);
    bool hide_loading(index in_scene);
    bool is_loading_visible(index in_scene) const;
    void hide_all();
    void hide_when_ready();  // a new scene can be seen

  private:
    loading* get_item(index in_scene) const;

    std::vector<ref<loading>> items_;  // the first one serves all scenes without their own
    ref<node> indicator_, transition_;
};

}  // namespace ns_loading
