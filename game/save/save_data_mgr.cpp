#include "game/save/save_data_mgr.h"

namespace ns_save_data {

void save_data_mgr::init() {}

save_data_interface* save_data_mgr::get_item(type) const { return nullptr; }
save_data_interface* save_data_mgr::get_item_enemy(type) const { return nullptr; }
save_data_mgr::type_list save_data_mgr::index_list() const { return {}; }
save_data_mgr::type_list save_data_mgr::index_enemy_list() const { return {}; }
std::string_view save_data_mgr::str_name_for_server(type) const { return {}; }
save_data_mgr::type save_data_mgr::get_type(std::string_view) const { return type::NONE; }
bool save_data_mgr::reset_all() { return false; }
bool save_data_mgr::reset_all_enemy() { return false; }

bool save_data_mgr::save_local(save_data_interface&, bool, bool) { return false; }
bool save_data_mgr::save_all() { return true; }
bool save_data_mgr::load(type) { return false; }
bool save_data_mgr::load_all(const type_list&) { return false; }
bool save_data_mgr::is_process_local_enable() const { return true; }

bool save_data_mgr::save_auto() { return false; }
bool save_data_mgr::save_auto(bool, bool, bool, bool, bool) { return false; }
bool save_data_mgr::save_auto_timer_start() { return false; }
bool save_data_mgr::save_auto_timer_stop() { return false; }

bool save_data_mgr::save_to_server(bool, const type_list&) { return false; }
bool save_data_mgr::save_to_server_direct(bool, const type_list&) { return false; }
bool save_data_mgr::make_save_str(callback_copies, const type_list&) { return false; }
void save_data_mgr::set_is_save_to_server_manual_ing(bool in_is) { is_save_to_server_manual_ing_ = in_is; }
bool save_data_mgr::save_to_server_fail(std::string_view) { return false; }

bool save_data_mgr::load_from_server(const str_items&) { return false; }
bool save_data_mgr::load_using_server_str(ns_team::team_enum::team_type, const str_items&) { return false; }

}  // namespace ns_save_data
