/*
 * Exchanges event season data with the server and spreads the answers. A configuration response
 * rebuilds the records in event_routine_info_mgr and starts their countdowns; a countdown that
 * completes calls back into config_get_after_delay, which closes the loop. Rewards of a finished
 * season take a separate path, from reward_take through the response to a reserved result popup
 * and the mailbox alarm.
 */
#include "game/liveops/event_season/event_routine_connect_mgr.h"

#include "game/app/game_connect_mgr.h"
#include "game/core/time/delay_timer_helper.h"
#include "game/liveops/event_season/event_routine_mgr.h"
#include "game/net/http/http_connect_mgr.h"
#include "game/net/http/packet_enum.h"
#include "game/net/session/session.h"
#include "game/net/session/util_network.h"
#include "game/save/save_data_mgr.h"
#include "game/social/mail/message_box_info_mgr.h"

CREATE_MANAGER(ns_event_routine::event_routine_connect_mgr)

namespace ns_event_routine {

using lib_network::http_connect_mgr;
using lib_network::response;
using ns_network::session;

// Loading is shown only once the request is queued, because hiding it is left to onConfigGetAns. A
// request that was not queued would leave it on screen.
bool event_routine_connect_mgr::config_get(bool in_need_loading) {
    if (!http_connect_mgr::instance().send(
            ns_network::packet_enum::EVENT_ROUTINE_CONFIG_GET_REQ, session::instance().make_uid_fields(),
            {this, &event_routine_connect_mgr::onConfigGetAns}, {.unique = true, .resend = true}))
        return false;
    if (in_need_loading) session::instance().show_loading();
    return true;
}

// The random delay keeps clients whose countdowns end at the same moment from all asking at once.
void event_routine_connect_mgr::config_get_after_delay() {
    auto& delays = ns_delay_timer::delay_timer_helper::instance();
    delays.start_using_sec("event_routine_config_get", delays.delay_random(), true, *this,
                           [this] { config_get(false); });
}

void event_routine_connect_mgr::onConfigGetAns(const response& in_response) {
    session::instance().hide_loading_unless_blocking();
    // Runs for a failed response too: the old records stay, but with their countdowns stopped
    // is_playing and is_shop_ing turn false. The refresh event below is raised in both cases, so
    // listeners can read the changed state.
    event_routine_info_mgr::instance().stop_all();
    if (int cursor = 1; in_response.is_ok()) routine_config_info_retrieve(in_response, cursor);
    event_routine_mgr::instance().event_refresh.raise(event_routine_enum::type::NONE);
}

void event_routine_connect_mgr::routine_config_info_retrieve(const response& in_response, int& inout_cursor) {
    auto& records = event_routine_info_mgr::instance();
    records.reset();
    bool has_season = false;
    // Columns are type, enabled flag, season, shop type, then seconds to start, end and shop
    // close. The row 1, 1, 5, 0, 0, 3600, 7200 gives PVP season 5, with its end running for 3600
    // seconds and its shop for 7200.
    for (const response& row : util_network::retrieve_packet(in_response, 7, inout_cursor)) {
        event_routine_info* info = records.add_item(event_routine_enum::type{row.number(0)});
        // A type number outside the known routines is skipped, and the remaining rows are still
        // read.
        if (!info) continue;
        info->is_enabled = row.number(1) == 1;
        info->season = row.number(2);
        info->shop_show_type = row.number(3);
        // A disabled routine keeps its season number but starts no countdown, so it does not count
        // as playing.
        if (info->is_enabled) info->set_info_cooltime(row.number(4), row.number(5), row.number(6));
        has_season |= info->season >= 0;
    }
    if (has_season) ns_save_data::save_data_mgr::instance().save_auto();
}

bool event_routine_connect_mgr::reward_take() {
    return game_connect_mgr::instance().send_as_player(ns_network::packet_enum::EVENT_ROUTINE_REWARD_TAKE_REQ,
                                                       {this, &event_routine_connect_mgr::onRewardTakeAns});
}

void event_routine_connect_mgr::onRewardTakeAns(const response& in_response) {
    if (!in_response.is_ok()) return;
    event_routine_result_data result{.type = event_routine_enum::type{in_response.number(2)}};
    int cursor = 2;
    // Without a standings row, value and rank stay at -1, and the result popup hides its standing
    // line.
    if (const auto standings = util_network::retrieve_packet(in_response, 2, cursor); !standings.empty()) {
        result.value = standings[0].number(0);
        result.rank = standings[0].number(1);
    }
    for (const response& row : util_network::retrieve_packet(in_response, 3, cursor)) {
        const ns_reward::reward_data reward(ns_reward::reward_enum::type{row.number(0)}, row.number(1),
                                            row.long_number(2));
        result.reward_list.add_item(reward, true);
    }
    event_routine_mgr::instance().show_season_result(result);
    ns_message_box::message_box_info_mgr::instance().set_alarm_count(1);
}

bool event_routine_connect_mgr::reset_complete(event_routine_enum::type in_type) {
    if (in_type == event_routine_enum::type::NONE) return false;
    lib_network::data_list fields = session::instance().make_uid_fields();
    fields.add_item("type", static_cast<int>(in_type));
    // The empty callback means that the answer is not handled here; the return value tells only
    // about queueing.
    return http_connect_mgr::instance().send(ns_network::packet_enum::EVENT_ROUTINE_RESET_COMPLETE_REQ,
                                             fields, {}, {.resend = true});
}

}  // namespace ns_event_routine
