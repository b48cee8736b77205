/*
 * Answers without contacting the gate: requests return false, both ids are empty, which for
 * network_id means a guest, and the language is fixed.
 */
#include "game/net/orv_mgr.h"

namespace lib_orv {

bool orv_mgr::get_gate_info(orv_enum::gate_info_type, int) { return false; }
bool orv_mgr::user_check() { return false; }
bool orv_mgr::iap_log(std::string_view) { return false; }
bool orv_mgr::zindle_reward_token_request(bool) { return false; }
std::string orv_mgr::str_lang() const { return "English"; }
std::string orv_mgr::device_id() const { return {}; }
std::string orv_mgr::network_id() const { return {}; }

}  // namespace lib_orv
