#pragma once
#include <string>

#include "engine/base/event.h"
#include "game/battle/flow/team_enum.h"
#include "game/core/manager.h"
#include "game/modes/arena/pvp_enum.h"
#include "game/modes/arena/pvp_user_info.h"

struct sprite;
namespace ns_reward {
class reward_data;
}

namespace ns_pvp {

struct pvp_data_result;
struct pvp_data_result_battle;
struct pvp_season_result_data;

// The arena's facade: the records of both sides, the events, the steps of a run and its failures. The run's
// state is in pvp_info_mgr and its requests in pvp_connect_mgr; texts are in pvp_texts.cpp. See
// docs/arena.md.
class pvp_mgr : public manager<pvp_mgr> {
  public:
    static constexpr int key_count_refresh = pvp_enum::KEY_COUNT_REFRESH_DEFAULT;  // filled up to every day
    static constexpr int key_count_max = pvp_enum::KEY_COUNT_MAX_DEFAULT;

    event<> event_start;            // a new run has begun
    event<> event_enemy_find_succ;  // the opponent's stores are loaded
    event<> event_standard_refresh;
    event<int> event_cooltime_refresh_start, event_cooltime_refresh_end,
        event_cooltime_refresh_shop;  // seconds
    folded_event<> event_config_get_succ;
    folded_event<> event_ing_get_succ;  // the check-in ended without a new record
    event<> event_my_info_refresh;
    event<bool> event_key_ad_end;                         // whether the server granted the key
    event<const pvp_user_info&> event_user_info_refresh;  // another player's record
    event<> event_result_reward_show;                     // the run's chest has opened
    event<> event_season_end;                             // during a visit to the arena

    void init() override;

    // ---- the two sides
    pvp_user_info user_info_my, user_info_enemy;
    const pvp_user_info* get_user_info(ns_team::team_enum::team_type in_team) const;  // null for other teams
    void reset();
    void reset_enemy_info();
    bool is_enemy_empty() const { return user_info_enemy.is_empty(); }
    int my_league() const { return user_info_my.league; }  // -1 until the record has arrived
    // Multiplies the attack and HP of a computer-made opponent's soldiers; 0 for a real opponent.
    float npc_weak_ratio() const { return npc_weak_ratio_; }
    void set_npc_weak_ratio(float in_ratio) { npc_weak_ratio_ = in_ratio; }

    // ---- the season
    int season() const;  // below 1 until the server has named one
    void set_season(int in_season);
    bool is_season_ing() const;
    void do_season_end();  // the server named another season than the known one
    // The season ended during this visit, which must end before another battle.
    bool is_season_end_due = false;
    bool leave_after_season_end();  // says so, and leaves for the lobby; false when it isn't due

    // ---- a run
    bool check_unlock(bool in_need_notice) const;
    static ns_reward::reward_data make_cost_start();
    bool do_start();  // true when the request was sent; otherwise a notice shows the reason
    // A battle starts once the server has accepted it and the opponent was presented, in either order.
    bool did_send_start_battle = false, did_find_enemy_ani_succ = false;
    bool do_start_battle();
    // Pays for a battle whose new round and hearts are stored already. Returns the coins added.
    int book_battle(bool in_is_win);
    bool do_end_battle(pvp_enum::result_battle in_result);  // books it and opens its result
    static void reset_soldier_backup();  // but not a stage run's, which a late response may find active
    static int calc_coin_using_round(int in_round);

    // ---- failures
    void set_fail_outgame(pvp_enum::ERROR in_error, bool in_need_notice);  // before a battle
    bool set_fail_ingame();  // shows a notice and leaves for the lobby; false outside the arena scene
    bool show_error_popup(pvp_enum::ERROR in_error);

    // ---- popups
    bool show_lobby();
    // Not after the player has left it, or opened another window, which a late response may not interrupt.
    bool is_lobby_in_front() const;
    bool show_enter();
    bool show_matching();
    bool show_wait_match();
    bool show_help();
    bool show_exit_popup();
    bool show_exit_battle_popup();
    // The lobby shows these three one after another, once nothing else is open.
    bool show_continue_confirm();
    bool show_result(const pvp_data_result& in_result);                // at once in the arena
    bool show_season_result(const pvp_season_result_data& in_result);  // false for an invalid one

    bool show_result_battle(const pvp_data_result_battle& in_result);

    // ---- texts and pictures; empty or null for what has none
    static pvp_enum::league_type get_league_type(int in_league);
    static std::string str_league(int in_league, bool in_is_brief);  // league 6 is "Silver-5"
    static std::string str_league_sub(int in_league);
    static const sprite* get_pic_league(int in_league);
    static std::string str_round(int in_round);
    static std::string str_result_battle(pvp_enum::result_battle in_result);
    static std::string str_season_cooltime(bool in_is_brief);
    static std::string str_cooltime_shop();
    static std::string str_season_result_desc(const pvp_season_result_data& in_result);

  private:
    float npc_weak_ratio_ = 0;
};

}  // namespace ns_pvp
