#pragma once
#include <memory>

#include "engine/base/event.h"
#include "game/core/manager.h"
#include "game/net/http/auth_sign.h"
#include "game/net/http/data_list.h"
#include "game/net/http/response.h"

namespace lib_network {

class http_connect_client;
class http_connect_client_direct;
class http_connect_client_redis;

struct send_options {
    bool unique = false;  // refused while another request of its name is queued or in flight
    bool resend = false;  // never dropped for lack of a response; only for send()
    bool get = false;     // GET instead of POST; only for send_with_url_direct()
};

// The entry point for all requests. It has three senders, each with one request in flight.
//
//     lib_network::data_list fields;
//     fields.add_item("uid", uid);
//     auto& http = http_connect_mgr::instance();
//     http.send(packet_enum::LOGIN_REQ, fields, {this, &util_login::onLoginAns}, {.unique = true});
//
// A response never arrives inside the call that sends its request.
class http_connect_mgr : public manager<http_connect_mgr> {
  public:
    http_connect_mgr();
    ~http_connect_mgr() override;
    void update();  // once a frame

    // Sends a packet to the game server. Returns false if refused; the callback then never runs.
    bool send(std::string_view in_packet, const data_list& in_fields, callback_with_obj in_callback = {},
              send_options in_options = {});
    // The same with a fixed full URL, for operator requests.
    bool send_with_url(std::string_view in_packet, std::string_view in_url, const data_list& in_fields,
                       callback_with_obj in_callback = {}, send_options in_options = {});
    // For chat, rankings and feeds, in one attempt. A failure calls back with an empty response.
    bool send_redis(std::string_view in_packet, const data_list& in_fields,
                    callback_with_obj in_callback = {}, send_options in_options = {});
    // To a full URL, with at most two attempts. A failure calls back with an empty response.
    bool send_with_url_direct(std::string_view in_packet, std::string_view in_url, const data_list& in_fields,
                              callback_with_obj in_callback = {}, send_options in_options = {});

    bool is_exist(std::string_view in_packet) const;  // queued for the game server, or in flight
    bool is_idle() const;                             // nothing is
    // For a request that is resent, once the player waits for it: it goes out next, and a lost connection
    // ends the session.
    void expedite(std::string_view in_packet);
    bool remove_item_using_packet_name(std::string_view in_packet);
    void reset();  // drops all requests and clears the error states
    bool is_error() const;
    std::string_view str_fail_reason_direct() const;  // why the last direct request failed

    event<const std::string&> event_disconnect;  // why
    event<bool> event_state_change;              // a sender entered its error state, or left it
    event<const std::string&> event_auth_log;

    auth_sign sign;

  private:
    std::unique_ptr<http_connect_client> main_;
    std::unique_ptr<http_connect_client_direct> direct_;
    std::unique_ptr<http_connect_client_redis> redis_;
};

}  // namespace lib_network
