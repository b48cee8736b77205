/*
 * Builds a unit's figure under this node and remembers the request in shown_, so that an equal
 * request costs nothing. The hero and soldier variants all lead to set_info; the animation and
 * material calls go straight to the figure.
 */
#include "game/meta/soldiers/widgets/obj_unit.h"

#include "engine/scene/component_kind.h"
#include "game/battle/scene_objects/figures/unit_ui.h"
#include "game/battle/scene_objects/figures/util_unit_ui.h"
#include "game/core/node_helpers.h"
#include "game/meta/collections/cosmetics/skin_mgr.h"

REGISTER_COMPONENT(ns_unit_ui::obj_unit);

namespace ns_unit_ui {

bool obj_unit::set_info_hero(float in_scale, model_type in_model) {
    return set_info_hero(in_scale, in_model, ns_skin::skin_info_mgr_my::instance().select_skin_index());
}

bool obj_unit::set_info(unit_type in_type, int in_index, float in_scale, model_type in_model,
                        int in_skin_index) {
    // Refused requests leave the present figure alone.
    if (in_scale <= 0 || in_index < 0 || in_type == unit_type::NONE) return false;
    const key wanted{in_type, in_index, in_scale, in_model, in_skin_index};
    // The figure is kept as it is, with its present animation and material. Scales are compared
    // exactly, so even a tiny change rebuilds it.
    if (obj_ && wanted == shown_) return true;

    // The old figure goes before the new one is made. If that fails, the widget is empty and
    // shown_ is back at its defaults, so the next request tries again.
    reset();
    obj_ = ns_unit::util_unit_ui::make_unit_ui(in_type, in_index, body(),
                                               {.model_type = in_model,
                                                .is_touch_enable = false,
                                                .skin_index = in_skin_index,
                                                .scale = {in_scale, in_scale}});
    if (!obj_) return false;
    obj_->body().set_name("obj");
    shown_ = wanted;
    return true;
}

void obj_unit::reset() {
    dispose(obj_);
    shown_ = {};
}

// Null without a figure. Fetch it again after set_info or reset, since both can dispose of the
// figure.
ns_unit::unit_ui* obj_unit::obj() const { return obj_.get(); }

bool obj_unit::ani_idle() { return obj_ && obj_->ani_idle(); }
bool obj_unit::ani_frame() { return obj_ && obj_->ani_frame(); }
bool obj_unit::ani_stop() { return obj_ && obj_->ani_stop(); }
bool obj_unit::ani_pick_idle() { return obj_ && obj_->ani_pick_idle(); }
bool obj_unit::ani_pick_show() { return obj_ && obj_->ani_pick_show(); }
bool obj_unit::ani_pick_show_skip() { return obj_ && obj_->ani_pick_show_skip(); }
bool obj_unit::set_material_default() { return obj_ && obj_->set_material(material::NORMAL); }
bool obj_unit::set_material_gray() { return obj_ && obj_->set_material(material::GRAY); }

}  // namespace ns_unit_ui
