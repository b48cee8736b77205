/*
 * Compares the client's version with the two versions set from the gate's response and shows the
 * matching popup. The setters must run before refresh(), which stores the resulting state;
 * is_update_need() only reads that state and so stays false until then. begin_login() clears the
 * state and allows the recommended update to be offered once more.
 */
#include "game/net/session/version_mgr.h"

#include "game/core/conf.h"
#include "game/device/lang/lang_mgr.h"
#include "game/net/session/session.h"
#include "game/net/session/util_network.h"
#include "game/save/logs/ftue_log_mgr.h"

using ns_log::ftue_enum;
using ns_log::ftue_log_mgr;
using ns_network::session;

CREATE_MANAGER(ns_version::version_mgr)

namespace ns_version {

version_mgr::version_mgr() : version_client_(conf::CLIENT_VERSION) {}

std::string version_mgr::str_version_client() const {
    return format_text(lang_mgr::instance().get_text("UPDATE_DESC_VERSION"), version_client_);
}

std::string version_mgr::str_version_view() const {
    return format_text("{0} {1}", lang_mgr::instance().get_text("GAME_VERSION"), version_client_);
}

bool version_mgr::is_update_need() const {
    return version_state_ == state::NEED_MAJOR_UPDATE || version_state_ == state::NEED_MINOR_UPDATE;
}

// Falls back to the built-in address while none has been set.
std::string version_mgr::url() const { return url_.empty() ? logic::enums::URL_GORSK() : url_; }

bool version_mgr::need_update(std::string_view in_version_server) const {
    auto found = util_network::check_version(in_version_server, version_client_);
    // A newer client or a version without exactly three parts counts as no update.
    return found == state::NEED_MAJOR_UPDATE || found == state::NEED_MINOR_UPDATE;
}

version_mgr::state version_mgr::calc_state() const {
    // What matters is which server version is ahead, not which number differs: client 1.2.0 with a
    // required 1.2.1 is a major update here, although check_version() calls that difference minor.
    // The required version is tested first, so it wins when both are ahead.
    if (need_update(version_server_update_major_)) return state::NEED_MAJOR_UPDATE;
    if (need_update(version_server_update_minor_)) return state::NEED_MINOR_UPDATE;
    return state::SAME;
}

void version_mgr::refresh() {
    version_state_ = calc_state();
    if (version_state_ == state::NEED_MAJOR_UPDATE) {
        ftue_log_mgr::instance().step(ftue_enum::step::UPDATE_POPUP, 1);
        // A required update puts the session into its error state before the popup appears, and
        // this branch repeats on every refresh().
        session::instance().set_error();
        session::instance().show_update_popup(version_server_update_major_, false);
    } else if (version_state_ == state::NEED_MINOR_UPDATE && !std::exchange(did_show_update_minor_, true)) {
        // The flag is set only when this state is reached, so the recommended update is offered
        // once per login however often refresh() runs.
        ftue_log_mgr::instance().step(ftue_enum::step::UPDATE_POPUP, 2);
        session::instance().show_update_minor_popup(version_server_update_minor_);
    }
}

}  // namespace ns_version
