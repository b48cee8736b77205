#pragma once
#include "game/commerce/platform_enum.h"
#include "game/core/manager.h"

namespace ns_platform {

// The store that the game comes from: signing in and paying.
// to be built with game/commerce
class platform_mgr : public manager<platform_mgr> {
  public:
    platform_enum::login_type login_type() const { return login_type_; }
    void set_login_type(platform_enum::login_type in_type) { login_type_ = in_type; }
    bool restore_login_type(platform_enum::login_type in_type);  // not for a guest
    void save_login_type();
    void reset_login();
    bool is_login_enable() const { return is_login_enable_; }  // somebody waits for the player to sign in
    void set_is_login_enable(bool in_is) { is_login_enable_ = in_is; }
    bool logout(bool in_need_quit);

    bool is_mobile() const;
    std::string str_current_platform_name() const;
    std::string str_current_loing_type() const;
    bool iap_restore();

  private:
    platform_enum::login_type login_type_ = platform_enum::login_type::NONE;
    bool is_login_enable_ = false;
};

}  // namespace ns_platform
