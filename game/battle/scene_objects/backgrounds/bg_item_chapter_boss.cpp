/*
 * Runs the show around a chapter boss from three sources: set_to_battle_info() leaves a flag for
 * the next update(), events of bg_mgr and the battle start call the handlers, and update()
 * compares the timeline's clock with the marks of the playing skill. skill_now_ is the shared
 * state of a skill: its sequence is set while one plays and its flags keep a mark from firing
 * twice. The arrival zoom, the combat zoom and the skill's zoom share one camera, so the arrival
 * zoom is dropped before a skill takes over. Tremors run beside this in a routine of their own.
 */
#include "game/battle/scene_objects/backgrounds/bg_item_chapter_boss.h"

#include "engine/base/clocks.h"
#include "engine/base/rng.h"
#include "engine/motion/animator.h"
#include "engine/motion/timeline.h"
#include "engine/render/picture.h"
#include "engine/scene/binder.h"
#include "engine/scene/component_kind.h"
#include "game/battle/flow/battle_event_mgr.h"
#include "game/battle/flow/battle_info_mgr.h"
#include "game/battle/flow/teams/util_team_enemy.h"
#include "game/battle/scene_objects/backgrounds/bg_mgr.h"
#include "game/battle/scene_objects/camera/camera_mgr.h"
#include "game/battle/scene_objects/camera/camera_shake_mgr.h"
#include "game/battle/scene_objects/monsters/monster_obj.h"
#include "game/battle/units/unit.h"
#include "game/core/node_helpers.h"
#include "game/ui/effects/util_timeline.h"

REGISTER_COMPONENT(ns_bg::bg_item_chapter_boss);

using ns_camera::camera_mgr;
using ns_camera::camera_shake_mgr;

namespace ns_bg {

namespace {

constexpr float TREMOR_DEFAULT_SEC = 1.2f, TREMOR_REST_DEFAULT_SEC = 0.8f;

ns_unit::unit* enemy_boss() { return ns_team::util_team_enemy::instance().get_boss(); }

// Without a boss this and is_boss_past_phase_1() are both false, so the room looks as it does in
// phase 1.
bool is_boss_beaten() { return enemy_boss() && enemy_boss()->is_dead(); }

// A dead boss does not count, whatever phase it died in.
bool is_boss_past_phase_1() { return enemy_boss() && !is_boss_beaten() && enemy_boss()->phase() != 1; }

// The ends may come in either order. {0.7, 1.6} gives a value between them, {0, 1.6} gives exactly
// 1.6, and {0, 0} gives the default.
float find_random(vec2 in_range, float in_default) {
    const auto [low, high] = std::minmax(in_range.x, in_range.y);
    if (high <= 0) return in_default;
    return low <= 0 ? high : cosmetic_rng::random_float(low, high);
}

}  // namespace

void bg_item_chapter_boss::bind(binder& b) {
    bg_item::bind(b);
    b.optional_part("effect_default", game_obj_effect_default_);
    b.optional_part("effect_phase_2", game_obj_effect_phase_2_);
    b.optional_part("effect_clear", game_obj_effect_clear_);
    b.optional_part("treasure", game_obj_treasure_);
    b.optional_part("npc", game_obj_npc_);
    b.part("boss_pos", transform_boss_);
    b.parts("clear_tint", sprite_list_clear_tint_);
    b.optional_part("timeline_skill", skill_.player);
    b.optional_part("timeline_skill_phase_2", skill_phase_2_.player);

    b.value("color_clear_tint", color_clear_tint_);
    b.value("time_skill_start", skill_.time_start);
    b.value("time_skill_hit", skill_.time_hit);
    b.value("time_skill_end", skill_.time_end);
    // Phase 2 has no start attribute, so its time_start stays 0 and its timeline is not moved
    // forward.
    b.value("time_skill_hit_phase_2", skill_phase_2_.time_hit);
    b.value("time_skill_end_phase_2", skill_phase_2_.time_end);
    b.value("time_skill_zoom_out", time_skill_zoom_out_);
    b.value("zoom_out_amount", zoom_skill_.amount);
    b.value("zoom_out_duration", zoom_skill_.duration);
    b.value("zoom_restore_duration", zoom_restore_duration_);
    b.value("zoom_enter_amount", zoom_enter_.amount);
    b.value("zoom_enter_duration", zoom_enter_.duration);
    b.value("zoom_enter_restore_duration", zoom_enter_restore_duration_);
    b.value("zoom_combat_amount", zoom_combat_.amount);
    b.value("zoom_combat_duration", zoom_combat_.duration);
    b.value("shake_amount_multiply", shake_amount_multiply_);
    b.value("shake_idle_power", shake_idle_power_);
    b.value("shake_idle_duration", shake_idle_duration_);
    b.value("shake_idle_rest", shake_idle_rest_);
    b.value("shake_idle_power_multiply_phase_2", shake_idle_power_multiply_phase_2_);
}

void bg_item_chapter_boss::init() {
    bg_item::init();
    // The back picture joins the list before the colours are read, so that it is tinted and
    // restored like the listed parts.
    sprite_list_clear_tint_.push_back(sprite_renderer_back_);
    // Both lists must keep the same length and order, because refresh_effect() pairs them by
    // index; a missing part therefore gets a placeholder colour.
    for (const auto& each : sprite_list_clear_tint_)
        colors_before_tint_.push_back(each ? each->tint() : color{});
    // A phase 2 that sets only its times shares the first timeline. An end time above 0 is what
    // marks it as wanted.
    if (!skill_phase_2_.player && skill_phase_2_.time_end > 0) skill_phase_2_.player = skill_.player;
    set_visible_obj(game_obj_effect_default_, true);
    set_visible_obj(game_obj_effect_phase_2_, false);
    set_visible_obj(game_obj_effect_clear_, false);
    util_timeline::stop(skill_.player);
    util_timeline::stop(skill_phase_2_.player);
}

void bg_item_chapter_boss::listen() {
    auto& backgrounds = bg_mgr::instance();
    on(backgrounds.event_boss_effect_refresh, &bg_item_chapter_boss::refresh_effect);
    on(backgrounds.event_boss_npc_visible,
       [this](bool in_is_visible) { set_visible_obj(game_obj_npc_, in_is_visible); });
    on(backgrounds.event_boss_npc_play, [this](std::string_view in_clip) {
        if (auto* player = game_obj_npc_ ? game_obj_npc_->get<animator>() : nullptr) player->play(in_clip);
    });
    on(backgrounds.event_boss_skill_start, &bg_item_chapter_boss::play_skill_timeline);
    on(backgrounds.event_boss_skill_stop, &bg_item_chapter_boss::reset_skill_timeline);
    on(backgrounds.event_reset, &bg_item_chapter_boss::reset_skill_timeline);
    on(ns_battle::battle_event_mgr::instance().event_battle_start, [this] {
        // A release that is still waiting is replaced, so that two of them never drive the camera
        // together.
        stop(zoom_release_);
        zoom_release_ = start(release_zoom_enter());
    });
}

void bg_item_chapter_boss::update() {
    bg_item::update();
    // Not in set_to_battle_info(): a background that is still being made runs no routines yet.
    if (std::exchange(did_arrive_, false)) {
        // The flag is cleared as it is read, so several calls of set_to_battle_info() before this
        // frame lead to one start.
        restart_shake_idle();
        start_zoom_enter();
    }
    // A hit that falls due as a pause begins waits for its end, or it would be lost.
    if (skill_now_.sequence && clocks::frame_time() > 0) update_skill();
}

// Also when the scene ends, so that the next battle inherits neither the stopped clock nor the stronger
// shakes.
void bg_item_chapter_boss::became_inactive() {
    bg_item::became_inactive();
    // The reset serves both cases: it ends a skill that was cut short and lets go of an arrival
    // zoom that is still held.
    if (skill_now_.sequence || is_zoom_enter_ing_) reset_skill_timeline();
    camera_shake_mgr::instance().stop_shake_boss_idle();
}

void bg_item_chapter_boss::set_to_battle_info() {
    bg_item::set_to_battle_info();
    auto& battle = ns_battle::battle_info_mgr::instance();
    battle.bg.pos_boss = transform_boss_ ? transform_boss_->world_position() : vec2{};
    // A window that changes its shape calls this again, also after the fight.
    did_arrive_ = !battle.is_battle_ing() && !is_boss_beaten();
}

// Derives every layer from the boss's present state, so repeated calls do no harm. After its death
// the clear and default layers show, while the treasure and the phase 2 layer are hidden.
void bg_item_chapter_boss::refresh_effect() {
    const bool is_boss_dead = is_boss_beaten();
    for (size_t i = 0; i < sprite_list_clear_tint_.size(); ++i)
        set_color_material(sprite_list_clear_tint_[i],
                           is_boss_dead ? color_clear_tint_ : colors_before_tint_[i]);
    set_visible_obj(game_obj_effect_clear_, is_boss_dead);
    set_visible_obj(game_obj_treasure_, !is_boss_dead);
    set_visible_obj(game_obj_effect_default_, !is_boss_past_phase_1());
    set_visible_obj(game_obj_effect_phase_2_, is_boss_past_phase_1());
    // A tremor keeps the power it started with, so one under way is restarted to take on the new
    // phase, or to stop if the boss is dead. During a rest nothing is needed: the next round
    // checks again.
    if (shake_idle_.is_running() && !is_shake_idle_rest_ing_) restart_shake_idle();
}

// ---- the arrival zoom

void bg_item_chapter_boss::start_zoom_enter() {
    if (zoom_enter_.amount <= 0 || !transform_boss_) return;
    // Ends an earlier zoom or its release first, so that the flag set below belongs to the new
    // zoom alone.
    stop_zoom_enter();
    is_zoom_enter_ing_ = camera_mgr::instance().zoom_in_attack(transform_boss_.get(), zoom_enter_.amount,
                                                               zoom_enter_.duration);
}

routine bg_item_chapter_boss::release_zoom_enter() {
    // The flag goes down before the wait; from then on stop_zoom_enter() recognises the zoom by
    // the running routine.
    if (std::exchange(is_zoom_enter_ing_, false)) {
        camera_mgr::instance().zoom_out_attack(zoom_enter_restore_duration_);
        co_await seconds(zoom_enter_restore_duration_);
    }
    // Comes after the wait, so that the combat zoom does not cut into the restoring one. The
    // default factor of 1 means none.
    if (zoom_combat_.amount > 1)
        camera_mgr::instance().zoom_in_attack(nullptr, zoom_combat_.amount, zoom_combat_.duration);
}

void bg_item_chapter_boss::stop_zoom_enter() {
    // Must be read before the routine is stopped, or a release in progress would go unnoticed and
    // leave the camera halfway.
    const bool is_zoomed = std::exchange(is_zoom_enter_ing_, false) || zoom_release_.is_running();
    stop(zoom_release_);
    if (is_zoomed) camera_mgr::instance().reset_attack_zoom();
}

// ---- the boss's skill

void bg_item_chapter_boss::play_skill_timeline() {
    // Lowered first, so that the early return below leaves the battle clock running.
    bg_mgr::instance().set_is_boss_skill_playing(false);
    const skill_sequence& sequence =
        skill_phase_2_.player && is_boss_past_phase_1() ? skill_phase_2_ : skill_;
    if (!sequence.player || ns_battle::battle_info_mgr::instance().is_battle_skip_ing()) return;

    // Clears the flags of the last skill as well. The pointer stays valid because both sequences
    // are members.
    skill_now_ = {.sequence = &sequence};
    bg_mgr::instance().set_is_boss_skill_playing(true);
    const auto* boss = enemy_boss();
    if (const auto* figure =
            boss ? dynamic_cast<ns_unit_obj::monster_obj::monster_obj*>(boss->unit_obj()) : nullptr) {
        // Points the tracks at the nodes of the boss now fighting. A track for which the figure
        // has no node keeps its target.
        for (std::string_view track : sequence.player->tracks()) {
            if (node* target = figure->find_timeline_bind_target(track))
                sequence.player->set_track(track, target);
        }
    }
    util_timeline::play(sequence.player);
    // Marks count from the timeline's beginning, not from here: by default it enters at 1.367, so
    // the hit at 5.2 comes 3.833 seconds of timeline later.
    if (sequence.time_start > 0) sequence.player->set_time(sequence.time_start);

    // Must precede the skill's zoom, which the camera reset in here would otherwise undo.
    stop_zoom_enter();
    camera_mgr::instance().zoom_in_attack(nullptr, zoom_skill_.amount, zoom_skill_.duration);
}

void bg_item_chapter_boss::update_skill() {
    const skill_sequence& sequence = *skill_now_.sequence;
    const float time = sequence.player ? sequence.player->time() : 0;
    // Fires once, at the first frame at or past the mark. A frame that jumps from 5.1 to 7.5 still
    // gives the hit and then the end. The sequence is tested each time because a listener of the
    // hit may already have reset the skill.
    auto reaches = [&](float in_time, bool& inout_did) {
        return skill_now_.sequence && time >= in_time && !std::exchange(inout_did, true);
    };

    if (time_skill_zoom_out_ > 0 && reaches(time_skill_zoom_out_, skill_now_.did_zoom_back))
        camera_mgr::instance().zoom_out_attack(zoom_restore_duration_);
    if (reaches(sequence.time_hit, skill_now_.did_hit)) {
        // Set before the event, so that shakes started by its listeners are already stronger.
        camera_shake_mgr::instance().set_amount_multiply(shake_amount_multiply_);
        bg_mgr::instance().event_boss_skill_hit.raise();
    }
    if (reaches(sequence.time_end, skill_now_.did_end)) end_skill();
    // The timeline may run on after its end mark, and the skill counts as playing until it stops.
    // If it stops before that mark, the reset raises the end.
    if (skill_now_.sequence && !util_timeline::is_playing(sequence.player)) reset_skill_timeline();
}

void bg_item_chapter_boss::end_skill() {
    camera_shake_mgr::instance().set_amount_multiply(1);
    camera_mgr::instance().zoom_out_attack(zoom_restore_duration_);
    bg_mgr::instance().event_boss_skill_end.raise();
}

void bg_item_chapter_boss::reset_skill_timeline() {
    // Read before the progress is cleared, and cleared before the end is raised, so that a
    // listener that calls for another reset does not cause a second end.
    const bool was_cut_short = skill_now_.sequence && !skill_now_.did_end;
    skill_now_ = {};
    bg_mgr::instance().set_is_boss_skill_playing(false);
    util_timeline::stop(skill_.player);
    util_timeline::stop(skill_phase_2_.player);
    stop_zoom_enter();
    if (was_cut_short) end_skill();  // the boss object always sees an end
}

// ---- tremors

void bg_item_chapter_boss::restart_shake_idle() {
    stop(shake_idle_);
    // The stopped routine may have been in mid-tremor and can no longer end that shake itself.
    camera_shake_mgr::instance().stop_shake_boss_idle();
    // A range without a positive end turns tremors off; find_random() would turn it into a power
    // of 1.
    if (std::max(shake_idle_power_.x, shake_idle_power_.y) > 0) shake_idle_ = start(shake_idle());
}

routine bg_item_chapter_boss::shake_idle() {
    while (!is_boss_beaten()) {
        // Chosen anew for each tremor. With the defaults, powers of 0.6 to 1.2 become 0.9 to 1.8
        // after phase 1.
        const bool is_stronger = shake_idle_power_multiply_phase_2_ > 0 && is_boss_past_phase_1();
        const float power =
            find_random(shake_idle_power_, 1) * (is_stronger ? shake_idle_power_multiply_phase_2_ : 1);
        const float duration = find_random(shake_idle_duration_, TREMOR_DEFAULT_SEC);
        is_shake_idle_rest_ing_ = false;
        camera_shake_mgr::instance().shake_boss_idle(power, duration);
        co_await seconds(duration);

        // Tells refresh_effect() that no tremor needs replacing.
        is_shake_idle_rest_ing_ = true;
        camera_shake_mgr::instance().stop_shake_boss_idle();
        co_await seconds(find_random(shake_idle_rest_, TREMOR_REST_DEFAULT_SEC));
    }
}

}  // namespace ns_bg
