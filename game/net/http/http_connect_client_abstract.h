#pragma once
#include <memory>
#include <string>
#include <vector>

#include "game/net/http/auth_sign.h"
#include "game/net/http/network_enum.h"
#include "game/net/http/packet_data_client.h"

namespace lib_network {

class http_connect_mgr;

// A request queue with at most one request in flight. Subclasses decide how failures are handled.
class http_connect_client_abstract : public owner {
  public:
    using state = network_enum::state;

    explicit http_connect_client_abstract(http_connect_mgr& in_mgr) : mgr_(in_mgr) {}

    virtual void update();  // once a frame

    // Returns false if refused. Without a URL it uses the sender's next address.
    bool send(packet_data_client in_packet, bool in_is_unique);
    bool is_exist(std::string_view in_packet) const;
    bool is_idle() const { return items_.empty(); }
    void expedite(std::string_view in_packet);
    bool remove_item_using_packet_name(std::string_view in_packet);
    void reset();
    bool is_error() const { return state_ == state::ERROR; }

  protected:
    virtual std::string get_ip() const { return {}; }  // with "{0}" for the packet's name
    virtual float request_timeout_sec() const { return 0; }
    virtual void receive_succ(const packet_data_client&) {}
    virtual void receive_error(packet_data_client& inout_packet) = 0;           // an HTTP error status
    virtual void receive_error_response(packet_data_client& inout_packet) = 0;  // without one
    virtual void on_queued() { send_now_or_later(); }
    virtual void hide_retry_notice() {}

    bool send_internal();
    void send_now_or_later();
    void send_after_delay(double in_seconds);
    std::unique_ptr<packet_data_client> take(const packet_data_client& in_packet);
    packet_data_client* packet_current() const;
    bool take_next_url(packet_data_client& inout_packet) const;  // false: no address is known
    void abort();
    void give_up(packet_data_client& inout_packet);
    void disconnect(const std::string& in_reason);  // a listener may drop all requests
    void set_state(state in_state);
    static bool is_signed(const packet_data_client& in_packet);

    http_connect_mgr& mgr_;
    std::vector<std::unique_ptr<packet_data_client>> items_;  // including the one in flight
    state state_ = state::IDLE;
    float packet_wait_time_ = 0;  // seconds in flight

  private:
    std::string make_url(std::string_view in_packet) const { return format_text(get_ip(), in_packet); }
    void onPacketReceive(http_handle in_request, const http_response& in_response);
    bool check_auth_fail(std::unique_ptr<packet_data_client>& inout_packet, const response& in_response);

    http_handle current_request_;
    std::vector<double> times_to_try_;  // in real time
};

}  // namespace lib_network
