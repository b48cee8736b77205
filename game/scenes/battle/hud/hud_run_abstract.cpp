/*
 * Adds the battle controls to the base HUD. The speed button comes with the BATTLE state and goes
 * with reset(). The skip button follows after a delay, in a routine whose handle is kept so that
 * hide_btn_battle_skip() can cancel it. The enrage effect has its own start event.
 */
#include "game/scenes/battle/hud/hud_run_abstract.h"

#include "engine/scene/binder.h"
#include "game/battle/flow/battle_info_mgr.h"
#include "game/battle/flow/enrage/enrage_mgr.h"
#include "game/core/node_helpers.h"
#include "game/modes/stage/maze/maze_common_mgr.h"
#include "game/ui/popups/popup_index.h"
#include "game/ui/popups/popup_mgr.h"

namespace ns_scene_ingame {

void hud_run_abstract::bind(binder& b) {
    hud_abstract::bind(b);
    b.part("btn_battle_skip", game_obj_btn_battle_skip_);
    b.part("btn_game_speed", game_obj_btn_game_speed_);
    b.part("battle_effect", game_obj_battle_effect_);
    b.action("onOptionClick", &hud_run_abstract::onOptionClick);
}

void hud_run_abstract::init() {
    hud_abstract::init();
    for (const auto& each : {game_obj_btn_battle_skip_, game_obj_btn_game_speed_, game_obj_battle_effect_})
        set_visible_obj(each, false);
}

void hud_run_abstract::listen() {
    hud_abstract::listen();
    on(ns_battle::enrage_mgr::instance().event_start, &hud_run_abstract::onEnrageMgrStart);
}

void hud_run_abstract::reset() {
    hud_abstract::reset();
    hide_btn_battle_skip();
    set_visible_obj(game_obj_btn_game_speed_, false);
}

void hud_run_abstract::onResetIngameInfo(bool in_is_battle_end) {
    hud_abstract::onResetIngameInfo(in_is_battle_end);
    // Other resets leave a running enrage effect visible.
    if (in_is_battle_end) set_visible_obj(game_obj_battle_effect_, false);
}

void hud_run_abstract::set_battle_start() {
    set_visible_obj(game_obj_btn_game_speed_, true);
    // Also cancels the wait of an earlier start, so that two starts in a row don't leave two
    // routines running.
    hide_btn_battle_skip();
    skip_btn_delay_ = start(show_btn_battle_skip_after_delay());
}

routine hud_run_abstract::show_btn_battle_skip_after_delay() {
    co_await seconds(ns_maze::maze_enum::DELAY_BATTLE_SKIP_BTN_SHOW);
    // Both conditions are read after the delay, so they fit the cell at that moment.
    set_visible_obj(game_obj_btn_battle_skip_,
                    ns_battle::battle_enum::is_battle_skip_enable() &&
                        !ns_maze::maze_common_mgr::instance().is_current_pos_chapter_boss());
}

void hud_run_abstract::hide_btn_battle_skip() {
    // Without this, a pending routine would show the button again after it was hidden.
    stop(skip_btn_delay_);
    set_visible_obj(game_obj_btn_battle_skip_, false);
}

void hud_run_abstract::onOptionClick() {
    ns_popup::popup_mgr::instance().show(ns_popup::popup_enum::index::OPTION);
}

void hud_run_abstract::onEnrageMgrStart() {
    // An enrage event outside a battle is ignored, so the effect can't appear there.
    if (!ns_battle::battle_info_mgr::instance().is_battle_ing()) return;
    set_visible_obj(game_obj_battle_effect_, false);  // restarts its animation
    set_visible_obj(game_obj_battle_effect_, true);
}

}  // namespace ns_scene_ingame
