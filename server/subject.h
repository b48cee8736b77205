#pragma once
#include <string_view>
#include <vector>

#include "server/database.h"
#include "server/reply.h"
#include "server/request.h"

namespace server {

// Who gets an answer to a packet.
enum class access : int {
    PLAYER,    // who has signed it with a token of the account that it names, and may play
    SHUT_OUT,  // the same, even if another device has taken over or a ban holds
    ANYBODY,   // nothing is proved: the packet comes before the login, or brings a proof of its own
};

struct packet {
    std::string_view name;
    reply (*handle)(request&);
    access who = access::PLAYER;
};

// What one part of the service adds to it: the tables that it keeps, and the packets that it answers. Each
// stands at the end of a file of its own, and nothing else has to know of it:
//
//     static const subject nicknames{{}, {{"nickname_exist_req", is_taken, access::ANYBODY}, ...}};
//
// Tables that belong to an account say so: `account INTEGER REFERENCES accounts ON DELETE CASCADE`.
class subject {
  public:
    subject(std::vector<sql> in_tables, std::vector<packet> in_packets);

    static const packet* find(std::string_view in_packet);  // null: nobody answers it
    static const std::vector<sql>& tables();
};

}  // namespace server
