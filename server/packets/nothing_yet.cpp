#include "server/subject.h"

namespace server {

namespace {

reply say_no_list(request&) { return reply(1).end(); }
// Clients send these during login and retry for ever without a response. Each line is removed when its
// feature gets a real handler.
const subject nothing_yet{"nothing_yet", {}, {{"event_routine_config_get_req", say_no_list}}};

}  // namespace

}  // namespace server
