/*
 * Stops the player until the game is updated. set_info builds the text, adds the demand as a
 * warning and reports the error to the session; from there the player can open the update page or
 * exit. Opening the page doesn't close the popup.
 */
#include "game/net/screens/update_popup.h"

#include "engine/scene/binder.h"
#include "engine/text/label.h"
#include "game/core/containers/args.h"
#include "game/core/text/markup.h"
#include "game/device/lang/lang_mgr.h"
#include "game/device/web_view_mgr.h"
#include "game/net/session/session.h"
#include "game/net/session/version_mgr.h"
#include "game/save/logs/ftue_log_mgr.h"

using ns_version::version_mgr;

namespace ns_network {

REGISTER_COMPONENT(ns_network::update_popup);

void update_popup::bind(binder& b) {
    session_popup::bind(b);
    b.action("onUpdateClick", &update_popup::onUpdateClick);
}

bool update_popup::set_info(const args& in_args) {
    if (in_args.count() < 2) return false;
    auto& lang = lang_mgr::instance();
    // Changes only the wording; both texts get the client's version first and the server's second.
    bool is_version_error = convert_to_type<bool>(in_args, 1);
    auto desc =
        format_text(lang.get_text(is_version_error ? "VERSION_ERROR" : "UPDATE_DESC"),
                    version_mgr::instance().version_client(), convert_to_type<std::string>(in_args, 0));
    set_message(desc, str_emphasis(lang.get_text("UPDATE_MUST")));
    session::instance().set_error();
    return true;
}

void update_popup::onUpdateClick() {
    if (may_click()) lib_web_view::OpenUrlManager::OpenURLInBrowser(version_mgr::instance().url());
}

void update_popup::leave() {
    // Logged before the base leaves, because that quits the game.
    ns_log::ftue_log_mgr::instance().step(ns_log::ftue_enum::step::UPDATE_EXIT);
    session_popup::leave();
}

}  // namespace ns_network
