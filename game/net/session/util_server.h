#pragma once
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/owner.h"
#include "game/net/http/response.h"

namespace ns_network {

class session;

// One pending exception check.
struct exception_info_data {
    std::string type;  // its label, which the server echoes
    lib_network::callback callback_ok;
    bool is_resend_enable = false;
    bool is_force = false;  // a recent response is not reused
};

// Runs the exception checks before steps that maintenance, a ban or another device's login must block: one at
// a time, reusing a recent good response. See session::check_exception.
class util_server : public owner {
  public:
    explicit util_server(session& in_session) : session_(in_session) {}

    bool exception_info_get(exception_info_data in_request);
    bool is_exception_type_ing(std::string_view in_type) const;
    void reset();
    // The reason for automatically banning a player without purchases; empty if there is none.
    static std::string check_ban_auto_internal();

  private:
    bool is_process_enable() const;
    bool is_recent() const;
    static bool is_exception_type_using_recent(std::string_view in_type);
    bool process(std::string in_type);
    bool send(const exception_info_data& in_request);
    exception_info_data take(std::string_view in_type);

    // Each returns true if its section allows play.
    using section = lib_network::response;
    bool check_maintenance(const section& in_section);
    bool check_ban(const section& in_section);
    bool check_user_info(const section& in_section);
    bool check_user_maintenance(const section& in_section);
    bool check_relogin(const section& in_section);
    void onExceptionInfoGetAns(const lib_network::response& in_response);

    session& session_;
    std::vector<exception_info_data> exception_info_list_;  // at most one of each type
    std::string exception_type_sending_;
    double exception_packet_received_time_ = -1;  // of the last good response, in real time; -1 for none
};

}  // namespace ns_network
