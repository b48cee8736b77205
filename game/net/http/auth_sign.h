#pragma once
#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

#include "game/net/http/data_list.h"

namespace lib_network {

// Signs requests with an HMAC keyed by the access token, which proves their sender, time and integrity. A
// server that rejects a signature sends its clock, and later timestamps are corrected by it.
class auth_sign {
  public:
    // The fields to add to one attempt; empty if it can't be signed.
    std::vector<data_list::field> make_auth_fields(std::string_view in_token, std::string_view in_url,
                                                   std::string_view in_nonce,
                                                   const std::vector<data_list::field>& in_fields) const;

    void receive_sign_fail(int64_t in_server_clock);  // 0 if the server sent no time
    std::string str_time_source() const;

    static std::string packet_name_from_url(std::string_view in_url);
    static std::string make_canonical(std::string_view in_packet, std::string_view in_ts,
                                      std::string_view in_nonce, std::vector<data_list::field> in_fields);
    static std::string sign(std::string_view in_token, std::string_view in_canonical);

  private:
    int64_t make_ts() const;

    bool use_server_time_ = true;
    bool has_sign_fail_offset_ = false;
    int64_t sign_fail_offset_sec_ = 0;  // added to the device's clock
};

}  // namespace lib_network
