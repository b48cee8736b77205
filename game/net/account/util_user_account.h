#pragma once
#include <string_view>

#include "engine/base/owner.h"

namespace lib_network {
class response;
}

namespace ns_network {

class session;

// The nickname requests, and the account switch after a sign-in.
class util_user_account : public owner {
  public:
    explicit util_user_account(session& in_session) : session_(in_session) {}

    bool nickname_exist(std::string_view in_nickname);
    bool nickname_set(std::string_view in_nickname);     // the first nickname
    bool nickname_change(std::string_view in_nickname);  // free the first time
    // At the login: pays for a change whose response never came, if the server has booked it.
    static void settle_nickname_change();
    bool nickname_get(std::string_view in_uid);

  private:
    void onNicknameExistAns(const lib_network::response& in_response);
    void onNicknameSetAns(const lib_network::response& in_response);
    void onNicknameChangeAns(const lib_network::response& in_response);
    static bool pay_nickname_change();
    void onNicknameGetAns(const lib_network::response& in_response);

    session& session_;
};

}  // namespace ns_network
