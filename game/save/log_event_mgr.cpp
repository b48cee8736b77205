/*
 * Turns down every event and revenue record with false; nothing is queued, and the two readiness
 * flags are not consulted.
 */
#include "game/save/log_event_mgr.h"

namespace ns_log {

bool log_event_mgr::send(std::string_view, bool) { return false; }
bool log_event_mgr::send_quest_clear(int) { return false; }
bool log_event_mgr::send_stage_clear(int) { return false; }
bool log_event_mgr::send_iap_purchase(std::string_view, double, std::string_view) { return false; }
bool log_event_mgr::send_ad_revenue(const ad_revenue&) { return false; }

}  // namespace ns_log
