// The dungeons are played on the device; the server only says whether they are open.
#include "server/packets/standing.h"
#include "server/subject.h"

namespace server {

namespace {

reply dungeon_open_state(request& in) {
    const std::string type(in.text("type"));
    const bool is_known = type == "201" || type == "202";  // the scenes of the mimic dungeon and the tower
    return reply(1, is_known && standing::find_maintenance(in.data) != standing::maintenance::STOP);
}

const subject dungeons_subject{"dungeons", {}, {{"dungeon_enable_req", dungeon_open_state, access::ANYBODY}}};

}  // namespace

}  // namespace server
