/*
 * Presents one soldier with a figure, a spoken line in a bubble and a voice effect. Hiding only
 * switches the node off, so the figure stays built and is reused if the same soldier comes again.
 */
#include "game/meta/soldiers/widgets/obj_mvp.h"

#include "engine/scene/binder.h"
#include "game/device/lang/lang_mgr.h"
#include "game/device/sound/sound_helper.h"
#include "game/meta/soldiers/widgets/obj_bubble.h"
#include "game/meta/soldiers/widgets/obj_unit.h"

namespace ns_unit_ui {

REGISTER_COMPONENT(ns_unit_ui::obj_mvp);

void obj_mvp::bind(binder& b) {
    b.part("figure", obj_unit_);
    b.part("bubble", obj_bubble_);
    b.action("onMvpClick", &obj_mvp::hide);
}

bool obj_mvp::set_info(int in_soldier_index) {
    // Comes first, so that a failure leaves the widget's visibility, bubble and sound untouched.
    if (!obj_unit_->set_info_soldier(in_soldier_index, 1, obj_unit::model_type::NORMAL)) return false;
    body().set_active(true);
    obj_bubble_->set_info(lang_mgr::instance().get_text("MVP_TALK"), 0);
    ns_sound::sound_helper::instance().play_effect_voice(obj_unit::unit_type::SOLDIER, in_soldier_index,
                                                         ns_sound::sound_enum::voice_type::SUCCESS, false);
    return true;
}

void obj_mvp::hide() { body().set_active(false); }

}  // namespace ns_unit_ui
