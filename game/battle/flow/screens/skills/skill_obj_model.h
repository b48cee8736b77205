#pragma once
#include <vector>

#include "engine/scene/component.h"
#include "engine/scene/rows.h"
#include "game/battle/flow/action_cue.h"
#include "game/battle/flow/skills/skill_obj_controller.h"
#include "game/device/sound/sound_enum.h"

namespace ns_skill_obj {

// One phase of a skill on screen, the root of a template in prefab/skill/. It reports the phase's effect
// moment and its end through the cue; skill_obj_list hides it when the phase stops.
//
// The optional rows `target` are shown once on each target. With `aims`, their y axis points away from the
// user.
class skill_obj_model_abstract : public component {
  public:
    void bind(binder& b) override;
    void init() override;

    // Shows the controller's current phase. False when the template cannot time it.
    bool play(skill_obj_controller& in_controller, ns_battle::action_cue in_cue);
    bool is_for(const skill_obj_controller& in_controller) const { return controller_ == &in_controller; }

  protected:
    virtual bool prepare(const skill_obj_phase_set_data& in_row) = 0;
    void dispatch_effect() { cue_.effect.done(); }
    void dispatch_complete() { cue_.end.done(); }

  private:
    void set_pos(const skill_obj_controller& in_controller);
    void show_on_targets(const skill_obj_data& in_use);

    ref<skill_obj_controller> controller_;
    ns_battle::action_cue cue_;
    row_maker target_row_;
    std::vector<ref<node>> target_marks_;
    vec2 pos_template_;
    ns_sound::sound_enum::effect_type sound_ = ns_sound::sound_enum::effect_type::NONE;
    bool aims_ = false;
    bool is_pos_center_ = true;  // false: the template's position counts from the bottom edge of the view
};

}  // namespace ns_skill_obj
