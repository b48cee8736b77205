/*
 * Turns a request to use a skill into hits on its targets. make_skill() waits some frames,
 * make_item() creates a controller for skills with visuals, and the controller calls back
 * do_effect() when its moment comes. Skills without visuals, or used while the battle is being
 * skipped, go to do_effect() directly. Attacks then become timed hits for the hurt pipeline.
 * battle_info_mgr is told of running skills and delayed hits along the way, so starts and ends
 * must be reported on all paths.
 */
#include "game/battle/flow/skills/skill_obj_mgr.h"

#include "game/app/scenes/scene_mgr.h"
#include "game/battle/flow/battle_info_mgr.h"
#include "game/battle/flow/skills/skill_index.h"
#include "game/battle/flow/skills/skill_mgr.h"
#include "game/battle/units/hits/util_hurt.h"
#include "game/battle/units/hits/util_unit.h"
#include "game/battle/units/unit.h"
#include "game/core/numbers/random.h"
#include "game/core/time/timer_helper.h"
#include "game/device/sound/sound_helper.h"
#include "game/tutorial/tutorial_mgr.h"

CREATE_MANAGER(ns_skill_obj::skill_obj_mgr)

namespace ns_skill_obj {

namespace {

using skill_timer = ns_timer::timer_enum::type;

// While this holds, skills take effect without visuals, hit delays or the explosion sound.
bool is_skill_skipped() { return ns_battle::battle_info_mgr::instance().is_battle_skip_ing(); }

// The stage run also shows skills between its battles; the hurt pipeline then ignores the hits.
bool is_skill_effect_enable() {
    return ns_battle::battle_info_mgr::instance().is_battle_ing() ||
           ns_scene::scene_mgr::instance().is_current_scene_game();
}

void deal_skill_hit(ns_unit::unit& in_from, ns_unit::unit& in_target,
                    const ns_skill::skill_effect_data& in_effect, bool in_is_area, int in_attack_group_id) {
    ns_unit::util_hurt::hurt({
        .unit_hurt = &in_target,
        .unit_from = &in_from,
        .skill_index = in_effect.skill_index(),
        .attack_type = ns_unit::unit_enum::attack_type::SKILL,
        .damage_type = ns_unit::unit_enum::damage_type::SKILL,
        .hit_rect = ns_unit::util_unit::make_hit_rect(in_target),
        .is_area = in_is_area,
        .skill_ratio = in_effect.skill_stat_data.ratio,
        .is_shield_double = in_effect.is_shield_double,
        .critical_prob_add = in_effect.critical_prob_add,
        .attack_group_id = in_attack_group_id,
        .is_penetration = in_effect.is_penetration,
        .debuff = in_effect.debuff,
        .debuff_2 = in_effect.debuff_2,
    });
}

// In the intro battle each of the boss's skills moves the story on by one scene.
void check_tuto(const skill_obj_data& in_data) {
    using index = ns_tutorial::tutorial_enum::index;
    // Keyed by the scene played last: after INTRO_BATTLE_START, the next monster skill to complete
    // starts INTRO_BATTLE_ING 0.2 seconds later. Once INTRO_BATTLE_END has been played no step
    // matches, and further skills change nothing.
    struct story_step {
        index previous, next;
        float delay_sec;
    };
    constexpr story_step STEPS[] = {{index::INTRO_BATTLE_START, index::INTRO_BATTLE_ING, 0.2f},
                                    {index::INTRO_BATTLE_ING, index::INTRO_BATTLE_ING_2, 1},
                                    {index::INTRO_BATTLE_ING_2, index::INTRO_BATTLE_END, 1}};

    if (!ns_scene::scene_mgr::instance().is_current_scene_intro_battle()) return;
    auto& tutorial = ns_tutorial::tutorial_mgr::instance();
    // A scene still playing blocks the step, so a skill that completes during it does not advance
    // the story.
    if (tutorial.is_playing_anything() || !in_data.unit_from || !in_data.unit_from->is_monster()) return;
    const auto step = std::ranges::find(STEPS, tutorial.prev_index(), &story_step::previous);
    if (step != std::end(STEPS)) tutorial.start_after_delay(step->next, true, step->delay_sec);
}

}  // namespace

// True means only that the use was scheduled, as the row is not looked up until make_item() runs.
// During a skip the result is that of the effect itself, and event_make is not raised.
bool skill_obj_mgr::make_skill(unit& in_from, const pooled_vector<unit*>& in_targets,
                               const ns_skill::skill_effect_data& in_effect, int in_delay_frame) {
    if (in_effect.skill_index() == skill_index::NONE) return false;
    skill_obj_data data{in_effect, &in_from, {in_targets.begin(), in_targets.end()}};
    if (is_skill_skipped()) return do_effect(data);
    dispatch_make(std::move(data), in_delay_frame);
    return true;
}

// Shows the skill at once, without a frame delay, and leaves the damage to whoever listens to
// event_effect_external. A false result means that nothing was shown and that event will not come.
bool skill_obj_mgr::make_skill_effect_only(unit& in_from, const pooled_vector<unit*>& in_targets,
                                           skill_index in_skill) {
    if (is_skill_skipped() || !ns_skill::skill_mgr::get_data(in_skill)) return false;
    make_item(
        {.skill_effect_data = {in_from.unit_type(), in_from.unit_index(), {.index = in_skill, .ratio = 1}},
         .unit_from = &in_from,
         .target_list = {in_targets.begin(), in_targets.end()},
         .is_damage_external = true});
    return true;
}

// The timer owns the data until it fires. Registering under SKILL_OBJ_MAKE lets reset() drop uses
// that have not begun.
void skill_obj_mgr::dispatch_make(skill_obj_data in_data, int in_delay_frame) {
    ns_timer::timer_helper::instance().start_using_frame(
        skill_timer::SKILL_OBJ_MAKE, in_delay_frame, *this,
        [this, data = std::move(in_data)] { make_item(data); });
}

// ---- playing

void skill_obj_mgr::make_item(const skill_obj_data& in_data) {
    const auto* skill = ns_skill::skill_mgr::get_data(in_data.skill_index());
    if (!skill) return;
    // Raised before the choice below, so listeners also hear of skills that have no visuals.
    event_make.raise(in_data);

    auto info = skill_obj_info::make(in_data.skill_index());
    // The skip is tested again here because it may have begun while the timer was running.
    if (skill->active_data.object_type == ns_skill::skill_enum::object_type::NONE || !info.has_phases() ||
        is_skill_skipped()) {
        do_effect(in_data);
        return;
    }
    // The list holds pointers, so this reference stays good when play() leads to another skill and
    // the vector grows.
    auto& controller =
        *playing_list_.emplace_back(std::make_unique<skill_obj_controller>(in_data, std::move(info)));
    refresh_active_count();
    // Must come before play(), which can run through to onSkillObjComplete() within the call when
    // no view takes the cues. The end would otherwise be reported before the start.
    ns_battle::battle_info_mgr::instance().action_start();
    controller.play();
}

// The controller is still in the list and still on the call stack here, so it is not erased until
// update(). The count is refreshed before the action end is reported, so that battle_info_mgr no
// longer sees this skill as active.
void skill_obj_mgr::onSkillObjComplete(skill_obj_controller& in_controller) {
    event_skill_obj_complete.raise(in_controller);
    check_tuto(in_controller.data());
    refresh_active_count();
    ns_battle::battle_info_mgr::instance().refresh_action_ing_end();
}

void skill_obj_mgr::refresh_active_count() {
    // Completed controllers linger until the next update(), so the list's size would be too high.
    const auto count = std::ranges::count(playing_list_, false, &skill_obj_controller::did_complete);
    ns_battle::battle_info_mgr::instance().set_skill_obj_active_count(static_cast<int>(count));
}

void skill_obj_mgr::update(float in_time_elapsed) {
    // By index, because a skill that runs into its time limit may start another.
    for (size_t i = 0, count = playing_list_.size(); i < count; ++i)
        playing_list_[i]->update(in_time_elapsed);
    std::erase_if(playing_list_, [](const auto& each) { return each->did_complete(); });
}

// Cancels without effect and without completion events. The controllers are only marked here and
// leave the list in the next update(). Removing the timers also drops uses not yet made and hits
// not yet dealt.
void skill_obj_mgr::reset() {
    for (const auto& each : playing_list_) each->cancel();
    refresh_active_count();
    ns_timer::timer_helper::instance().remove_items(skill_timer::SKILL_OBJ_MAKE);
    ns_timer::timer_helper::instance().remove_items(skill_timer::SKILL_ATTACK);
    dps_ing_reset();
}

// ---- taking effect

bool skill_obj_mgr::do_effect(const skill_obj_data& in_data) {
    if (!is_skill_effect_enable()) return false;
    if (in_data.is_damage_external)
        return in_data.unit_from && event_effect_external.raise(*in_data.unit_from);
    // An empty target list stops here, so do_effect_attack() always has at least one entry.
    if (!ns_skill::skill_mgr::get_data(in_data.skill_index()) || in_data.target_list.empty()) return false;
    // Only attacks act through skills. Heals, buffs and summons are the work of abilities.
    return !ns_skill::skill_mgr::is_action_type_attack(in_data.skill_index()) || do_effect_attack(in_data);
}

// Applies the skill to one target, whatever target_list holds. The hit is no area hit, and its
// group id is 0 instead of a newly made one.
bool skill_obj_mgr::do_effect_each(const skill_obj_data& in_data, unit& in_target) {
    if (!is_skill_effect_enable() || !ns_skill::skill_mgr::get_data(in_data.skill_index())) return false;
    return !ns_skill::skill_mgr::is_action_type_attack(in_data.skill_index()) ||
           schedule_hit(in_data, in_target, false, 0);
}

bool skill_obj_mgr::do_effect_attack(const skill_obj_data& in_data) {
    if (!in_data.unit_from) return false;
    const int area_override = in_data.skill_effect_data.is_area_override;
    // With the override at -1, three targets make an area hit and one does not; 0 and 1 force the
    // answer. The listed targets count, even those that are gone by now.
    const bool is_area = area_override < 0 ? in_data.target_list.size() != 1 : area_override > 0;
    // Made once per use, so the hits on its different targets share one id.
    const int attack_group_id = in_data.unit_from->data().make_attack_group_id();

    for (const auto& target : in_data.target_list) {
        if (target) schedule_hit(in_data, *target, is_area, attack_group_id);
    }
    if (!is_skill_skipped()) {
        ns_sound::sound_helper::instance().play_effect(ns_sound::sound_enum::effect_type::EXPLOSION_FIREBALL);
    }
    // True even if no hit could be scheduled, for example when the targets are gone.
    return true;
}

bool skill_obj_mgr::schedule_hit(const skill_obj_data& in_data, unit& in_target, bool in_is_area,
                                 int in_attack_group_id) {
    // A unit is not hit by its own skill, even when it is among the targets.
    if (!in_data.unit_from || in_data.unit_from == &in_target) return false;
    // Spreads the hits of one use over several frames; a skip uses no delay.
    const int delay_frame = is_skill_skipped() ? 0 : random_value(0, HIT_DELAY_FRAME_MAX, true);
    if (delay_frame > 0) ns_battle::battle_info_mgr::instance().action_start();
    return ns_timer::timer_helper::instance().start_using_frame(
        skill_timer::SKILL_ATTACK, delay_frame, *this,
        [=, from = in_data.unit_from, target = ref<unit>(&in_target), effect = in_data.skill_effect_data] {
            // Both units are tested when the timer fires, since either may have gone during the
            // delay.
            if (from && target) deal_skill_hit(*from, *target, effect, in_is_area, in_attack_group_id);
            // Stands outside the test above, so that the action_start() of a delayed hit gets its
            // end even when a unit is gone. It uses the same condition as the start.
            if (delay_frame > 0) ns_battle::battle_info_mgr::instance().refresh_action_ing_end();
        });
}

// ---- damage over time

bool skill_obj_mgr::dps_ing_item_add(skill_index in_skill) {
    // Duplicates are kept on purpose, one entry for each running use. With two uses of a skill
    // listed, the first removal leaves one, and is_dps_ing_exist() stays true until the second.
    if (in_skill == skill_index::NONE) return false;
    dps_ing_skill_list_.push_back(in_skill);
    event_dps_ing_refresh.raise();
    return true;
}

bool skill_obj_mgr::dps_ing_item_remove(skill_index in_skill) {
    const auto found = std::ranges::find(dps_ing_skill_list_, in_skill);
    // Nothing was listed, for example after a reset, so no refresh is raised.
    if (found == dps_ing_skill_list_.end()) return false;
    dps_ing_skill_list_.erase(found);
    event_dps_ing_refresh.raise();
    return true;
}

bool skill_obj_mgr::is_dps_ing_exist(skill_index in_skill) const {
    return std::ranges::find(dps_ing_skill_list_, in_skill) != dps_ing_skill_list_.end();
}

// Raises the refresh even if the list was already empty.
void skill_obj_mgr::dps_ing_reset() {
    dps_ing_skill_list_.clear();
    event_dps_ing_refresh.raise();
}

}  // namespace ns_skill_obj
