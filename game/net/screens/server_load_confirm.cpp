/*
 * Asks whether to go on with the server's save and, on a yes, fetches and loads it. onLoadClick
 * shows the loading notice and starts load_fresh, whose answer arrives in onLoaded. Success raises
 * event_server_save_data_load_succ and closes the popup; a failure goes through end, which
 * disconnects the session. Declining runs through the exit button and leave.
 */
#include "engine/scene/binder.h"
#include "engine/text/label.h"
#include "game/app/game_event_mgr.h"
#include "game/app/game_mgr.h"
#include "game/core/containers/args.h"
#include "game/core/text/markup.h"
#include "game/device/lang/lang_mgr.h"
#include "game/net/screens/session_popup.h"
#include "game/net/session/session.h"
#include "game/save/sync/save_data_connect_mgr.h"
#include "game/save/sync/util_recent_state.h"

using ns_save_data::save_data_connect_mgr;
using ns_save_data::str_items;
using ns_save_data::util_recent_state;

namespace ns_network {

// Offers to load the server's save when it is ahead of this device's. Arguments: its summary, its records and
// its save time.
class server_load_confirm : public session_popup {
  public:
    void bind(binder& b) override {
        session_popup::bind(b);
        b.action("onLoadClick", &server_load_confirm::onLoadClick);
    }

    bool set_info(const args& in_args) override {
        // All three arguments must be there, though only the third, the save time, is shown.
        if (in_args.count() < 3) return false;
        auto& lang = lang_mgr::instance();
        auto time =
            format_text("{0}({1})", convert_to_type<std::string>(in_args, 2), game_mgr::instance().str_utc());
        set_message(format_text("{0}\n{1}\n\n{2}", lang.get_text("SERVER_LOAD_DESC_1"),
                                lang.get_text("SERVER_LOAD_DESC_2"), lang.get_text("SERVER_LOAD_DESC_3")),
                    str_emphasis(format_text(lang.get_text("SERVER_LOAD_TIME"), time)));
        return true;
    }

  private:
    // Fetches the records again, since time has passed.
    void onLoadClick() {
        set_did_click(true);
        session::instance().show_loading({.show_msg = false});
        // A false return counts as a failed send and ends the session at once, so the loading
        // notice doesn't stay up.
        if (!save_data_connect_mgr::instance().load_fresh({this, &server_load_confirm::onLoaded}))
            end("server load fresh send fail");
    }

    void onLoaded(const str_items& in_copies) {
        // With no records the load isn't even tried; both cases end the same way.
        if (in_copies.empty() || !util_recent_state::load_server_copy(in_copies))
            return end("server load fail");
        session::instance().hide_loading(true);
        // Raised after the loading notice is hidden, so one that a listener puts up isn't taken
        // down again here.
        session::instance().event_server_save_data_load_succ.raise();
        hide();
    }

    // Clears the loading notice and this popup before disconnect brings up its own.
    void end(std::string_view in_reason) {
        session::instance().hide_loading(true);
        hide();
        session::instance().disconnect(in_reason);
    }

    // Declining counts as the back button instead of quitting the game. onExitClick has already
    // checked the click.
    void leave() override { game_event_mgr::instance().event_touch_back_btn.raise(); }
    void onInquiryClick() override {
        if (may_click()) game_mgr::instance().show_inquiry_popup();
    }
};

REGISTER_COMPONENT(ns_network::server_load_confirm);

}  // namespace ns_network
