#pragma once
#include <string>
#include <string_view>

#include "engine/base/event.h"
#include "game/core/manager.h"
#include "game/net/http/data_list.h"
#include "game/net/http/response.h"

namespace ns_op_tool {

enum class endpoint : int { LIVE, DEV };

// The operator's requests, and the work session on the loaded account. That account's data is in the game's
// own stores, and game_info_mgr holds its uid and nickname.
class op_tool_mgr : public manager<op_tool_mgr> {
  public:
    enum class account_state : int { NOT_LOADED = -1, NORMAL, RESET, DELETED };
    struct account_info {
        std::string str_version_save;
        bool is_ban = false;
        account_state state = account_state::NOT_LOADED;
        std::string str_join_date;
    };
    struct identity {
        std::string uid, nickname;
        int db_index = 0;
    };

    event<> event_work_state_refresh;  // on every assignment of the work flag, and after every load

    // ---- requests. All are unique; false means that nothing was sent.
    // A request, a save or a copy is under way. The scene takes no input meanwhile, or an edit would be lost
    // in the next load, and a lock or a copy could meet another account.
    static bool is_busy();
    bool send_packet(std::string_view in_packet, const lib_network::data_list& in_fields,
                     lib_network::callback_with_obj in_callback = {}, endpoint in_to = endpoint::LIVE);
    bool send_enable();  // a refusal quits the application
    bool send_save_data_get(std::string_view in_uid, int in_db_index,
                            lib_network::callback_with_obj in_callback);
    bool send_user_maintenance_start();
    bool send_user_maintenance_end(bool in_need_notice);
    bool send_user_save_data_state_set(endpoint in_to);  // the player's next login takes the server's copy
    static lib_network::data_list make_uid_field(std::string_view in_uid);

    // ---- the loaded account
    // Replaces all stores with the records of a "data_load_req" response, which start at the given element,
    // and takes on the identity. A failure shows its error.
    bool load_account(const lib_network::response& in_response, int in_first_record, const identity& in_as);
    void reset_user_info();
    const account_info& account() const { return account_; }
    bool is_loaded() const { return account_.state != account_state::NOT_LOADED; }
    bool is_state_account_normal() const { return account_.state == account_state::NORMAL; }

    // ---- the lock
    event<> event_lock_change;  // the lock was taken or released, so the server's data is loaded again
    bool is_work_ing() const { return is_work_ing_; }  // this tool holds the account's lock
    void set_is_work_ing(bool in_is);
    bool is_work_enable() const { return is_work_ing_ && is_state_account_normal(); }
    bool check_work_enable();  // whether data may be changed; explains a missing or expired lock
    bool check_load_enable();  // whether another account may be loaded; explains a lock that forbids it

    static void show_error(std::string_view in_text);
    static void show_notice(std::string_view in_text);

  private:
    void onUserMaintenanceStartAns(const lib_network::response& in_response);
    void onUserMaintenanceEndAns(const lib_network::response& in_response);

    account_info account_;
    bool is_work_ing_ = false;
    int64_t lock_time_ = 0;  // UTC seconds at which the lock was taken
    bool need_notice_after_maintenance_end_ = false;
};

}  // namespace ns_op_tool
