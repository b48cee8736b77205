/*
 * Adjusts the main camera's size once to the screen's shape, then records the result as the
 * default orthographic size. A flag in camera_mgr, shared by all instances, keeps a second one
 * from scaling again.
 */
#include "game/device/screen/camera_exception_p.h"

#include "engine/render/camera.h"
#include "engine/scene/binder.h"
#include "game/battle/scene_objects/camera/camera_mgr.h"
#include "game/device/screen/resolution_setting.h"

REGISTER_COMPONENT(lib_resolution_checker::camera_exception_p);

namespace lib_resolution_checker {

void camera_exception_p::bind(binder& b) { b.value("letter_box", use_letter_box_); }

void camera_exception_p::became_active() {
    auto& cameras = ns_camera::camera_mgr::instance();
    camera* shows = camera::main();
    float ratio = resolution_setting::ratio_current() / resolution_setting::ratio_default();
    if (cameras.did_set_orthographic_size() || !shows || ratio <= 0) return;
    cameras.set_did_set_orthographic_size(true);
    // A 1080 x 2400 screen gives 2.22 / 1.78 = 1.25, so the size grows by a quarter.
    if (ratio > 1 || !use_letter_box_) shows->set_size(shows->size() * ratio);
    cameras.set_orthographic_size_default(shows->size());
}

}  // namespace lib_resolution_checker
