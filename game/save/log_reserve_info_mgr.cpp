/*
 * Names the one saved field, "items", for the archive, while the queue itself stays inert: adding,
 * loading and sending return false and the count is 0.
 */
#include "game/save/log_reserve_info_mgr.h"

namespace ns_log {

void log_reserve_info_mgr::saved_data::fields(archive& a) { a("items", items); }

bool log_reserve_info_mgr::load_from_save_data(saved_data) { return false; }
bool log_reserve_info_mgr::add_item(std::string_view, const std::vector<std::string>&) { return false; }
int log_reserve_info_mgr::count(std::string_view) const { return 0; }
bool log_reserve_info_mgr::send_server_all() { return false; }
void log_reserve_info_mgr::do_process() {}
void log_reserve_info_mgr::timer_stop() {}

}  // namespace ns_log
