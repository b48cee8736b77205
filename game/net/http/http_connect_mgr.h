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

// The entry point for all requests. It has three senders, each with one request in flight.
//
//     lib_network::data_list fields;
//     fields.add_item("uid", uid);
//     http_connect_mgr::instance().send(packet_enum::LOGIN_REQ, fields, {this, &util_login::onLoginAns},
//     true);
//
// Responses arrive in a later frame. A unique request is refused while another of its name is queued or in
// flight. A resend-enabled one is never dropped for lack of a response.
class http_connect_mgr : public manager<http_connect_mgr> {
  public:
    http_connect_mgr();
    ~http_connect_mgr() override;
    void update();  // once a frame

    // Sends a packet to the game server. Returns false if refused; the callback then never runs.
    bool send(std::string_view in_packet, const data_list& in_fields, callback_with_obj in_callback = {},
              bool in_is_unique = false, bool in_is_resend_enable = false);
    // The same with a fixed full URL, for operator requests.
    bool send_with_url(std::string_view in_packet, std::string_view in_url, const data_list& in_fields,
                       callback_with_obj in_callback = {}, bool in_is_unique = false);
    // For chat, rankings and feeds. Failures are silent.
    bool send_redis(std::string_view in_packet, const data_list& in_fields,
                    callback_with_obj in_callback = {}, bool in_is_unique = false);
    // To a full URL, with at most two attempts. A failure calls back with an empty response.
    bool send_with_url_direct(std::string_view in_packet, std::string_view in_url, const data_list& in_fields,
                              callback_with_obj in_callback = {}, bool in_is_unique = false,
                              bool in_is_get = false);

    bool is_exist(std::string_view in_packet) const;  // queued for the game server, or in flight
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
