/*
 * Gives a boss two figures and swaps them when its unit changes phase. Each update compares the
 * unit's phase with phase_applied_, the one on screen, and shows the new figure, starts its
 * entrance, or freezes the battle and holds the change for a phase story. The story's hide, appear
 * and release steps act only during such a hold. An entrance freezes the battle until
 * appear_clear, which update, reset and do_dead call.
 */
#include "game/battle/scene_objects/monsters/monster_obj_as.h"

#include "engine/base/clocks.h"
#include "engine/scene/binder.h"
#include "engine/scene/component_kind.h"
#include "game/battle/flow/battle_info_mgr.h"
#include "game/battle/scene_objects/camera/camera_mgr.h"
#include "game/battle/scene_objects/models/unit_obj_model_skel.h"
#include "game/battle/units/unit.h"
#include "game/core/node_helpers.h"

REGISTER_COMPONENT(ns_unit_obj::monster_obj::monster_obj_as);

using ns_battle::battle_info_mgr;

namespace ns_unit_obj::monster_obj {

namespace {

constexpr float APPEAR_MOVE_DEFAULT_SEC = 3;
constexpr float APPEAR_STORY_MARGIN_SEC = 0.3f;
constexpr float APPEAR_TIMEOUT_MARGIN_SEC = 1;

}  // namespace

void monster_obj_as::bind(binder& b) {
    monster_obj_timeline_boss::bind(b);
    b.part("model_phase_2", model_phase_2_);
    b.value("appear_duration_max", appear_duration_max_);
    b.value("appear_move_duration", appear_move_duration_);
    b.value("appear_move_offset", appear_move_offset_);
}

void monster_obj_as::listen() {
    monster_obj_timeline_boss::listen();
    if (!model_phase_2_) return;
    listen_to_model(*model_phase_2_);
    // Only noted here, because the entrance also has to wait for the move; update checks both.
    on(model_phase_2_->event_appear_ani_end, [this] { did_appear_ani_end_ = true; });
}

void monster_obj_as::update() {
    monster_obj_timeline_boss::update();
    check_phase();
    if (!is_appear_ani_ing_) return;
    appear_time_ += clocks::frame_time();
    // Ends the entrance even if the clip never reports its end, which would leave the battle
    // frozen. With a maximum of 2 and a move of 3 seconds the limit is 4, so the move can always
    // finish.
    const float time_limit =
        std::max(appear_duration_max_, appear_move_duration() + APPEAR_TIMEOUT_MARGIN_SEC);
    if (appear_time_ < time_limit && (!did_appear_ani_end_ || tween_appear_.is_running())) return;
    appear_clear();
    ani_idle();
}

void monster_obj_as::reset() {
    monster_obj_timeline_boss::reset();
    // Comes before show_phase, because releasing a held story puts the story's phase on screen.
    do_phase_story_release();
    appear_clear();
    show_phase(PHASE_1);
    phase_applied_ = PHASE_NONE;  // a boss that starts in phase 2 shows it without an entrance
}

bool monster_obj_as::do_dead() {
    // Checked first, so a call for a living unit leaves a held story or a running entrance alone.
    if (!unit() || !unit()->is_dead()) return false;
    do_phase_story_release();
    appear_clear();
    return monster_obj_timeline_boss::do_dead();
}

unit_obj_model_abstract* monster_obj_as::current_model() const {
    return phase_applied_ >= PHASE_2 && model_phase_2_ ? model_phase_2_.get() : model_obj();
}

// ---- phases

void monster_obj_as::onBossPhaseChange() {
    monster_obj_timeline_boss::onBossPhaseChange();
    // A pending story may yet fail to start; the next update knows.
    if (!battle_info_mgr::instance().is_boss_phase_story_pending()) check_phase();
}

void monster_obj_as::check_phase() {
    const bool is_story_pending = battle_info_mgr::instance().is_boss_phase_story_pending();
    if (!is_story_pending) do_phase_story_release();
    if (!unit() || unit()->is_dead() || unit()->phase() == phase_applied_) return;
    // The change is put off, not lost: phase_applied_ keeps its old value, so a later update tries
    // again.
    if (is_skill_timeline_ing() || is_appear_ani_ing_ || is_phase_story_hold_) return;

    // From phase 1 to 2 there is an entrance; from PHASE_NONE to 2 the figure is simply shown.
    const bool has_entrance = unit()->phase() == PHASE_2 && phase_applied_ != PHASE_NONE;
    if (has_entrance && is_story_pending) {
        is_phase_story_hold_ = true;
        return freeze_battle();
    }
    show_phase(unit()->phase());
    if (!has_entrance || !appear_start()) ani_idle();
}

void monster_obj_as::show_phase(int in_phase) {
    // Set first, because current_model() reads it in the lines below.
    phase_applied_ = in_phase;
    set_visible_obj(model_obj(), current_model() == model_obj());
    set_visible_obj(model_phase_2_, current_model() != model_obj());
    fit_to_bodies({current_body()});
}

// ---- the phase story

int monster_obj_as::story_phase() const { return unit() && unit()->phase() > 0 ? unit()->phase() : PHASE_2; }

bool monster_obj_as::do_phase_story_hide() {
    if (!is_phase_story_hold_) return false;
    set_visible_obj(model_obj(), false);
    set_visible_obj(model_phase_2_, false);
    freeze_battle();
    return true;
}

float monster_obj_as::do_phase_story_appear() {
    // The hold ends before the entrance starts, so a later release does nothing and cannot cut the
    // entrance short. The result is the wait in seconds, 3.3 with the default move, or 0 without
    // an entrance.
    if (!std::exchange(is_phase_story_hold_, false)) return 0;
    show_phase(story_phase());
    if (appear_start()) return appear_move_duration() + APPEAR_STORY_MARGIN_SEC;
    ani_idle();
    return 0;
}

bool monster_obj_as::do_phase_story_release() {
    if (!std::exchange(is_phase_story_hold_, false)) return false;
    show_phase(story_phase());
    ani_idle();
    // A running entrance keeps the battle frozen and lifts that itself in appear_clear.
    if (!is_appear_ani_ing_) unfreeze_battle();
    return true;
}

// ---- the entrance

float monster_obj_as::appear_move_duration() const {
    return appear_move_duration_ > 0 ? appear_move_duration_ : APPEAR_MOVE_DEFAULT_SEC;
}

bool monster_obj_as::appear_start() {
    // ani_appear is asked last because it already starts the clip.
    if (battle_info_mgr::instance().is_battle_skip_ing() || !model_phase_2_ || !model_phase_2_->ani_appear())
        return false;
    is_appear_ani_ing_ = true;
    did_appear_ani_end_ = false;
    appear_time_ = 0;
    freeze_battle();

    const float rest_y = pos().y;
    // With the camera's top at 5, a box 2 high and no offset, the boss starts at 7. Resting at 1,
    // it has come down to 5.5 after half the time, as the fall speeds up.
    const float start_y = ns_camera::camera_mgr::instance().camera_top() +
                          rect_world().value_or(area{}).height + appear_move_offset_;
    // A start at or below the resting place means no move; the clip still plays where the boss
    // stands, and the entrance ends with it.
    if (start_y <= rest_y) return true;
    auto place = [this](float in_y) { set_pos({pos().x, in_y}); };
    place(start_y);
    tween_appear_ = tween::number(this, start_y, rest_y, appear_move_duration(), place).ease(ease::IN_QUAD);
    return true;
}

void monster_obj_as::appear_clear() {
    // Does nothing unless an entrance is running, so reset and do_dead can call it at any time.
    if (!std::exchange(is_appear_ani_ing_, false)) return;
    // Completed rather than stopped, so an entrance cut short leaves the boss at its resting place
    // and not in the air.
    tween_appear_.complete();
    unfreeze_battle();
}

}  // namespace ns_unit_obj::monster_obj
