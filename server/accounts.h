#pragma once
#include <string>
#include <string_view>

#include "server/request.h"

namespace server {

// Who plays here. An account is known by its number to all that belongs to it, and to clients by its uid. A
// device proves with a secret that the account is its player's; nobody else knows it, not even this file,
// which holds its hash.
struct accounts {
    static constexpr int TERMS_TODAY = 1;  // the version of the terms that players accept

    struct fresh {
        int64_t account = 0;
        std::string uid, secret;
    };
    static fresh make(request& in_request);  // for the client's "version"
    static int64_t dia(database& in_data, int64_t in_account);
    // A negative amount pays. False, and no change, if the account has too little.
    static bool add_dia(database& in_data, int64_t in_account, int64_t in_amount);

    static int64_t find(database& in_data, std::string_view in_uid);  // 0: there is none

    static std::string make_secret(database& in_data, int64_t in_account);  // one more device of the player's
    static bool is_secret(database& in_data, int64_t in_account, std::string_view in_secret);

    // Answers the access token that all later packets are signed with. Whoever played before on another
    // device has lost the account to this one.
    static std::string log_in(request& inout_question, int64_t in_account);

    struct login {
        int64_t number = 0;  // 0: nobody has such a token
        int64_t account = 0;
        std::string uid;  // empty: the account is gone
        int count = 0;
        bool is_latest = false;  // no other device has logged in since
        bool is_shut = false;    // banned, or closed by an operator
    };
    static login find_login(const request& in_request, std::string_view in_token);
};

}  // namespace server
