/*
 * Answers every log request with false and does nothing else: arguments are ignored, no packet is
 * built and nothing is queued. A caller that reads the result as "was it sent" therefore sees each
 * log as not sent.
 */
#include "game/save/log_connect_mgr.h"

namespace ns_log {

bool log_connect_mgr::debug_log(std::string_view) { return false; }
bool log_connect_mgr::pick_log(const ns_reward::reward_data_list&) { return false; }
bool log_connect_mgr::pick_count_after_max_log(int, int, int) { return false; }
bool log_connect_mgr::ad_watch_log(int) { return false; }
bool log_connect_mgr::stage_clear_log(int) { return false; }
bool log_connect_mgr::quest_clear_log(int) { return false; }
bool log_connect_mgr::log_reward_chest(int, const ns_reward::reward_data&) { return false; }
bool log_connect_mgr::equipment_count_log(int, int, int, int) { return false; }
bool log_connect_mgr::equipment_transcedence_log(int, int, int) { return false; }
bool log_connect_mgr::goods_log(reward_type, int, int64_t, int64_t, std::string_view) { return false; }
bool log_connect_mgr::goods_log_infinity(reward_type, int, std::string_view, std::string_view,
                                         std::string_view) {
    return false;
}
bool log_connect_mgr::goods_log(std::string_view) { return false; }
bool log_connect_mgr::goods_log_infinity(std::string_view) { return false; }
// The callback is destroyed without being called, so a caller must go by the false result and not
// wait for an answer.
bool log_connect_mgr::ftue_log(std::string_view, lib_network::callback_with_obj) { return false; }

}  // namespace ns_log
