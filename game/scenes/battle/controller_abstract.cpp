/*
 * Listens to battle and app events and turns them into decisions for a battle scene. A unit's
 * death leads through the team-specific handler to check_fail() or check_clear(), which call the
 * subclass's set_fail() or set_clear() when the battle is over. The back key leads to an exit
 * question, and refresh_global_buff() rebuilds the buffs of both teams at a limited rate. The
 * reward utility is optional, so each use of it is guarded by a null test.
 */
#include "game/scenes/battle/controller_abstract.h"

#include "engine/base/clocks.h"
#include "game/app/game_event_mgr.h"
#include "game/app/game_info_mgr.h"
#include "game/app/game_mgr.h"
#include "game/app/scenes/scene_mgr.h"
#include "game/backpack/model/inventory_mgr.h"
#include "game/battle/abilities/team/global_buff_mgr.h"
#include "game/battle/flow/battle_event_mgr.h"
#include "game/battle/flow/battle_info_mgr.h"
#include "game/battle/flow/battle_mgr.h"
#include "game/battle/flow/teams/team_abstract.h"
#include "game/battle/flow/teams/util_team_enemy.h"
#include "game/battle/flow/teams/util_team_my.h"
#include "game/battle/units/unit_dead_data.h"
#include "game/modes/stage/maze/maze_mgr.h"
#include "game/roster/monsters/monster_mgr.h"
#include "game/save/logs/ftue_log_mgr.h"
#include "game/scenes/battle/brain_abstract.h"
#include "game/scenes/battle/scene_ingame_abstract.h"
#include "game/scenes/battle/util_reward_abstract.h"
#include "game/tutorial/tutorial_mgr.h"
#include "game/ui/notices/notice_mgr.h"
#include "game/ui/popups/popup_mgr.h"
#include "game/ui/popups/question.h"

using ns_battle::battle_info_mgr;
using ns_log::ftue_enum;
using ns_log::ftue_log_mgr;
using ns_team::team_enum;

namespace ns_scene_ingame {

controller_abstract::controller_abstract(scene_ingame_abstract& in_scene) : scene_(in_scene) {
    ns_battle::battle_mgr::instance().init_team();

    auto& battle = ns_battle::battle_event_mgr::instance();
    // The handlers are virtual, so although the base class subscribes them, the subclass's
    // overrides run when the events arrive.
    on(battle.event_unit_dead, &controller_abstract::onUnitDead);
    on(battle.event_battle_ready, &controller_abstract::onBattleReady);
    auto& game = game_event_mgr::instance();
    on(game.event_game_start, &controller_abstract::onGameStart);
    on(game.event_giveup, &controller_abstract::onGiveup);
    on(game.event_touch_back_btn, &controller_abstract::onTouchBackBtn);
    on(game.event_bgm_set, [this] { scene_.refresh_sound(); });
    // Only raises a flag on the utility. The pointer is tested when the event arrives, since the
    // subclass creates the utility after this constructor has run.
    on(game.event_reward_obj_collect, [this] {
        if (util_reward_) util_reward_->need_collect_all = true;
    });
    on(ns_tutorial::tutorial_mgr::instance().event_end, &controller_abstract::onTutoEnd);
    on(ns_unit::monster::monster_mgr::instance().event_obj_make_succ,
       &controller_abstract::onMonsterObjMakeSucc);
}

controller_abstract::~controller_abstract() = default;

void controller_abstract::dispose() {
    sleep();
    forget();
    ns_battle::battle_mgr::instance().dispose_team();
}

brain_abstract* controller_abstract::brain() const { return scene_.brain(); }

void controller_abstract::reset() { reset_complete_reward(); }

bool controller_abstract::reset_team(team_enum::team_type in_team) {
    auto* team = ns_battle::battle_mgr::instance().get_team(in_team);
    if (team) team->reset();
    // The pointer becomes the result: false means that the team does not exist and nothing was
    // reset.
    return team;
}

// ---- fail and clear

void controller_abstract::onUnitDead(const ns_unit::unit_dead_data& in_data) {
    // Monsters have fallen visibly before they count as dead.
    const auto* team = ns_battle::battle_mgr::instance().get_team(in_data.team);
    // Holds for a soldier of either team once nobody in that team is alive. The team may be null,
    // hence the test before the count.
    const bool is_last_soldier = in_data.unit_type == ns_unit::unit_enum::unit_type::SOLDIER && team &&
                                 team->get_alive_unit_count() < 1;
    // Recorded before the check below, so it is also noted when no battle is running. Fail, clear
    // and rewards need a running battle.
    if (is_last_soldier) battle_info_mgr::instance().set_party_fell();
    if (!battle_info_mgr::instance().is_battle_ing()) return;
    if (in_data.team == team_enum::team_type::MY_TEAM) my_unit_dead(in_data);
    if (in_data.team == team_enum::team_type::ENEMY_TEAM) enemy_unit_dead(in_data);
}

void controller_abstract::my_unit_dead(const ns_unit::unit_dead_data&) { check_fail(); }

void controller_abstract::enemy_unit_dead(const ns_unit::unit_dead_data& in_data) {
    auto& battle = battle_info_mgr::instance();
    // The count must rise before check_clear(), because is_clear() asks for at least one kill.
    // With a single enemy, its death makes the count 1 and the living 0, which clears; checked
    // first, the count would still be 0 and the battle would go on.
    battle.set_enemy_kill_count(battle.enemy_kill_count() + 1);
    if (!check_clear()) take_dead_reward(in_data);
}

bool controller_abstract::check_fail() {
    if (!is_failed()) return false;
    // The reason is set before set_fail(), so it is already in place when the subclass handles the
    // fail.
    ftue_log_mgr::instance().set_fail_reason(ftue_enum::fail_reason::ALL_DEAD, false);
    return set_fail();
}

bool controller_abstract::check_clear() {
    // The order matters: the brain may be null, and set_clear() acts, so it stands last and runs
    // only when all tests pass. If the last units of both sides are dead, !is_failed() blocks the
    // clear, and the fail comes from check_fail() on the death of the own unit.
    return brain() && brain()->is_battle_mode() && !is_failed() && is_clear() && set_clear();
}

bool controller_abstract::is_failed() const {
    return ns_team::util_team_my::instance().get_alive_unit_count() < 1;
}

bool controller_abstract::is_clear() const {
    // No living enemies alone is not enough: before the first enemy appears that number is 0 as
    // well, and the battle would be cleared at once.
    return battle_info_mgr::instance().enemy_kill_count() >= 1 &&
           ns_team::util_team_enemy::instance().get_alive_unit_count() < 1;
}

// ---- the back key

void controller_abstract::onTouchBackBtn() {
    auto& popups = ns_popup::popup_mgr::instance();
    // With the backpack open over the map, the key only toggles the inventory display and no exit
    // question appears.
    if (ns_maze::maze_mgr::instance().is_backpack_over_map()) {
        ns_inventory::inventory_mgr::instance().event_inven_hud_visible_toggle.raise();
        return;
    }
    if (game_mgr::instance().did_quit() || is_result_mode() || popups.is_result_popup_showing()) return;
    const bool is_asked = popups.show_exit_popup(*this, {.title = str_exit_title(),
                                                         .text = str_exit_desc(),
                                                         .yes = [this] { onExitYes(); },
                                                         .no = [this] { onExitNo(); }});
    // Logged only if the popup really opened, so a refused one does not count as a question asked.
    if (is_asked) ftue_log_mgr::instance().step(ftue_enum::step::GIVEUP_ASK);
}

void controller_abstract::leave_after_failed_booking() {
    ns_notice::notice_mgr::instance().show_error_notice();
    ns_battle::battle_mgr::instance().go_lobby();
}

void controller_abstract::onExitYes() { game_mgr::instance().quit(); }

void controller_abstract::onExitNo() {
    game_info_mgr::instance().set_is_pause(false);
    ftue_log_mgr::instance().step(ftue_enum::step::GIVEUP_NO);
}

std::string controller_abstract::str_exit_title() const { return "@EXIT"; }
std::string controller_abstract::str_exit_desc() const { return "@EXIT_CONFIRM"; }

// ---- team-wide buffs and rewards

bool controller_abstract::refresh_global_buff(bool in_is_force) {
    const double now = clocks::real_time();
    // With the last rebuild at 10 s, an unforced call at 12 s returns false and one at 13 s
    // rebuilds. A call turned away leaves need_refresh as it is, so a pending request is not lost.
    // Forced rebuilds also set the time and so delay the next unforced one.
    if (!in_is_force && now - refresh_global_buff_time_ < REFRESH_GLOBAL_BUFF_TIME_STANDARD) return false;
    refresh_global_buff_time_ = now;

    auto& buffs = ns_global_buff::global_buff_mgr::instance();
    const auto scene = ns_scene::scene_mgr::instance().get_current_battle_scene_index();
    for (const auto team : {team_enum::team_type::MY_TEAM, team_enum::team_type::ENEMY_TEAM}) {
        // The own team can have buffs in any scene, the enemy team only in a PvP scene.
        const bool has_buffs =
            team == team_enum::team_type::MY_TEAM || ns_scene::scene_mgr::is_scene_pvp(scene);
        // The reset runs both when the team may have no buffs and when refresh_all() returns
        // false, so buffs of an earlier scene or setup do not linger.
        if (!has_buffs || !buffs.refresh_all(scene, team, {.is_direct = true})) buffs.reset(team);
    }
    // Must follow the loop, so that the scene's battle data is refreshed with the buffs of both
    // teams in place.
    if (brain()) brain()->game_data().refresh_after_global_buff_setting();
    buffs.need_refresh = false;
    return true;
}

bool controller_abstract::reset_complete_reward() {
    // Lets the clear reward be taken again. The result tells only whether the scene has a reward
    // utility, not whether the flag was set before.
    if (util_reward_) util_reward_->did_take_clear_reward = false;
    return bool(util_reward_);
}

bool controller_abstract::reset_reward() {
    if (util_reward_) util_reward_->reset();
    return bool(util_reward_);
}

bool controller_abstract::reset_reward_collect_all() {
    if (util_reward_) util_reward_->need_collect_all = false;
    return bool(util_reward_);
}

}  // namespace ns_scene_ingame
