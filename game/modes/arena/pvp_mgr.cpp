/*
 * Steers the arena on the client: it checks whether a run may start, books battles, reacts to the
 * season's end and to failures, and opens the popups. do_start() makes the local checks and then
 * asks for the configuration; a battle begins once do_start_battle() finds both of its flags set.
 * Afterwards do_end_battle() books the result before it shows anything. Round, hearts and coins
 * are kept in pvp_info_mgr, and the season's phase comes from pvp_cooltime_info_mgr. Popups that
 * may have to wait for their turn go through popup_reserve_mgr.
 */
#include "game/modes/arena/pvp_mgr.h"

#include "engine/base/format_text.h"
#include "game/app/game_event_mgr.h"
#include "game/app/game_info_mgr.h"
#include "game/app/scenes/scene_index.h"
#include "game/app/scenes/scene_mgr.h"
#include "game/battle/flow/battle_mgr.h"
#include "game/battle/flow/damage_meter/damage_meter_mgr.h"
#include "game/core/containers/args.h"
#include "game/core/text/markup.h"
#include "game/device/lang/lang_mgr.h"
#include "game/economy/goods/goods_mgr.h"
#include "game/economy/goods/goods_type.h"
#include "game/liveops/achievement/achievement_info_mgr.h"
#include "game/liveops/unlock/contents_unlock_mgr.h"
#include "game/meta/soldiers/party/party_info_mgr.h"
#include "game/meta/soldiers/party/party_mgr.h"
#include "game/modes/arena/pvp_connect_mgr.h"
#include "game/modes/arena/pvp_cooltime_info_mgr.h"
#include "game/modes/arena/pvp_data_result.h"
#include "game/modes/arena/pvp_info_mgr.h"
#include "game/modes/stage/stage_info_mgr.h"
#include "game/roster/soldiers/soldier_mgr.h"
#include "game/save/save_data_mgr.h"
#include "game/ui/notices/notice_mgr.h"
#include "game/ui/notices/refuse.h"
#include "game/ui/popups/popup_index.h"
#include "game/ui/popups/popup_mgr.h"
#include "game/ui/popups/popup_reserve_mgr.h"

CREATE_MANAGER(ns_pvp::pvp_mgr)

namespace ns_pvp {
namespace {

using ns_battle::battle_mgr;
using ns_notice::notice_mgr;
using ns_popup::popup_mgr;
using ns_popup::popup_reserve_mgr;
using ns_scene::scene_mgr;
using popup_index = ns_popup::popup_enum::index;
using reserve_type = ns_popup::popup_enum::reserve_type;

std::string str_arena_name() { return scene_mgr::str_name(scene_mgr::index::PVP); }

}  // namespace

// ---- the two sides

const pvp_user_info* pvp_mgr::get_user_info(ns_team::team_enum::team_type in_team) const {
    using enum ns_team::team_enum::team_type;
    if (in_team == MY_TEAM) return &user_info_my;
    // Any team other than these two has no user info here, so callers must be ready for null.
    return in_team == ENEMY_TEAM ? &user_info_enemy : nullptr;
}

// Both sides' data belong to the player who was logged in, so a change of player drops them.
void pvp_mgr::init() { on(game_event_mgr::instance().event_player_change, &pvp_mgr::reset); }

void pvp_mgr::reset() {
    user_info_my = {};
    reset_enemy_info();
}

void pvp_mgr::reset_enemy_info() {
    npc_weak_ratio_ = 0;
    user_info_enemy = {};
    // The flags go together with the opponent; left set, they would let do_start_battle() pass
    // before the next match is ready.
    did_send_start_battle = did_find_enemy_ani_succ = false;
}

// ---- the season

int pvp_mgr::season() const { return game_info_mgr::instance().pvp_season(); }
void pvp_mgr::set_season(int in_season) { game_info_mgr::instance().set_pvp_season(in_season); }
bool pvp_mgr::is_season_ing() const { return pvp_cooltime_info_mgr::instance().is_playing(); }

void pvp_mgr::do_season_end() {
    ns_save_data::save_data_mgr::instance().save_auto({.force = true});
    // The lobby has no battle to leave, so the rewards are requested after a delay and the
    // season-end flag stays untouched.
    if (scene_mgr::instance().is_current_scene_lobby())
        return pvp_connect_mgr::instance().season_reward_take_all_after_delay();
    // A countdown can run out anywhere, but only the arena's scene has anything to leave.
    if (!scene_mgr::instance().is_current_scene_pvp()) return;
    // Set before the event is raised, because a listener that calls leave_after_season_end() gets
    // nothing done without it.
    is_season_end_due = true;
    event_season_end.raise();
}

bool pvp_mgr::leave_after_season_end() {
    if (!is_season_end_due) return false;
    const auto go_lobby = [] { battle_mgr::instance().go_lobby(); };
    const std::string& text = lang_mgr::instance().get_text("PVP_SEASON_END_GO_LOBBY");
    // If the popup can't open, its callback would never run and the player would be stuck in a
    // finished season, so the lobby is entered directly.
    if (!popup_mgr::instance().show_common_popup(str_arena_name(), text, *this, go_lobby)) go_lobby();
    return true;
}

// ---- a run

bool pvp_mgr::check_unlock(bool in_need_notice) const {
    using ns_contents_unlock::contents_unlock_mgr;
    return contents_unlock_mgr::instance().check_use_enable(contents_unlock_mgr::index::PVP, in_need_notice);
}

ns_reward::reward_data pvp_mgr::make_cost_start() { return {ns_goods::goods_enum::goods_type::KEY_PVP, 1}; }

// True means that the configuration request was sent, not that the run has begun. The key is only
// checked here; this method deducts nothing.
bool pvp_mgr::do_start() {
    if (!check_unlock(true)) return false;
    if (!is_season_ing()) return ns_notice::refuse("SEASON_END");
    if (!ns_goods::goods_mgr::instance().has_goods(make_cost_start(), true)) return false;
    if (ns_party::party_info_mgr_my::instance().is_party_empty()) {
        ns_party::party_mgr::instance().show_lineup();
        return ns_notice::refuse("STAGE_START_FAIL_SOLDIER_EMPTY");
    }
    return pvp_connect_mgr::instance().config_get(pvp_enum::enable_send_type::START, true);
}

bool pvp_mgr::do_start_battle() {
    // The two flags may be set in either order, so this can be tried after each: the first try
    // returns false and the second raises the event.
    if (!did_send_start_battle || !did_find_enemy_ani_succ) return false;
    game_event_mgr::instance().event_game_start.raise();
    return true;
}

int pvp_mgr::book_battle(bool in_is_win) {
    auto& run = pvp_info_mgr::instance();
    auto& saves = ns_save_data::save_data_mgr::instance();
    // The run already holds the state after the battle, so the coins are those of the round now
    // due. After a win in round 3 that is round 4, which pays 110; after a loss in round 3 with
    // hearts left it is round 3 again, which pays 75. A finished run has no further shop visit to
    // pay for and gets 0.
    const int coin_add = run.is_over() ? 0 : calc_coin_using_round(run.round());
    // Clearing the marker and adding the coins belong in one write. Were they saved apart, a kill
    // in between could lose the coins or let the same battle be booked twice.
    saves.write_together([&] {
        run.clear_unanswered();
        if (!run.is_over()) {
            run.set_coin(run.coin() + coin_add);
            run.set_did_use_shop(false);
            run.reset_use_shop(false);
            reset_soldier_backup();
        }
        // Outside the check above, so that the win in round 12, which ends the run, is counted
        // too.
        if (in_is_win)
            ns_achievement::achievement_info_mgr::instance().add_value(
                ns_achievement::achievement_enum::condition::ARENA_WIN_COUNT, 1);
    });
    saves.save_auto({.force = true});
    return coin_add;
}

bool pvp_mgr::do_end_battle(pvp_enum::result_battle in_result) {
    const auto& run = pvp_info_mgr::instance();
    const bool is_win = in_result == pvp_enum::result_battle::WIN;
    // Booked before the scene is checked, so that a response arriving after the player has left
    // still pays.
    const int coin_add = book_battle(is_win);
    // After a late response the player is elsewhere, and the next visit goes on from here.
    if (!scene_mgr::instance().is_current_scene_pvp()) return true;
    // A result that comes with the next visit may follow a fight elsewhere, whose report isn't this one's.
    auto& meter = ns_damage_meter::damage_meter_mgr::instance();
    if (meter.report() && meter.report()->floor >= 1) meter.reset();
    // A win has already moved the round on: with run.round() at 5, a win is shown as round 4 and a
    // loss as round 5.
    return show_result_battle({.result = in_result,
                               .round = is_win ? run.round() - 1 : run.round(),
                               .heart = run.heart(),
                               .coin_add = coin_add,
                               .coin_new = run.coin()});
}

void pvp_mgr::reset_soldier_backup() {
    // The backup is kept while a stage is active, because soldier_mgr serves both modes.
    if (!ns_stage::stage_info_mgr::instance().has_stage_active())
        ns_unit::soldier::soldier_mgr::instance().reset_backup();
}

int pvp_mgr::calc_coin_using_round(int in_round) {
    constexpr int COINS_BY_BAND[] = {75, 110, 145, 180};
    constexpr int ROUNDS_PER_BAND = 3;
    if (in_round < pvp_enum::ROUND_START) return 0;
    // Rounds 1 to 3 pay 75, 4 to 6 pay 110, 7 to 9 pay 145 and 10 to 12 pay 180. Round 4 gives (4
    // - 1) / 3 = 1, the second band. The cap keeps a round of 13 inside the table, where (13 - 1)
    // / 3 = 4 would be past its end; a higher ROUND_LAST needs more bands.
    return COINS_BY_BAND[(std::min(in_round, pvp_enum::ROUND_LAST) - 1) / ROUNDS_PER_BAND];
}

// ---- failures

void pvp_mgr::set_fail_outgame(pvp_enum::ERROR in_error, bool in_need_notice) {
    popup_mgr::instance().hide(popup_index::PVP_LOBBY);
    game_event_mgr::instance().event_click_reset.raise();
    // In the arena's scene the player is sent to the lobby without the error popup, whatever
    // in_need_notice says. The popup is for failures met in the lobby.
    if (scene_mgr::instance().is_current_scene_pvp()) {
        battle_mgr::instance().go_lobby();
    } else if (in_need_notice && scene_mgr::instance().is_current_scene_lobby()) {
        notice_mgr::instance().hide_notice();
        show_error_popup(in_error);
    }
}

bool pvp_mgr::set_fail_ingame() {
    // False means that nothing was done, as there is no arena battle to break off.
    if (!scene_mgr::instance().is_current_scene_pvp()) return false;
    notice_mgr::instance().show_error_notice();
    game_info_mgr::instance().set_is_pause(true);
    battle_mgr::instance().go_lobby();
    return true;
}

bool pvp_mgr::show_error_popup(pvp_enum::ERROR in_error) {
    using enum pvp_enum::ERROR;
    const auto& lang = lang_mgr::instance();
    const auto with_detail = [&](std::string_view in_key, const std::string& in_detail) {
        return format_text("{0}\n({1})", lang.get_text(in_key), in_detail);
    };
    std::string text;
    switch (in_error) {
        // Opens no popup and returns false, unlike the other errors.
        case VERSION: return false;
        case MAINTENANCE: text = lang.get_text("PVP_MAINTENANCE"); break;
        case FIND_ENEMY: text = with_detail("PVP_FAIL", lang.get_text("PVP_FAIL_USER_EMPTY")); break;
        case NOT_START: text = with_detail("PVP_ERROR_NOT_START", str_season_cooltime(false)); break;
        default:
            // ENEMY_INFO and STRANGE have no text of their own and show their enum numbers, 3 and
            // 5, so reordering ERROR changes the codes that players see.
            text =
                with_detail("PVP_FAIL", format_text(lang.get_text("ERROR_CODE"), static_cast<int>(in_error)));
    }
    return popup_mgr::instance().show_common_popup(str_arena_name(), text);
}

// ---- popups

bool pvp_mgr::show_lobby() { return popup_mgr::instance().show(popup_index::PVP_LOBBY); }
bool pvp_mgr::is_lobby_in_front() const {
    const auto& popups = popup_mgr::instance();
    return popups.is_show(popup_index::PVP_LOBBY) && popups.last_showing_index() == popup_index::NONE;
}
bool pvp_mgr::show_enter() { return popup_mgr::instance().show(popup_index::PVP_ENTER); }
bool pvp_mgr::show_matching() { return popup_mgr::instance().show(popup_index::PVP_MATCHING); }
bool pvp_mgr::show_wait_match() { return popup_mgr::instance().show(popup_index::PVP_WAIT_MATCH); }
bool pvp_mgr::show_help() { return popup_mgr::instance().show(popup_index::PVP_HELP); }
bool pvp_mgr::show_exit_popup() { return popup_mgr::instance().show(popup_index::PVP_EXIT_CONFIRM); }
bool pvp_mgr::show_exit_battle_popup() {
    return popup_mgr::instance().show(popup_index::PVP_EXIT_BATTLE_CONFIRM);
}

bool pvp_mgr::show_continue_confirm() {
    const auto ask = [this] {
        const auto& lang = lang_mgr::instance();
        // Read when the popup's turn comes, not when it is queued, since the run can end in
        // between. With round 0 there is nothing to continue and no popup opens.
        const int round = pvp_info_mgr::instance().round();
        if (round < pvp_enum::ROUND_START) return false;
        const std::string text =
            format_text(lang.get_text("PVP_CONTINUE_DESC"), str_emphasis(str_round(round)));
        return popup_mgr::instance().show_common_confirm_popup(
            str_arena_name(), text, *this,
            [] { battle_mgr::instance().next_battle_scene(scene_mgr::index::PVP); },
            lang.get_text("STAGE_CONTINUE"));
    };
    return popup_reserve_mgr::instance().add_data({.type = reserve_type::PVP_CONTINUE, .do_process = ask});
}

bool pvp_mgr::show_result_battle(const pvp_data_result_battle& in_result) {
    return popup_mgr::instance().show(popup_index::PVP_RESULT_BATTLE, {in_result});
}

bool pvp_mgr::show_result(const pvp_data_result& in_result) {
    // Captures the result by value, because the queue may call this after the caller's object is
    // gone.
    const auto open = [in_result] {
        return popup_mgr::instance().show(popup_index::PVP_RESULT, {in_result});
    };
    if (scene_mgr::instance().is_current_scene_pvp()) return open();
    return popup_reserve_mgr::instance().add_data(
        {.type = reserve_type::PVP_RESULT, .do_process = open, .is_first = true});
}

bool pvp_mgr::show_season_result(const pvp_season_result_data& in_result) {
    const auto open = [in_result] {
        auto& popups = popup_mgr::instance();
        // The plain popup with a text description stands in when the season result popup doesn't
        // open, so the player still learns the result.
        return popups.show(popup_index::PVP_SEASON_RESULT, {in_result}) ||
               popups.show_common_popup(lang_mgr::instance().get_text("MSG_PVP_REWARD_TITLE"),
                                        str_season_result_desc(in_result));
    };
    // A result with a league, score or rank below 1, such as the default -1, is not queued, and
    // the call returns false.
    return in_result.is_valid() &&
           popup_reserve_mgr::instance().add_data(
               {.type = reserve_type::PVP_SEASON_RESULT, .do_process = open, .is_first = true});
}

}  // namespace ns_pvp
