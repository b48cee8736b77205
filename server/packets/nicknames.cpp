/*
 * Checks and changes the nickname of an account. Asking about a name reserves nothing, so
 * set_nickname repeats both tests, form and uniqueness, before it writes.
 */
#include <algorithm>

#include "server/accounts.h"
#include "server/subject.h"

namespace server {

namespace {

bool is_nickname_taken(request& in, std::string_view in_name) {
    // The account's own row is left out, so that setting the present name again succeeds.
    return bool(in.data.query("SELECT 1 FROM accounts WHERE nickname = ? AND id != ?", in_name, in.account));
}

// Names appear in lists that other clients parse, so separators are refused, as is another account's number.
bool is_nickname_allowed(std::string_view in_name, std::string_view in_uid = {}) {
    constexpr size_t LONGEST = 64;  // in bytes; clients are stricter
    bool is_number = in_name.size() == accounts::UID_LENGTH &&
                     std::ranges::all_of(in_name, [](char c) { return c >= '0' && c <= '9'; });
    // The bytes are compared as unsigned because those of non-ASCII UTF-8 letters could be
    // negative as plain char and would then count as control characters.
    return !in_name.empty() && in_name.size() <= LONGEST && in_name != "end" &&
           std::ranges::none_of(in_name, [](unsigned char c) { return c < ' ' || c == '|' || c == ','; }) &&
           (!is_number || in_name == in_uid);
}

// A 1 means that the name can't be used, whether it is taken or malformed. No uid is passed on, so
// any number of a uid's length gets a 1, even the player's own.
reply find_nickname_taken(request& in) {
    const auto name = in.text("nickname");
    return reply(!is_nickname_allowed(name) || is_nickname_taken(in, name) ? 1 : 0);
}

reply set_nickname(request& in) {
    auto name = in.text("nickname");
    if (!is_nickname_allowed(name, in.text("uid")) || is_nickname_taken(in, name)) return reply(0, 0);
    in.data.change("UPDATE accounts SET nickname = ? WHERE id = ?", name, in.account);
    return reply(1, name);
}

const subject nicknames_subject{"nicknames",
                                {},
                                {{"nickname_exist_req", find_nickname_taken, access::ANYBODY},
                                 {"nickname_set_req", set_nickname},
                                 {"nickname_change_req", set_nickname}}};

}  // namespace

}  // namespace server
