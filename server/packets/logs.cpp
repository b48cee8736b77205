#include "server/subject.h"

namespace server {

namespace {

reply store_log(request&) { return reply(1); }

// Stores a client's error report.
reply note_log(request& in) {
    log_info("client", "{}: {}", in.short_text("uid"), in.short_text("str"));
    return reply(1);
}

// Analytics are acknowledged and discarded, so that clients drop them from their queues.
const subject logs_subject{"logs",
                           {},
                           {{"log_debug_req", note_log, access::ANYBODY},
                            {"data_log_set_req", store_log, access::ANYBODY},
                            {"log_ftue_req", store_log, access::ANYBODY},
                            {"log_pick_req", store_log, access::ANYBODY},
                            {"log_pick_count_after_max_req", store_log, access::ANYBODY},
                            {"log_goods_req", store_log, access::ANYBODY},
                            {"log_goods_infinity_req", store_log, access::ANYBODY},
                            {"log_ad_watch_req", store_log, access::ANYBODY},
                            {"log_stage_clear_req", store_log, access::ANYBODY},
                            {"log_reward_chest_req", store_log, access::ANYBODY},
                            {"log_equipment_count_req", store_log, access::ANYBODY},
                            {"log_equipment_transcedence_req", store_log, access::ANYBODY},
                            {"log_quest_clear_req", store_log, access::ANYBODY}}};

}  // namespace

}  // namespace server
