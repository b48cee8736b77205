/*
 * Builds the popup that explains a refusal such as maintenance, a ban or a second login. set_info
 * stores the exception type first, because str_title, str_desc and the community button all choose
 * by it. Texts come from the caller, from maintenance_mgr or from the language table, in an order
 * that depends on the type.
 */
#include "game/net/screens/server_exception_popup.h"

#include "engine/scene/binder.h"
#include "engine/text/label.h"
#include "game/app/game_info_mgr.h"
#include "game/core/containers/args.h"
#include "game/core/text/markup.h"
#include "game/device/lang/lang_mgr.h"
#include "game/device/web_view_mgr.h"
#include "game/net/session/maintenance_mgr.h"

using ns_maintenance::maintenance_mgr;

namespace ns_network {

REGISTER_COMPONENT(ns_network::server_exception_popup);

void server_exception_popup::bind(binder& b) {
    session_popup::bind(b);
    b.action("onCommunityClick", &server_exception_popup::onCommunityClick);
}

bool server_exception_popup::set_info(const args& in_args) {
    if (in_args.count() < 1) return false;
    // NONE is the fallback and gets the general error title and text below.
    exception_type_ = convert_to_type(in_args, 0, type::NONE);
    set_text(txt_title_, str_title());
    set_message(str_desc(convert_to_type<std::string>(in_args, 1)));
    // Has to come after set_message, which hides the player line.
    if (exception_type_ != type::MAINTENANCE && exception_type_ != type::BAN) show_player_info();
    end_play();
    return true;
}

std::string server_exception_popup::str_title() const {
    auto& lang = lang_mgr::instance();
    switch (exception_type_) {
        case type::MAINTENANCE:
            // The announced title wins over the language table. str_desc chooses its maintenance
            // text the same way, but only when the caller gave none.
            if (auto& title = maintenance_mgr::instance().str_stop_title; !title.empty()) return title;
            return lang.get_text("MAINTENANCE2");
        case type::USER_MAINTENANCE: return lang.get_text("MAINTENANCE2");
        case type::BAN: return lang.get_text("BAN");
        case type::DUPLICATE:
        case type::MACRO: return lang.get_text("DISCONNECT");
        case type::RELOGIN: return lang.get_text("RELOGIN");
        default: return lang.get_text("ERROR");
    }
}

// How in_text counts depends on the type: RELOGIN ignores it, BAN adds it below its own text, and
// the others show it alone. With the text "x", BAN gives its description, a blank line and x,
// while DUPLICATE gives just x.
std::string server_exception_popup::str_desc(const std::string& in_text) const {
    auto& lang = lang_mgr::instance();
    if (exception_type_ == type::RELOGIN) return lang.get_text("ERROR_RELOGIN");
    if (exception_type_ == type::BAN) {
        auto name = label::plain(game_info_mgr::instance().nickname_view());
        auto desc = format_text(lang.get_text("BAN_DESC"), str_emphasis(name));
        return in_text.empty() ? desc : format_text("{}\n\n{}", desc, in_text);
    }
    if (!in_text.empty()) return in_text;
    switch (exception_type_) {
        case type::MAINTENANCE:
            if (auto& message = maintenance_mgr::instance().str_stop_message; !message.empty())
                return message;
            return lang.get_text("MAINTENANCE_DESC");
        case type::DUPLICATE: return lang.get_text("DISCONNECT_DESC");
        case type::MACRO: return lang.get_text("MACRO_WARNING");
        case type::USER_MAINTENANCE: return lang.get_text("USER_MAINTENANCE_DESC");
        default: return lang.get_text("ERROR_NONE");
    }
}

void server_exception_popup::onCommunityClick() {
    if (!may_click()) return;
    const std::string& about_it = maintenance_mgr::instance().url;
    // The maintenance link needs both the type and a stored address; a ban opens the community
    // page even while a link is stored.
    lib_web_view::OpenUrlManager::OpenURLInBrowser(
        exception_type_ == type::MAINTENANCE && !about_it.empty() ? about_it : logic::enums::URL_COMMUNITY());
}

}  // namespace ns_network
