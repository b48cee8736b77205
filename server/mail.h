#pragma once

#include <array>
#include <cstdint>
#include <string>
#include <string_view>

namespace server {

class request;

// One mail in an account's mailbox. It carries at most one reward, so a bundle is several mails.
struct mail {
    int type = 0;
    int reward_type = -1;  // -1: none
    int reward_index = -1;
    int64_t amount = 0;
    std::array<std::string, 3> texts;  // fill the places of the type's text
    int64_t lifetime_sec = 0;          // 0: never expires
    bool is_paid = false;  // bought with money or DIA: survives an account reset until it is taken

    int64_t send(request& in_request, int64_t in_account) const;  // returns the mail's number

    // Sends the rows of the table "mail_gift" with this name, unless the account has had them already, or has
    // had another gift for the same occasion. Returns false if there are no such rows.
    static bool send_gift(request& in_request, int64_t in_account, std::string_view in_gift,
                          std::string_view in_occasion = {});

    static int64_t open_count(request& in_request);  // the player's mails that are neither taken nor expired
};

}  // namespace server
