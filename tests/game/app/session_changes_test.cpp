// What a relogin, an account reset and a sleeping device do to the features, against the embedded server.
#include <gtest/gtest.h>

#include "engine/device/device.h"
#include "engine/device/notifications.h"
#include "game/app/game_info_mgr.h"
#include "game/app/game_mgr.h"
#include "game/app/scenes/scene_index.h"
#include "game/app/scenes/scene_mgr.h"
#include "game/battle/abilities/ability_index.h"
#include "game/battle/abilities/cooltime/reset_cooltime_mgr.h"
#include "game/battle/abilities/team/global_buff_mgr.h"
#include "game/battle/flow/damage_meter/damage_meter_mgr.h"
#include "game/commerce/ads/ad_mgr.h"
#include "game/commerce/ads/ad_watch_mgr.h"
#include "game/commerce/offers/iap_condition_mgr.h"
#include "game/core/time/noti_local_helper.h"
#include "game/economy/gacha/pick_mgr.h"
#include "game/economy/gacha/pick_prob_mgr.h"
#include "game/economy/rewards/reward_type.h"
#include "game/liveops/attendance/attendance_mgr.h"
#include "game/liveops/event_season/event_routine_info_mgr.h"
#include "game/liveops/event_season/standard_data_event_mgr.h"
#include "game/meta/collections/roulette/roulette_info_mgr.h"
#include "game/meta/collections/roulette/roulette_mgr.h"
#include "game/meta/soldiers/party/party_mgr.h"
#include "game/modes/arena/pvp_mgr.h"
#include "game/modes/stage/stage_mgr.h"
#include "game/net/session/session.h"
#include "game/scenes/front/lobby/strip/lobby_strip_refresh_mgr.h"
#include "game/scenes/front/lobby/strip/strip_info.h"
#include "game/social/chat/chat_block_info_mgr.h"
#include "game/social/chat/chat_info_mgr.h"
#include "game/social/mail/message_box_info_mgr.h"
#include "game/ui/popups/popup_index.h"
#include "game/ui/popups/popup_mgr.h"
#include "game/ui/popups/popup_reserve_mgr.h"
#include "server/packets/standing.h"
#include "tests/support/logged_in_player.h"

namespace {

using ns_network::session;
using ns_popup::popup_enum;
using ns_popup::popup_reserve_mgr;
using ns_roulette::roulette_enum;
using ns_roulette::roulette_mgr;

constexpr auto WHEEL = roulette_enum::type::TYPE_1;

// Takes no parameters and asks for the scene afresh at each call, so it can be handed by name to
// wait_until as its condition.
bool is_login_scene() { return ns_scene::scene_mgr::instance().is_current_scene_login(); }

}  // namespace

// Sleep is imitated by moving the clock forward without running the game in between. A short sleep
// that ends before the daily reset must leave the free use spent; a long one that passes the reset
// must give it back within two seconds of play.
TEST(sleeping_device, the_new_day_begins_on_waking_in_the_lobby) {
    logged_in_player player;
    auto& wheel = ns_roulette::roulette_info_mgr::instance();
    player.w.seconds(2);
    // Spends the free use, so that did_free_use has something to lose when the new day begins.
    wheel.add_free_use(WHEEL);
    const auto& countdown = reset_daily_cooltime_mgr::instance();
    const float remaining = countdown.cooltime_remain_sec();
    // The first sleep of 600 seconds plus 2 of play has to end on the same day. With more than 700
    // left, at least 98 remain afterwards. A run that begins too close to the reset stops here
    // instead of failing below for another reason.
    ASSERT_GT(remaining, 700);

    player.w.clock.ticks += 600 * clocks::TICKS_A_SECOND;
    player.w.seconds(2);
    // The countdown must take in the sleep as well: 600 slept and 2 played make 602, with a
    // tolerance of 3 seconds.
    EXPECT_NEAR(countdown.cooltime_remain_sec(), remaining - 602, 3);
    EXPECT_TRUE(wheel.did_free_use(WHEEL));

    // A whole day is longer than what is left on a daily countdown, so this jump is sure to pass
    // the reset.
    player.w.clock.ticks += 24 * 3600 * clocks::TICKS_A_SECOND;
    player.w.seconds(2);
    EXPECT_FALSE(wheel.did_free_use(WHEEL));
}

// Cuts the connection in the middle of a spin, so the spin can't come to its normal end, and
// expects the wheel's spinning flag to be down by the time the login scene is reached.
TEST(relogin, a_wheel_that_was_spinning_does_not_hold_back_queued_popups) {
    logged_in_player player({"quest Q12"});
    auto& roulette = roulette_mgr::instance();
    ASSERT_TRUE(roulette.show_roulette(WHEEL));
    player.w.seconds(0.5f);
    ASSERT_TRUE(roulette.do_spin(WHEEL, roulette_enum::cost_type::FREE));
    // The spin must be under way before the connection goes, since the final check would prove
    // nothing if the flag had never been up.
    ASSERT_TRUE(player.wait_until([&] { return roulette.is_spin_ing(); }));

    session::instance().disconnect("test");
    player.tap_when_ready("btn_relogin");
    ASSERT_TRUE(player.wait_until(is_login_scene));
    EXPECT_FALSE(roulette.is_spin_ing());
}

TEST(account_reset, forgets_the_old_accounts_queued_popups_and_arena_record) {
    logged_in_player player;
    // Copied before the reset, because afterwards the manager is expected to give a different uid.
    const std::string old_uid = game_info_mgr::instance().uid();
    ns_popup::popup_mgr::instance().show(popup_enum::index::OPTION);  // queued popups wait behind it
    player.w.seconds(0.5f);
    // Kept in a variable because the same value is needed after the reset to ask whether it is
    // still queued.
    const auto unlock = ns_popup::reserve_data_contents_unlock(3);
    popup_reserve_mgr::instance().add_data(unlock);
    // Written straight into the record, without a fight or a server answer. Any league but -1
    // would do, as -1 is what my_league must give once the record is gone.
    ns_pvp::pvp_mgr::instance().user_info_my.league = 12;

    ASSERT_TRUE(session::instance().account_reset(false));
    ASSERT_TRUE(player.wait_until(is_login_scene));
    EXPECT_NE(game_info_mgr::instance().uid(), old_uid);
    EXPECT_FALSE(popup_reserve_mgr::instance().is_exist_data(unlock));
    EXPECT_EQ(ns_pvp::pvp_mgr::instance().my_league(), -1);
}

// Fills each feature with the least that makes it hold something, then looks at the same table
// three times: after filling, after a relogin and after a full reset. A new feature needs a line
// that fills it and a row in FEATURES saying whether a relogin drops it.
TEST(player_change, each_feature_drops_what_it_holds_of_the_player) {
    using namespace ns_event_routine;
    using enum ns_pick::pick_enum::prob_channel;
    using ns_reward::reward_enum;
    using mail_state = ns_message_box::message_box_enum::state;
    using mail_type = ns_message_box::message_box_enum::type;
    constexpr auto MY_TEAM = ns_team::team_enum::team_type::MY_TEAM;
    constexpr auto ABILITY = ability_index::DAMAGE_ADD_ALL;
    constexpr auto EVENT = event_routine_enum::type::PVP;
    constexpr auto SOLDIER = reward_enum::type::SOLDIER, JEWEL = reward_enum::type::JEWEL;
    logged_in_player player;
    auto& draws = ns_pick::pick_mgr::instance();
    auto& odds = ns_pick::pick_prob_mgr::instance();
    auto& lineups = ns_party::party_mgr::instance();
    auto& mails = ns_message_box::message_box_info_mgr::instance();
    auto& old_mails = ns_message_box::message_box_record_info_mgr::instance();
    auto& chat = ns_chat::chat_info_mgr::instance();
    auto& offers = ns_iap_condition::iap_condition_mgr::instance();
    auto& boards = ns_attendance::attendance_mgr::instance();
    auto& seasons = event_routine_info_mgr::instance();
    auto& standards = standard_data_event_mgr::instance();
    auto& abilities = ns_global_buff::global_buff_mgr::instance();
    auto& fights = ns_damage_meter::damage_meter_mgr::instance();
    auto& stages = ns_stage::stage_mgr::instance();
    auto& blocks = ns_chat::chat_block_info_mgr::instance();
    // The returned manager isn't used; the call is made only for the access itself, before the
    // news are filled.
    ns_lobby_strip::lobby_strip_refresh_mgr::instance();
    auto& news = ns_lobby_strip::strip_item_info_mgr::instance();

    // The ad is started through ad_mgr, but the table asks ad_watch_mgr whether it is playing.
    ASSERT_TRUE(
        ns_ad::ad_mgr::instance().check_show_ad(ns_ad::ad_enum::index::DUNGEON_VELL_SAND, -1, -1, true));
    draws.set_current_pick_state(ns_pick::pick_enum::pick_state::ANI);
    // One entry for each pairing of the two reward types with the normal and the confirmed
    // channel.
    odds.on_receive({{SOLDIER_NORMAL, SOLDIER, 1, 50},
                     {SOLDIER_CONFIRMED, SOLDIER, 1, 50},
                     {JEWEL_NORMAL, JEWEL, 1, 50},
                     {JEWEL_CONFIRMED, JEWEL, 1, 50}});
    lineups.start_party_set_mode(0);
    mails.add_item({.no = 1, .type = mail_type::REWARD_NORMAL, .state = mail_state::NEW});
    news.add_item(ns_lobby_strip::lobby_strip_enum::category::FEED, {.type = 1});
    // An already received mail goes to the record manager, apart from the new one above. The two
    // differ in the table: a relogin drops the new mail but keeps the record.
    old_mails.add_item({.no = 2, .type = mail_type::REWARD_NORMAL, .state = mail_state::RECEIVED});
    chat.add_item({.uid = "1", .name = "Fern", .msg = "Hello", .time = 1, .id = 1});
    // The table counts an offer as held when its index is 0 or more, so 3 is just an example.
    offers.set_viewing_offer({.index = 3});
    boards.set_week(ns_day::day_enum::day::MON, {});
    seasons.add_item(EVENT);
    standards.add_item(EVENT);
    abilities.add(ns_scene::scene_enum::index::GAME, ns_global_buff::global_buff_enum::part::JEWEL,
                  {ABILITY, 10, ns_skill::skill_enum::target_type::TEAM_MY}, MY_TEAM);
    // A fight that ends as soon as it starts is enough to leave a report.
    fights.battle_start();
    fights.battle_end();
    stages.monster_index_last_victor = 2101;
    // The ban has to be still running at the second look, as a relogin must not lift it.
    blocks.set_block_remain_time(60);

    const struct {
        const char* name;
        bool is_dropped_by_relogin;  // otherwise only with the saves
        // A function and not a stored bool, because the answer is needed anew at each of the three
        // looks.
        std::function<bool()> is_held;
    } FEATURES[] = {
        {"ad", true, [] { return ns_ad::ad_watch_mgr::instance().is_playing(); }},
        {"draw", true, [&] { return draws.is_pick_process_ing(); }},
        {"odds", true, [&] { return odds.is_ready(); }},
        {"lineup that is edited", true, [&] { return lineups.is_party_set_mode(); }},
        {"mails", true, [&] { return mails.count() > 0; }},
        {"news", true,
         [&] { return !news.get_list(ns_lobby_strip::lobby_strip_enum::category::FEED).empty(); }},
        {"old mails", false, [&] { return old_mails.count() > 0; }},
        {"chat", false, [&] { return !chat.get_list(ns_chat::chat_enum::type::NORMAL).empty(); }},
        {"offer", false, [&] { return offers.viewing_offer().index >= 0; }},
        {"attendance", false, [&] { return boards.current_day_daily() != ns_day::day_enum::day::NONE; }},
        {"event season", false, [&] { return seasons.get_item(EVENT) != nullptr; }},
        {"event's standard", false, [&] { return standards.get_item(EVENT) != nullptr; }},
        {"team abilities", false,
         [&] { return abilities.get_team_buff_ratio_sum_raw(ABILITY, MY_TEAM) > 0; }},
        {"last fight's report", false, [&] { return fights.is_exist_report(); }},
        {"who won it", false, [&] { return stages.monster_index_last_victor >= 0; }},
        {"chat ban", false, [&] { return blocks.check_block_me(); }},
    };
    // Proves that the filling above worked. Without this pass, a feature that never held anything
    // would count as properly dropped later on.
    for (const auto& [name, by_relogin, is_held] : FEATURES) EXPECT_TRUE(is_held()) << name;
    game_mgr::instance().relogin({.may_quit = false});
    // No frame runs between the relogin and this look, so the dropping has to happen within the
    // call. Mails are marked true and must be gone; chat is marked false and must still be there.
    for (const auto& [name, by_relogin, is_held] : FEATURES) EXPECT_EQ(is_held(), !by_relogin) << name;
    device::use({});  // the desktop's reminders
    device::reminders().ask_permission();
    player.tap_when_ready("permission/choice");
    player.w.frame();
    // Comes after permission has been asked for and given. It must succeed, or the count of 0 at
    // the end would say nothing about the reset.
    ASSERT_TRUE(lib_noti::noti_local_helper::instance().send(lib_noti::noti_local_enum::type::OFFLINE, 1));
    // Set before the reset to show the one exception: this flag has to survive while the features
    // are emptied.
    game_info_mgr::instance().set_is_judge_version(true);
    game_mgr::instance().reset_data_all({}, {}, false);
    for (const auto& [name, by_relogin, is_held] : FEATURES) EXPECT_FALSE(is_held()) << name;
    EXPECT_TRUE(game_info_mgr::instance().is_judge_version()) << "this is about the build";
    player.w.seconds(2);
    // The reminder sent above belonged to the old data, so the reset has to withdraw it too.
    EXPECT_EQ(player.w.count("reminder"), 0);
}

// Uses one player for both states, in this order, so that the notice put up by the first is there
// to be taken down by the second.
TEST(maintenance, the_lobby_announces_it_until_it_is_called_off) {
    using server::standing;
    logged_in_player player;
    // Changes the state on the server, makes the session check by hand, and gives the lobby a
    // second to react. Exactly one notice counts as shown.
    const auto is_shown_in = [&](standing::maintenance in_state) {
        standing::set_maintenance(player.server.data(), in_state);
        session::instance().check_exception("by_play_time", {}, {.resend = true, .force = true});
        player.w.seconds(1);
        return player.w.count("maintenance_notice") == 1;
    };
    EXPECT_TRUE(is_shown_in(standing::maintenance::NOTICE));
    EXPECT_FALSE(is_shown_in(standing::maintenance::NONE));
}
