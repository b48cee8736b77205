#pragma once
#include <string>
#include <string_view>

#include "server/request.h"

namespace server {

// Player accounts. Other tables refer to an account by its number, clients by its uid. A device authenticates
// with a secret, of which the database stores only the hash.
struct accounts {
    static constexpr int TERMS_TODAY = 1;  // the current version of the terms of service
    static constexpr size_t UID_LENGTH = 16;

    struct fresh {
        int64_t account = 0;
        std::string uid, secret;
    };
    static fresh make(request& in_request);  // for the client's "version"
    static int64_t dia(database& in_data, int64_t in_account);
    // A negative amount pays. False, and no change, if the account has too little.
    static bool add_dia(database& in_data, int64_t in_account, int64_t in_amount);

    static int64_t find(database& in_data, std::string_view in_uid);  // 0 if not found

    static std::string make_secret(database& in_data, int64_t in_account);  // for an additional device
    static bool is_secret(database& in_data, int64_t in_account, std::string_view in_secret);

    // Returns the access token that signs all later requests. Any earlier session on another device is
    // superseded.
    static std::string log_in(request& inout_request, int64_t in_account);

    struct login {
        int64_t number = 0;  // 0 if the token is unknown
        int64_t account = 0;
        std::string uid;  // empty if the account was deleted
        int count = 0;
        bool is_latest = false;  // no other device has logged in since
        bool is_shut = false;    // banned, or closed by an operator
    };
    static login find_login(const request& in_request, std::string_view in_token);
};

}  // namespace server
