/*
 * Answers at once without network traffic: requests return false, the returned copies are empty,
 * and a callback passed to load_fresh() is not called.
 */
#include "game/save/save_data_connect_mgr.h"

namespace ns_save_data {

bool save_data_connect_mgr::save(const str_items&, bool) { return false; }
bool save_data_connect_mgr::is_save_enable() const { return true; }
bool save_data_connect_mgr::load(bool) { return false; }
bool save_data_connect_mgr::load_fresh(callback_load_fresh) { return false; }
str_items save_data_connect_mgr::load_str_data(const lib_network::answer&, int) { return {}; }
void save_data_connect_mgr::reset() {}

}  // namespace ns_save_data
