#pragma once
#include "engine/base/color.h"
#include "game/app/scenes/scene_enum.h"
#include "game/core/manager.h"

class node;

namespace ns_loading {

class loading;

// Shows the loading covers and the busy indicator. Their templates are in content/prefab/loading/ and survive
// scene changes. A call returns false if it had nothing to do.
class loading_helper : public manager<loading_helper> {
  public:
    using index = ns_scene::scene_enum::index;

    void init() override;

    bool show_indicator();  // not reference-counted
    bool hide_indicator();
    bool show_transition();  // covers and uncovers the screen
    bool hide_transition();

    // Shows a scene's cover. A duration of 0 hides the gauge.
    bool show_loading_tween(index in_scene_next, float in_duration, float in_tween_time,
                            color in_color = {0, 0, 0, 1});
    bool hide_loading_tween(index in_scene, float in_tween_time);
    bool hide_loading(index in_scene);
    bool is_loading_visible(index in_scene) const;
    bool is_any_visible() const;
    bool is_covering() const;  // not while they fade out
    void hide_all();
    void hide_when_ready();  // called by a new scene once it can be shown; ignored while a scene is left

  private:
    loading* get_item(index in_scene) const;

    std::vector<ref<loading>> items_;  // the first is the default cover
    ref<node> indicator_, transition_;
};

}  // namespace ns_loading
