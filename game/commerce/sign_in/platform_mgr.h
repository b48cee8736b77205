#pragma once
#include <string>
#include <string_view>

#include "game/commerce/platform_enum.h"
#include "game/commerce/sign_in/store_types.h"
#include "game/core/manager.h"

namespace ns_iap {
struct iap_data;
}

namespace ns_platform {

// The game's interface to the platform's account and store services: it completes a guest or platform login
// for the session, remembers the login type on the device, and passes purchases to the store's controller.
class platform_mgr : public manager<platform_mgr> {
  public:
    void init() override;

    // ---- logging in. Only allowed while the login scene or the account screen waits for it.
    bool is_login_enable() const { return is_login_enable_; }
    void set_is_login_enable(bool in_is) { is_login_enable_ = in_is; }
    bool login_complete(platform_enum::login_type in_type, std::string_view in_platform_id);
    bool login_complete_using_secret(platform_enum::login_type in_type, std::string_view in_platform_id);
    bool guest_login();  // too early: false, and it is reserved for check_guest_login_reserved()
    // The server no longer accepts this device's account. Ask the player before the first of these.
    bool needs_new_account() const;
    bool guest_login_with_new_account();  // keeps the progress
    bool discard_local_account_then_guest_login();
    bool check_guest_login_reserved();
    bool clear_guest_login_reserved() { return std::exchange(is_guest_login_reserved_, false); }
    // Uploads the progress, then erases it here and returns to the title. Shows why if that isn't possible.
    bool logout(bool in_need_quit);

    // ---- the login type of this run, and that of the last platform login on this device
    platform_enum::login_type login_type() const { return login_type_; }
    void set_login_type(platform_enum::login_type in_type) { login_type_ = in_type; }
    bool restore_login_type(platform_enum::login_type in_type);  // ignores NONE
    platform_enum::login_type login_type_saved() const;
    void save_login_type();
    void clear_login_type();
    void reset_login();   // the next start shows the login buttons
    void set_unlinked();  // the player is a guest: no sign-in opens this account
    bool is_need_login_select() const;
    bool clear_need_login_select();
    std::string str_current_loing_type() const;

    // ---- the store
    bool is_mobile() const { return true; }
    bool is_ad_enable() const { return true; }
    std::string str_current_platform_name() const { return std::string(type_->platform_name()); }
    void iap_init();
    bool did_iap_init() const { return type_->did_iap_init(); }
    void iap_check_orders();  // on each arrival in the lobby
    bool iap_init_complete();
    bool iap_not_support();
    bool iap_buy(int in_list_index);
    bool iap_buy(std::string_view in_product_id);
    bool iap_buy(const ns_iap::iap_data* in_product);
    bool iap_restore();

  private:
    std::unique_ptr<type_abstract> type_;
    platform_enum::login_type login_type_ = platform_enum::login_type::NONE;
    bool is_login_enable_ = false;
    bool is_guest_login_reserved_ = false;
};

}  // namespace ns_platform
