/*
 * Queues checks by type and has one request under way at a time. exception_info_get() adds a
 * check, process() chooses between waiting, sending and reusing the recent response, and
 * onExceptionInfoGetAns() passes the answer's sections to the check_ methods, then runs the
 * callback and starts the next check. The queue, the type being sent and the time of the last good
 * answer link these steps. A true result from exception_info_get() means that the check is covered
 * or queued; the go-ahead itself is the callback.
 */
#include "game/net/session/util_server.h"

#include <algorithm>

#include "engine/base/clocks.h"
#include "game/app/game_info_mgr.h"
#include "game/app/game_mgr.h"
#include "game/app/scenes/scene_mgr.h"
#include "game/core/text/markup.h"
#include "game/core/time/time_mgr.h"
#include "game/device/lang/lang_enum.h"
#include "game/device/lang/lang_mgr.h"
#include "game/net/http/http_connect_mgr.h"
#include "game/net/http/packet_enum.h"
#include "game/net/session/maintenance_mgr.h"
#include "game/net/session/orv_mgr.h"
#include "game/net/session/session.h"
#include "game/net/session/util_network.h"
#include "game/save/stores/user_info_mgr.h"

using lib_network::http_connect_mgr;
using lib_network::response;
using ns_maintenance::maintenance_mgr;

namespace ns_network {

using exception_type = session::exception_type;

namespace {

// Nobody waits for a check without a callback, so a lost connection must not end the session. The login's
// next request does wait behind it, and the player should learn that there is no connection.
bool is_resent(const exception_info_data& in_request) {
    const bool is_awaited =
        in_request.callback_ok || ns_scene::scene_mgr::instance().is_current_scene_login();
    // process() uses the same result to decide whether a waiting check should expedite the request
    // that is already pending.
    return in_request.is_resend_enable || !is_awaited;
}

}  // namespace

bool util_server::exception_info_get(exception_info_data in_request) {
    if (!is_process_enable() || in_request.type.empty()) return false;
    // The old scene and its timers outlive a relogin for a moment. A check without a token would disconnect.
    if (session_.is_between_logins()) return false;
    if (!in_request.is_force && is_recent()) {
        // With no callback there is nobody to notify, so a recent good answer settles the check
        // whatever its type.
        if (!in_request.callback_ok) return true;
        if (is_exception_type_using_recent(in_request.type)) {
            // The callback runs before this function returns, so callers must have their own state
            // ready before they ask.
            in_request.callback_ok();
            return true;
        }
    }
    // Refusing a second check of the same type keeps types unique in the queue, which lets the
    // other methods find an entry by its type alone.
    if (is_exception_type_ing(in_request.type)) return false;
    exception_info_list_.push_back(in_request);
    return process(in_request.type);
}

// Sends the next check, unless one is pending or a recent response suffices. False if none can be sent.
bool util_server::process(std::string in_type) {
    // in_type is a copy because callers pass the type of a queue entry, which take() removes. The
    // loop ends once the type is no longer queued, for example when the callback below has called
    // reset() or the queue has run empty.
    while (is_exception_type_ing(in_type)) {
        if (!is_process_enable()) return false;
        auto& check = *std::ranges::find(exception_info_list_, in_type, &exception_info_data::type);
        // Only one request may be under way. This check stays in the queue, and
        // onExceptionInfoGetAns() comes back to the queue when the pending answer has passed.
        if (auto& http = http_connect_mgr::instance(); http.is_exist(packet_enum::EXCEPTION_INFO_GET_REQ)) {
            if (!is_resent(check)) http.expedite(packet_enum::EXCEPTION_INFO_GET_REQ);
            return true;
        }
        // Tested again here because an answer may have arrived while this check was waiting in the
        // queue.
        bool is_covered =
            !check.is_force && is_recent() && (!check.callback_ok || is_exception_type_using_recent(in_type));
        if (!is_covered) return send(check);
        // The entry leaves the queue before its callback runs, so the callback can ask for the
        // same type again without being refused as a duplicate.
        take(in_type).callback_ok();
        if (!exception_info_list_.empty()) in_type = exception_info_list_.front().type;
    }
    return true;
}

bool util_server::send(const exception_info_data& in_request) {
    lib_network::data_list fields;
    fields.add_item("type", in_request.type);
    fields.add_item("uid", game_info_mgr::instance().uid());
    fields.add_item("device_id", game_info_mgr::instance().device_id());
    fields.add_item("db_idx", session_.str_db_index());
    // Remembered so that the answer can be matched to its queue entry.
    exception_type_sending_ = in_request.type;
    if (http_connect_mgr::instance().send(packet_enum::EXCEPTION_INFO_GET_REQ, fields,
                                          {this, &util_server::onExceptionInfoGetAns},
                                          {.unique = true, .resend = is_resent(in_request)}))
        return true;
    // A check that could not be sent is dropped without running its callback, so the same type can
    // be requested again. in_request may refer to the removed entry and must not be used after
    // this.
    take(std::exchange(exception_type_sending_, {}));
    return false;
}

void util_server::onExceptionInfoGetAns(const response& in_response) {
    if (!in_response.is_ok()) {
        session_.disconnect("onExceptionInfoGetAns");
        return;
    }
    // The order and sizes must match the response, since all sections are read with one advancing
    // cursor. Of each section only the first group is used.
    struct {
        int size;
        bool (util_server::*is_passed)(const section&);
    } const SECTIONS[] = {
        {1, &util_server::check_maintenance}, {3, &util_server::check_ban},
        {2, &util_server::check_user_info},   {1, &util_server::check_user_maintenance},
        {1, &util_server::check_relogin},     {3, &util_server::check_ban}};  // the device's
    // Element 2 holds the echoed type, so the first section starts at element 3.
    int at = 2;
    for (auto& each : SECTIONS) {
        auto found = util_network::retrieve_packet(in_response, each.size, at);
        // The first section that is absent or blocks play ends the handling: no time is recorded
        // and no callback runs.
        if (found.empty() || !(this->*each.is_passed)(found.front())) return;
    }

    // Set only after every section has passed, so a recent answer is always a good one. It is set
    // before the callback, so checks started from there can already reuse it.
    exception_packet_received_time_ = clocks::real_time();
    // reset() clears the remembered type while a request may still be under way; the type echoed
    // in the answer then takes its place.
    auto type =
        exception_type_sending_.empty() ? in_response.text(2) : std::exchange(exception_type_sending_, {});
    // take() needs a non-empty queue, and reset() may have cleared it since the request was sent.
    if (exception_info_list_.empty()) return;
    take(type).callback_ok();
    // Tested again because the callback may have added checks or cleared the queue.
    if (!exception_info_list_.empty()) process(exception_info_list_.front().type);
}

bool util_server::is_exception_type_ing(std::string_view in_type) const {
    return std::ranges::find(exception_info_list_, in_type, &exception_info_data::type) !=
           exception_info_list_.end();
}

// Drops waiting checks without running their callbacks. With the time back at -1, the next check
// cannot reuse an answer from before the reset.
void util_server::reset() {
    exception_info_list_.clear();
    exception_type_sending_.clear();
    exception_packet_received_time_ = -1;
}

std::string util_server::check_ban_auto_internal() {
    auto& user = ns_user::user_info_mgr::instance();
    // A purchase value above 0 rules out the automatic ban whatever the balances are. Otherwise
    // only the first positive balance is named: dia 50 and mileage 3 give "dia 50".
    if (game_info_mgr::instance().iap_value() > 0) return {};
    if (user.dia() > 0) return format_text("dia {0}", user.dia());
    return user.mileage() > 0 ? format_text("mileage {0}", user.mileage()) : std::string();
}

bool util_server::is_process_enable() const {
    auto& info = game_info_mgr::instance();
    return !info.is_error() && !game_mgr::instance().did_quit() && !session_.is_reset_ing() &&
           info.lang_type() != lang_enum::lang_type::NONE;
}

bool util_server::is_recent() const {
    constexpr double EXCEPTION_PACKET_INTERVAL = 10;
    // An answer stored at 100 is recent at 109.9 but not at 110. The test against 0 is needed
    // because at a clock value of 5 the initial -1 would otherwise look only 6 old.
    return exception_packet_received_time_ >= 0 &&
           clocks::real_time() - exception_packet_received_time_ < EXCEPTION_PACKET_INTERVAL;
}

bool util_server::is_exception_type_using_recent(std::string_view in_type) {
    // Checks of these types run their callback on a recent answer. Any other type with a callback
    // waits for an answer of its own.
    for (std::string_view each :
         {"save_auto", "next_battle_scene", "pick_equipment", "pick", "pick_after_ad"}) {
        if (each == in_type) return true;
    }
    return false;
}

// Falls back to the first if none has that name.
exception_info_data util_server::take(std::string_view in_type) {
    // The list must not be empty, because the fallback would then move from and erase an entry
    // that does not exist.
    auto found = std::ranges::find(exception_info_list_, in_type, &exception_info_data::type);
    if (found == exception_info_list_.end()) found = exception_info_list_.begin();
    auto taken = std::move(*found);
    exception_info_list_.erase(found);
    return taken;
}

// ---- response sections

bool util_server::check_maintenance(const section& in_section) {
    using kind = maintenance_mgr::kind;
    auto& maintenance = maintenance_mgr::instance();
    auto type = static_cast<kind>(in_section.number(0));
    maintenance.set_type(type);
    maintenance.do_process();
    // Every kind except NONE fetches the message outside the login scene, but only MAINTENANCE
    // blocks play. The result is read from the manager after do_process(), not from the local
    // value.
    if (type != kind::NONE && !ns_scene::scene_mgr::instance().is_current_scene_login())
        lib_orv::orv_mgr::instance().get_gate_info(lib_orv::orv_enum::gate_info_type::MAINTENANCE_MSG);
    return maintenance.type() != kind::MAINTENANCE;
}

// Remaining seconds, permanent, and refund ban.
bool util_server::check_ban(const section& in_section) {
    constexpr int NO_BAN = -999;
    int seconds = in_section.number(0);
    bool is_forever = in_section.number(1) == 1;
    if (!is_forever) {
        // Must come before the next test, since -999 is also below 1 and would be handled as a ban
        // that has run out. A permanent ban skips both tests, so its seconds do not matter.
        if (seconds == NO_BAN) return true;
        if (seconds < 1) {
            session_.ban_end();
            return true;
        }
    }
    auto& lang = lang_mgr::instance();
    auto text = str_label(lang.get_text("REMAIN_TIME"),
                          is_forever ? lang.get_text("BAN_FOREVER")
                                     : ns_time::time_mgr::str_time(ns_time::time_mgr::type::NUM, seconds,
                                                                   {.use_color = false}));
    if (in_section.number(2) == 1)
        text += "\n" + str_label(lang.get_text("BAN_REASON"), lang.get_text("BAN_REASON_REFUND"));
    session_.server_exception(exception_type::BAN, text);
    return false;
}

// The login count, which another device may have raised, and the store's values.
bool util_server::check_user_info(const section& in_section) {
    if (ns_scene::scene_mgr::instance().is_current_scene_login()) return true;
    auto& info = game_info_mgr::instance();
    // Stored before the login counts are compared, so the value is updated even when the session
    // turns out to be a duplicate.
    info.set_iap_value(in_section.number(1));
    if (in_section.number(0) == info.login_count_from_server()) return true;
    session_.server_exception(exception_type::DUPLICATE, lang_mgr::instance().get_text("DUPLICATE_DESC"));
    return false;
}

bool util_server::check_user_maintenance(const section& in_section) {
    if (in_section.number(0) != 1) return true;
    session_.server_exception(exception_type::USER_MAINTENANCE);
    return false;
}

// The first login since the start already satisfies a relogin request.
bool util_server::check_relogin(const section& in_section) {
    bool is_first_login = ns_scene::scene_mgr::instance().is_current_scene_login() &&
                          game_info_mgr::instance().login_scene_show_count() < 2;
    // A value of 1 in the login scene passes while the scene has been shown once, but raises
    // RELOGIN from the second showing on.
    if (in_section.number(0) != 1 || is_first_login) return true;
    session_.server_exception(exception_type::RELOGIN);
    return false;
}

}  // namespace ns_network
