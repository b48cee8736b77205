/*
 * Owns three independent queues and routes each call to one of them. The queues keep a reference
 * to this manager and share its signer and events, so a clock correction learned by one applies to
 * all. update() has to run regularly, since delayed requests go out only from there.
 */
#include "game/net/http/http_connect_mgr.h"

#include "game/net/http/http_connect_client.h"
#include "game/net/http/http_connect_client_direct.h"
#include "game/net/http/http_connect_client_redis.h"

CREATE_MANAGER(lib_network::http_connect_mgr)

namespace lib_network {

namespace {

// Leaves the URL empty, which makes a sender use its own address unless the caller fills it in.
packet_data_client make_packet(std::string_view in_name, const data_list& in_fields,
                               callback_with_obj in_callback) {
    packet_data_client packet;
    packet.packet_name = in_name;
    packet.data_list = in_fields;
    packet.callback = std::move(in_callback);
    return packet;
}

}  // namespace

// The signer and the events are declared before the senders, so they exist by now and outlive them
// on destruction.
http_connect_mgr::http_connect_mgr()
    : main_(std::make_unique<http_connect_client>(*this)),
      direct_(std::make_unique<http_connect_client_direct>(*this)),
      redis_(std::make_unique<http_connect_client_redis>(*this)) {}

// Defined here because deleting the senders needs their complete types, which the header only
// declares.
http_connect_mgr::~http_connect_mgr() = default;

void http_connect_mgr::update() {
    main_->update();
    direct_->update();
    redis_->update();
}

bool http_connect_mgr::send(std::string_view in_packet, const data_list& in_fields,
                            callback_with_obj in_callback, send_options in_options) {
    auto packet = make_packet(in_packet, in_fields, std::move(in_callback));
    packet.is_resend_enable = in_options.resend;
    return main_->send(std::move(packet), in_options.unique);
}

bool http_connect_mgr::send_with_url(std::string_view in_packet, std::string_view in_url,
                                     const data_list& in_fields, callback_with_obj in_callback,
                                     send_options in_options) {
    // main_ would take an empty URL as a request to its own next address, so it is refused here.
    if (in_url.empty()) return false;
    auto packet = make_packet(in_packet, in_fields, std::move(in_callback));
    packet.url = in_url;
    return main_->send(std::move(packet), in_options.unique);
}

bool http_connect_mgr::send_redis(std::string_view in_packet, const data_list& in_fields,
                                  callback_with_obj in_callback, send_options in_options) {
    return redis_->send(make_packet(in_packet, in_fields, std::move(in_callback)), in_options.unique);
}

bool http_connect_mgr::send_with_url_direct(std::string_view in_packet, std::string_view in_url,
                                            const data_list& in_fields, callback_with_obj in_callback,
                                            send_options in_options) {
    auto packet = make_packet(in_packet, in_fields, std::move(in_callback));
    packet.url = in_url;
    packet.is_get = in_options.get;
    // An empty URL needs no check here: this sender has no address of its own, so send() refuses
    // it.
    return direct_->send(std::move(packet), in_options.unique);
}

bool http_connect_mgr::is_exist(std::string_view in_packet) const { return main_->is_exist(in_packet); }

bool http_connect_mgr::is_idle() const { return main_->is_idle(); }

void http_connect_mgr::expedite(std::string_view in_packet) { main_->expedite(in_packet); }

bool http_connect_mgr::remove_item_using_packet_name(std::string_view in_packet) {
    return main_->remove_item_using_packet_name(in_packet);
}

// Dropped requests do not call back, so whoever waits for an answer has to be reset separately.
void http_connect_mgr::reset() {
    main_->reset();
    redis_->reset();
    direct_->reset();
}

// Covers main_ only. An error state of the other two shows only through event_state_change.
bool http_connect_mgr::is_error() const { return main_->is_error(); }

// The view points into direct_ and holds until the next direct request fails.
std::string_view http_connect_mgr::str_fail_reason_direct() const { return direct_->str_fail_reason_last(); }

}  // namespace lib_network
