/*
 * Makes the shared name field mandatory: a tap on the dark layer doesn't hide the popup, and the
 * close button raises event_touch_back_btn. A valid name goes to the session, and the popup hides
 * when event_nickname_set_succ arrives.
 */
#include "engine/scene/component_kind.h"
#include "game/app/game_event_mgr.h"
#include "game/device/lang/nickname_mgr.h"
#include "game/net/account/screens/nickname_popup.h"
#include "game/net/session/session.h"

namespace ns_account {

// Chooses the first nickname. It is mandatory: closing it quits the game.
class nickname_make_popup : public nickname_popup {
  public:
    void init() override { set_is_hide_when_click_dark_layer(false); }
    void listen() override {
        nickname_popup::listen();
        on(ns_network::session::instance().event_nickname_set_succ, [this] { hide(); });
    }
    bool set_info(const args&) override {
        hide_texts();
        return true;
    }
    void onCloseClick() override { game_event_mgr::instance().event_touch_back_btn.raise(); }

  private:
    void onChooseClick() override {
        // An invalid name or a refused send leaves the flag unset, so the player can try again at
        // once.
        if (ns_nickname::nickname_mgr::check_enable(nickname()) &&
            ns_network::session::instance().nickname_set(nickname()))
            set_did_click(true);
    }
};

REGISTER_COMPONENT(ns_account::nickname_make_popup);

}  // namespace ns_account
