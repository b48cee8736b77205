/*
 * Connects profile pictures and frames to the shared cosmetic stores and opens the profile popups.
 * Each kind has a manager that names itself and returns my team's store, and a static lookup that
 * picks my store or the enemy's by team. The popup takes a finished card; onLoadUserDataAns builds
 * one from a server response and passes it to the same show_profile_popup.
 */
#include "game/meta/collections/cosmetics/profile_mgr.h"

#include "engine/base/log.h"
#include "game/app/game_info_mgr.h"
#include "game/battle/flow/teams/team_mgr.h"
#include "game/device/lang/lang_mgr.h"
#include "game/meta/collections/cosmetics/profile_user_data.h"
#include "game/net/http/response.h"
#include "game/net/session/session.h"
#include "game/save/sync/save_data_connect_mgr.h"
#include "game/save/sync/util_profile.h"
#include "game/ui/notices/notice_mgr.h"
#include "game/ui/popups/popup_index.h"
#include "game/ui/popups/popup_mgr.h"

CREATE_MANAGER(ns_profile::profile_mgr)
CREATE_MANAGER(ns_profile::profile_info_mgr_my)
CREATE_MANAGER(ns_profile::profile_info_mgr_enemy)
CREATE_MANAGER(ns_profile_frame::profile_frame_mgr)
CREATE_MANAGER(ns_profile_frame::profile_frame_info_mgr_my)
CREATE_MANAGER(ns_profile_frame::profile_frame_info_mgr_enemy)

REGISTER_TABLE(ns_profile::local_data);
REGISTER_TABLE(ns_profile_frame::local_data);

namespace ns_profile {

std::string profile_mgr::str_type() const { return lang_mgr::instance().get_text("PROFILE"); }

ns_cosmetic::cosmetic_store& profile_mgr::my_store() const { return profile_info_mgr_my::instance(); }

bool profile_mgr::show_profile_popup(std::string_view in_uid) {
    if (in_uid.empty()) return false;
    // The player's own id opens the team's info popup, with no request for data that is already on
    // the device.
    if (game_info_mgr::instance().is_me(in_uid)) return ns_team::team_mgr::instance().show_info_popup();
    return profile_connect_mgr::load_user_data(in_uid);
}

bool profile_mgr::show_profile_popup(const profile_user_data& in_card, ns_popup::popup_enum::layer in_layer) {
    return ns_popup::popup_mgr::instance().show(ns_popup::popup_enum::index::PROFILE, {in_card}, in_layer);
}

bool profile_mgr::show_pic_select() {
    return ns_popup::popup_mgr::instance().show(ns_popup::popup_enum::index::PROFILE_PIC_SELECT);
}

profile_info_mgr* profile_info_mgr::get_info_mgr(team_type in_team) {
    if (in_team == team_type::MY_TEAM) return &profile_info_mgr_my::instance();
    if (in_team == team_type::ENEMY_TEAM) return &profile_info_mgr_enemy::instance();
    // Any other team has no store. The static getters below turn this null into plain values, so
    // their callers need no check of their own.
    return nullptr;
}

int profile_info_mgr::get_equip_index(team_type in_team) {
    const auto* store = get_info_mgr(in_team);
    // Returns -1 and not 0 for a missing store, because 0 is the default picture and would look
    // like a real choice.
    return store ? store->equip_index() : -1;
}

int profile_info_mgr::get_have_count(team_type in_team) {
    const auto* store = get_info_mgr(in_team);
    return store ? store->count() : 0;
}

void profile_info_mgr::on_equip_change() {
    // The base step comes first, so the new picture is saved and announced before the profile
    // call.
    profile_store::on_equip_change();
    profile_connect_mgr::user_profile_set();
}

bool profile_connect_mgr::user_profile_set() {
    log_debug("ns_profile.profile_connect_mgr", "user_profile_set");
    return true;
}

bool profile_connect_mgr::load_user_data(std::string_view in_uid) {
    log_debug("ns_profile.profile_connect_mgr", "load_user_data in_uid : {}", in_uid);
    return false;
}

void profile_connect_mgr::onLoadUserDataAns(const lib_network::response& in_response) {
    using ns_save_data::save_data_connect_mgr;
    // Hidden before the response is examined, so the loading display goes away on success and on
    // failure alike.
    ns_network::session::instance().hide_loading();
    if (in_response.is_ok()) {
        const auto copies =
            save_data_connect_mgr::load_str_data(in_response, save_data_connect_mgr::LOAD_ANS_STR_INDEX);
        // A good response may still yield no card. That case falls through to the same error
        // notice as a failed response; only a shown card returns early.
        if (const auto card = ns_save_data::util_profile::make_profile_data(copies)) {
            profile_mgr::instance().show_profile_popup(*card, ns_popup::popup_enum::layer::POPUP_TOP);
            return;
        }
    }
    ns_notice::notice_mgr::instance().show_error_notice();
}

}  // namespace ns_profile

namespace ns_profile_frame {

std::string profile_frame_mgr::str_type() const { return lang_mgr::instance().get_text("FRAME"); }

ns_cosmetic::cosmetic_store& profile_frame_mgr::my_store() const {
    return profile_frame_info_mgr_my::instance();
}

profile_frame_info_mgr* profile_frame_info_mgr::get_info_mgr(team_type in_team) {
    if (in_team == team_type::MY_TEAM) return &profile_frame_info_mgr_my::instance();
    if (in_team == team_type::ENEMY_TEAM) return &profile_frame_info_mgr_enemy::instance();
    // As with pictures, a team that is neither mine nor the enemy's has no frame store, and the
    // getters below answer -1 for the worn frame and 0 for the count.
    return nullptr;
}

int profile_frame_info_mgr::get_equip_index(team_type in_team) {
    const auto* store = get_info_mgr(in_team);
    return store ? store->equip_index() : -1;
}

int profile_frame_info_mgr::get_have_count(team_type in_team) {
    const auto* store = get_info_mgr(in_team);
    return store ? store->count() : 0;
}

}  // namespace ns_profile_frame
