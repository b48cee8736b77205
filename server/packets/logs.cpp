/*
 * Answers the log packets of clients. One kind of report is printed, and the others get a bare 1
 * without being read; the table at the end decides which handler a packet reaches. Nothing here
 * touches the database.
 */
#include "server/subject.h"

namespace server {

namespace {

// The parameter stays unnamed because the answer depends on nothing in the request.
reply discard_log(request&) { return reply(1); }

// Writes a client's error report to this process's log.
reply print_log(request& in) {
    // The uid is printed as the request gives it and isn't looked up, so a line can name an
    // account that doesn't exist.
    log_info("client", "{}: {}", in.short_text("uid"), in.short_text("str"));
    return reply(1);
}

// Analytics are acknowledged and discarded, so that clients drop them from their queues.
const subject logs_subject{"logs",
                           {},
                           {{"log_debug_req", print_log, access::ANYBODY},
                            {"data_log_set_req", discard_log, access::ANYBODY},
                            {"log_ftue_req", discard_log, access::ANYBODY},
                            {"log_pick_req", discard_log, access::ANYBODY},
                            {"log_pick_count_after_max_req", discard_log, access::ANYBODY},
                            {"log_goods_req", discard_log, access::ANYBODY},
                            {"log_goods_infinity_req", discard_log, access::ANYBODY},
                            {"log_ad_watch_req", discard_log, access::ANYBODY},
                            {"log_stage_clear_req", discard_log, access::ANYBODY},
                            {"log_reward_chest_req", discard_log, access::ANYBODY},
                            {"log_equipment_count_req", discard_log, access::ANYBODY},
                            {"log_equipment_transcedence_req", discard_log, access::ANYBODY},
                            {"log_quest_clear_req", discard_log, access::ANYBODY}}};

}  // namespace

}  // namespace server
