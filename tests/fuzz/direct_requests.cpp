// Requests that no short sequence of taps leads to.
#include "game/app/game_connect_mgr.h"
#include "game/commerce/purchases/iap_connect_mgr.h"
#include "game/economy/goods/goods_connect_mgr.h"
#include "game/economy/goods/goods_type.h"
#include "game/economy/rewards/reward_data.h"
#include "game/economy/rewards/reward_data_list.h"
#include "game/liveops/event_season/event_routine_connect_mgr.h"
#include "game/modes/arena/pvp_connect_mgr.h"
#include "game/net/account/util_account.h"
#include "game/net/session/orv_mgr.h"
#include "game/net/session/session.h"
#include "game/save/logs/log_connect_mgr.h"
#include "game/save/sync/save_data_connect_mgr.h"
#include "game/scenes/front/lobby/strip/lobby_strip_connect_mgr.h"
#include "game/social/mail/event_connect_mgr.h"
#include "game/social/mail/message_box_connect_mgr.h"
#include "game/social/notice/notice_game_connect_mgr.h"
#include "server/database.h"
#include "server/request.h"
#include "tests/given/given.h"
#include "tests/given/on_server.h"

namespace {

using ns_log::log_connect_mgr;
using ns_message_box::message_box_connect_mgr;
using ns_network::session;

// Stands in wherever a request below needs some reward: the pick and chest logs, and mail_remove.
const ns_reward::reward_data ONE_RUBY(ns_goods::goods_enum::goods_type::RUBY, 1);

// The session's own util_account is private.
ns_network::util_account& account_sender() {
    // Each call destroys the previous sender and builds a new one on the session, so a returned
    // reference holds until the next call. Being static, the sender outlives the request that was
    // started through it.
    static std::optional<ns_network::util_account> sender;
    return sender.emplace(session::instance());
}

// The && chain stops at the first log that returns false. The logs after it are then not sent, and
// the whole request counts as failed.
bool send_logs() {
    auto& logs = log_connect_mgr::instance();
    ns_reward::reward_data_list rewards;
    rewards.add_item(ONE_RUBY);
    return logs.debug_log("text") && logs.pick_log(rewards) && logs.pick_count_after_max_log(0, 1, 1) &&
           logs.ad_watch_log(1) && logs.stage_clear_log(1) && logs.quest_clear_log(1) &&
           logs.log_reward_chest(1, ONE_RUBY) && logs.equipment_count_log(1, 1, 1, 1) &&
           logs.equipment_transcedence_log(1, 1, 1) && logs.goods_log("1") && logs.goods_log_infinity("1");
}

// The result of onSendDataLog is not looked at, so this step passes whatever comes of the sending.
bool send_summaries() {
    ns_save_data::str_items summaries;
    summaries.add(ns_save_data::save_data_enum::type::USER, "summary");
    ns_save_data::save_data_connect_mgr::instance().onSendDataLog(summaries);
    return true;
}

// The key is the word that follows `request` in a play file. The lambdas capture nothing, which
// lets them convert to plain function pointers; one that needs state would not fit this map.
// Singletons are looked up inside the lambdas, so none is touched while the map is built at
// program start. An entry must return whether its request went well; page_token drops its result
// with a comma and returns true.
const std::map<std::string, bool (*)()> DIRECT_REQUESTS = {
    {"time", [] { return game_connect_mgr::instance().time_get(); }},
    {"daily_reset", [] { return game_connect_mgr::instance().reset_daily_refresh(true); }},
    {"weekly_reset", [] { return game_connect_mgr::instance().reset_weekly_refresh(true); }},
    {"monthly_reset", [] { return game_connect_mgr::instance().reset_monthly_refresh(true); }},
    {"dia", [] { return ns_goods::goods_connect_mgr::instance().goods_dia_get(); }},
    {"free_purchase", [] { return ns_iap::iap_connect_mgr::instance().purchase_free("ruby_pouch", true); }},
    {"mail_count", [] { return message_box_connect_mgr::instance().count_get(); }},
    {"mail_add",
     [] {
         return message_box_connect_mgr::instance().message_add(
             ns_message_box::message_box_enum::type::IAP_CONDITION, 0);
     }},
    {"mail_remove", [] { return message_box_connect_mgr::instance().message_remove(ONE_RUBY); }},
    {"event_mail", [] { return ns_event::event_connect_mgr::instance().event_refresh(); }},
    {"coupon", [] { return ns_event::event_connect_mgr::instance().coupon_cross_add(1); }},
    {"season_config",
     [] { return ns_event_routine::event_routine_connect_mgr::instance().config_get(false); }},
    {"feed_add", [] { return ns_lobby_strip::lobby_strip_connect_mgr::instance().feed_add({}, 301, -1); }},
    {"feed_get", [] { return ns_lobby_strip::lobby_strip_connect_mgr::instance().feed_get(); }},
    {"arena_key_ad", [] { return ns_pvp::pvp_connect_mgr::instance().pvp_key_ad(); }},
    {"nickname_exist", [] { return session::instance().nickname_exist("Tobin"); }},
    {"nickname_change", [] { return session::instance().nickname_change("Tobin"); }},
    {"terms", [] { return session::instance().service_terms_version_set(); }},
    {"notices", [] { return ns_notice_game::notice_game_connect_mgr::instance().notice_get(); }},
    {"ban_end", [] { return session::instance().ban_end(); }},
    {"chat_remove", [] { return account_sender().chat_remove_redis(); }},
    {"ranking_remove", [] { return account_sender().ranking_pvp_remove_redis(); }},
    {"account_reset", [] { return session::instance().account_reset(false); }},
    {"account_delete", [] { return session::instance().account_delete(); }},
    {"page_token", [] { return lib_orv::orv_mgr::instance().zindle_reward_token_request(false), true; }},
    {"logs", send_logs},
    {"summaries", send_summaries}};

}  // namespace

// request NAME: sends that one of the requests above
GIVEN(request) {
    // An unknown name makes the step return false, like a request that fails, so a typo in a play
    // file does not pass unnoticed.
    const auto found = DIRECT_REQUESTS.find(in_words.text(0));
    return found != DIRECT_REQUESTS.end() && found->second();
}

// event_seasons: the server has an event season that has ended, and one that is running
GIVEN(event_seasons) {
    return on_server([](server::request& in) {
        // One bound value, the server's time, serves every ?1. With a time of 10000, the first
        // row's last three values are 0, 9940 and 10060: the second has passed, the third is still
        // a minute ahead. The second row gets 10000, 13600 and 17200, so it starts now. REPLACE
        // lets the step run again over rows with the same keys.
        in.data.change(
            "INSERT OR REPLACE INTO event_seasons VALUES (0, 1, 1, 0, 0, ?1 - 60, ?1 + 60), "
            "(1, 1, 2, 0, ?1, ?1 + 3600, ?1 + 7200)",
            in.now);
    });
}

// arena_rival: another account has the player's saves and arena snapshots
GIVEN(arena_rival) {
    // The order matters: the UPDATE gives the snapshots to the account with the highest id, so the
    // rival has to be there first. If making it fails, && leaves the snapshots alone. The UPDATE
    // has no WHERE, so every snapshot changes hands and the player keeps none.
    return given("other_account Rival 9999888877776666 copy_saves") && on_server([](server::request& in) {
               in.data.change("UPDATE arena_snapshots SET account = (SELECT max(id) FROM accounts)");
           });
}
