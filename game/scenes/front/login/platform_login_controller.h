#pragma once
#include <string>

#include "engine/scene/component.h"
#include "game/commerce/platform_enum.h"

class button;

namespace ns_scene_login {

// The Google, Apple and guest buttons, on the title and in the account screen (template login/buttons). The
// group is hidden until it is asked to show, and again once a login is under way.
class platform_login_controller : public component {
  public:
    void bind(binder& b) override;
    void init() override;
    void listen() override;

    void show();  // unless a stored login, or the link that launched the app, makes the choice
    void show_select();
    void hide();

  private:
    bool try_auto_login();
    void onGoogleLoginClick();
    void onAppleLoginClick();
    void onGuestLoginClick();
    void onGuestLogin();
    void onSignInSucc(ns_platform::platform_enum::login_type in_type, const std::string& in_platform_id);
    void onSignInFail(const std::string& in_reason);

    ref<node> btn_google_;
    ref<button> btn_guest_;
};

}  // namespace ns_scene_login
