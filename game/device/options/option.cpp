/*
 * Connects the buttons of the full options popup to the managers that do the work, on top of the
 * links that option_abstract handles. bind ties layout actions to handlers, and set_info decides
 * whether the intro button is offered. Opening and hiding the popup also report steps of a naming
 * guide quest. The manual save has the longest path: it needs an online session, puts up the
 * loading screen, and saves from a callback passed to the session's check.
 */
#include "game/device/options/option.h"

#include "engine/scene/binder.h"
#include "game/app/game_info_mgr.h"
#include "game/app/game_mgr.h"
#include "game/app/scenes/scene_index.h"
#include "game/app/scenes/scene_mgr.h"
#include "game/commerce/ads/ad_mgr.h"
#include "game/commerce/sign_in/platform_mgr.h"
#include "game/core/node_helpers.h"
#include "game/device/ab_mgr.h"
#include "game/liveops/attendance/attendance_mgr.h"
#include "game/liveops/quest/quest_info_mgr.h"
#include "game/liveops/unlock/contents_unlock_mgr.h"
#include "game/net/session/orv_mgr.h"
#include "game/net/session/session.h"
#include "game/save/save_data_mgr.h"
#include "game/ui/notices/notice_mgr.h"
#include "game/ui/notices/refuse.h"
#include "game/ui/popups/popup_index.h"
#include "game/ui/popups/popup_mgr.h"

REGISTER_COMPONENT(ns_option::option);

using ns_attendance::attendance_mgr;
using ns_popup::popup_enum;
using ns_popup::popup_mgr;
using ns_save_data::save_data_mgr;

namespace ns_option {

namespace {
// For a guide quest about the first name change, which does not exist yet.
void report_name_guide_step(ns_quest::quest_enum::step in_step) {
    auto& quest = ns_quest::quest_info_mgr::instance();
    // In any other quest state the report is dropped, so callers need no check of their own.
    if (quest.current_state() == ns_quest::quest_enum::state::ING)
        quest.set_step(ns_quest::quest_enum::guide::NICKNAME_CHANGE, in_step);
}
}  // namespace

void option::bind(binder& b) {
    // The base binds the version label and the shared links, which would be lost without this
    // call.
    option_abstract::bind(b);
    b.part("btn_intro", btn_intro_);
    b.action("onSaveClick", &option::onSaveClick);
    b.action("onRestoreClick", &option::onRestoreClick);
    b.action("onAttendanceDailyClick", &option::onAttendanceDailyClick);
    b.action("onAdStampClick", &option::onAdStampClick);
    b.action("onPushClick", &option::onPushClick);
    b.action("onCouponClick", &option::onCouponClick);
    b.action("onSnsClick", &option::onSnsClick);
    b.action("onIntroClick", &option::onIntroClick);
}

bool option::set_info(const args&) {
    // The intro ends in the lobby, where the next start would replace the run that was left for it.
    set_visible_obj(btn_intro_, !ns_scene::scene_mgr::instance().is_current_scene_battle());
    report_name_guide_step(ns_quest::quest_enum::step::NICKNAME_CHANGE_BTN_POPUP);
    return true;
}

bool option::hide(bool in_use_tween, bool in_use_esc) {
    // The base decides whether the popup hides. The quest step is reported whatever it answers,
    // and the answer is passed on unchanged.
    bool is_hiding = option_abstract::hide(in_use_tween, in_use_esc);
    report_name_guide_step(ns_quest::quest_enum::step::NICKNAME_CHANGE_TAB_1);
    return is_hiding;
}

void option::onRestoreClick() { ns_platform::platform_mgr::instance().iap_restore(); }

void option::onAttendanceDailyClick() {
    using ns_contents_unlock::contents_unlock_enum;
    auto& unlocks = ns_contents_unlock::contents_unlock_mgr::instance();
    if (unlocks.check_use_enable(contents_unlock_enum::index::ATTENDANCE, true))
        attendance_mgr::instance().show_daily();
}

void option::onAdStampClick() { ns_ad::ad_mgr::instance().show_stamp(); }

void option::onPushClick() { game_mgr::instance().show_coming_soon_popup({}); }

void option::onCouponClick() {
    // On a judge version the tap does nothing and shows no notice.
    if (!game_info_mgr::instance().is_judge_version())
        lib_orv::orv_mgr::instance().zindle_reward_token_request(false);
}

void option::onIntroClick() {
    using ns_scene::scene_enum;
    ns_scene::scene_mgr::instance().change_scene(
        ns_ab::ab_mgr::is_intro_battle_enable() ? scene_enum::index::INTRO_BATTLE : scene_enum::index::INTRO,
        {.shows_gauge = false});
}

// ---- manual save, locally and to the server

void option::onSaveClick() {
    const auto save = [] {
        // The loading screen comes down before the save, so it is already hidden when a failure
        // shows the error notice.
        ns_network::session::instance().hide_loading(true);
        if (!save_data_mgr::instance().save_manually()) ns_notice::notice_mgr::instance().show_error_notice();
    };
    auto& session = ns_network::session::instance();
    // The check would end the session, and with it a run in the Mimic Cellar.
    if (!session.is_online()) {
        // This exit comes before show_loading, so there is nothing to hide.
        ns_notice::refuse("DISCONNECT_DESC");
        return;
    }
    session.show_loading();
    // The loading screen comes down in one of two places: in the callback, or here when the check
    // returns false. A new way out has to hide it too.
    if (!session.check_exception("save_manual", {&save_data_mgr::instance(), save}, {.force = true}))
        session.hide_loading();
}

}  // namespace ns_option
