#pragma once
#include <memory>

#include "engine/base/event.h"
#include "game/core/manager.h"
#include "game/net/http/response.h"
#include "game/net/http/auth_sign.h"
#include "game/net/http/data_list.h"

namespace lib_network {

class http_connect_client;
class http_connect_client_direct;
class http_connect_client_redis;

// Every request of the game goes through here, to one of three senders that each have one request in flight.
//
//     lib_network::data_list fields;
//     fields.add_item("uid", uid);
//     http_connect_mgr::instance().send(packet_enum::LOGIN_REQ, fields, {this, &util_login::onLoginAns},
//     true);
//
// Answers come with a later frame. A unique request is refused while another of its name waits or is in
// flight. One that is resend-enabled is never given up for want of an answer.
class http_connect_mgr : public manager<http_connect_mgr> {
  public:
    http_connect_mgr();
    ~http_connect_mgr() override;
    void update();  // once a frame

    // To the game server, by the packet's name. False when it was refused: the callback will never run.
    bool send(std::string_view in_packet, const data_list& in_fields, callback_with_obj in_callback = {},
              bool in_is_unique = false, bool in_is_resend_enable = false);
    // The same to a whole address, which it keeps: what operators ask.
    bool send_with_url(std::string_view in_packet, std::string_view in_url, const data_list& in_fields,
                       callback_with_obj in_callback = {}, bool in_is_unique = false);
    // Chat, rankings and feeds. Nobody learns of a failure.
    bool send_redis(std::string_view in_packet, const data_list& in_fields,
                    callback_with_obj in_callback = {}, bool in_is_unique = false);
    // To a whole address. Tried twice at most; a failure is told as no answer.
    bool send_with_url_direct(std::string_view in_packet, std::string_view in_url, const data_list& in_fields,
                              callback_with_obj in_callback = {}, bool in_is_unique = false,
                              bool in_is_get = false);

    bool is_exist(std::string_view in_packet) const;  // waits for the game server, or is in flight
    bool remove_item_using_packet_name(std::string_view in_packet);
    void reset();  // drops all requests; afterwards every sender works again
    bool is_error() const;
    std::string_view str_fail_reason_direct() const;  // why the last direct request was given up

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
