#pragma once
#include <string>
#include <string_view>

#include "engine/base/event.h"
#include "game/core/manager.h"
#include "game/net/answer.h"
#include "game/net/data_list.h"

namespace ns_network {

// What the player is to the game server while the game runs: who is signed in, and what came of it. Everybody
// who gives up on the server ends the session here, and only the first one counts.
class session : public manager<session> {
  public:
    // ---- the way in, each raised once its step has succeeded
    event<> event_gate_info_get_succ;
    event<> event_service_terms_succ;
    event<> event_platform_login_succ;
    event<> event_account_make;  // there is no account yet, or no longer
    event<> event_account_make_succ;
    event<> event_login_succ;
    event<> event_login_select;  // the player has to choose again how to sign in
    event<> event_basic_info_get_succ;
    event<> event_server_save_data_load_succ;
    event<bool> event_nickname_exist;
    event<> event_nickname_set_succ;

    const std::string& access_token() const { return access_token_; }
    bool has_access_token() const { return !access_token_.empty(); }
    void set_access_token(std::string_view in_token) { access_token_ = in_token; }
    bool receive_access_token(const lib_network::answer& in_answer, int in_index);
    void reset_auth() { access_token_.clear(); }

    const std::string& platform_ticket() const {
        return platform_ticket_;
    }  // of the last sign-in with a platform
    void set_platform_ticket(std::string_view in_ticket) { platform_ticket_ = in_ticket; }
    int db_index() const {
        return db_index_;
    }  // which of the server's databases has the player; -1: none yet
    void set_db_index(int in_index) { db_index_ = in_index; }
    std::string str_db_index() const { return std::to_string(db_index_); }

    bool has_login_ticket() const;
    bool has_login_secret() const;
    bool has_login_credential() const { return has_login_ticket() || has_login_secret(); }
    bool add_login_credential(lib_network::data_list& inout_fields) const;

    bool is_online(bool in_is_redis = false) const;

    // ---- signing in
    bool uid_get(int in_login_type, std::string_view in_platform_id);
    bool service_terms_version_get();
    bool service_terms_version_set();
    bool login();
    bool login_count_add();
    bool login_count_add_early();  // before the player is asked which saved game to go on with
    bool account_register();
    bool register_account();
    bool platform_add(int in_login_type, std::string_view in_platform_id);
    bool set_new_user(std::string_view in_uid);  // goes on with that account, which the sign-in has proved to
                                                 // be the player's

    // ---- the account
    bool account_reset(bool in_is_full);
    bool account_delete();
    bool is_reset_ing() const;
    bool nickname_exist(std::string_view in_nickname);
    bool nickname_set(std::string_view in_nickname);
    bool nickname_change(std::string_view in_nickname);

    // ---- what stands against going on
    // Asks the server whether maintenance, a ban or another device stands against a step. The callback runs
    // only if nothing does. False: refused, it will never run; one of each label waits at a time.
    //
    //     session::instance().check_exception("save_auto", {this, [this] { upload(); }});
    bool check_exception(std::string_view in_label, lib_network::callback in_callback_ok = {},
                         bool in_is_resend_enable = false, bool in_is_force = false);
    bool is_exception_type_ing(std::string_view in_label) const;

    // Ends the session with a popup. False when it has ended already: the first reason stays.
    bool disconnect(std::string_view in_reason, bool in_need_log = true, bool in_is_show_reason = false,
                    std::string_view in_log_reason = {});
    void set_error();  // stops everything that talks to the server, until the player logs in again
    bool show_login_select(std::string_view in_reason);

    // ---- how many answers the step before the lobby still waits for
    void reset_basic_info() { send_basic_info_count_ = 0; }
    void send_basic_info() { ++send_basic_info_count_; }
    void receive_basic_info();

    void show_loading(bool in_is_show_msg = true, bool in_is_show_block = true);
    void hide_loading(bool in_is_direct = false);

    void check_add_event();
    void reset();

  private:
    std::string access_token_;
    std::string platform_ticket_;
    int db_index_ = -1;
    int send_basic_info_count_ = 0;
};

}  // namespace ns_network
