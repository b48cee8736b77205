#pragma once
#include <string_view>

#include "engine/base/owner.h"
#include "game/core/enums.h"

namespace lib_network {
class response;
}

namespace ns_network {

class session;

// Logs in and raises the login count, by which a client notices a login on another device.
class util_login : public owner {
  public:
    explicit util_login(session& in_session) : session_(in_session) {}

    bool login();
    bool login_count_add();  // one of the requests that the boot waits for
    bool login_count_add_early();

  private:
    using version_state = logic::enums::VERSION_STATE;

    void onLoginAns(const lib_network::response& in_response);
    void onAccountFound(const lib_network::response& in_response);
    void onAccountMissing();
    void onLoginCountAddAns(const lib_network::response& in_response);
    void onLoginCountAddEarlyAns(const lib_network::response& in_response);
    bool version_set();
    static bool is_release_version(std::string_view in_version);  // pre-release versions start with 0

    // Pre-release progress is discarded after the release.
    bool check_pre_release_record(std::string_view in_version_server, version_state in_state,
                                  int in_login_count) const;
    bool check_pre_release_local_only() const;
    bool show_data_reset_popup(bool in_is_local_only);
    void onDataResetConfirm(bool in_is_local_only);

    session& session_;
    bool login_count_add_done_ = false;  // counted early
};

}  // namespace ns_network
