#pragma once
#include <string_view>

#include "game/core/manager.h"
#include "game/modes/arena/pvp_enum.h"
#include "game/net/http/response.h"
#include "game/save/save_data_enum.h"

namespace lib_network {
class data_list;
}

namespace ns_pvp {

struct pvp_user_info;

// Sends the arena's requests and handles their responses; those of the opponent search are in
// util_enemy_info_get. A request returns false when it was not sent: the arena is locked, the request makes
// no sense now, or one of its name is still pending.
class pvp_connect_mgr : public manager<pvp_connect_mgr> {
  public:
    static constexpr int PVP_START_RESULT_KEY_SHORTAGE = -96;

    enum class end_battle_state { NONE, WAITING, SUCC, FAIL };

    // ---- the season and the records
    bool config_get(pvp_enum::enable_send_type in_send_type, bool in_is_show_loading);
    bool config_get_after_delay();  // a few random seconds, so that not all clients ask at once
    bool standard_get();            // false once they are held
    bool user_record_get(std::string_view in_uid);
    bool season_reward_take_all();
    void season_reward_take_all_after_delay();

    // ---- keys. The server's count replaces the device's.
    bool pvp_key_get();
    bool pvp_key_ad();

    // ---- a run
    bool pvp_ing_get();      // asks for the round, the hearts and an unreported battle
    bool battle_data_set();  // uploads the team's snapshot
    bool pvp_start_battle(const pvp_user_info& in_enemy);
    bool pvp_end_battle(pvp_enum::result_battle in_result);
    end_battle_state state_end_battle() const { return state_end_battle_; }
    void reset_end_battle_state() { state_end_battle_ = end_battle_state::NONE; }
    bool pvp_end();  // also true while it is pending

    // Queues a unique request that is sent again until a response arrives.
    static bool send(std::string_view in_packet, const lib_network::data_list& in_fields,
                     lib_network::callback_with_obj in_callback);
    static lib_network::data_list make_fields();  // the player's "uid"

  private:
    using response = lib_network::response;

    bool send_if_unlocked(std::string_view in_packet, const lib_network::data_list& in_fields,
                          void (pvp_connect_mgr::*in_on_response)(const response&));
    void onConfigGetAns(const response& in_response);
    bool do_after_config(pvp_enum::enable_send_type in_send_type);
    void onStandardGetAns(const response& in_response);
    void onUserRecordGetAns(const response& in_response);
    void onSeasonRewardTakeAns(const response& in_response);
    void onKeyGetAns(const response& in_response);
    void onKeyAdRepeatedAns(const response& in_response);
    void onKeyAdAns(const response& in_response);
    void onIngGetAns(const response& in_response);
    void onStartAns(const response& in_response);
    void onMakeSaveStrComplete(const ns_save_data::str_items& in_copies);
    void onStartBattleAns(const response& in_response);
    void onEndBattleAns(const response& in_response);
    void onEndAns(const response& in_response);

    bool did_show_loading_ = false;  // for the configuration, since the player waits for it
    end_battle_state state_end_battle_ = end_battle_state::NONE;
};

}  // namespace ns_pvp
