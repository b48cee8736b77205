#include "engine/render/camera.h"
#include "engine/scene/component_kind.h"

namespace ns_camera {

// Makes the camera on its node follow the main one:  <node component="camera ns_camera::camera_sync"/>
class camera_sync : public component {
  public:
    void init() override { camera_self_ = body().get<camera>(); }

    void late_update() override {
        camera* main = camera::main();
        if (!main || !camera_self_ || camera_self_ == main) return;
        body().set_world_position(main->body().world_position());
        camera_self_->set_size(main->size());
    }

  private:
    ref<camera> camera_self_;
};

}  // namespace ns_camera

REGISTER_COMPONENT(ns_camera::camera_sync);
