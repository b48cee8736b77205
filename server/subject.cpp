#include "server/subject.h"

#include <map>

#include "engine/base/log.h"

namespace server {

namespace {
struct subject_list {
    std::vector<sql> tables;
    std::map<std::string_view, packet> packets;
};
subject_list& all_subjects() {
    static subject_list list;
    return list;
}
}  // namespace

subject::subject(std::vector<sql> in_tables, std::vector<packet> in_packets) {
    auto& all = all_subjects();
    all.tables.insert(all.tables.end(), in_tables.begin(), in_tables.end());
    for (auto& each : in_packets) {
        if (!all.packets.emplace(each.name, each).second)
            log_fatal("server", format_text("two handlers for {}", each.name));
    }
}

const packet* subject::find(std::string_view in_packet) {
    auto found = all_subjects().packets.find(in_packet);
    return found == all_subjects().packets.end() ? nullptr : &found->second;
}

const std::vector<sql>& subject::tables() { return all_subjects().tables; }

}  // namespace server
