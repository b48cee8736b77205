/*
 * Turns game and battle events into virtual hooks for the HUDs built on it. A state change leads
 * to set_battle_start() for BATTLE and to reset() for the rest, and both ways raise
 * event_click_bg_reset. The goods list goes when the fight starts and returns with
 * onResetIngameInfo().
 */
#include "game/scenes/battle/hud/hud_abstract.h"

#include "engine/scene/binder.h"
#include "game/app/game_event_mgr.h"
#include "game/battle/flow/battle_event_mgr.h"
#include "game/core/node_helpers.h"

namespace ns_scene_ingame {

void hud_abstract::bind(binder& b) {
    b.optional_part("goods_list", game_obj_goods_list_);
    b.action("onExitClick", &hud_abstract::onExitClick);
}

void hud_abstract::listen() {
    listen_while_inactive();
    auto& game = game_event_mgr::instance();
    on(game.event_game_state_set, &hud_abstract::onGameStateSet);
    on(game.event_reset_ingame_info, &hud_abstract::onResetIngameInfo);
    on(game.event_text_show, &hud_abstract::hide_game_text);
    on(game.event_stage_name_show, &hud_abstract::onStageNameShow);
    auto& battle = ns_battle::battle_event_mgr::instance();
    on(battle.event_battle_start, &hud_abstract::do_processs_battle_start);
    on(battle.event_battle_time_refresh,
       [this](float in_remain_time, float) { set_battle_time(in_remain_time); });
    hide_game_text();
}

void hud_abstract::onGameStateSet(game_enum::state in_state) {
    if (in_state != game_enum::state::BATTLE) return reset();
    set_battle_start();
    game_event_mgr::instance().event_click_bg_reset.raise();
}

void hud_abstract::reset() { game_event_mgr::instance().event_click_bg_reset.raise(); }

// Calls the virtual reset(), so overrides run here as well as on state changes. They have to bear
// being called several times in a row.
void hud_abstract::onResetIngameInfo(bool) {
    reset();
    set_visible_goods_list(true);
}

void hud_abstract::do_processs_battle_start() { set_visible_goods_list(false); }

void hud_abstract::set_visible_goods_list(bool in_is_visible) {
    set_visible_obj(game_obj_goods_list_, in_is_visible);
}

void hud_abstract::onExitClick() { game_event_mgr::instance().event_touch_back_btn.raise(); }

}  // namespace ns_scene_ingame
