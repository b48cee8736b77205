/*
 * Sends the strip's requests and spreads the answers over the managers that keep the data. The
 * text answer fills strip_item_info_mgr and then hands the settings to lobby_strip_mgr; the feed
 * answer replaces the pool of strip_feed_info_mgr. Both handlers end by telling
 * lobby_strip_refresh_mgr how it went, which frees the channel for another request and lets it
 * plan the next one. A failed answer leaves the stored data as it was.
 */
#include "game/scenes/front/lobby/strip/lobby_strip_connect_mgr.h"

#include "game/app/game_info_mgr.h"
#include "game/core/conf.h"
#include "game/net/http/http_connect_mgr.h"
#include "game/net/http/packet_enum.h"
#include "game/net/session/util_network.h"
#include "game/scenes/front/lobby/strip/lobby_strip_mgr.h"
#include "game/scenes/front/lobby/strip/lobby_strip_refresh_mgr.h"
#include "game/scenes/front/lobby/strip/strip_info.h"

CREATE_MANAGER(ns_lobby_strip::lobby_strip_connect_mgr)

namespace ns_lobby_strip {

using lib_network::http_connect_mgr;

namespace {
// Fields per row. They must agree with the column indexes that the handlers read: key and value,
// then type, use flag and text, then the six fields of a feat.
constexpr int CHUNK_COUNT_CONFIG = 2, CHUNK_COUNT_ITEM = 3, CHUNK_COUNT_FEED = 6;
}

bool lobby_strip_connect_mgr::strip_get() {
    lib_network::data_list fields;
    fields.add_item("lang_type", static_cast<int>(game_info_mgr::instance().lang_type()));
    return http_connect_mgr::instance().send(ns_network::packet_enum::LOBBY_STRIP_GET_REQ, fields,
                                             {this, &lobby_strip_connect_mgr::onStripGetAns},
                                             {.unique = true, .resend = true});
}

bool lobby_strip_connect_mgr::feed_get() {
    lib_network::data_list fields;
    fields.add_item("redis_type", conf::REDIS_TYPE);
    return http_connect_mgr::instance().send_redis(ns_network::packet_enum::STRIP_FEED_GET_REDIS_REQ, fields,
                                                   {this, &lobby_strip_connect_mgr::onFeedGetAns},
                                                   {.unique = true});
}

// No handler is passed, so true means that the report was queued, not that the server stored it.
bool lobby_strip_connect_mgr::feed_add(lobby_strip_enum::feed_type in_type, int in_param1, int in_param2) {
    if (in_type == lobby_strip_enum::feed_type::NONE) return false;
    lib_network::data_list fields;
    fields.add_item("redis_type", conf::REDIS_TYPE);
    fields.add_item("uid", game_info_mgr::instance().uid());
    fields.add_item("feed_type", static_cast<int>(in_type));
    fields.add_item("param1", in_param1);
    fields.add_item("param2", in_param2);
    return http_connect_mgr::instance().send_redis(ns_network::packet_enum::STRIP_FEED_ADD_REDIS_REQ, fields);
}

void lobby_strip_connect_mgr::onStripGetAns(const lib_network::response& in_response) {
    using enum lobby_strip_enum::category;
    auto& refresh = lobby_strip_refresh_mgr::instance();
    if (!in_response.is_ok()) return refresh.on_receive_fail(lobby_strip_enum::data_type::TEXT);

    // One cursor runs through all four blocks, so they must be read in the order sent: settings,
    // notices, feed patterns, tips.
    int cursor = 1;
    // Starts from the defaults, not from the current settings, so a key that the server leaves out
    // goes back to its default.
    lobby_strip_config config;
    for (const auto& row : util_network::retrieve_packet(in_response, CHUNK_COUNT_CONFIG, cursor))
        config.set(row.text(0), row.number(1));
    auto& texts = strip_item_info_mgr::instance();
    // Needed because add_item only adds or replaces: a text that the server has dropped would
    // otherwise stay.
    texts.reset();
    for (const auto category : {NOTICE, FEED, TIP}) {
        for (const auto& row : util_network::retrieve_packet(in_response, CHUNK_COUNT_ITEM, cursor))
            texts.add_item(category,
                           {.type = row.number(0), .is_use = row.text(1) == "1", .txt = row.text(2)});
    }
    // Comes after the texts are stored, because its event can restart the view, which builds a
    // cycle from them. It comes before on_receive, which reads the refresh period from the new
    // settings.
    lobby_strip_mgr::instance().on_text_refresh(config);
    refresh.on_receive(lobby_strip_enum::data_type::TEXT);
}

void lobby_strip_connect_mgr::onFeedGetAns(const lib_network::response& in_response) {
    auto& refresh = lobby_strip_refresh_mgr::instance();
    if (!in_response.is_ok()) return refresh.on_receive_fail(lobby_strip_enum::data_type::FEED);

    int cursor = 1;
    std::vector<strip_feed_info> entries;
    for (const auto& row : util_network::retrieve_packet(in_response, CHUNK_COUNT_FEED, cursor)) {
        // The cast doesn't check the number; set_pool drops rows whose type is out of range.
        entries.push_back({.time = row.long_number(0),
                           .id = row.number(1),
                           .name = row.text(2),
                           .feed_type = static_cast<lobby_strip_enum::feed_type>(row.number(3)),
                           .param1 = row.number(4),
                           .param2 = row.number(5)});
    }
    // Replaces the pool even when no rows came, which leaves no feats to show.
    strip_feed_info_mgr::instance().set_pool(std::move(entries));
    refresh.on_receive(lobby_strip_enum::data_type::FEED);
}

}  // namespace ns_lobby_strip
