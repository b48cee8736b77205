/*
 * Steers the arena scene by turning events, button presses and battle outcomes into state changes.
 * On entry it waits in CHECK_ING until the player's info or the run arrives, then goes to the
 * lobby, the shop or the closing of an unfinished run. From there events lead through shop, team
 * and enemy search into battle. Where a request to the server can't be made, it falls back to the
 * game's lobby, so the scene isn't left waiting for an answer.
 */
#include "game/modes/arena/scene/controller.h"

#include "game/app/game_info_mgr.h"
#include "game/app/game_mgr.h"
#include "game/app/scenes/loading_helper.h"
#include "game/backpack/model/shop/shop_equipment_mgr.h"
#include "game/battle/flow/battle_mgr.h"
#include "game/modes/arena/opponent/util_enemy_info_get.h"
#include "game/modes/arena/pvp_connect_mgr.h"
#include "game/modes/arena/pvp_info_mgr.h"
#include "game/modes/arena/pvp_mgr.h"
#include "game/modes/arena/scene/scene_pvp.h"
#include "game/ui/popups/popup_index.h"
#include "game/ui/popups/popup_mgr.h"

namespace ns_scene_pvp {

using ns_pvp::pvp_connect_mgr;
using ns_pvp::pvp_mgr;

controller::controller(scene_pvp& in_scene) : controller_abstract(in_scene), scene_concrete_(in_scene) {
    auto& arena = pvp_mgr::instance();
    // The arena manager outlives this scene, so a mark set before it must not carry over.
    arena.is_season_end_due = false;
    // Here and below, the second argument names the state that the change starts from.
    on(arena.event_start,
       [this] { scene_concrete_.change_state(state_type::SHOP_EQUIPMENT, state_type::LOBBY); });
    // Either of these two events can complete the check-in. The handler makes sure that only the
    // first one in CHECK_ING counts.
    on(arena.event_my_info_refresh, &controller::do_next_state_when_check_ing);
    on(arena.event_ing_get_succ, &controller::do_next_state_when_check_ing);
    on(arena.event_season_end, &controller::onSeasonEnd);
    on(ns_shop_equipment::shop_equipment_mgr::instance().event_shop_hide,
       [this] { scene_concrete_.change_state(state_type::MAKE_MY_TEAM, state_type::SHOP_EQUIPMENT); });
}

bool controller::set_clear() { return scene_concrete_.change_state(state_type::WIN); }
// A loss is ignored once the result is showing, so giving up then can't change the outcome.
bool controller::set_fail() { return !is_result_mode() && scene_concrete_.change_state(state_type::LOSE); }
bool controller::is_result_mode() const { return brain()->is_result_mode(); }

void controller::do_next_state_when_check_ing() {
    // The state is tested first, so an event in another state doesn't use up the single check-in.
    // The exchange marks it as done and returns whether it already was.
    if (scene_concrete_.current_state_type() != state_type::CHECK_ING || std::exchange(did_check_in_, true))
        return;
    const auto& run = ns_pvp::pvp_info_mgr::instance();
    const bool has_run = run.round() >= ns_pvp::pvp_enum::ROUND_START;
    const bool has_open_battle = !pvp_mgr::instance().is_enemy_empty();
    // The server repeats the result of a run that it has ended already.
    const bool needs_end = has_run ? run.is_over() : run.is_end_unanswered();
    // Nothing to settle: a run without an open battle continues in the shop, and no run at all
    // means the lobby. Otherwise a run that is over is ended, and an open battle is reported as
    // won or lost.
    if (!needs_end && !(has_run && has_open_battle)) {
        scene_concrete_.change_state(has_run ? state_type::SHOP_EQUIPMENT : state_type::LOBBY);
        return;
    }

    // The response opens a result, which leads on. A battle that was left counts as lost, but not one that
    // was won before the connection broke.
    ns_loading::loading_helper::instance().hide_when_ready();
    auto& server = pvp_connect_mgr::instance();
    using enum ns_pvp::pvp_enum::result_battle;
    // If the request isn't accepted, no response will lead on, and the check-in can't run a second
    // time. Leaving the arena is the way out.
    if (!(needs_end ? server.pvp_end() : server.pvp_end_battle(run.is_win_unreported() ? WIN : LOSE)))
        ns_battle::battle_mgr::instance().go_lobby();
}

// A battle that is left costs a heart, so the season's end waits for the round's result.
void controller::onSeasonEnd() {
    using enum state_type;
    const state_type state = scene_concrete_.current_state_type();
    // FIND_ENEMY belongs here only until an enemy is set. From then on the battle counts as begun.
    const bool is_before_battle = state == SETTING || state == CHECK_ING || state == LOBBY ||
                                  state == SHOP_EQUIPMENT || state == MAKE_MY_TEAM ||
                                  (state == FIND_ENEMY && pvp_mgr::instance().is_enemy_empty());
    if (!is_before_battle) return;
    ns_pvp::util_enemy_info_get::instance().cancel();
    scene_concrete_.change_state(IDLE);                        // nothing goes on behind the message
    ns_loading::loading_helper::instance().hide_when_ready();  // below a cover it couldn't be closed
    pvp_mgr::instance().leave_after_season_end();
}

void controller::onGameStart() {
    game_info_mgr::instance().set_is_pause(false);
    scene_concrete_.change_state(state_type::MAKE_ENEMY_TEAM, state_type::FIND_ENEMY);
}

void controller::onGiveup(bool in_is_all) {
    // Giving up one battle is a normal loss. Giving up the whole run asks the server to end it and
    // idles until the response; if the request is refused, the arena is left directly.
    if (!in_is_all)
        set_fail();
    else if (pvp_connect_mgr::instance().pvp_end())
        scene_concrete_.change_state(state_type::IDLE);
    else
        ns_battle::battle_mgr::instance().go_lobby();
}

void controller::onTouchBackBtn() {
    using popup_index = ns_popup::popup_enum::index;
    const auto& popups = ns_popup::popup_mgr::instance();
    if (game_mgr::instance().did_quit() || is_result_mode() || popups.is_show(popup_index::PVP_RESULT) ||
        popups.is_show(popup_index::PVP_RESULT_BATTLE))
        return;
    // States that are waiting or in transition ignore the key. A state that isn't listed falls to
    // the default and gets the popup for leaving a battle, so a new state outside battle needs its
    // own case.
    switch (scene_concrete_.current_state_type()) {
        case state_type::IDLE:
        case state_type::MAKE_MY_TEAM:
        case state_type::FIND_ENEMY:
        case state_type::CHECK_ING: break;
        case state_type::LOBBY: ns_battle::battle_mgr::instance().go_lobby(); break;
        case state_type::SHOP_EQUIPMENT: pvp_mgr::instance().show_exit_popup(); break;
        default: pvp_mgr::instance().show_exit_battle_popup();
    }
}

}  // namespace ns_scene_pvp
