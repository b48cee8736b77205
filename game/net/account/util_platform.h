#pragma once
#include <string_view>

#include "engine/base/owner.h"
#include "game/commerce/platform_enum.h"

namespace lib_network {
class response;
}

namespace ns_network {

class session;

// Finds the game account of a platform account, and links the two.
class util_platform : public owner {
  public:
    using login_type = ns_platform::platform_enum::login_type;

    explicit util_platform(session& in_session) : session_(in_session) {}

    bool uid_get(login_type in_login_type, std::string_view in_platform_id);
    bool platform_add();
    bool platform_update_name(login_type in_login_type, std::string_view in_platform_id,
                              std::string_view in_name_new);  // of a guest; for developers
    bool platform_login_succ();                               // begins a login if none is waiting for it

  private:
    void onUidGetAns(const lib_network::response& in_response);
    void stay_guest();
    void onPlatformAddAns(const lib_network::response& in_response);
    void onPlatformUpdateNameAns(const lib_network::response& in_response);

    session& session_;
};

}  // namespace ns_network
