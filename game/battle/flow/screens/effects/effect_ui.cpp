// Effects that play and end themselves inside a template, without a dispatcher.
#include "game/battle/flow/screens/effects/effect_ui.h"

#include "engine/base/clocks.h"
#include "engine/motion/animator.h"
#include "engine/motion/skeleton.h"
#include "engine/scene/binder.h"
#include "game/app/game_info_mgr.h"

namespace ns_effect {

void effect_ui::bind(binder& b) {
    b.part("model", model_obj_);
    b.value("auto_use", auto_use_);
}

void effect_ui::init() {
    if (model_obj_) model_obj_->set_takes_touches(false);
    if (!auto_use_ || !show()) body().set_active(false);
}

bool effect_ui::show() {
    constexpr std::string_view CLIP = "normal";
    if (!model_obj_ || !model_obj_->has(CLIP)) return false;
    const float game_speed = game_info_mgr::instance().game_speed();
    body().set_active(true);
    model_obj_->play(CLIP, false, 0);
    model_obj_->state()->set_speed(1 / game_speed);
    seconds_left_ = model_obj_->length(CLIP) * game_speed;
    return true;
}

void effect_ui::update() {
    seconds_left_ -= clocks::frame_time();
    if (seconds_left_ <= 0) body().set_active(false);
}

// Plays its animator's clip "run" each time it is shown, and hides at the key "skill_end".
class effect_obj_for_view : public component {
  public:
    void bind(binder& b) override { b.action("TriggerHandler", &effect_obj_for_view::TriggerHandler); }

    void became_active() override {
        if (auto* player = body().get<animator>()) player->play("run");
    }

  private:
    void TriggerHandler(const action_call& in_key) {
        if (in_key.text == "skill_end") body().set_active(false);
    }
};

using effect_skill_ani_common = effect_obj_for_view;

// Destroys its node when a clip calls onAniEnd.
class effect_skill_circle : public component {
  public:
    void bind(binder& b) override { b.action("onAniEnd", &effect_skill_circle::onAniEnd); }

  private:
    void onAniEnd() { body().destroy(); }
};

}  // namespace ns_effect

REGISTER_COMPONENT(ns_effect::effect_ui);
REGISTER_COMPONENT(ns_effect::effect_obj_for_view);
REGISTER_COMPONENT(ns_effect::effect_skill_ani_common);
REGISTER_COMPONENT(ns_effect::effect_skill_circle);
