#pragma once
#include <memory>
#include <string>
#include <string_view>

#include "engine/base/event.h"
#include "game/commerce/platform_enum.h"
#include "game/core/enums.h"
#include "game/core/manager.h"
#include "game/net/http/data_list.h"
#include "game/net/http/response.h"

namespace ns_network {

class util_account;
class util_login;
class util_platform;
class util_register;
class util_server;
class util_service_terms;
class util_user_account;

struct check_options {
    bool resend = false;  // never dropped for lack of a response
    bool force = false;   // otherwise a good response is reused for ten seconds
};

struct disconnect_options {
    bool shows_reason = false;    // in the popup, instead of the general message
    std::string_view log_reason;  // reported instead of the reason, if given
};

struct loading_options {
    bool show_msg = true;
    bool show_block = true;  // the message keeps the player from tapping
};

// The session with the game server: the login flow and its state. Any fatal error ends the session here, and
// only the first reason is kept.
class session : public manager<session> {
  public:
    using exception_type = logic::enums::SERVER_EXCEPTION_TYPE;
    using login_type = ns_platform::platform_enum::login_type;

    session();
    ~session() override;
    void init() override;

    // ---- login steps, each raised on success
    event<> event_gate_info_get_succ;
    event<> event_platform_login_succ;
    event<> event_service_terms_succ;
    event<> event_account_make;  // there is no account yet
    event<> event_account_make_succ;
    event<> event_login_succ;
    event<> event_login_select;  // the player must choose a sign-in method again
    event<> event_server_save_data_load_succ;
    event<> event_basic_info_get_succ;
    event<> event_nickname_set_succ;
    event<bool> event_nickname_exist;  // whether the nickname is taken

    // ---- session state, which is never saved
    const std::string& access_token() const { return access_token_; }
    bool has_access_token() const { return !access_token_.empty(); }
    void set_access_token(std::string_view in_token) { access_token_ = in_token; }
    bool is_between_logins() const { return did_end_login_ && !has_access_token(); }
    const std::string& platform_ticket() const { return platform_ticket_; }  // proves the last sign-in
    void set_platform_ticket(std::string_view in_ticket) { platform_ticket_ = in_ticket; }
    int db_index() const { return db_index_; }  // the server's database index; -1 before the login
    void set_db_index(int in_index) { db_index_ = in_index; }
    std::string str_db_index() const { return std::to_string(db_index_); }
    bool is_online(bool in_is_redis = false) const;
    static bool is_version_ok(logic::enums::VERSION_STATE in_state);  // the client needs no update
    static std::string_view str_gmt() { return "GMT+9"; }             // the time zone of the server's day

    // What packets start with: the player's "uid", which has them signed, and in most also "db_idx".
    lib_network::data_list make_uid_fields() const;
    lib_network::data_list make_fields() const;
    bool has_login_ticket() const;
    bool has_login_secret() const;
    bool has_login_credential() const { return has_login_ticket() || has_login_secret(); }
    void add_login_credential(lib_network::data_list& inout_fields) const;

    // ---- sign-in. False means that nothing was sent; results arrive as events.
    bool uid_get(login_type in_login_type, std::string_view in_platform_id);
    bool service_terms_version_get();
    bool service_terms_version_set();
    bool login();
    bool login_count_add();
    bool login_count_add_early();  // before the player chooses between the two saves
    bool account_register();
    bool register_account();
    bool platform_add();  // links this account to the signed-in platform account
    bool platform_update_name(login_type in_login_type, std::string_view in_platform_id,
                              std::string_view in_name_new);
    // Switches to another account, which the sign-in proved to be the player's.
    bool set_new_user(std::string_view in_uid);

    // ---- the account
    bool account_reset(bool in_is_full);
    bool account_delete();
    bool is_reset_ing() const;  // saving is disabled meanwhile
    bool nickname_exist(std::string_view in_nickname);
    bool nickname_set(std::string_view in_nickname);
    bool nickname_change(std::string_view in_nickname);
    bool nickname_get(std::string_view in_uid);  // of the account that the sign-in found
    bool ban_end();
    static std::string make_uid(bool in_is_offline);  // random; offline uids are recognisable
    static bool is_offline_uid(std::string_view in_uid);

    // ---- state passed between login steps
    void reserve_local_data_reset() { is_local_data_reset_reserved_ = true; }
    bool consume_local_data_reset_reserved() { return std::exchange(is_local_data_reset_reserved_, false); }

    // ---- server exceptions
    // Asks the server whether maintenance, a ban or another device's login forbids a step, and calls back
    // only if nothing does. Returns false if refused. One check for each label can be pending.
    //
    //     session::instance().check_exception("save_auto", {this, [this] { upload(); }});
    bool check_exception(std::string_view in_label, lib_network::callback in_callback_ok = {},
                         check_options in_options = {});
    bool is_exception_type_ing(std::string_view in_label) const;
    bool server_exception(exception_type in_type, std::string_view in_text = {});

    // Ends the session with a popup. Returns false if it has already ended.
    bool disconnect(std::string_view in_reason, const disconnect_options& in_options = {});
    void set_error();  // stops all requests until the next login
    bool show_login_select(std::string_view in_reason);
    void reset();  // for a new login

    // ---- the requests that the boot waits for
    void reset_basic_info() { send_basic_info_count_ = 0; }
    void send_basic_info() { ++send_basic_info_count_; }
    void receive_basic_info();

    // ---- screens
    bool show_update_popup(std::string_view in_version_server, bool in_is_version_error);
    bool show_update_minor_popup(std::string_view in_version_server);
    bool show_nickname_change_popup();
    bool show_service_terms_popup();
    void show_loading(const loading_options& in_options = {});
    void hide_loading(bool in_is_direct = false);
    // For a request that doesn't block: one that does may have begun since, and keeps its message.
    void hide_loading_unless_blocking(bool in_is_direct = false);

  private:
    std::unique_ptr<util_platform> util_platform_;
    std::unique_ptr<util_service_terms> util_service_terms_;
    std::unique_ptr<util_login> util_login_;
    std::unique_ptr<util_account> util_account_;
    std::unique_ptr<util_register> util_register_;
    std::unique_ptr<util_user_account> util_user_account_;
    std::unique_ptr<util_server> util_server_;

    std::string access_token_;
    bool did_end_login_ = false;
    std::string platform_ticket_;
    int db_index_ = -1;
    int send_basic_info_count_ = 0;
    bool is_local_data_reset_reserved_ = false;  // applied when the next account is created
};

}  // namespace ns_network
