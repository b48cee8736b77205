/*
 * Builds the entries of the lobby's popup queue. Each function pairs a type with a closure that
 * asks a manager to open the popup, and nothing opens until do_process is called. The closures
 * look up their manager at that moment and capture only plain values, so a waiting entry holds no
 * reference that could dangle.
 */
#include "game/ui/popups/reserve_data.h"

#include "game/commerce/ads/ad_mgr.h"
#include "game/commerce/offers/iap_condition_mgr.h"
#include "game/commerce/purchases/iap_mgr.h"
#include "game/liveops/attendance/attendance_mgr.h"
#include "game/liveops/unlock/contents_unlock_mgr.h"
#include "game/social/notice/notice_game_mgr.h"
#include "game/social/prompts/review_mgr.h"
#include "game/social/prompts/survey_mgr.h"

namespace ns_popup {

using type = popup_enum::reserve_type;

// The fields are filled by position: -1 is the key's default, repeated only to reach
// need_check_popup_show. False there lets it open over another popup.
reserve_data reserve_data_ad_stamp() {
    return {type::AD_STAMP, [] { return ns_ad::ad_mgr::instance().show_stamp(); }, -1, false};
}

reserve_data reserve_data_ad_stamp_get() {
    return {type::AD_STAMP_GET, [] { return ns_ad::ad_mgr::instance().show_stamp_get(); }, -1, false};
}

// The index is both the captured argument and the key, so is_same() tells index 3 from index 5 but
// matches two entries for 3.
reserve_data reserve_data_contents_unlock(int in_index) {
    return {type::CONTENTS_UNLOCK,
            [=] { return ns_contents_unlock::contents_unlock_mgr::instance().show_unlock_popup(in_index); },
            in_index};
}

// The flag is not part of the key, so is_same() matches entries that differ only in it.
reserve_data reserve_data_notice_game(bool in_need_send_packet) {
    return {type::NOTICE_GAME, [=] {
                return ns_notice_game::notice_game_mgr::instance().show_manage(in_need_send_packet, false);
            }};
}

reserve_data reserve_data_review() {
    return {type::REVIEW, [] { return ns_review::review_mgr::instance().show_request(); }};
}

reserve_data reserve_data_iap_condition(int in_index) {
    return {type::IAP_CONDITION,
            [=] { return ns_iap_condition::iap_condition_mgr::instance().show_overview(in_index); },
            in_index};
}

reserve_data reserve_data_package_effect(int in_iap_index) {
    return {type::PACKAGE_EFFECT,
            [=] { return ns_iap::iap_mgr::instance().show_package_effect(in_iap_index); }, in_iap_index};
}

// The type alone tells the boards apart, so the key stays -1. With a type other than the four
// below, do_process opens nothing and returns false.
reserve_data reserve_data_attendance(popup_enum::reserve_type in_type) {
    return {in_type, [=] {
                auto& boards = ns_attendance::attendance_mgr::instance();
                switch (in_type) {
                    case type::ATTENDANCE_NEWBIE: return boards.show_newbie();
                    case type::ATTENDANCE_DAILY: return boards.show_daily();
                    case type::ATTENDANCE_EVENT: return boards.show_event();
                    case type::ATTENDANCE_SPECIAL: return boards.show_special();
                    default: return false;
                }
            }};
}

reserve_data reserve_data_survey() {
    return {type::SURVEY, [] { return ns_survey::survey_mgr::instance().show_request(); }};
}

reserve_data reserve_data_beta_clear_all() {
    return {type::BETA_CLEAR_ALL, [] { return ns_survey::survey_mgr::instance().show_request_clear_all(); }};
}

}  // namespace ns_popup
