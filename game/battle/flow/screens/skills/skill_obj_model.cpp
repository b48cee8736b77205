/*
 * Places one phase of a skill on screen and times it. play lets the subclass prepare its timing,
 * then sets the position, marks the targets, activates the node and starts the sound. After that,
 * the subclass reports the effect moment and the end through the stored cue, from update or from
 * the keys of a clip. A model can be played repeatedly, so each play works out the position and
 * marks afresh.
 */
#include "game/battle/flow/screens/skills/skill_obj_model.h"

#include "engine/base/clocks.h"
#include "engine/motion/animator.h"
#include "engine/scene/binder.h"
#include "game/battle/scene_objects/camera/camera_mgr.h"
#include "game/battle/scene_objects/units/unit_obj.h"
#include "game/battle/units/unit.h"
#include "game/core/node_helpers.h"
#include "game/core/numbers/util_math.h"
#include "game/device/sound/sound_helper.h"

namespace ns_skill_obj {

namespace {

// Null covers both a missing unit and a unit without a scene object, so callers have one case to
// test.
const ns_unit_obj::unit_obj* scene_object_of(const ref<ns_unit::unit>& in_unit) {
    return in_unit ? in_unit->unit_obj() : nullptr;
}

}  // namespace

void skill_obj_model_abstract::bind(binder& b) {
    b.optional_rows("target", target_row_);
    b.value("sound", sound_);
    b.value("aims", aims_);
    b.value("is_pos_center", is_pos_center_);
}

// set_pos overwrites the position, so the template's own is kept as the base for every later play.
void skill_obj_model_abstract::init() { pos_template_ = body().position(); }

bool skill_obj_model_abstract::play(skill_obj_controller& in_controller, ns_battle::action_cue in_cue) {
    // This comes first, so that a refused phase leaves the controller, the cue and the position
    // untouched.
    if (!prepare(*in_controller.current_phase().phase_set_data)) return false;
    controller_ = &in_controller;
    // The cue must be in place before the node becomes active, since update reports through it.
    cue_ = in_cue;
    set_pos(in_controller);
    show_on_targets(in_controller.data());
    body().set_active(true);
    ns_sound::sound_helper::instance().play_battle_effect(sound_);
    return true;
}

void skill_obj_model_abstract::set_pos(const skill_obj_controller& in_controller) {
    using phase_type = skill_obj_phase_enum::type;
    const float bottom = is_pos_center_ ? 0 : ns_camera::camera_mgr::instance().camera_bottom_using_bg();
    // This is the position for each phase that the cases below do not move. A template at (0, 120)
    // with the bottom edge at -400 starts at (0, -280).
    body().set_position(pos_template_ + vec2{0, bottom});

    const auto& phase = in_controller.current_phase();
    const auto& targets = in_controller.data().target_list;
    const auto* user = scene_object_of(in_controller.data().unit_from);
    if (phase.phase_type == phase_type::CAST && user) body().set_world_position(user->pos());
    if (phase.phase_type != phase_type::IMPACT) return;

    switch (phase.phase_set_data->index) {
        case skill_obj_enum::index::BOSS_KALLIOS_2_IMPACT: return;
        case skill_obj_enum::index::BOSS_KALLIOS_1_IMPACT:
            if (user) body().set_world_position(user->skill_pos());
            return;
        default:
            // An effect for several targets sits at the world's origin, and one for a single
            // target at its hurt position. With no target, or one without a scene object, the
            // template's position stands.
            if (targets.size() > 1) return body().set_world_position({});
            if (const auto* target = targets.empty() ? nullptr : scene_object_of(targets.front()))
                body().set_world_position(target->hurt_pos());
    }
}

// The effects are drawn for figures on the field, which are wider than a card.
static constexpr float SCALE_ON_CARD = 0.66f;

void skill_obj_model_abstract::show_on_targets(const skill_obj_data& in_use) {
    if (!target_row_) return;
    // Marks are kept between plays. Without this, a play with one target after one with three
    // would still show two old marks.
    for (const auto& mark : target_marks_) set_visible_obj(mark, false);

    const auto* user = scene_object_of(in_use.unit_from);
    size_t count = 0;
    for (const auto& each : in_use.target_list) {
        const auto* target = scene_object_of(each);
        // Skipped targets do not raise count, so the marks in use stay at the front of the list.
        if (!target || each->is_dead()) continue;
        // The list grows by one only when all its marks are in use. A row that could not be made
        // keeps its empty slot and is passed over.
        if (count == target_marks_.size()) target_marks_.emplace_back(target_row_.make());
        node* mark = target_marks_[count++].get();
        if (!mark) continue;
        mark->set_world_position(target->hurt_pos());
        mark->set_scale(each->is_soldier() ? SCALE_ON_CARD : 1);
        if (aims_ && user) {
            // The angle is that of the line from user to target, measured from the x axis. Taking
            // off 90 lays the mark's y axis along it: a target straight to the right gives 0 - 90
            // = -90.
            mark->set_angle(util_math::calc_angle(user->hurt_pos(), target->hurt_pos(), true) - 90);
        }
        mark->set_active(true);
    }
}

// Timed by its row in the table "skill_obj".
class skill_obj_model_particle : public skill_obj_model_abstract {
  public:
    void update() override {
        elapsed_sec_ += clocks::frame_time();
        // With an effect time of 0.4 and a duration of 1, frames from 0.4 on report the effect and
        // those from 1 on the end.
        if (elapsed_sec_ >= duration_sec_) return dispatch_complete();
        if (elapsed_sec_ >= effect_sec_) dispatch_effect();
    }

  private:
    bool prepare(const skill_obj_phase_set_data& in_row) override {
        effect_sec_ = in_row.time_effect;
        duration_sec_ = in_row.time_duration;
        // The same model can be played again, so its clock has to start over.
        elapsed_sec_ = 0;
        return true;
    }

    float effect_sec_ = 0, duration_sec_ = 0, elapsed_sec_ = 0;
};

// Timed by the keys "skill_eff" and "skill_end" of its animator's clip "run", or else by that clip's end.
class skill_obj_model_ani : public skill_obj_model_abstract {
  public:
    void bind(binder& b) override {
        skill_obj_model_abstract::bind(b);
        b.action("TriggerHandler", &skill_obj_model_ani::TriggerHandler);
    }

    void init() override {
        skill_obj_model_abstract::init();
        animator_ = body().get<animator>();
    }

    void update() override {
        // This ends the phase when the clip stops without having reached the key "skill_end".
        if (!animator_ || !animator_->is_playing()) dispatch_complete();
    }

  private:
    // Without an animator or a playable clip nothing could time the phase, so play fails and the
    // cue is not taken.
    bool prepare(const skill_obj_phase_set_data&) override { return animator_ && animator_->play("run"); }

    void TriggerHandler(const action_call& in_key) {
        if (in_key.text == "skill_eff") dispatch_effect();
        if (in_key.text == "skill_end") dispatch_complete();
    }

    ref<animator> animator_;
};

}  // namespace ns_skill_obj

REGISTER_COMPONENT(ns_skill_obj::skill_obj_model_particle);
REGISTER_COMPONENT(ns_skill_obj::skill_obj_model_ani);
