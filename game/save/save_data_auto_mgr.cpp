/*
 * Answers each call at once with false, without using the arguments or starting a timer or upload.
 */
#include "game/save/save_data_auto_mgr.h"

namespace ns_save_data {

bool save_data_auto_mgr::save_auto(bool, bool, bool, bool, bool) { return false; }
bool save_data_auto_mgr::save_auto_timer_start() { return false; }
bool save_data_auto_mgr::save_auto_timer_stop() { return false; }
void save_data_auto_mgr::reset() {}

}  // namespace ns_save_data
