/*
 * Collects the schemas and packet handlers that subjects pass to their constructor, and serves
 * them from one shared list. Registration has to come before lookup: a packet can be found only
 * once its subject has been constructed.
 */
#include "server/subject.h"

#include <algorithm>
#include <map>

#include "engine/base/log.h"

namespace server {

namespace {
struct subject_list {
    std::vector<subject::schema> schemas;
    // The keys and names are views, so their characters must outlive the list, as string literals
    // do.
    std::map<std::string_view, packet> packets;
};
subject_list& all_subjects() {
    // Built on first use, since the subjects are statics of several files and C++ doesn't fix the
    // order in which those are initialized.
    static subject_list list;
    return list;
}
}  // namespace

subject::subject(std::string_view in_name, std::vector<sql> in_schema, std::vector<packet> in_packets) {
    auto& all = all_subjects();
    if (std::ranges::count(all.schemas, in_name, &schema::name) > 0)
        log_fatal("server", format_text("two subjects named {}", in_name));
    all.schemas.push_back({in_name, std::move(in_schema)});
    for (auto& each : in_packets) {
        if (!all.packets.emplace(each.name, each).second)
            log_fatal("server", format_text("two handlers for {}", each.name));
        // Catches both mistakes: "op/x" with PLAYER, and "x" with OPERATOR.
        if (each.name.starts_with("op/") != (each.who == access::OPERATOR))
            log_fatal("server",
                      format_text("{}: operator packets, and only they, start with op/", each.name));
    }
}

const packet* subject::find(std::string_view in_packet) {
    auto found = all_subjects().packets.find(in_packet);
    // Map entries don't move, so the pointer stays good when more packets are added.
    return found == all_subjects().packets.end() ? nullptr : &found->second;
}

std::vector<const packet*> subject::packets() {
    std::vector<const packet*> all;
    for (auto& each : all_subjects().packets) all.push_back(&each.second);
    return all;
}

const std::vector<subject::schema>& subject::schemas() { return all_subjects().schemas; }

}  // namespace server
