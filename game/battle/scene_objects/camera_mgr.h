#pragma once
#include "game/core/manager.h"

class camera;

namespace ns_camera {

// The camera that shows the battle.
// to be built with game/battle/scene_objects
class camera_mgr : public manager<camera_mgr> {
  public:
    ::camera* camera() const;  // null when the scene has none
    void re_init();
    bool reset_attack_zoom();

    bool did_set_orthographic_size() const { return did_set_orthographic_size_; }  // to fit the screen
    void set_did_set_orthographic_size(bool in_is) { did_set_orthographic_size_ = in_is; }
    float orthographic_size_default() const { return orthographic_size_default_; }
    void set_orthographic_size_default(float in_default) { orthographic_size_default_ = in_default; }

  private:
    bool did_set_orthographic_size_ = false;
    float orthographic_size_default_ = 0;
};

}  // namespace ns_camera
