#include "game/battle/scene_objects/camera_mgr.h"

namespace ns_camera {

::camera* camera_mgr::camera() const { return nullptr; }

void camera_mgr::re_init() {}

bool camera_mgr::reset_attack_zoom() { return false; }

float camera_mgr::orthographic_size() const { return 0; }

void camera_mgr::set_orthographic_size(float) {}

bool camera_mgr::set_camera_using_bg_size() { return false; }

float camera_mgr::calc_width_ui(const rectangle&) const { return 0; }

float camera_mgr::calc_height_ui(const rectangle&) const { return 0; }

}  // namespace ns_camera
