/*
 * Sends two requests whose results reach the player through the mailbox. Neither handler reads
 * mail data from its answer: one schedules a mailbox refresh, the other only marks the badge. A
 * failed answer changes nothing here, and the returned value tells only whether the request was
 * accepted for sending.
 */
#include "game/social/mail/event_connect_mgr.h"

#include "game/app/game_connect_mgr.h"
#include "game/app/scenes/scene_mgr.h"
#include "game/net/http/http_connect_mgr.h"
#include "game/net/http/packet_enum.h"
#include "game/net/session/session.h"
#include "game/social/mail/message_box_connect_mgr.h"
#include "game/social/mail/message_box_info_mgr.h"

CREATE_MANAGER(ns_event::event_connect_mgr)

namespace ns_event {

bool event_connect_mgr::event_refresh() {
    if (!ns_scene::scene_mgr::instance().is_current_scene_game()) return false;
    const auto on_response = [](const lib_network::response& in_response) {
        // The scene is checked again in there, so an answer that arrives in the lobby still
        // refreshes the mailbox.
        if (in_response.is_ok()) ns_message_box::message_box_connect_mgr::instance().refresh_after_delay();
    };
    return game_connect_mgr::instance().send_as_player(ns_network::packet_enum::EVENT_REFRESH_REQ,
                                                       {this, on_response});
}

bool event_connect_mgr::coupon_cross_add(int in_type) {
    if (in_type < 0) return false;
    auto fields = ns_network::session::instance().make_fields();
    fields.add_item("type", in_type);
    const auto on_response = [](const lib_network::response& in_response) {
        // A placeholder for the badge; the next count answer replaces it.
        if (in_response.is_ok()) ns_message_box::message_box_info_mgr::instance().set_alarm_count(1);
    };
    return lib_network::http_connect_mgr::instance().send(ns_network::packet_enum::COUPON_CROSS_ADD_REQ,
                                                          fields, {this, on_response},
                                                          {.unique = true, .resend = true});
}

}  // namespace ns_event
