#include "engine/motion/animator.h"
#include "engine/scene/binder.h"
#include "engine/scene/component_kind.h"
#include "game/battle/scene_objects/models/unit_obj_model_abstract.h"
#include "game/ui/effects/util_ani.h"

namespace ns_unit_obj {

// The model of a soldier card: the animator on its node, with the states "idle" and "hurt". The hurt clip
// calls onAniEnd.
class unit_obj_model_ui : public unit_obj_model_abstract {
  public:
    void bind(binder& b) override { b.action("onAniEnd", &unit_obj_model_ui::onAniEnd); }
    void init() override { animator_ = body().get<animator>(); }

    bool ani_idle() override {
        is_hurt_ing_ = false;
        return util_ani::ani_play(animator_, "idle");
    }
    bool ani_hurt() override { return is_hurt_ing_ = util_ani::ani_play(animator_, "hurt"); }

  private:
    void onAniEnd() {
        if (std::exchange(is_hurt_ing_, false)) event_hurt_ani_end.raise();
    }

    ref<animator> animator_;
    bool is_hurt_ing_ = false;
};

}  // namespace ns_unit_obj

REGISTER_COMPONENT(ns_unit_obj::unit_obj_model_ui);
