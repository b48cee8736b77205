/*
 * Maps the player's goods and the init flag to their keys in the save. Ordinary goods and the
 * BBNumber ones are kept in two separate collections, each with its own item type. The manager's
 * other methods here hold no state: queries answer with zero, false or an empty value, and changes
 * return false.
 */
#include "game/save/user_info_mgr.h"

namespace ns_user {

void user_info_mgr::goods_item::fields(archive& a) {
    a("goods_type_", goods_type_);
    // The key differs from the "value_" of the other item type, though both members are called
    // value. The string is what ties the member to stored data, so it must stay even if the member
    // is renamed.
    a("value_e_", value);
}
void user_info_mgr::goods_infinity_item::fields(archive& a) {
    a("goods_type_", goods_type_);
    a("value_", value);
}
void user_info_mgr::saved_data::fields(archive& a) {
    a("goods", goods);
    a("goods_infinity", goods_infinity);
    a("did_init", did_init);
}

void user_info_mgr::init() {}
bool user_info_mgr::load_from_save_data(saved_data) { return false; }
std::string user_info_mgr::save_to_log() { return {}; }
bool user_info_mgr::check_exception() { return false; }
void user_info_mgr::set_did_init(bool) {}
int64_t user_info_mgr::get_goods(goods_type) const { return 0; }
BBNumber user_info_mgr::get_goods_infinity(goods_type) const { return {}; }
bool user_info_mgr::has_goods(goods_type, BBNumber) const { return false; }
bool user_info_mgr::add_goods(goods_type, int64_t, bool, std::string_view) { return false; }
bool user_info_mgr::add_goods(goods_type, BBNumber, bool, std::string_view) { return false; }
bool user_info_mgr::add_goods_using_max(goods_type, BBNumber, bool, std::string_view) { return false; }
bool user_info_mgr::sub_goods(goods_type, int64_t, bool, bool, std::string_view, bool) { return false; }
bool user_info_mgr::sub_goods(goods_type, BBNumber, bool, bool, std::string_view, bool) { return false; }
bool user_info_mgr::set_goods(goods_type, int64_t, std::string_view, bool) { return false; }
bool user_info_mgr::set_goods(goods_type, BBNumber, std::string_view) { return false; }
bool user_info_mgr::key_pvp_add(int64_t, bool, std::string_view, bool, int) { return false; }
bool user_info_mgr::key_dungeon_mimic_add(int64_t, bool, std::string_view, bool) { return false; }

}  // namespace ns_user
