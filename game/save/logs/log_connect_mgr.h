#pragma once
#include <string_view>

#include "engine/base/event.h"
#include "game/core/manager.h"
#include "game/economy/rewards/reward_enum.h"
#include "game/net/http/response.h"

namespace ns_reward {
class reward_data;
class reward_data_list;
}  // namespace ns_reward

namespace ns_log {

// Sends gameplay logs to the game server, ignoring the responses. False means that nothing was sent.
class log_connect_mgr : public manager<log_connect_mgr> {
  public:
    using reward_type = ns_reward::reward_enum::type;

    // Each change of integer goods, with its reason, whether or not it can be sent.
    event<int, int64_t, std::string_view> event_goods_change;

    bool debug_log(std::string_view in_text);  // reports a client error; never include a secret
    bool pick_log(const ns_reward::reward_data_list& in_rewards);
    bool pick_count_after_max_log(int in_main_type, int in_value, int in_result);
    bool ad_watch_log(int in_ad_index);
    bool stage_clear_log(int in_stage);
    bool quest_clear_log(int in_quest_index);
    bool log_reward_chest(int in_ad_index, const ns_reward::reward_data& in_reward);
    bool equipment_count_log(int in_equipment_index, int in_value, int in_result, int in_lv);
    bool equipment_transcedence_log(int in_equipment_index, int in_lv, int in_transcendence_lv);

    // Logs a change of goods and the new balance, in batches of ten. Gold is not logged.
    bool goods_log(reward_type in_type, int in_index, int64_t in_value, int64_t in_result,
                   std::string_view in_detail);
    bool goods_log_infinity(reward_type in_type, int in_index, std::string_view in_value,
                            std::string_view in_result, std::string_view in_detail);
    bool goods_log(std::string_view in_param);  // a batch from log_reserve_info_mgr
    bool goods_log_infinity(std::string_view in_param);

    bool ftue_log(std::string_view in_rows, lib_network::callback_with_obj in_callback);
};

}  // namespace ns_log
