/*
 * Builds the token, time, nonce and signature fields that authenticate one attempt of a request.
 * make_auth_fields() takes the packet's name from the URL and the time from make_ts(), joins them
 * with the fields into one canonical text and signs that. receive_sign_fail() changes the clock
 * behind make_ts(), so it has to run before the fields for a resend are made.
 */
#include "game/net/http/auth_sign.h"

#include <algorithm>

#include "engine/base/clocks.h"
#include "engine/base/hashes.h"
#include "game/app/game_mgr.h"
#include "game/net/http/network_enum.h"

namespace lib_network {

std::vector<data_list::field> auth_sign::make_auth_fields(
    std::string_view in_token, std::string_view in_url, std::string_view in_nonce,
    const std::vector<data_list::field>& in_fields) const {
    auto packet = packet_name_from_url(in_url);
    if (in_token.empty() || in_nonce.empty() || packet.empty()) return {};
    auto ts = std::to_string(make_ts());
    std::vector<data_list::field> added;
    added.emplace_back(network_enum::POST_KEY_TOKEN, in_token);
    added.emplace_back(network_enum::POST_KEY_TS, ts);
    added.emplace_back(network_enum::POST_KEY_NONCE, in_nonce);
    // The signature covers the caller's fields and the added ones, but only the added ones are
    // returned, for the caller to append.
    auto all = in_fields;
    all.insert(all.end(), added.begin(), added.end());
    added.emplace_back(network_enum::POST_KEY_SIG,
                       sign(in_token, make_canonical(packet, ts, in_nonce, std::move(all))));
    return added;
}

void auth_sign::receive_sign_fail(int64_t in_server_clock) {
    has_sign_fail_offset_ = in_server_clock > 0;
    // A server clock of 1000 against a device clock of 940 stores 60, which make_ts() adds to the
    // device's clock from then on.
    sign_fail_offset_sec_ = has_sign_fail_offset_ ? in_server_clock - clocks::utc_seconds() : 0;
    // Without a server clock there is nothing to measure, so the next attempt uses the other time
    // source.
    if (!has_sign_fail_offset_) use_server_time_ = !use_server_time_;
}

std::string auth_sign::str_time_source() const {
    if (has_sign_fail_offset_) return format_text("sign_fail_offset({0})", sign_fail_offset_sec_);
    return use_server_time_ ? "server" : "device";
}

std::string auth_sign::packet_name_from_url(std::string_view in_url) {
    in_url = in_url.substr(0, in_url.find('?'));
    // Without a slash, npos + 1 wraps to 0 and nothing is removed. "/x/login.php?v=1" ends up as
    // "login".
    in_url.remove_prefix(in_url.rfind('/') + 1);
    if (in_url.ends_with(".php")) in_url.remove_suffix(4);
    return std::string(in_url);
}

std::string auth_sign::make_canonical(std::string_view in_packet, std::string_view in_ts,
                                      std::string_view in_nonce, std::vector<data_list::field> in_fields) {
    // Sorting makes the text independent of the order in which fields were added: b=2 and a=1
    // become "a=1&b=2".
    std::ranges::sort(in_fields);
    std::string text = format_text("{}\n{}\n{}\n", in_packet, in_ts, in_nonce);
    bool is_first = true;
    for (auto& [name, value] : in_fields) {
        if (name.empty() || value.empty() || name == network_enum::POST_KEY_SIG) continue;
        if (!is_first) text += '&';
        is_first = false;
        text.append(name).append("=").append(value);
    }
    return text;
}

std::string auth_sign::sign(std::string_view in_token, std::string_view in_canonical) {
    return in_token.empty() ? std::string() : hex_text(hmac_sha256(in_token, in_canonical));
}

int64_t auth_sign::make_ts() const {
    if (has_sign_fail_offset_) return clocks::utc_seconds() + sign_fail_offset_sec_;
    int64_t server_time = use_server_time_ ? game_mgr::instance().current_time_sec() : -1;
    return server_time > 0 ? server_time : clocks::utc_seconds();
}

}  // namespace lib_network
