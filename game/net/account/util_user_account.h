#pragma once
#include <string_view>

#include "engine/base/owner.h"

namespace lib_network {
class response;
}

namespace ns_network {

class session;

// The player's name, and by it the question whose account it is.
class util_user_account : public owner {
  public:
    explicit util_user_account(session& in_session) : session_(in_session) {}

    bool nickname_exist(std::string_view in_nickname);
    bool nickname_set(std::string_view in_nickname);     // the first one
    bool nickname_change(std::string_view in_nickname);  // costs something from the second time on
    bool nickname_get(std::string_view in_uid);

  private:
    void onNicknameExistAns(const lib_network::response& in_response);
    void onNicknameSetAns(const lib_network::response& in_response);
    void onNicknameChangeAns(const lib_network::response& in_response);
    void onNicknameGetAns(const lib_network::response& in_response);

    session& session_;
};

}  // namespace ns_network
