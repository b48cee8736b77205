/*
 * Holds what the root components of all scenes share: recording the scene in which the program
 * started, clearing what the previous scene left in the managers, and telling where a touch began.
 * onPress() stamps a press with the frame number, and touch_type() compares that stamp with the
 * current frame, so the answer expires without being reset.
 */
#include "game/app/scenes/scene_abstract.h"

#include <algorithm>

#include "engine/base/clocks.h"
#include "engine/render/camera.h"
#include "engine/scene/scenes.h"
#include "engine/ui/pointers.h"
#include "game/app/game_info_mgr.h"
#include "game/app/scenes/scene_index.h"
#include "game/app/scenes/scene_mgr.h"
#include "game/app/scenes/util_scene_info.h"
#include "game/backpack/model/grid/equipment_preset_mgr.h"
#include "game/battle/flow/battle_mgr.h"
#include "game/battle/flow/effects/particle_mgr.h"
#include "game/ui/popups/popup_mgr.h"

using ns_particle::particle_enum;
using ns_particle::particle_mgr;

namespace ns_scene {

void scene_abstract::init() {
    // A play file or a test may start in any scene.
    auto& changes = scene_mgr::instance();
    // Once a scene is recorded this must not run, since reset_scene() also clears the previous
    // scene and the changing flag.
    if (changes.current_scene_index() != scene_enum::index::NONE) return;
    for (auto& each : util_scene_info::items()) {
        if (each.filename == scenes::current()) changes.reset_scene(each.index);
    }
}

void scene_abstract::listen() { on(pointers::event_press, &scene_abstract::onPress); }

void scene_abstract::destroyed() { ns_battle::battle_mgr::instance().reset(); }

bool scene_abstract::check_exception() {
    // After an error the popups are left as they are, the one that reports the error among them.
    if (game_info_mgr::instance().is_error()) return false;
    ns_popup::popup_mgr::instance().reset();
    ns_battle::battle_mgr::instance().refresh_transform();
    ns_equipment_preset::equipment_preset_mgr::instance().reset();
    // The flag belongs to a manager that outlasts the scene, so clicks disabled by the old scene
    // would stay disabled in the new one.
    game_info_mgr::instance().set_is_btn_click_enable(true);
    return true;
}

game_enum::touch_type scene_abstract::touch_type() const {
    // A press in frame 120 is reported during frame 120 and gives NONE from 121 on.
    return touched_at_ == clocks::frame() ? touch_type_ : game_enum::touch_type::NONE;
}

void scene_abstract::onPress(const pointer& in_finger) {
    bool is_on_ui = pointers::is_on_ui(in_finger.position);
    touched_at_ = clocks::frame();
    touch_type_ = is_on_ui ? game_enum::touch_type::UI : game_enum::touch_type::INGAME;
    // Only the particle is limited, as the touch type is already stored. Presses on the UI at 5.00
    // and 5.05 s show one particle, and a press at 5.12 s shows another.
    if (!is_on_ui || clocks::real_time() - touch_ui_time_last_ < TOUCH_UI_DELAY) return;
    touch_ui_time_last_ = clocks::real_time();
    if (camera* view = camera::of_screens())
        particle_mgr::instance().show_particle(particle_enum::type::TOUCH_UI,
                                               view->to_world(in_finger.position), {1, 1}, 0);
}

}  // namespace ns_scene
