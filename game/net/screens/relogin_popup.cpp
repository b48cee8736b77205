#include "engine/scene/component_kind.h"
#include "game/core/containers/args.h"
#include "game/core/text/markup.h"
#include "game/device/lang/lang_mgr.h"
#include "game/net/screens/session_popup.h"
#include "game/net/session/version_mgr.h"

namespace ns_network {

// Asks for a new login, with an optional reason. The server's relogin request uses server_exception_popup, so
// this one has no popup index yet.
class relogin_popup : public session_popup {
  public:
    bool set_info(const args& in_args) override {
        auto& lang = lang_mgr::instance();
        auto reason = convert_to_type<std::string>(in_args, 0);
        auto& desc = lang.get_text("ERROR_RELOGIN");
        set_message(reason.empty() ? desc : format_text("{0}\n({1})", desc, reason));
        show_footer(
            str_label(lang.get_text("GAME_VERSION"), ns_version::version_mgr::instance().version_client()));
        end_play();
        return true;
    }
};

REGISTER_COMPONENT(ns_network::relogin_popup);

}  // namespace ns_network
