/*
 * Decides when records are uploaded without the player asking. A request to save_auto passes a
 * chain of refusals and a cooldown, then either uploads at once or waits through a delay timer and
 * the session's check before save_to_server hands over to save_data_mgr. pending_since_ marks that
 * wait, and requests arriving meanwhile are absorbed by it. A request refused by the cooldown
 * leaves a timer that calls save_auto again, while the periodic timer makes forced requests.
 */
#include "game/save/sync/save_data_auto_mgr.h"

#include "engine/base/clocks.h"
#include "game/app/scenes/scene_mgr.h"
#include "game/core/time/delay_timer_helper.h"
#include "game/net/session/session.h"
#include "game/save/save_data_mgr.h"
#include "game/save/stores/record_info_mgr.h"
#include "game/tools/operator/op_tool_settings.h"
#include "game/ui/popups/popup_index.h"
#include "game/ui/popups/popup_mgr.h"

using ns_delay_timer::delay_timer_helper;
using ns_network::session;
using ns_popup::popup_enum;

CREATE_MANAGER(ns_save_data::save_data_auto_mgr)

namespace ns_save_data {

namespace {
constexpr std::string_view TIMER_ID_SAVE_AUTO_TIMER = "save_auto_timer";
constexpr std::string_view TIMER_ID_SAVE_AUTO_DELAY = "save_auto_delay";
constexpr std::string_view TIMER_ID_SAVE_AUTO_AGAIN = "save_auto_again";
}  // namespace

bool save_data_auto_mgr::save_auto(const save_auto_options& in_options) {
    auto& saves = save_data_mgr::instance();
    auto& popups = ns_popup::popup_mgr::instance();
    if (ns_op_tool::op_tool_settings::current().is_op_tool) return false;  // only its Save button uploads
    if (!saves.is_process_local_enable() || session::instance().is_reset_ing()) return false;
    if (in_options.resend && !session::instance().is_online()) return false;
    if (saves.is_save_to_server_manual_ing() || ns_scene::scene_mgr::instance().is_current_scene_login() ||
        popups.is_show(popup_enum::index::SERVER_LOAD_CONFIRM) || popups.is_show(popup_enum::index::SAVE_ING))
        return false;
    saves.save_waiting();  // the files don't wait for the upload's turn
    // A request that meets a pending upload counts as served, even a direct or forced one. Once 30
    // seconds have passed the mark no longer holds, and a new request goes on from here.
    if (pending_since_ >= 0 && clocks::real_time() - pending_since_ < PENDING_MAX) return true;
    if (!should_allow_save_auto(in_options.direct || in_options.force)) return false;

    if (in_options.reset_timer) save_auto_timer_start();
    if (in_options.save_client)
        saves.save_all(false);
    else
        ns_record::record_info_mgr::instance().save(true);
    // Set when the request passes, not when the server has answered, so a failed upload starts the
    // cooldown too.
    last_save_auto_time_ = clocks::game_time();
    if (in_options.direct) return save_to_server(in_options.resend);

    pending_since_ = clocks::real_time();
    return delay_timer_helper::instance().start_using_sec(
        TIMER_ID_SAVE_AUTO_DELAY, save_data_enum::SAVE_DELAY, true, *this,
        [this, in_options] { check(in_options.resend); }, false);
}

bool save_data_auto_mgr::should_allow_save_auto(bool in_is_force) {
    // With the last pass at 100 and the clock at 103, rest is 7, so the retry comes 7 seconds
    // later. Refusals raise the count from 0 to 11, after which the twelfth request passes even
    // within the cooldown.
    double rest = last_save_auto_time_ + SAVE_AUTO_COOLDOWN - clocks::game_time();
    if (in_is_force || save_auto_request_count_ > REQUEST_COUNT_MAX || rest <= 0) return true;
    ++save_auto_request_count_;
    // A refused request is retried after the cooldown.
    delay_timer_helper::instance().start_using_sec(
        TIMER_ID_SAVE_AUTO_AGAIN, static_cast<float>(rest), false, *this, [this] { save_auto({}); }, false);
    return false;
}

void save_data_auto_mgr::check(bool in_is_resend_enable) {
    bool is_asked = session::instance().check_exception(
        "save_auto", {this, [this, in_is_resend_enable] { save_to_server(in_is_resend_enable); }},
        {.resend = in_is_resend_enable});
    // If the mark stayed set here, later requests would be absorbed for up to 30 seconds by an
    // upload that isn't coming.
    if (!is_asked) pending_since_ = -1;
}

bool save_data_auto_mgr::save_to_server(bool in_is_resend_enable) {
    // From here on a new request is no longer covered by this upload and has to pass the cooldown
    // itself.
    pending_since_ = -1;
    save_auto_request_count_ = 0;
    return save_data_mgr::instance().save_to_server(in_is_resend_enable);
}

bool save_data_auto_mgr::save_auto_timer_start() {
    return delay_timer_helper::instance().start_using_sec(
        TIMER_ID_SAVE_AUTO_TIMER, SAVE_AUTO_TIMER, true, *this, [this] {
            save_auto_timer_start();  // an upload may be refused now, such as without a connection
            save_auto({.save_client = true, .force = true});
        });
}
bool save_data_auto_mgr::save_auto_timer_stop() {
    return delay_timer_helper::instance().remove_item_using_sec(TIMER_ID_SAVE_AUTO_TIMER);
}

void save_data_auto_mgr::reset() {
    // A delay or retry left running would act for the session that has ended. The periodic timer
    // is left alone; save_auto_timer_stop ends it.
    auto& delays = delay_timer_helper::instance();
    delays.remove_item_using_sec(TIMER_ID_SAVE_AUTO_DELAY);
    delays.remove_item_using_sec(TIMER_ID_SAVE_AUTO_AGAIN);
    pending_since_ = -1;
    save_auto_request_count_ = 0;
}

}  // namespace ns_save_data
