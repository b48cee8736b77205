/*
 * Requests the draw odds and the pickup banners and turns the answers into rows for pick_prob_mgr
 * and pickup_soldier_mgr. Both answers are flat lists of fields: from position 2 on come sections
 * of four-field rows, each closed by "end". read_section finds where the rows start and its
 * callers read the fields. The banner request leaves its silent flag in the manager, where the
 * answer picks it up.
 */
#include "game/economy/gacha/pick_connect_mgr.h"

#include "game/app/game_connect_mgr.h"
#include "game/core/text/util_convert.h"
#include "game/core/time/delay_timer_helper.h"
#include "game/economy/gacha/pick_prob_mgr.h"
#include "game/economy/gacha/pickup_soldier_mgr.h"
#include "game/economy/gacha/util_mileage.h"
#include "game/net/http/packet_enum.h"
#include "game/net/session/util_network.h"
#include "game/ui/notices/notice_mgr.h"

CREATE_MANAGER(ns_pick::pick_connect_mgr)

namespace ns_pick {

using lib_network::response;

namespace {

constexpr int FIRST_SECTION_POSITION = 2, SECTION_ROW_SIZE = 4;

// The positions at which the section's whole rows start. Moves on to behind its "end".
std::vector<int> read_section(const response& in_response, int& inout_position) {
    // Stops at "end" or at the end of the response, so a section that lacks its "end" can't read
    // past the last field.
    const int first = inout_position;
    while (inout_position < in_response.size() && in_response.text(inout_position) != "end") ++inout_position;
    std::vector<int> rows;
    // With first at 2 and "end" at 11, rows start at 2 and 6. The field at 10 makes no whole row
    // and is dropped; the next section starts at 12.
    for (int row = first; row + SECTION_ROW_SIZE <= inout_position; row += SECTION_ROW_SIZE)
        rows.push_back(row);
    ++inout_position;
    return rows;
}

pick_prob_mgr::row_list read_prob_rows(const response& in_response) {
    using enum pick_enum::prob_channel;
    pick_prob_mgr::row_list rows;
    int position = FIRST_SECTION_POSITION;
    // The position carries over from one section to the next, so the order here must be that of
    // the response: soldiers, then jewels.
    for (const auto& [normal, confirmed] :
         {std::pair{SOLDIER_NORMAL, SOLDIER_CONFIRMED}, std::pair{JEWEL_NORMAL, JEWEL_CONFIRMED}}) {
        for (const int at : read_section(in_response, position)) {
            const int kind = in_response.number(at);
            // A kind other than 0 and 1 keeps its row under NONE, so on_receive still gets to see
            // it.
            rows.push_back({kind == 0   ? normal
                            : kind == 1 ? confirmed
                                        : NONE,
                            static_cast<ns_reward::reward_enum::type>(in_response.number(at + 1)),
                            in_response.number(at + 2), convert_to_float(in_response.text(at + 3), -1)});
        }
    }
    return rows;
}

}  // namespace

bool pick_connect_mgr::pick_prob_get() {
    return game_connect_mgr::instance().send_as_player(ns_network::packet_enum::PICK_PROB_GET_REQ,
                                                       {this, &pick_connect_mgr::onPickProbGetAns});
}

void pick_connect_mgr::onPickProbGetAns(const response& in_response) {
    auto& odds = pick_prob_mgr::instance();
    // Rows that on_receive turns down are treated like a failed request: a notice, then
    // on_receive_fail.
    if (in_response.is_ok() && odds.on_receive(read_prob_rows(in_response))) return;
    ns_notice::notice_mgr::instance().show_error_notice();
    odds.on_receive_fail();
}

bool pick_connect_mgr::pickup_soldier_config_get(bool in_is_silent) {
    // Set before sending, because the answer reads it. The latest request decides for answers
    // still to come.
    is_config_silent_ = in_is_silent;
    return game_connect_mgr::instance().send_as_player(
        ns_network::packet_enum::PICKUP_SOLDIER_CONFIG_GET_REQ,
        {this, &pick_connect_mgr::onPickupSoldierConfigGetAns});
}

bool pick_connect_mgr::pickup_soldier_config_get_after_delay() {
    // The request made after the delay is a silent one, since the player did nothing to cause it
    // at that moment.
    return ns_delay_timer::delay_timer_helper::instance().start_using_sec(
        "pickup_soldier_config_get_after_delay", util_network::make_delay_for_packet(), true, *this,
        [this] { pickup_soldier_config_get(true); });
}

void pick_connect_mgr::onPickupSoldierConfigGetAns(const response& in_response) {
    // A failure returns before set_config, so the banners from the last good answer stay in use.
    if (!in_response.is_ok()) {
        if (!is_config_silent_) ns_notice::notice_mgr::instance().show_error_notice();
        return;
    }
    std::vector<pickup_soldier_data> banners;
    int position = FIRST_SECTION_POSITION;
    for (const int at : read_section(in_response, position)) {
        banners.push_back({in_response.number(at), in_response.number(at + 1) == 1,
                           in_response.number(at + 2), in_response.number(at + 3)});
    }
    pickup_soldier_mgr::instance().set_config(banners);
    // Has to follow set_config, so that the mileage is settled with the new banners already in
    // place.
    util_mileage::settle_with_new_banners();
}

}  // namespace ns_pick
