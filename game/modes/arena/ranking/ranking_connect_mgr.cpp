/*
 * Asks the server whether the ranking can be shown, and fetches it page by page. Every reset
 * starts a new list with its own number, which a page request carries along, so a late page of an
 * earlier list is dropped. Accepted pages are turned into rows and handed on through ranking_mgr's
 * event; the first page without usable rows ends the list until the next reset.
 */
#include "game/modes/arena/ranking/ranking_connect_mgr.h"

#include "engine/base/texts.h"
#include "game/app/game_enum.h"
#include "game/app/game_info_mgr.h"
#include "game/core/conf.h"
#include "game/core/text/util_convert.h"
#include "game/device/lang/lang_mgr.h"
#include "game/modes/arena/pvp_mgr.h"
#include "game/net/http/data_list.h"
#include "game/net/http/http_connect_mgr.h"
#include "game/net/http/packet_enum.h"
#include "game/net/session/session.h"
#include "game/net/session/util_network.h"

CREATE_MANAGER(ns_ranking::ranking_connect_mgr)

namespace ns_ranking {

using lib_network::http_connect_mgr;
using lib_network::response;

bool ranking_connect_mgr::check_enable() {
    const auto on_response = [](const response& in_response) {
        // Comes before the lobby test, so that the loading display is also dealt with when the
        // player has moved on.
        ns_network::session::instance().hide_loading_unless_blocking();
        if (ns_pvp::pvp_mgr::instance().is_lobby_in_front())
            ranking_mgr::instance().show_manage_after_packet(in_response.is_ok() &&
                                                             in_response.number(2) == 1);
    };
    ns_network::session::instance().show_loading({.show_block = false});
    // Refused while the last visit's request is under way, whose response serves this one, too.
    return http_connect_mgr::instance().send(ns_network::packet_enum::RANKING_ENABLE_REQ, {},
                                             {this, on_response}, {.unique = true, .resend = true});
}

bool ranking_connect_mgr::ranking_pvp_get(int in_start_index, bool in_is_reset, int in_league_group) {
    // Returns before the reset, so a bad index leaves the current list as it is.
    if (in_start_index < 0) return false;
    if (in_is_reset) {
        // From here on, responses to earlier requests no longer match. This holds even if the
        // request is then refused below, for instance for having no league group.
        ++list_number_;
        is_ranking_get_end_ = false;
    }
    // Has to follow the reset, or a list read to its end would block the new one.
    if (is_ranking_get_end_ || in_start_index >= ranking_enum::RANK_SHOW_MAX ||
        in_league_group == ranking_enum::LEAGUE_GROUP_NONE)
        return false;

    lib_network::data_list fields;
    fields.add_item("start_index", in_start_index);
    fields.add_item("league_group", in_league_group);
    fields.add_item("count", game_enum::RANKING_LOAD_COUNT_ONE_TIME);
    fields.add_item("redis_type", conf::REDIS_TYPE);
    // The number is captured by value: it stays that of the sending, while list_number_ may move
    // on.
    const auto on_response = [this, list = list_number_](const response& in_response) {
        onRankingPvpGetAns(list, in_response);
    };
    return http_connect_mgr::instance().send_redis(ns_network::packet_enum::RANKING_PVP_GET_REDIS_REQ, fields,
                                                   {this, on_response}, {.unique = true});
}

void ranking_connect_mgr::onRankingPvpGetAns(int in_list_number, const response& in_response) {
    // A failure leaves is_ranking_get_end_ alone, so the same page can be requested again.
    if (in_list_number != list_number_ || !in_response.is_ok()) return;
    const auto rows = ranking_pvp_retrieve(in_response);
    // Rows dropped while reading don't count, so a page with nothing but ranks above RANK_SHOW_MAX
    // ends the list as well. The event is still raised, with no rows.
    is_ranking_get_end_ = rows.empty();
    ranking_mgr::instance().event_pvp_ranking_refresh.raise(rows);
}

// A row has six fields: uid, index, rank, score, league and a profile text. That text holds five
// parts split by commas, of which the first is not used and the others are nickname, team level,
// skin and picture.
std::vector<ranking_data_pvp> ranking_connect_mgr::ranking_pvp_retrieve(const response& in_response) {
    constexpr int ROW_SIZE = 6, PROFILE_PARTS = 5;
    std::vector<ranking_data_pvp> rows;
    int at = 1;
    for (const response& each : util_network::retrieve_packet(in_response, ROW_SIZE, at)) {
        const text_list profile = split(each.text(5), ",");
        // The exact count keeps the fixed part indexes below in range. A further comma, such as
        // one within the nickname, makes six parts and drops the row.
        if (each.number(2) > ranking_enum::RANK_SHOW_MAX || profile.size() != PROFILE_PARTS) continue;
        rows.push_back({.index = each.number(1),
                        .uid = each.text(0),
                        .name = game_info_mgr::instance().nickname_view_using(each.text(0), profile[1]),
                        .rank = each.number(2),
                        .score = each.number(3),
                        .league = each.number(4),
                        .team_lv = convert_to_int(profile, 2, -1),
                        .skin = convert_to_int(profile, 3, -1),
                        .profile = convert_to_int(profile, 4, -1)});
        // The row just added is the last one, as skipped rows never get here. It is asked only now
        // because is_npc needs the filled row.
        if (ranking_data_pvp& row = rows.back(); row.is_npc())
            row.name = format_text(lang_mgr::instance().get_text("PVP_NPC_NAME"), row.name);
    }
    return rows;
}

}  // namespace ns_ranking
