/*
 * Exchanges the arena's state with the server: season, records, keys and the course of a run.
 * Requests return whether they went out, and their handlers copy the server's numbers into the
 * stores and raise pvp_mgr's events for the screens. A run goes from config_get to its start, then
 * through battles that are each started and reported, to pvp_end. Starts, battle reports and ends
 * are noted as unanswered before they are sent, so that a later visit can catch up with a response
 * that was lost.
 */
#include "game/modes/arena/pvp_connect_mgr.h"

#include "game/app/game_info_mgr.h"
#include "game/app/scenes/scene_index.h"
#include "game/app/scenes/scene_mgr.h"
#include "game/backpack/model/grid/equipment_equip_info_mgr.h"
#include "game/backpack/model/grid/equipment_preset_mgr.h"
#include "game/backpack/model/inventory_mgr.h"
#include "game/commerce/ads/ad_info_mgr.h"
#include "game/commerce/shops/shop_pvp_mgr.h"
#include "game/core/conf.h"
#include "game/core/time/delay_timer_helper.h"
#include "game/device/lang/lang_mgr.h"
#include "game/economy/goods/goods_mgr.h"
#include "game/economy/goods/goods_type.h"
#include "game/economy/rewards/reward_mgr.h"
#include "game/liveops/mission/mission_daily_info_mgr.h"
#include "game/liveops/quest/quest_info_mgr.h"
#include "game/meta/collections/cosmetics/profile_mgr.h"
#include "game/meta/collections/cosmetics/skin_mgr.h"
#include "game/meta/soldiers/party/party_info_mgr.h"
#include "game/meta/soldiers/party/party_preset_mgr.h"
#include "game/modes/arena/opponent/util_enemy_info_get.h"
#include "game/modes/arena/pvp_cooltime_info_mgr.h"
#include "game/modes/arena/pvp_data_result.h"
#include "game/modes/arena/pvp_info_mgr.h"
#include "game/modes/arena/pvp_mgr.h"
#include "game/modes/arena/pvp_standard_data_mgr.h"
#include "game/modes/arena/util_battle_log.h"
#include "game/net/http/data_list.h"
#include "game/net/http/http_connect_mgr.h"
#include "game/net/http/packet_enum.h"
#include "game/net/session/session.h"
#include "game/net/session/util_network.h"
#include "game/save/save_data_mgr.h"
#include "game/save/stores/user_info_mgr.h"
#include "game/ui/notices/notice_mgr.h"
#include "game/ui/popups/popup_reserve_mgr.h"

CREATE_MANAGER(ns_pvp::pvp_connect_mgr)

namespace ns_pvp {
namespace {

using lib_network::data_list;
using lib_network::http_connect_mgr;
using ns_delay_timer::delay_timer_helper;
namespace packet_enum = ns_network::packet_enum;
using ns_network::session;
using send_type = pvp_enum::enable_send_type;
using request_type = unanswered_request::type;
using save_type = ns_save_data::save_data_enum::type;

constexpr auto ARENA_KEY = ns_goods::goods_enum::goods_type::KEY_PVP;

// battle_data_set takes the types from this table and onMakeSaveStrComplete the field names, so a
// new row extends both the packing and the upload.
constexpr std::pair<save_type, std::string_view> SNAPSHOT_FIELDS[] = {
    {save_type::EQUIPMENT, "data_equipment"},
    {save_type::EQUIPMENT_EQUIP, "data_equipment_equip"},
    {save_type::SOLDIER, "data_soldier"},
    {save_type::PARTY, "data_party"}};

// Three elements: type, index and amount.
ns_reward::reward_data parse_arena_reward(const lib_network::response& in_row, int in_first) {
    return {static_cast<ns_reward::reward_enum::type>(in_row.number(in_first)), in_row.number(in_first + 1),
            BBNumber(in_row.long_number(in_first + 2))};
}

bool set_key_using_server(int in_count) {
    // A negative count means that the response gave none, and the stored keys stay as they are.
    return in_count >= 0 && ns_user::user_info_mgr::instance().sync_goods(ARENA_KEY, in_count);
}

// Drops what a run leaves in the other stores.
void clear_arena_backpack() {
    pvp_mgr::reset_soldier_backup();
    ns_inventory::inventory_mgr::instance().reset_equipment(ns_scene::scene_enum::index::PVP, true);
}

bool is_in_flight(std::string_view in_packet) { return http_connect_mgr::instance().is_exist(in_packet); }

void begin_arena_run(int in_hearts) {
    auto& saves = ns_save_data::save_data_mgr::instance();
    saves.write_together([&] {
        auto& run = pvp_info_mgr::instance();
        // Settles the noted start. If it stayed, the next pvp_ing_get would find it together with
        // the first round and begin the run again, wiping its backpack.
        run.clear_unanswered();
        run.set_round(pvp_enum::ROUND_START);
        run.set_heart(in_hearts);
        // The coins are worked out from the round, because the start's response does not set them.
        run.set_coin(pvp_mgr::calc_coin_using_round(pvp_enum::ROUND_START));
        run.set_inven_slot(0);
        run.set_shop_show_count(0);
        run.reset_use_shop(true);
        clear_arena_backpack();

        using namespace ns_mission::daily;
        mission_daily_info_mgr::instance().add_value(mission_daily_enum::condition::ARENA_SET_START, 1);
        ns_quest::quest_info_mgr::instance().add_count(ns_quest::quest_enum::condition::ARENA_SET_START, 1);
    });
    // Saves after the group is complete, so the new round is not stored beside the last run's
    // backpack.
    saves.save_auto({.force = true});
}

// Every battle changes the round or the hearts, so equal ones mean that the server has booked nothing new.
bool is_reported_battle_booked() {
    const auto& run = pvp_info_mgr::instance();
    const unanswered_request& sent = run.unanswered();
    // If the report went out at round 3 with 2 hearts, then round 4 or round 3 with 1 heart means
    // booked. Round 3 with 2 hearts means not booked, and round 2 is rejected as being behind the
    // report.
    return sent.what == request_type::END_BATTLE && run.round() >= sent.round &&
           (run.round() != sent.round || run.heart() != sent.heart);
}

// Catches up with a start or a battle that the server has booked but whose response never arrived.
void book_missed_response() {
    const auto& run = pvp_info_mgr::instance();
    // A start that is still in flight will be booked by its own handler, and booking it here as
    // well would begin the run twice.
    if (is_in_flight(packet_enum::PVP_START_REQ)) return;
    if (run.unanswered().what == request_type::START && run.round() == pvp_enum::ROUND_START) {
        // The hearts are the server's, which onIngGetAns has just stored. The lost response also
        // held the number of keys left, so that is asked for separately.
        begin_arena_run(run.heart());
        pvp_connect_mgr::instance().pvp_key_get();
    } else if (!is_in_flight(packet_enum::PVP_END_BATTLE_REQ) && is_reported_battle_booked()) {
        // A higher round is booked with true and an unchanged round with fewer or more hearts with
        // false, in place of the result that the lost response would have held.
        pvp_mgr::instance().book_battle(run.round() > run.unanswered().round);
    }
}

// A round or a number of hearts. The screens count on from it, so it must be far from overflowing.
int run_count(const lib_network::response& in_response, int in_index) {
    constexpr int RUN_COUNT_MAX = 999;
    // 5000 becomes 999 and -7 becomes -1, so a missing or odd number still reads as below any real
    // count.
    return std::clamp(in_response.number(in_index), -1, RUN_COUNT_MAX);
}

}  // namespace

bool pvp_connect_mgr::send(std::string_view in_packet, const data_list& in_fields,
                           lib_network::callback_with_obj in_callback) {
    // Callers take false to mean that no handler will run, and then fall back or report the
    // failure themselves.
    return http_connect_mgr::instance().send(in_packet, in_fields, std::move(in_callback),
                                             {.unique = true, .resend = true});
}

data_list pvp_connect_mgr::make_fields() {
    data_list fields;
    fields.add_item("uid", game_info_mgr::instance().uid());
    return fields;
}

bool pvp_connect_mgr::send_if_unlocked(std::string_view in_packet, const data_list& in_fields,
                                       void (pvp_connect_mgr::*in_on_response)(const response&)) {
    // False covers both a locked arena and a request that was not accepted.
    return pvp_mgr::instance().check_unlock(false) && send(in_packet, in_fields, {this, in_on_response});
}

// ---- the season and the records

bool pvp_connect_mgr::config_get(send_type in_send_type, bool in_is_show_loading) {
    const auto& arena = pvp_mgr::instance();
    // A battle needs a run in progress and a start needs its cost in keys. Both are checked before
    // asking the server, while a plain refresh has no such condition.
    if (in_send_type == send_type::START_BATTLE &&
        !(arena.check_unlock(true) && pvp_info_mgr::instance().is_playing()))
        return false;
    if (in_send_type == send_type::START &&
        !(arena.check_unlock(true) &&
          ns_goods::goods_mgr::instance().has_goods(pvp_mgr::make_cost_start(), true)))
        return false;

    // A delayed response to the last run's end would clear the new one, and a second start would begin it
    // again.
    if (in_send_type == send_type::START &&
        (is_in_flight(packet_enum::PVP_END_REQ) || is_in_flight(packet_enum::PVP_START_REQ) ||
         is_in_flight(packet_enum::PVP_CONFIG_GET_REQ))) {
        ns_notice::notice_mgr::instance().show_notice(lang_mgr::instance().get_text("LOAD_INFO_ING"));
        return false;
    }

    data_list fields;
    // The purpose travels with the request, and onConfigGetAns reads it back from the response to
    // decide what comes next.
    fields.add_item("type", static_cast<int>(in_send_type));
    if (!send(packet_enum::PVP_CONFIG_GET_REQ, fields, {this, &pvp_connect_mgr::onConfigGetAns}))
        return false;
    if (in_is_show_loading) session::instance().show_loading();
    // Without a connection nothing else would end the player's wait. The search for an opponent gives up by
    // itself.
    if (in_is_show_loading && in_send_type != send_type::START_BATTLE)
        http_connect_mgr::instance().expedite(packet_enum::PVP_CONFIG_GET_REQ);
    // onConfigGetAns needs this to hide the loading screen only if this request showed it, and to
    // pass the same choice on when it reports a failure.
    did_show_loading_ = in_is_show_loading;
    return true;
}

bool pvp_connect_mgr::config_get_after_delay() {
    // A background refresh without a loading screen, delayed by a random time.
    return delay_timer_helper::instance().start_using_sec("pvp_config_get_send",
                                                          delay_timer_helper::delay_random(), true, *this,
                                                          [this] { config_get(send_type::REFRESH, false); });
}

void pvp_connect_mgr::onConfigGetAns(const response& in_response) {
    auto& arena = pvp_mgr::instance();
    auto& countdowns = pvp_cooltime_info_mgr::instance();
    if (did_show_loading_) session::instance().hide_loading();
    // The old countdowns stop even if the response turns out to be a failure. They start again
    // only at set_info_cooltime below, once the season has been accepted.
    countdowns.stop_all_cooltimes();

    const int season = in_response.number(2);
    const int start_sec = in_response.number(3), end_sec = in_response.number(4);
    const int shop_sec = in_response.number(5), shop_period = in_response.number(7);
    const auto purpose = static_cast<send_type>(in_response.number(6));
    const auto fail = [&](pvp_enum::ERROR in_error) { arena.set_fail_outgame(in_error, did_show_loading_); };
    if (!in_response.is_ok()) return fail(pvp_enum::ERROR::MAINTENANCE);
    if (season < pvp_enum::SEASON_MIN) return fail(pvp_enum::ERROR::STRANGE);

    // Before the first response no valid season is known, so learning it does not count as a
    // change. Going from season 4 to 5 does.
    const bool is_new_season = arena.season() >= pvp_enum::SEASON_MIN && arena.season() != season;
    // Runs before set_season, so the season that ends is still the stored one.
    if (is_new_season) arena.do_season_end();
    arena.set_season(season);
    ns_shop_pvp::shop_pvp_mgr::check_period(shop_period, season, start_sec);
    countdowns.set_info_cooltime(start_sec, end_sec, shop_sec);

    // The season's end sends the player to the lobby, so a battle opened now would count as abandoned.
    if (is_new_season && purpose == send_type::START_BATTLE) return;
    if (!do_after_config(purpose)) fail(pvp_enum::ERROR::NOT_START);
}

// False when the purpose needs a running season and there is none.
bool pvp_connect_mgr::do_after_config(send_type in_send_type) {
    auto& arena = pvp_mgr::instance();
    // After a late response the player may have left, or be in the run already.
    const bool is_in_arena = ns_scene::scene_mgr::instance().is_current_scene_pvp();
    // The screens may have moved on while the request was under way, so the purposes below check
    // the scene and the run again.
    const bool has_run = pvp_info_mgr::instance().round() >= pvp_enum::ROUND_START;
    switch (in_send_type) {
        case send_type::REFRESH_LOBBY:
            pvp_ing_get();
            pvp_key_get();
            return true;
        case send_type::START:
            // A response that comes too late for a start is dropped with true, because it is no
            // failure to report.
            if (!is_in_arena || has_run) return true;
            if (!arena.is_season_ing()) return false;
            // Noted before sending. If the game ends before the response, book_missed_response can
            // still recognise the run that the server has begun.
            pvp_info_mgr::instance().set_unanswered(request_type::START);
            send_if_unlocked(packet_enum::PVP_START_REQ, make_fields(), &pvp_connect_mgr::onStartAns);
            // No button works until the response arrives.
            session::instance().show_loading();
            http_connect_mgr::instance().expedite(packet_enum::PVP_START_REQ);
            return true;
        case send_type::START_BATTLE:
            if (!is_in_arena) return true;
            // A run that is already being played may go on after the season's end, so this fails
            // only when there is neither a season nor a run.
            if (!arena.is_season_ing() && !pvp_info_mgr::instance().is_playing()) return false;
            util_enemy_info_get::instance().enemy_find();
            return true;
        default: arena.event_config_get_succ.raise(); return true;
    }
}

bool pvp_connect_mgr::standard_get() {
    // The table is fetched once. False also means that it is already there, and
    // event_standard_refresh will not follow.
    return !pvp_standard_data_mgr::instance().is_exist() &&
           send(packet_enum::PVP_STANDARD_GET_REQ, {}, {this, &pvp_connect_mgr::onStandardGetAns});
}

void pvp_connect_mgr::onStandardGetAns(const response& in_response) {
    // Five single numbers and three rewards of three elements make 14: the rewards begin at 5, 8
    // and 11, and the last one ends at 13.
    constexpr int STANDARD_SIZE = 14, FRAME_SIZE = 2;
    if (!in_response.is_ok()) return;
    auto& standards = pvp_standard_data_mgr::instance();
    // The old table is cleared only after a good response, so a failed one leaves it in place.
    standards.reset();

    // The standards and the frames follow each other in one response, and at carries the position
    // from the first block to the second.
    int at = 1;
    for (const auto& row : util_network::retrieve_packet(in_response, STANDARD_SIZE, at)) {
        pvp_standard_data standard{.league = row.number(0),
                                   .score = row.number(1),
                                   .ranks = {row.number(2), row.number(3)},
                                   .score_next_season = row.number(4)};
        standard.reward_data_list_game.add_item(parse_arena_reward(row, 5));
        standard.reward_data_list_season.add_item(parse_arena_reward(row, 8));
        standard.reward_data_list_season.add_item(parse_arena_reward(row, 11), true);
        standards.add_item(standard);
    }
    for (const auto& row : util_network::retrieve_packet(in_response, FRAME_SIZE, at))
        standards.frame_set(row.number(0), row.number(1));
    pvp_mgr::instance().event_standard_refresh.raise();
}

bool pvp_connect_mgr::user_record_get(std::string_view in_uid) {
    // The arena's lock matters only for the player's own record. Another player's can be fetched
    // without it.
    if (game_info_mgr::instance().is_me(in_uid) && !pvp_mgr::instance().check_unlock(false)) return false;
    data_list fields;
    fields.add_item("uid", in_uid);
    fields.add_item("redis_type", conf::REDIS_TYPE);
    return http_connect_mgr::instance().send_redis(packet_enum::PVP_RECORD_GET_REDIS_REQ, fields,
                                                   {this, &pvp_connect_mgr::onUserRecordGetAns},
                                                   {.unique = true});
}

void pvp_connect_mgr::onUserRecordGetAns(const response& in_response) {
    auto& arena = pvp_mgr::instance();
    if (!in_response.is_ok()) {
        // onIngGetAns leaves this event to the record request once that has gone out. Without it
        // here, a failed record would keep the arena screen waiting.
        arena.event_ing_get_succ.raise();
        return;
    }
    // Negative wins, losses and scores become 0, while league and rank stay as sent, so a negative
    // rank can reach the screens.
    pvp_user_info record{.uid = in_response.text(2),
                         .league = in_response.number(5),
                         .win = std::max(in_response.number(6), 0),
                         .lose = std::max(in_response.number(7), 0),
                         .rank = in_response.number(3),
                         .score = std::max(in_response.number(4), 0)};
    // Another player's record is only passed on to whoever listens. Storing it would overwrite the
    // player's own.
    if (!game_info_mgr::instance().is_me(record.uid)) {
        arena.event_user_info_refresh.raise(record);
        return;
    }
    record.db_index = session::instance().db_index();
    record.name = game_info_mgr::instance().nickname_view();
    arena.user_info_my = std::move(record);
    arena.event_my_info_refresh.raise();
}

bool pvp_connect_mgr::season_reward_take_all() {
    return pvp_mgr::instance().check_unlock(false) &&
           send(packet_enum::PVP_REWARD_TAKE_REQ, session::instance().make_fields(),
                {this, &pvp_connect_mgr::onSeasonRewardTakeAns});
}

void pvp_connect_mgr::season_reward_take_all_after_delay() {
    delay_timer_helper::instance().start_using_frame("pvp_season_reward_take_all", 1, *this,
                                                     [this] { season_reward_take_all(); });
}

void pvp_connect_mgr::onSeasonRewardTakeAns(const response& in_response) {
    if (!in_response.is_ok()) return;
    int at = 1;
    const auto standings = util_network::retrieve_packet(in_response, 3, at);
    // An ok response without standings means that there is no season result to show.
    if (standings.empty()) return;
    pvp_season_result_data result{
        .league = standings[0].number(0), .score = standings[0].number(1), .rank = standings[0].number(2)};
    for (const auto& row : util_network::retrieve_packet(in_response, 3, at))
        result.reward_data_list.add_item(parse_arena_reward(row, 0), true);
    // The season number follows the two blocks and may be absent, in which case the result keeps
    // its default season.
    if (at + 1 < in_response.size()) result.season = in_response.number(at + 1);
    pvp_mgr::instance().show_season_result(result);
}

// ---- keys

// Asks again for the key of today's ad if the game ended before the response. The server counts only the
// day's first such request.
bool pvp_connect_mgr::pvp_key_get() {
    // The repeat needs both the noted request and an ad watched today. While the first request is
    // still in flight, the plain count is asked for instead.
    if (pvp_info_mgr::instance().is_ad_key_unanswered() &&
        ns_ad::ad_info_mgr::instance().get_watch_count(ns_ad::ad_enum::index::KEY_PVP) > 0 &&
        !is_in_flight(packet_enum::PVP_KEY_AD_REQ))
        return send_if_unlocked(packet_enum::PVP_KEY_AD_REQ, make_fields(),
                                &pvp_connect_mgr::onKeyAdRepeatedAns);
    return send_if_unlocked(packet_enum::PVP_KEY_GET_REQ, make_fields(), &pvp_connect_mgr::onKeyGetAns);
}

void pvp_connect_mgr::onKeyGetAns(const response& in_response) {
    if (in_response.is_ok()) set_key_using_server(in_response.number(2));
}

bool pvp_connect_mgr::pvp_key_ad() {
    return send_if_unlocked(packet_enum::PVP_KEY_AD_REQ, make_fields(), &pvp_connect_mgr::onKeyAdAns);
}

void pvp_connect_mgr::onKeyAdRepeatedAns(const response& in_response) {
    // Cleared before anything else, for a refusal too. The call to pvp_key_get below then asks for
    // the plain count, where a flag still set would send the ad request again.
    pvp_info_mgr::instance().set_ad_key_unanswered(false);
    if (in_response.is_ok())
        set_key_using_server(in_response.number(2));
    else
        pvp_key_get();
}

void pvp_connect_mgr::onKeyAdAns(const response& in_response) {
    // The keys are booked before the event, so after a good response its listeners already see the
    // new count.
    onKeyAdRepeatedAns(in_response);
    pvp_mgr::instance().event_key_ad_end.raise(in_response.is_ok());
}

// ---- a run

bool pvp_connect_mgr::pvp_ing_get() {
    // The response decides whether the lobby asks to carry on, so an earlier question that still waits is
    // dropped.
    ns_popup::popup_reserve_mgr::instance().remove_data(
        {.type = ns_popup::popup_enum::reserve_type::PVP_CONTINUE});
    return send_if_unlocked(packet_enum::PVP_ING_GET_REQ, make_fields(), &pvp_connect_mgr::onIngGetAns);
}

void pvp_connect_mgr::onIngGetAns(const response& in_response) {
    auto& arena = pvp_mgr::instance();
    auto& run = pvp_info_mgr::instance();
    const bool is_ok = in_response.is_ok();
    // A failed response is stored as round 0 without hearts, so a run known from before is not
    // offered on old numbers.
    run.set_round(is_ok ? run_count(in_response, 2) : 0);
    run.set_heart(is_ok ? run_count(in_response, 3) : 0);
    arena.user_info_enemy.uid = is_ok ? in_response.text(4) : "";
    // Must follow the three lines above, because it compares the server's round and hearts with
    // those noted when the request was sent. It must also precede the screens' refresh, so that
    // they show the booked state.
    book_missed_response();

    if (run.round() >= pvp_enum::ROUND_START) {
        const auto& scenes = ns_scene::scene_mgr::instance();
        // Outside the arena a running run only leads to a question, and that only in the lobby. A
        // player who is elsewhere by now is not interrupted.
        if (!scenes.is_current_scene_pvp()) {
            if (scenes.is_current_scene_lobby()) arena.show_continue_confirm();
            return;
        }
        // Once the record request is out, its handler raises the event below, so raising it here
        // too would refresh the screen before the record is known.
        if (user_record_get(game_info_mgr::instance().uid())) return;
    }
    arena.event_ing_get_succ.raise();
}

void pvp_connect_mgr::onStartAns(const response& in_response) {
    auto& arena = pvp_mgr::instance();
    session::instance().hide_loading();
    // This result is picked out before the general check, so that the player sees which goods are
    // missing. The local count had allowed the start, so the server's count is fetched to correct
    // it.
    if (in_response.number(1) == PVP_START_RESULT_KEY_SHORTAGE) {
        arena.set_fail_outgame(pvp_enum::ERROR::NOT_START, false);
        const auto cost = pvp_mgr::make_cost_start();
        ns_goods::goods_mgr::instance().show_shortage_popup(cost.type(), cost.index(), cost.value());
        pvp_key_get();
        return;
    }
    const int hearts = run_count(in_response, 3), keys_left = in_response.number(4);
    // A new run has to stand at the first round with at least one heart. Anything else is rejected
    // before a key is taken or the old run is cleared.
    if (!in_response.is_ok() || in_response.number(2) != pvp_enum::ROUND_START || hearts < 1)
        return arena.set_fail_outgame(pvp_enum::ERROR::STRANGE, true);

    // The server's count wins if there is one: with 4 in the response the player has 4 keys. With
    // -1, one key is taken from the local count instead.
    if (keys_left >= 0)
        set_key_using_server(keys_left);
    else if (!ns_user::user_info_mgr::instance().sub_goods(ARENA_KEY, 1, "pvp"))
        return arena.set_fail_outgame(pvp_enum::ERROR::STRANGE, false);
    begin_arena_run(hearts);
    arena.event_start.raise();
}

bool pvp_connect_mgr::battle_data_set() {
    using ns_equipment_equip::equipment_equip_info_mgr_my;
    // A team is uploaded only during a run, and only with at least one soldier and one placed
    // item.
    if (!pvp_info_mgr::instance().is_playing() ||
        ns_party::party_info_mgr_my::instance().is_party_empty(
            ns_party_preset::party_preset_enum::PRESET_PVP) ||
        !equipment_equip_info_mgr_my::instance().is_equipped_any(
            ns_equipment_preset::equipment_preset_enum::PRESET_PVP))
        return false;
    std::vector<save_type> types;
    for (const auto& [type, field] : SNAPSHOT_FIELDS) types.push_back(type);
    // The upload itself happens in onMakeSaveStrComplete, so true means only that the packing has
    // been accepted.
    return ns_save_data::save_data_mgr::instance().make_save_str(
        {this, &pvp_connect_mgr::onMakeSaveStrComplete}, types);
}

void pvp_connect_mgr::onMakeSaveStrComplete(const ns_save_data::str_items& in_copies) {
    data_list fields = make_fields();
    for (const auto& [type, field] : SNAPSHOT_FIELDS) {
        // All four saves go up or none, because they refer to each other and a partial set would
        // not describe one team.
        if (!fields.add_item(field, in_copies.get_item(type))) return;
    }
    send(packet_enum::PVP_BATTLE_DATA_SET_REQ, fields, {});
}

bool pvp_connect_mgr::pvp_start_battle(const pvp_user_info& in_enemy) {
    // Without a battle number the server could not tell which of the opponent's battles is meant,
    // so the request is not sent.
    if (in_enemy.is_empty() || in_enemy.no_data_battle < 0) return false;
    data_list fields = make_fields();
    fields.add_item("enemy_uid", in_enemy.uid);
    fields.add_item("enemy_no", in_enemy.no_data_battle);
    return send_if_unlocked(packet_enum::PVP_START_BATTLE_REQ, fields, &pvp_connect_mgr::onStartBattleAns);
}

void pvp_connect_mgr::onStartBattleAns(const response& in_response) {
    auto& arena = pvp_mgr::instance();
    session::instance().hide_loading();
    if (!in_response.is_ok()) {
        arena.set_fail_ingame();
        return;
    }
    // One half of the condition for the battle, and it must be set before the attempt below. The
    // other half is the end of the presentation in util_enemy_info_get, which makes the same
    // attempt.
    arena.did_send_start_battle = true;
    arena.do_start_battle();
}

bool pvp_connect_mgr::pvp_end_battle(pvp_enum::result_battle in_result) {
    if (in_result == pvp_enum::result_battle::NONE) return false;
    const pvp_battle_log_data& log = util_battle_log::instance().data();
    data_list fields = make_fields();
    fields.add_item("result", static_cast<int>(in_result));
    fields.add_item("enemy_type", log.enemy_type);
    fields.add_item("battle_time_ms", log.battle_time_ms);
    fields.add_item("my_hp_pct", log.my_hp_pct);
    fields.add_item("enemy_hp_pct", log.enemy_hp_pct);
    fields.add_item("enrage_stack", log.enrage_stack);
    fields.add_item("exhaustion_stack", log.exhaustion_stack);
    fields.add_item("my_damage", log.my_damage);
    fields.add_item("enemy_damage", log.enemy_damage);
    fields.add_item("npc_weak_ratio", log.npc_weak_ratio);
    // Checked before the note is written, so a second call cannot replace the round and hearts
    // that belong to the report in flight.
    if (is_in_flight(packet_enum::PVP_END_BATTLE_REQ)) return false;
    pvp_info_mgr::instance().set_unanswered(request_type::END_BATTLE,
                                            in_result == pvp_enum::result_battle::WIN);
    if (!send_if_unlocked(packet_enum::PVP_END_BATTLE_REQ, fields, &pvp_connect_mgr::onEndBattleAns))
        return false;
    session::instance().show_loading({.show_msg = false, .show_block = false});
    // Stays at WAITING until onEndBattleAns settles it as SUCC or FAIL.
    state_end_battle_ = end_battle_state::WAITING;
    return true;
}

void pvp_connect_mgr::onEndBattleAns(const response& in_response) {
    using enum pvp_enum::result_battle;
    auto& arena = pvp_mgr::instance();
    auto& run = pvp_info_mgr::instance();
    session::instance().hide_loading_unless_blocking();

    bool is_booked = false;
    if (in_response.is_ok()) {
        const auto result = static_cast<pvp_enum::result_battle>(in_response.number(2));
        // The log is dropped once the server has accepted the report. After a failed response it
        // is kept.
        util_battle_log::instance().reset();
        // The new numbers have to be stored before is_reported_battle_booked compares them with
        // the noted ones.
        run.set_round(run_count(in_response, 3));
        run.set_heart(run_count(in_response, 4));
        // The battle is booked locally only if the server's round or hearts have moved and the
        // result is a win or a loss. The order matters, because do_end_battle carries out the
        // booking and must not run when the checks before it fail.
        is_booked =
            is_reported_battle_booked() && (result == WIN || result == LOSE) && arena.do_end_battle(result);
    }
    state_end_battle_ = is_booked ? end_battle_state::SUCC : end_battle_state::FAIL;
    if (!is_booked) arena.set_fail_ingame();
}

bool pvp_connect_mgr::pvp_end() {
    // An end that is already under way counts as success, because its handler will show the
    // result.
    if (is_in_flight(packet_enum::PVP_END_REQ)) return true;
    auto& run = pvp_info_mgr::instance();
    // Without a run there is still something to send if an earlier end got no response. That
    // request is then repeated to fetch its reward.
    if (run.round() < pvp_enum::ROUND_START && !run.is_end_unanswered()) return false;
    // Noted before sending, so the end can be repeated if the game closes before the reward
    // arrives.
    run.set_unanswered(request_type::END);
    data_list fields = make_fields();
    fields.add_item("skin", ns_skin::skin_info_mgr_my::instance().select_skin_index());
    fields.add_item("profile", ns_profile::profile_info_mgr_my::instance().equip_index());
    fields.add_item("db_idx", session::instance().str_db_index());
    fields.add_item("redis_type", conf::REDIS_TYPE);
    fields.add_item("reward_inven", 1);
    if (!send_if_unlocked(packet_enum::PVP_END_REQ, fields, &pvp_connect_mgr::onEndAns)) return false;
    session::instance().show_loading({.show_msg = false});
    return true;
}

void pvp_connect_mgr::onEndAns(const response& in_response) {
    auto& arena = pvp_mgr::instance();
    session::instance().hide_loading_unless_blocking();
    // No reward can be granted now. The request stays noted, and the next visit repeats it.
    if (!game_info_mgr::instance().is_process_enable()) return;
    // A negative previous score is shown as 0. The new score stays as sent, because the check
    // below takes a negative one as a failure.
    pvp_data_result result{.round = run_count(in_response, 2),
                           .rank_prev = in_response.number(10),
                           .rank_new = in_response.number(11),
                           .score_prev = std::max(in_response.number(3), 0),
                           .score_new = in_response.number(4)};
    if (!in_response.is_ok() || result.score_new < 0) {
        // Tells a refusal from no response at all. Without a response the note stays, and the end
        // is asked for again later.
        if (in_response) pvp_info_mgr::instance().clear_unanswered();  // a refusal is not asked for again
        arena.set_fail_ingame();
        return;
    }

    // The reward takes elements 7 to 9, between the scores at 3 and 4 and the ranks at 10 and 11.
    result.reward_data_list.add_item(parse_arena_reward(in_response, 7));
    auto& saves = ns_save_data::save_data_mgr::instance();
    // The reward and the end of the run belong in one write. If they were stored apart and the
    // game closed in between, the reward could be granted again for the same run, or the run could
    // be gone without it.
    saves.write_together([&] {
        ns_reward::reward_data_list given;
        ns_reward::reward_mgr::instance().take(result.reward_data_list, "pvp_set_reward", false, given);
        pvp_info_mgr::instance().reset();
        clear_arena_backpack();
    });
    saves.save_auto({.force = true});
    // Shown last, when the reward is already granted and the save requested, so leaving the result
    // screen early loses nothing.
    arena.show_result(result);
}

}  // namespace ns_pvp
