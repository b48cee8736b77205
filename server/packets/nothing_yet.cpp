#include "server/subject.h"

namespace server {

namespace {

reply say_no_list(request&) { return reply(1).end(); }
reply say_no_lists(request&) { return reply(1).end().end(); }

// Clients ask for these on their way in, and without an answer they stay out or ask without end. Each line
// goes when the file of its subject answers it.
const subject nothing_yet{"nothing_yet",
                          {},
                          {{"purchase_info_get_req", say_no_list},
                           {"purchase_info_period_get_req", say_no_list, access::ANYBODY},
                           {"purchase_reward_get_req", say_no_lists, access::ANYBODY},
                           {"shop_config_get_req", say_no_list, access::ANYBODY},
                           {"event_routine_config_get_req", say_no_list},
                           {"message_box_get_req", say_no_list},
                           {"message_box_record_get_req", say_no_list},
                           {"notice_get_req", say_no_list, access::ANYBODY}}};

}  // namespace

}  // namespace server
