#include "game/tutorial/scripts/util_common.h"

#include "engine/scene/prefab.h"
#include "game/app/game_event_mgr.h"
#include "game/backpack/model/inventory_mgr.h"
#include "game/battle/flow/battle_mgr.h"
#include "game/battle/flow/teams/util_team_abstract.h"
#include "game/battle/scene_objects/backgrounds/bg_item.h"
#include "game/battle/scene_objects/backgrounds/bg_mgr.h"
#include "game/battle/scene_objects/camera/camera_mgr.h"
#include "game/battle/scene_objects/camera/camera_shake_mgr.h"
#include "game/battle/scene_objects/units/unit_obj.h"
#include "game/battle/units/unit.h"
#include "game/core/node_helpers.h"
#include "game/modes/stage/maze/maze_mgr.h"
#include "game/tutorial/tutorial_mgr.h"

namespace ns_tutorial::util_common {

using ns_camera::camera_mgr;
using ns_camera::camera_shake_mgr;

namespace {

constexpr color BLACK{0, 0, 0, 1};
constexpr float FLASH_DURATION = 0.5f;
constexpr float ACTION_BUTTON_LOCK_SEC = 0.1f;
constexpr float ZOOM_AMOUNT = 0.5f, ZOOM_IN_SEC = 0.5f;
constexpr float ZOOM_Y_OFFSET = 1.5f;  // world units above the boss's feet
constexpr float SHAKE_ENDLESS_SEC = 999;

void set_backpack_visible(bool in_is_visible, change in_how) {
    ns_inventory::inventory_mgr::instance().event_inven_hud_visible.raise(
        in_is_visible, in_how == change::IMMEDIATE, ns_team::team_enum::team_type::NONE);
}

}  // namespace

void hide_hud(change in_how) {
    game_event_mgr::instance().event_hud_visible.raise(false, in_how == change::ANIMATED);
}

void show_hud() { game_event_mgr::instance().event_hud_visible.raise(true, true); }

void hide_backpack(change in_how) { set_backpack_visible(false, in_how); }

void show_party() {
    set_backpack_visible(true, change::ANIMATED);
    tutorial_mgr::instance().event_state_change.raise(tutorial_enum::state::SOLDIER_LIST_VISIBLE, {true});
}

void hide_action_button() { ns_maze::maze_mgr::instance().event_btn_action_hide.raise(); }

void restore_action_button() {
    ns_maze::maze_mgr::instance().event_btn_action_refresh.raise(ACTION_BUTTON_LOCK_SEC);
}

void hide_units(ns_team::team_enum::team_type in_team) {
    const auto* team = ns_battle::battle_mgr::instance().get_util_team(in_team);
    if (!team) return;
    for (const ns_unit::unit* each : team->get_unit_list({.include_dead = true})) {
        if (each->unit_obj()) each->unit_obj()->hide();
    }
}

// ---- camera

void zoom_in_boss(const ns_unit::unit* in_boss) {
    if (in_boss && in_boss->unit_obj())
        camera_mgr::instance().zoom_in_attack(&in_boss->unit_obj()->body(), ZOOM_AMOUNT, ZOOM_IN_SEC, 0,
                                              ZOOM_Y_OFFSET);
}

void zoom_out_boss(float in_delay) { camera_mgr::instance().zoom_out_attack(ZOOM_OUT_SEC, in_delay); }

void shake_boss_idle(float in_power) {
    camera_shake_mgr::instance().shake_boss_idle(in_power, SHAKE_ENDLESS_SEC);
}

void shake(float in_amount, float in_sec, int in_vibrato) {
    camera_shake_mgr::instance().shake_main(
        {.amount = in_amount, .time = in_sec, .vibrato = in_vibrato, .is_force = true});
}

void stop_shakes() { camera_shake_mgr::instance().stop_shake_all(); }

void refresh_boss_effect() { ns_bg::bg_mgr::instance().event_boss_effect_refresh.raise(); }

// ---- covers

void flash() { game_event_mgr::instance().event_blink_chapter.raise(BLACK, FLASH_DURATION, 0, 0, 1); }

void fade_show(float in_sec) { game_event_mgr::instance().event_fade_bright.raise(BLACK, in_sec, 0, 1); }

void fade_hide(float in_sec) { game_event_mgr::instance().event_fade_bright.raise(BLACK, in_sec, 1, 0); }

// ---- story backgrounds

void load_bg(owner& in_owner, ns_bg::bg_enum::index in_index, ref<ns_bg::bg_item>& out_item) {
    ns_bg::bg_mgr::instance().load_bg(in_owner, in_index, [&out_item](const prefab& in_template) {
        node* root = ns_battle::battle_mgr::instance().transform_img_root();
        node* made = root ? in_template.make(*root) : nullptr;
        out_item = made ? made->get<ns_bg::bg_item>() : nullptr;
        if (!set_visible_obj(out_item, false)) dispose(made);
    });
}

bool swap_bg(const ref<ns_bg::bg_item>& in_item) {
    if (!set_visible_obj(in_item, true)) return false;
    ns_bg::bg_mgr::instance().set_visible_current(false);
    in_item->set_to_battle_info();
    camera_mgr::instance().set_camera_using_bg(1, game_enum::dir::DOWN, 0);
    return true;
}

}  // namespace ns_tutorial::util_common
