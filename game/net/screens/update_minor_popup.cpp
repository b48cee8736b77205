/*
 * Tells the player that a newer version exists and lets them carry on without it. set_info puts
 * the new version number next to the client's own. The update button opens a browser but leaves
 * the popup open, so going on still takes onCloseClick.
 */
#include "engine/scene/binder.h"
#include "engine/text/label.h"
#include "game/app/scenes/scene_mgr.h"
#include "game/core/containers/args.h"
#include "game/device/lang/lang_mgr.h"
#include "game/device/web_view_mgr.h"
#include "game/net/screens/session_popup.h"
#include "game/net/session/session.h"
#include "game/net/session/version_mgr.h"

using ns_version::version_mgr;

namespace ns_network {

// Offers an optional update. Argument: the new version number.
class update_minor_popup : public session_popup {
  public:
    void bind(binder& b) override {
        session_popup::bind(b);
        b.action("onUpdateClick", &update_minor_popup::onUpdateClick);
    }

    bool set_info(const args& in_args) override {
        if (in_args.count() < 1) return false;
        set_message(format_text(lang_mgr::instance().get_text("UPDATE_DESC"),
                                version_mgr::instance().version_client(),
                                convert_to_type<std::string>(in_args, 0)));
        return true;
    }

    // The boot waits for this popup to close.
    void onCloseClick() override {
        // The base handler runs first, so the event goes out after the popup has dealt with its
        // closing.
        session_popup::onCloseClick();
        // Elsewhere nothing waits for this step, and the event would announce a part of the login
        // in the middle of play.
        if (ns_scene::scene_mgr::instance().is_current_scene_login())
            session::instance().event_gate_info_get_succ.raise();
    }

  private:
    void onUpdateClick() { lib_web_view::OpenUrlManager::OpenURLInBrowser(version_mgr::instance().url()); }
};

REGISTER_COMPONENT(ns_network::update_minor_popup);

}  // namespace ns_network
