#pragma once
#include <string_view>
#include <vector>

#include "server/database.h"
#include "server/reply.h"
#include "server/request.h"

namespace server {

// Who may send a packet.
enum class access : int {
    PLAYER,        // signed with a token of the account that its "uid" names, which may play
    SHUT_OUT,      // the same, even if another device has taken over or the account is banned
    ABOUT_PLAYER,  // signed as PLAYER, but "uid" may name another account: return only public data
    ANYBODY,       // unauthenticated: the packet comes before the login, or brings its own proof
    OPERATOR,      // only on the operator endpoint, and only if the server's settings enable that
};

struct packet {
    std::string_view name;  // an operator's packet starts with "op/"
    reply (*handle)(request&);
    access who = access::PLAYER;
};

// What one feature adds to the server: its schema and its packets. It is a static at the end of the feature's
// file, and nothing else refers to it:
//
//     static const subject nicknames{"nicknames", {}, {{"nickname_exist_req", is_taken, access::ANYBODY}}};
//
// The schema is a list of migration steps, and a database remembers how many of them it has run. Once a step
// has shipped, never change it: append an ALTER TABLE or UPDATE. Rows that belong to an account declare
// `account INTEGER REFERENCES accounts ON DELETE CASCADE`.
class subject {
  public:
    struct schema {
        std::string_view name;
        std::vector<sql> steps;
    };

    subject(std::string_view in_name, std::vector<sql> in_schema, std::vector<packet> in_packets);

    static const packet* find(std::string_view in_packet);  // null if it has no handler
    static std::vector<const packet*> packets();
    static const std::vector<schema>& schemas();
};

}  // namespace server
