/*
 * Builds the opening step of the scenes played around a chapter boss and settles the screen again
 * when they end. Each opening step runs do_action_start, which clears the HUD and the backpack
 * away, and then acts on the boss or the camera. The end overrides run the base end and then tell
 * the rest of the game through events or effects. The boss is looked up anew on each call, and the
 * helpers here do nothing to it when there is none.
 */
#include "game/tutorial/scripts/bosses/tuto_boss.h"

#include "engine/motion/skeleton.h"
#include "engine/motion/tween.h"
#include "game/battle/flow/battle_event_mgr.h"
#include "game/battle/flow/battle_info_mgr.h"
#include "game/battle/scene_objects/backgrounds/bg_mgr.h"
#include "game/battle/scene_objects/camera/camera_mgr.h"
#include "game/battle/scene_objects/units/unit_obj.h"
#include "game/battle/units/unit.h"
#include "game/device/sound/sound_helper.h"
#include "game/modes/stage/maze/maze_mgr.h"
#include "game/tutorial/scripts/util_common.h"

namespace ns_tutorial {

using namespace util_common;

ns_unit::unit* tuto_boss::unit_boss() { return ns_battle::battle_info_mgr::instance().unit_boss_chapter(); }

// Null when there is no chapter boss, so the helpers below test this one pointer instead of the
// unit as well.
ns_unit_obj::unit_obj* tuto_boss::unit_obj_boss() { return unit_boss() ? unit_boss()->unit_obj() : nullptr; }

bool tuto_boss::show_boss() {
    constexpr float FADE_IN_SEC = 1.5f;
    auto* boss = unit_obj_boss();
    if (!boss) return false;
    boss->show();
    // The alpha drops to 0 in the same call as show(), so the boss is not seen at full strength
    // before the 1.5-second fade begins.
    for (skeleton* each : boss->body().all_below<skeleton>()) {
        each->set_alpha(0);
        tween::alpha(each, 1, FADE_IN_SEC).ease(ease::OUT_CUBIC);
    }
    return true;
}

void tuto_boss::hide_boss() {
    auto* boss = unit_obj_boss();
    if (boss && !boss->ani_dead()) boss->hide();
}

void tuto_boss::show_boss_beaten() {
    auto* boss = unit_obj_boss();
    if (!boss) return;
    for (skeleton* each : boss->body().all_below<skeleton>()) {
        // A body can hold several skeletons, and one without this animation keeps what it was
        // playing.
        if (each->has("beaten")) each->play("beaten");
    }
}

void tuto_boss::do_action_start() {
    hide_hud();
    hide_backpack(change::IMMEDIATE);
    ns_maze::maze_mgr::instance().event_battle_notice_reset.raise();
    refresh_boss_effect();
}

void tuto_boss::do_action_end() {
    show_hud();
    show_party();
}

void tuto_boss::play_voice_boss_appear() {
    if (const auto* boss = unit_boss())
        ns_sound::sound_helper::instance().play_effect_voice(boss->unit_type(), boss->unit_index(),
                                                             ns_sound::sound_enum::voice_type::APPEAR, false);
}

void tuto_boss::play_voice_boss_talk(int in_no) {
    if (const auto* boss = unit_boss())
        ns_sound::sound_helper::instance().play_voice_talk(boss->unit_type(), boss->unit_index(), in_no);
}

// ---- enter

void tuto_boss_enter::add_start_enter(float in_shake_power) {
    // A derived constructor calls this ahead of its own steps, since steps run in the order they
    // were added. The shake power is captured by value because the step runs after this call has
    // returned; 0 or less leaves the shake out.
    add_pause(START_SEC, [in_shake_power] {
        do_action_start();
        show_boss();
        if (in_shake_power > 0) shake_boss_idle(in_shake_power);
    });
}

void tuto_boss_enter::end(bool in_is_skip) {
    tuto_boss::end(in_is_skip);
    do_action_end();
    refresh_boss_effect();
    // Raised last, so listeners find the HUD and the party back in place, after a skip too.
    ns_battle::battle_event_mgr::instance().event_battle_ready.raise();
}

// ---- second phase

tuto_boss_ing::tuto_boss_ing(index in_index) : tuto_boss(in_index) {
    add_pause(START_SEC, [this] {
        ns_bg::bg_mgr::instance().event_boss_skill_stop.raise();
        do_action_start();
        ns_camera::camera_mgr::instance().reset_attack_zoom();
        // Asked inside the step and not in the constructor body, where a virtual call would miss
        // the override of a derived scene.
        if (is_zoom_enable()) zoom_in_boss(unit_boss());
    });
}

void tuto_boss_ing::end(bool in_is_skip) {
    tuto_boss::end(in_is_skip);
    do_action_end();
    // Must give the same answer as in the first step: true there and false here would leave the
    // camera on the boss.
    if (is_zoom_enable()) zoom_out_boss(ZOOM_HOLD_SEC);
    shake_boss_idle(2);
}

// ---- clear

tuto_boss_clear::tuto_boss_clear(index in_index, float in_start_sec) : tuto_boss(in_index) {
    add_pause(in_start_sec, [] {
        do_action_start();
        stop_shakes();
        show_boss_beaten();
    });
}

void tuto_boss_clear::end(bool in_is_skip) {
    hide_boss();  // the boss has fallen already, unless the scene was skipped
    tuto_boss::end(in_is_skip);
    // do_action_end is not called in this scene, so the HUD is still as the scene left it when
    // listeners get this event.
    tutorial_mgr::instance().event_tuto_boss_clear_end.raise();
    refresh_boss_effect();
}

}  // namespace ns_tutorial
