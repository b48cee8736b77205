#pragma once
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/owner.h"
#include "game/net/http/response.h"

namespace ns_network {

class session;

// One question whether anything stands against going on.
struct exception_info_data {
    std::string type;  // what for; the server says it back
    lib_network::callback callback_ok;
    bool is_resend_enable = false;
    bool is_force = false;  // a recent answer won't do
};

// Asks the server before steps that must not happen during maintenance, a ban or a login elsewhere: one
// question after the other, and none when a good answer is recent. See session::check_exception.
class util_server : public owner {
  public:
    explicit util_server(session& in_session) : session_(in_session) {}

    bool exception_info_get(exception_info_data in_request);
    bool is_exception_type_ing(std::string_view in_type) const;
    void reset();
    // Why the server had better ban somebody who never bought anything; empty: there is no reason.
    static std::string check_ban_auto_internal();

  private:
    bool is_process_enable() const;
    bool is_recent() const;
    static bool is_exception_type_using_recent(std::string_view in_type);
    bool process(std::string in_type);
    bool send(const exception_info_data& in_request);
    exception_info_data take(std::string_view in_type);

    // Each says whether it stands against nothing.
    using section = lib_network::response;
    bool check_maintenance(const section& in_section);
    bool check_ban(const section& in_section);
    bool check_user_info(const section& in_section);
    bool check_user_maintenance(const section& in_section);
    bool check_relogin(const section& in_section);
    void onExceptionInfoGetAns(const lib_network::response& in_response);

    session& session_;
    std::vector<exception_info_data> exception_info_list_;  // of each type one waits
    std::string exception_type_sending_;
    double exception_packet_received_time_ = -1;  // the last good answer's, in real time; -1: none yet
};

}  // namespace ns_network
