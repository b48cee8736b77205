#include "server/subject.h"

namespace server {

namespace {

reply say_no_list(request&) { return reply(1).end(); }
// Clients ask for these on their way in, and without an answer they stay out or ask without end. Each line
// goes when the file of its subject answers it.
const subject nothing_yet{"nothing_yet",
                          {},
                          {{"event_routine_config_get_req", say_no_list},
                           {"message_box_get_req", say_no_list},
                           {"message_box_record_get_req", say_no_list},
                           {"notice_get_req", say_no_list, access::ANYBODY}}};

}  // namespace

}  // namespace server
