#include "engine/scene/binder.h"
#include "game/app/game_event_mgr.h"
#include "game/app/game_mgr.h"
#include "game/commerce/sign_in/platform_mgr.h"
#include "game/net/session/session.h"
#include "game/scenes/front/login/platform_login_controller.h"
#include "game/ui/notices/refuse.h"
#include "game/ui/popups/popup.h"

using ns_platform::platform_mgr;

namespace ns_account {

// Links a guest account to a platform account, with which the player can sign in again.
class account_manage_popup : public ns_popup::popup {
  public:
    void bind(binder& b) override {
        popup::bind(b);
        b.part("login_controller", login_controller_);
    }
    void listen() override {
        on(ns_network::session::instance().event_platform_login_succ, [] { game_mgr::instance().relogin(); });
        // On the title, the sign-in step can begin or end behind this popup.
        auto& events = game_event_mgr::instance();
        on(events.event_platform_login, [this] { is_login_enable_prev_ = true; });
        on(events.event_platform_login_controller_hide, [this] { is_login_enable_prev_ = false; });
    }

    bool set_info(const args&) override {
        auto& platform = platform_mgr::instance();
        if (platform.login_type() != ns_platform::platform_enum::login_type::NONE)
            return ns_notice::refuse("CONNECTED_ALREADY");
        if (!is_login_enable_prev_) is_login_enable_prev_ = platform.is_login_enable();
        platform.set_is_login_enable(true);
        if (login_controller_) login_controller_->show_select();
        return true;
    }

  protected:
    bool hide_internal() override {
        if (is_login_enable_prev_) platform_mgr::instance().set_is_login_enable(*is_login_enable_prev_);
        is_login_enable_prev_.reset();
        return popup::hide_internal();
    }

  private:
    ref<ns_scene_login::platform_login_controller> login_controller_;
    std::optional<bool> is_login_enable_prev_;  // the sign-in flag to restore on close
};

REGISTER_COMPONENT(ns_account::account_manage_popup);

}  // namespace ns_account
