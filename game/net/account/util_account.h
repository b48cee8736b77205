#pragma once
#include <string>
#include <string_view>

#include "engine/base/owner.h"

namespace lib_network {
class response;
class data_list;
}  // namespace lib_network

namespace ns_network {

class session;

// Creates, resets and deletes the game account.
class util_account : public owner {
  public:
    explicit util_account(session& in_session) : session_(in_session) {}

    bool register_account();  // retries until it succeeds or the session ends
    bool reset(bool in_is_full);
    bool delete_account();
    static void finish_deletion();  // erases the hero here, too, and says goodbye
    bool ban_end();                 // reports that a ban has expired
    // Remove only the player's chat messages or ranking entry. A reset or deletion doesn't need them: on the
    // server, both go with the account.
    bool chat_remove_redis();
    bool ranking_pvp_remove_redis();

    static std::string make_uid(bool in_is_offline);
    static bool is_offline_uid(std::string_view in_uid) { return in_uid.starts_with(UID_OFFLINE_TAG); }

    bool is_reset_ing() const { return current_reset_type_ != reset_type::NONE; }
    void reset_current_reset_type() { current_reset_type_ = reset_type::NONE; }

  private:
    enum class reset_type : int { NONE, RESET, RESET_FULL, DELETE };
    static constexpr char UID_OFFLINE_TAG = 't';

    bool send_register();
    bool redis_remove(std::string_view in_packet);
    void onRegisterAns(const lib_network::response& in_response);
    void onResetAns(const lib_network::response& in_response);
    void onDeleteAns(const lib_network::response& in_response);
    bool start(reset_type in_type, std::string_view in_packet, const lib_network::data_list& in_fields,
               void (util_account::*in_on_response)(const lib_network::response&));

    session& session_;
    int try_count_ = 0;
    reset_type current_reset_type_ = reset_type::NONE;
};

}  // namespace ns_network
