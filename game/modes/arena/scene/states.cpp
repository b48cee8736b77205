// The states of the arena's brain.
#include "game/app/game_event_mgr.h"
#include "game/app/game_info_mgr.h"
#include "game/app/scenes/loading_helper.h"
#include "game/app/scenes/scene_index.h"
#include "game/app/scenes/scene_mgr.h"
#include "game/backpack/model/inventory_mgr.h"
#include "game/backpack/model/shop/shop_equipment_mgr.h"
#include "game/battle/flow/battle_mgr.h"
#include "game/battle/flow/teams/team_abstract.h"
#include "game/battle/flow/teams/util_team_abstract.h"
#include "game/modes/arena/opponent/util_enemy_info_get.h"
#include "game/modes/arena/pvp_connect_mgr.h"
#include "game/modes/arena/pvp_info_mgr.h"
#include "game/modes/arena/pvp_mgr.h"
#include "game/modes/arena/scene/controller.h"
#include "game/modes/arena/scene/response_wait.h"
#include "game/modes/arena/scene/scene_pvp.h"
#include "game/modes/arena/util_battle_log.h"
#include "game/modes/stage/stage_mgr.h"
#include "game/net/http/http_connect_mgr.h"
#include "game/net/http/packet_enum.h"
#include "game/net/session/session.h"
#include "game/roster/soldiers/soldier_mgr.h"
#include "game/scenes/battle/shared_states.h"
#include "game/ui/popups/popup_index.h"
#include "game/ui/popups/popup_mgr.h"

namespace ns_scene_pvp {
namespace {

using ns_battle::battle_mgr;
using ns_pvp::pvp_connect_mgr;
using ns_pvp::pvp_enum;
using ns_pvp::pvp_info_mgr;
using ns_pvp::pvp_mgr;
using popup_index = ns_popup::popup_enum::index;
using team_type = ns_team::team_enum::team_type;
using arena_state = state<scene_pvp>;

float wait_sec() {
    constexpr float RESPONSE_WAIT_SEC = 45, OFFLINE_WAIT_SEC = 10;
    return ns_network::session::instance().is_online() ? RESPONSE_WAIT_SEC : OFFLINE_WAIT_SEC;
}

void show_disconnected() {
    ns_popup::popup_mgr::instance().show_common_popup("@DISCONNECT", "@DISCONNECT_DESC");
}

// Whether a popup is open that leads on once it is read. A loading notice can block a mere message.
bool is_reading() {
    const auto& popups = ns_popup::popup_mgr::instance();
    return popups.is_result_popup_showing() ||
           (popups.is_show(popup_index::COMMON_POPUP) && !popups.is_show(popup_index::NOTICE_LOADING));
}

// A state that only a response leads on from, or the popup that it opens. When neither comes, it leaves for
// the lobby. What the server still owes is noted in the save, and the next visit asks for it again.
class state_waiting : public arena_state {
  public:
    void execute(scene_pvp&, float in_time_elapsed) override {
        time_ = is_reading() ? 0 : time_ + in_time_elapsed;
        if (time_ < wait_sec()) return;
        time_ = 0;
        give_up();
    }

  protected:
    static void give_up() {
        ns_network::session::instance().hide_loading();
        pvp_mgr::instance().set_fail_ingame();
        show_disconnected();
    }

  private:
    float time_ = 0;
};

// A visit begins by asking the server. Its later rounds reload the scene, and know how the run stands.
class state_setting : public arena_state {
    void execute(scene_pvp& in_scene, float) override {
        if (in_scene.is_bg_loading()) return;
        const bool is_reload =
            ns_scene::scene_mgr::instance().prev_scene_index() == ns_scene::scene_enum::index::BATTLE_DELAY;
        const auto& run = pvp_info_mgr::instance();
        if (is_reload && run.is_playing())
            in_scene.change_state(state_type::SHOP_EQUIPMENT);
        else
            in_scene.change_state(is_reload && run.round() == 0 ? state_type::LOBBY : state_type::CHECK_ING);
    }
};

// The player's record comes from another server, so after a while the check-in goes on without it.
class state_check_ing : public state_waiting {
    static constexpr float RECORD_WAIT_SEC = 8;

    static bool is_run_unknown() {
        return lib_network::http_connect_mgr::instance().is_exist(ns_network::packet_enum::PVP_ING_GET_REQ);
    }

    // Whether a result leads on from here, since the last visit gave up waiting for it.
    static bool is_result_due() {
        const auto& http = lib_network::http_connect_mgr::instance();
        return http.is_exist(ns_network::packet_enum::PVP_END_BATTLE_REQ) ||
               http.is_exist(ns_network::packet_enum::PVP_END_REQ) ||
               ns_popup::popup_mgr::instance().is_result_popup_showing();
    }

    void enter(scene_pvp& in_scene) override {
        if (is_result_due()) {
            in_scene.change_state(state_type::IDLE);
            return;
        }
        record_time_ = 0;
        if (!pvp_connect_mgr::instance().pvp_ing_get() && !is_run_unknown())
            battle_mgr::instance().go_lobby();
    }

    void execute(scene_pvp& in_scene, float in_time_elapsed) override {
        state_waiting::execute(in_scene, in_time_elapsed);
        record_time_ = is_run_unknown() ? 0 : record_time_ + in_time_elapsed;
        if (record_time_ >= RECORD_WAIT_SEC)
            static_cast<controller&>(*in_scene.controller()).do_next_state_when_check_ing();
    }

    float record_time_ = 0;
};

class state_lobby : public arena_state {
    void enter(scene_pvp&) override { pvp_mgr::instance().show_lobby(); }
    void exit(scene_pvp&) override {
        ns_popup::popup_mgr::instance().hide_all({popup_index::PVP_LOBBY, popup_index::PVP_ENTER});
    }
};

class state_shop_equipment : public arena_state {
    void enter(scene_pvp& in_scene) override {
        in_scene.controller()->refresh_global_buff(true);  // the lineup may have changed in the arena's lobby
        ns_shop_equipment::shop_equipment_mgr::instance().show_shop();
        ns_loading::loading_helper::instance().hide_when_ready();
    }

    void exit(scene_pvp&) override {
        ns_shop_equipment::shop_equipment_mgr::instance().hide_shop();
        pvp_info_mgr::instance().set_did_use_shop(true);
        pvp_connect_mgr::instance().battle_data_set();
    }
};

// Makes one side's units over as many frames as they need.
class state_make_team : public arena_state {
  public:
    state_make_team(team_type in_team, state_type in_next) : team_(in_team), next_(in_next) {}

  private:
    void enter(scene_pvp& in_scene) override {
        in_scene.controller()->refresh_global_buff(true);  // those of the opponent who was just loaded
        ns_scene_ingame::reserve_team(team_);
    }

    void execute(scene_pvp& in_scene, float in_time_elapsed) override {
        auto& team = *battle_mgr::instance().get_team(team_);
        if (!ns_scene_ingame::make_team(team, in_time_elapsed)) return;
        ns_unit::soldier::soldier_mgr::instance().event_obj_make.raise(team_);
        if (team_ == team_type::ENEMY_TEAM) {
            const int count = ns_scene_ingame::count_enemies();
            if (count < 1) return;
            ns_stage::stage_mgr::instance().set_monster_count_battle(count);
        }
        in_scene.change_state(next_);
    }

    team_type team_;
    state_type next_;
};

class state_find_enemy : public arena_state {
    static constexpr float RETRY_SEC_SEND_FAIL = 1.5f;

    // Without the player's record the search is refused, so that is asked for first.
    static bool send(bool in_is_show_loading) {
        auto& server = pvp_connect_mgr::instance();
        if (pvp_mgr::instance().my_league() < pvp_enum::LEAGUE_MIN)
            server.user_record_get(game_info_mgr::instance().uid());
        return server.config_get(pvp_enum::enable_send_type::START_BATTLE, in_is_show_loading);
    }

    void enter(scene_pvp&) override {
        auto& arena = pvp_mgr::instance();
        arena.reset_enemy_info();
        arena.show_matching();
        arena.show_wait_match();
        wait_ = response_wait({.retry_sec = 12, .giveup_sec = wait_sec()});
        is_sent_ = send(true);
        if (!is_sent_) wait_.retry_in(RETRY_SEC_SEND_FAIL);
    }

    void execute(scene_pvp&, float in_time_elapsed) override {
        if (is_battle_requested() || is_reading()) return;
        // A lost request is resent by itself. A second search would drop what the first has found.
        const auto action = wait_.update(in_time_elapsed, is_sent_);
        if (action == response_wait::action::RESEND) is_sent_ = send(false);
        if (action == response_wait::action::GIVE_UP) give_up();
    }

    // From then on the server takes a heart if the battle isn't fought.
    static bool is_battle_requested() {
        return pvp_mgr::instance().did_send_start_battle ||
               lib_network::http_connect_mgr::instance().is_exist(
                   ns_network::packet_enum::PVP_START_BATTLE_REQ);
    }

    // A late response to the first request would go on to open a battle, which would count as abandoned.
    static void give_up() {
        lib_network::http_connect_mgr::instance().remove_item_using_packet_name(
            ns_network::packet_enum::PVP_CONFIG_GET_REQ);
        ns_pvp::util_enemy_info_get::instance().cancel();
        ns_network::session::instance().hide_loading();
        pvp_mgr::instance().set_fail_outgame(pvp_enum::ERROR::FIND_ENEMY, true);
        show_disconnected();
    }

    void exit(scene_pvp&) override {
        game_event_mgr::instance().event_hud_visible.raise(true, true);
        ns_inventory::inventory_mgr::instance().event_inven_hud_visible.raise(true, false,
                                                                              team_type::MY_TEAM);
        ns_popup::popup_mgr::instance().hide_all({popup_index::PVP_MATCHING, popup_index::PVP_WAIT_MATCH});
    }

    response_wait wait_{{}};
    bool is_sent_ = false;
};

class state_make_etc : public arena_state {
    void enter(scene_pvp& in_scene) override {
        ns_scene_ingame::refresh_field();
        in_scene.change_state(state_type::BATTLE_READY);
    }
};

class state_battle_ready : public ns_scene_ingame::state_battle_ready<scene_pvp> {
    void enter(scene_pvp& in_scene) override {
        auto& battle = battle_mgr::instance();
        for (auto* team : {battle.team_my(), battle.team_enemy()})
            team->util_team().init_equipment_battle_list();
        ns_scene_ingame::state_battle_ready<scene_pvp>::enter(in_scene);
    }
};

class state_battle : public ns_scene_ingame::state_battle<scene_pvp> {
    void exit(scene_pvp& in_scene) override {
        ns_pvp::util_battle_log::instance().collect(in_scene.controller()->battle_time);
        ns_scene_ingame::state_battle<scene_pvp>::exit(in_scene);
    }
};

// Reports the battle. The response opens the round's result, which leaves the scene.
class state_report : public state_waiting {
  public:
    explicit state_report(pvp_enum::result_battle in_result) : result_(in_result) {}

  private:
    void enter(scene_pvp&) override {
        wait_.reset();
        pvp_connect_mgr::instance().reset_end_battle_state();
        pvp_connect_mgr::instance().pvp_end_battle(result_);
    }

    void execute(scene_pvp& in_scene, float in_time_elapsed) override {
        using enum pvp_connect_mgr::end_battle_state;
        auto& server = pvp_connect_mgr::instance();
        // The result of the last round leads on to that of the run, which is another response.
        if (server.state_end_battle() == SUCC || server.state_end_battle() == FAIL)
            return state_waiting::execute(in_scene, in_time_elapsed);
        const auto action = wait_.update(in_time_elapsed, server.state_end_battle() == WAITING);
        if (action == response_wait::action::RESEND) server.pvp_end_battle(result_);
        if (action == response_wait::action::GIVE_UP) give_up();
    }

    pvp_enum::result_battle result_;
    response_wait wait_{{.retry_sec = 8, .giveup_sec = 30}};
};

}  // namespace

brain::brain(scene_pvp& in_scene) : brain_with_states(in_scene) {
    using enum state_type;
    using std::make_unique;
    states.add_state(IDLE, make_unique<state_waiting>());
    states.add_state(SETTING, make_unique<state_setting>());
    states.add_state(CHECK_ING, make_unique<state_check_ing>());
    states.add_state(LOBBY, make_unique<state_lobby>());
    states.add_state(SHOP_EQUIPMENT, make_unique<state_shop_equipment>());
    states.add_state(MAKE_MY_TEAM, make_unique<state_make_team>(team_type::MY_TEAM, FIND_ENEMY));
    states.add_state(FIND_ENEMY, make_unique<state_find_enemy>());
    states.add_state(MAKE_ENEMY_TEAM, make_unique<state_make_team>(team_type::ENEMY_TEAM, MAKE_ETC));
    states.add_state(MAKE_ETC, make_unique<state_make_etc>());
    states.add_state(BATTLE_READY, make_unique<state_battle_ready>());
    states.add_state(BATTLE, make_unique<state_battle>());
    states.add_state(WIN, make_unique<state_report>(pvp_enum::result_battle::WIN));
    states.add_state(LOSE, make_unique<state_report>(pvp_enum::result_battle::LOSE));
}

}  // namespace ns_scene_pvp
