#pragma once
#include "game/app/scenes/loading.h"
#include "game/app/scenes/util_loading_flavor.h"

class label;
class picture;

namespace ns_loading {

// The cover before a stage run, with a tip and the boss's silhouette. Further parts: "txt_flavor" and
// "img_silhouette".
class loading_stage : public loading {
  public:
    void bind(binder& b) override;
    bool show_tween(index in_scene_next, float in_duration, float in_tween_time, color in_color) override;

  private:
    ref<label> txt_flavor_;
    ref<picture> img_silhouette_;
    util_loading_flavor flavor_;
};

}  // namespace ns_loading
