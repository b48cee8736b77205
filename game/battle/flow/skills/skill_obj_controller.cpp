/*
 * Runs one skill use as a small state machine driven by cues. play() starts the first phase, a
 * cast or projectile moves on at its effect moment, and an impact applies the hit there and
 * completes at its end. A view may answer the cues, and update() passes time to them. Completion
 * goes through finish(), which cancel() also uses, but only do_complete() reports to
 * skill_obj_mgr.
 */
#include "game/battle/flow/skills/skill_obj_controller.h"

#include "game/battle/flow/battle_enum.h"
#include "game/battle/flow/skills/skill_mgr.h"
#include "game/battle/flow/skills/skill_obj_mgr.h"
#include "game/battle/scene_objects/camera/camera_shake_mgr.h"
#include "game/battle/units/unit.h"
#include "game/device/sound/sound_helper.h"

namespace ns_skill_obj {

skill_obj_controller::skill_obj_controller(skill_obj_data in_data, skill_obj_info in_info)
    : data_(std::move(in_data)), info_(std::move(in_info)) {}

void skill_obj_controller::play() {
    const auto* skill = ns_skill::skill_mgr::get_data(data_.skill_index());
    if (skill && skill->active_data.damage_type == ns_skill::skill_enum::damage_type::DPS) {
        // The cast drops the fraction, so a duration of 3.7 gives a limit of 3.
        do_effect_count_max_ = static_cast<int>(data_.skill_effect_data.skill_stat_data.duration);
        const bool is_players =
            data_.unit_from && data_.unit_from->team() == ns_team::team_enum::team_type::MY_TEAM;
        is_dps_listed_ = is_players && skill_obj_mgr::instance().dps_ing_item_add(data_.skill_index());
    }
    ns_sound::sound_helper::instance().play_effect_skill(static_cast<int>(data_.skill_index()));
    start_phase(0);
}

void skill_obj_controller::cancel() {
    if (!did_complete_) finish();
}

void skill_obj_controller::start_phase(int in_index) {
    stop_phase();
    // Returns before the index moves, so current_phase() stays valid for those told of the
    // completion.
    if (in_index >= std::ssize(info_.phase_list)) return do_complete();
    current_phase_index_ = in_index;
    if (current_phase().phase_set_data->filename.empty()) return do_complete();

    is_phase_playing_ = true;
    did_phase_effect_ = false;
    ns_battle::action_cue cue{.effect = cues_.ask(PHASE_TIME_LIMIT_SEC, [this] { on_phase_effect(); }),
                              .end = cues_.ask(PHASE_TIME_LIMIT_SEC, [this] { on_phase_end(); })};
    skill_obj_mgr::instance().event_phase_play.raise(*this, cue);
    // If no view took the end cue, nobody will report it, so the phase ends at once.
    if (!cue.end.taken()) cue.end.done();
}

// Drops the phase's cues, so that a late report cannot reach the next phase.
void skill_obj_controller::stop_phase() {
    cues_.drop_all();
    if (std::exchange(is_phase_playing_, false)) skill_obj_mgr::instance().event_phase_stop.raise(*this);
}

void skill_obj_controller::on_phase_effect() {
    if (current_phase().phase_type != skill_obj_phase_enum::type::IMPACT)
        return start_phase(current_phase_index_ + 1);
    if (!std::exchange(did_phase_effect_, true)) do_effect();
}

void skill_obj_controller::on_phase_end() {
    // Read first, because on_phase_effect() may start the next phase and change current_phase().
    // Otherwise the end of a projectile could complete the impact that has just begun.
    const bool is_impact = current_phase().phase_type == skill_obj_phase_enum::type::IMPACT;
    on_phase_effect();
    if (is_impact) do_complete();
}

void skill_obj_controller::do_effect() {
    if (did_complete_ || do_effect_count_current_ >= do_effect_count_max_) return;
    if (++do_effect_count_current_ == 1) {
        ns_camera::camera_shake_mgr::instance().shake_main(
            {.amount = info_.shake_amount,
             .time = info_.shake_time,
             .vibrato = ns_battle::battle_enum::HIT_SHAKE_VIBRATO});
    }
    skill_obj_mgr::instance().do_effect(data_);
}

void skill_obj_controller::do_complete() {
    do_effect();  // for a skill that never reached its effect moment; one of type DPS hits again
    // A cancel() during the effect has already finished this use, and it must not be reported as
    // complete.
    if (did_complete_) return;
    finish();
    skill_obj_mgr::instance().onSkillObjComplete(*this);
}

void skill_obj_controller::finish() {
    // Set before stop_phase(), so that a listener calling cancel() from the stop event does not
    // finish it twice.
    did_complete_ = true;
    stop_phase();
    if (is_dps_listed_) skill_obj_mgr::instance().dps_ing_item_remove(data_.skill_index());
}

}  // namespace ns_skill_obj
