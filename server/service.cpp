#include "server/service.h"

#include "engine/base/clocks.h"
#include "engine/base/log.h"
#include "engine/base/texts.h"
#include "server/accounts.h"
#include "server/packets/platforms.h"
#include "server/repeats.h"
#include "server/signature.h"
#include "server/subject.h"

namespace server {

namespace {

// "https://host/tavi_server/game/login_req.php?x=1" has the base "https://host/" and the packet "login_req".
struct request_address {
    std::string_view server, packet;

    explicit request_address(std::string_view in_url) {
        in_url = in_url.substr(0, in_url.find('?'));
        size_t host = in_url.find("://");
        size_t path = in_url.find('/', host == in_url.npos ? 0 : host + 3);
        if (path == in_url.npos) return;
        server = in_url.substr(0, path + 1);
        packet = in_url.substr(path + 1);
        // Packet names are unique, except that the operator endpoint reuses some.
        for (std::string_view each : {"tavi_server/", "game/", "main/", "redis/", "iap/"}) {
            if (packet.starts_with(each)) packet.remove_prefix(each.size());
        }
        if (packet.ends_with(".php")) packet.remove_suffix(4);
    }
};

// The fields of a GET request, with those that its address already holds. Nothing is percent-decoded.
request::fields query_fields(const http_request& in_request) {
    request::fields fields = in_request.fields;
    const size_t query = in_request.url.find('?');
    if (query == std::string::npos) return fields;
    for (const std::string& pair : split(in_request.url.substr(query + 1), "&")) {
        if (const size_t equals = pair.find('='); equals != std::string::npos)
            fields.emplace_back(pair.substr(0, equals), pair.substr(equals + 1));
    }
    return fields;
}

}  // namespace

database& service::data() {
    if (!data_) data_.emplace(path_);
    return *data_;
}

void service::close_file() {
    if (!path_.empty()) data_.reset();
}

void service::leave_disk() {
    if (path_.empty()) return;
    data_.reset();
    const database file(std::exchange(path_, {}));
    data().copy_from(file);
}

std::string service::issue_sign_in_code(std::string_view in_name) {
    data().begin();
    std::string code = platforms::issue_code(data(), in_name, clocks::true_utc_seconds());
    return data().commit() ? code : "";
}

http_response service::handle(const http_request& in_request) {
    request_address address(in_request.url);
    const bool is_get = in_request.how == http_request::method::GET;
    const request::fields query = is_get ? query_fields(in_request) : request::fields();
    request parsed(data(), is_get ? query : in_request.fields);
    parsed.now = clocks::true_utc_seconds();
    parsed.address = address.server;

    parsed.data.begin();
    auto result = handle(parsed, address.packet);
    if (!parsed.data.commit()) return {.status = 503, .message = "Service Unavailable"};
    http_response response{.status = 200, .message = "OK", .body = result.text()};
    if (on_response) on_response(address.packet, response);
    return response;
}

reply service::handle(request& inout_request, std::string_view in_packet) {
    // The operator tool saves through the game's own upload, but has no session to sign it with.
    if (in_packet == "data_save_req" && inout_request.text("tk").empty()) in_packet = "op/data_save_req";
    if (in_packet.starts_with("op/") && !is_operator_enabled) return reply(0);
    auto* packet = subject::find(in_packet);
    if (!packet) {
        log_error("server", "no handler for the packet {}", in_packet.substr(0, 64));
        return reply(0);
    }
    bool is_unsigned = packet->who == access::ANYBODY || packet->who == access::OPERATOR;
    return is_unsigned ? packet->handle(inout_request) : handle_player(inout_request, *packet, in_packet);
}

reply service::handle_player(request& inout_request, const packet& in_packet, std::string_view in_name) {
    constexpr int AUTH_FAIL = -401, SIGN_FAIL = -402;
    auto token = inout_request.text("tk");
    if (token.empty()) return reply(0);  // a client that isn't logged in doesn't handle the codes below
    auto login = accounts::find_login(inout_request, token);
    if (!login.number) return reply(AUTH_FAIL);
    if (!signature::holds(inout_request, in_name.substr(in_name.rfind('/') + 1)))
        return reply(SIGN_FAIL, inout_request.now);
    if (auto repeated = repeats::find(inout_request, in_name, login.number)) return *repeated;
    // The account was deleted. An authentication failure would end the session of a client that lost the
    // response to its deletion, before it can ask for it again.
    if (login.uid.empty()) return reply(0);
    bool may_name_uid = in_packet.who == access::ABOUT_PLAYER || login.uid == inout_request.text("uid");
    if (!may_name_uid) return reply(AUTH_FAIL);
    if (in_packet.who != access::SHUT_OUT && (!login.is_latest || login.is_shut)) return reply(0);

    inout_request.account = login.account;
    inout_request.login_count = login.count;
    inout_request.is_latest_login = login.is_latest;
    auto result = in_packet.handle(inout_request);
    if (inout_request.data.has_changes()) repeats::keep(inout_request, in_name, login.number, result);
    return result;
}

}  // namespace server
