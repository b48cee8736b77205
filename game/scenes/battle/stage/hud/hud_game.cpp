/*
 * Works out what to show from the managers' current state each time one of their events arrives,
 * and keeps no visibility flags of its own. The escape button is shown only by
 * check_show_btn_escape(); a reset, the start of a battle and an escape attempt hide it. The food
 * counter follows the battle flag, and the relic row and the mail button follow the bag button's
 * event. The overrides also call the base class, which runs the common part of the HUD.
 */
#include "game/scenes/battle/stage/hud/hud_game.h"

#include "engine/scene/binder.h"
#include "game/backpack/model/inventory_mgr.h"
#include "game/battle/abilities/team/global_buff_mgr.h"
#include "game/battle/flow/battle_event_mgr.h"
#include "game/battle/flow/battle_info_mgr.h"
#include "game/core/node_helpers.h"
#include "game/modes/maze_events/relics/screens/slot_list.h"
#include "game/modes/stage/maze/maze_mgr.h"
#include "game/modes/stage/stage_info_mgr.h"
#include "game/modes/stage/stage_mgr.h"
#include "game/modes/stage/steps/util_escape.h"
#include "game/roster/monsters/monster_mgr.h"
#include "game/social/chat/chat_mgr.h"
#include "game/tutorial/tutorial_mgr.h"

namespace ns_scene_game {

REGISTER_COMPONENT(ns_scene_game::hud_game);

void hud_game::bind(binder& b) {
    hud_run_abstract::bind(b);
    b.part("btn_battle_escape", game_obj_btn_battle_escape_);
    b.part("food", game_obj_food_);
    b.part("btn_mail", game_obj_btn_mail_);
    b.optional_part("relic_slot_list", relic_slot_list_);
}

// The relic row and the mail button start hidden and wait for event_btn_bag_visible. The row's
// items are made now all the same, so it is filled when it appears.
void hud_game::init() {
    hud_run_abstract::init();
    set_visible_obj(game_obj_btn_battle_escape_, false);
    set_visible_relic_slot_list(false);
    refresh_relic_slot_list();
    refresh_visible_food();
}

void hud_game::listen() {
    hud_run_abstract::listen();
    auto& maze = ns_maze::maze_mgr::instance();
    on(maze.event_btn_action_refresh, &hud_game::check_show_btn_escape);
    on(ns_stage::stage_mgr::instance().event_escape_result, &hud_game::onStageEscapeResult);
    on(ns_unit::monster::monster_mgr::instance().event_obj_make_succ, &hud_game::check_show_btn_escape);
    on(ns_global_buff::global_buff_mgr::instance().event_refresh_end, &hud_game::refresh_relic_slot_list);
    on(ns_inventory::inventory_mgr::instance().event_btn_bag_visible, &hud_game::set_visible_relic_slot_list);
    on(ns_battle::battle_event_mgr::instance().event_battle_mode_refresh, &hud_game::refresh_visible_food);
    on(ns_tutorial::tutorial_mgr::instance().event_state_change, &hud_game::onTutoStateChangeHud);
    auto& chat = ns_chat::chat_mgr::instance();
    // The chat asks for a place for its brief view, and the HUD answers with its own node.
    on(chat.event_brief_root_refresh_using_hud, [this, &chat] { chat.event_brief_root_set.raise(body()); });
}

void hud_game::reset() {
    hud_run_abstract::reset();
    set_visible_obj(game_obj_btn_battle_escape_, false);
}

void hud_game::onResetIngameInfo(bool in_is_battle_end) {
    hud_run_abstract::onResetIngameInfo(in_is_battle_end);
    refresh_visible_food();
}

void hud_game::do_processs_battle_start() {
    hud_run_abstract::do_processs_battle_start();
    refresh_visible_food();
}

void hud_game::set_battle_start() {
    set_visible_obj(game_obj_btn_battle_escape_, false);
    hud_run_abstract::set_battle_start();
}

// Sets the button both ways, so the same events that show it also take it away once escape is no
// longer possible.
void hud_game::check_show_btn_escape() {
    set_visible_obj(game_obj_btn_battle_escape_, ns_stage::util_escape::is_escape_enable());
}

void hud_game::refresh_visible_food() {
    set_visible_obj(game_obj_food_, !ns_battle::battle_info_mgr::instance().is_battle_ing());
}

// The mailbox goes with them: both leave the top of the screen to what is said about the monsters.
void hud_game::set_visible_relic_slot_list(bool in_is_visible) {
    set_visible_obj(relic_slot_list_, in_is_visible);
    set_visible_obj(game_obj_btn_mail_, in_is_visible);
}

// The row is an optional part, so a template without it skips all of this.
void hud_game::refresh_relic_slot_list() {
    if (!relic_slot_list_) return;
    std::string signature;
    // Relic 3 with one stack and relic 7 with two give "3:1|7:2|". The separators keep id 1 with
    // 12 stacks apart from id 11 with 2.
    for (const auto& relic : ns_stage::stage_info_mgr::instance().items_adventure_item())
        signature += format_text("{}:{}|", relic.id, relic.stack_count);
    // Stores the new signature and compares the old one with it, so the items are rebuilt only
    // after a change. The stored value starts unset, which differs even from the empty signature
    // of a run without relics, so the first call always builds.
    if (std::exchange(relic_slot_signature_, signature) == signature) return;
    relic_slot_list_->make_items();
}

// One attempt per encounter.
void hud_game::onStageEscapeResult() {
    // The event's result is not looked at: the buttons go after a failed attempt as well as after
    // a successful one.
    hide_btn_battle_skip();
    set_visible_obj(game_obj_btn_battle_escape_, false);
}

// Answers only the state that looks for the food counter. Without an active run the tutorial is
// aborted; otherwise the hint moves on to the counter's node. If the counter is hidden, or the
// step does not accept it, the tutorial ends rather than wait for a node that it won't get.
void hud_game::onTutoStateChangeHud(ns_tutorial::tutorial_enum::state in_state, const args&) {
    if (in_state != ns_tutorial::tutorial_enum::state::FIND_HUD_FOOD || !is_awake()) return;
    auto& tutorial = ns_tutorial::tutorial_mgr::instance();
    // The run can be given up just before its food hint starts.
    if (!ns_stage::stage_info_mgr::instance().has_stage_active())
        tutorial.abort();
    else if (!is_visible(game_obj_food_, true) || !tutorial.next_step_using_obj(game_obj_food_.get()))
        tutorial.end(false);
}

}  // namespace ns_scene_game
