// Whole runs in the real scene, against the embedded server behind a connection that misbehaves.
#include <gtest/gtest.h>

#include <map>
#include <optional>
#include <tuple>
#include <utility>

#include "engine/base/format_text.h"
#include "engine/host/live_path.h"
#include "engine/input/input.h"
#include "engine/scene/scenes.h"
#include "game/app/game_event_mgr.h"
#include "game/app/game_info_mgr.h"
#include "game/backpack/model/grid/equipment_equip_info_mgr.h"
#include "game/backpack/model/items/equipment_info_mgr.h"
#include "game/backpack/model/shop/shop_equipment_mgr.h"
#include "game/battle/flow/battle_mgr.h"
#include "game/modes/arena/pvp_info_mgr.h"
#include "game/modes/arena/pvp_mgr.h"
#include "game/modes/dungeons/hub/dungeon_mgr.h"
#include "game/net/session/session.h"
#include "game/roster/soldiers/soldier_info_mgr.h"
#include "game/roster/soldiers/soldier_mgr.h"
#include "game/save/save_data_mgr.h"
#include "game/save/stores/user_info_mgr.h"
#include "game/ui/popups/popup_index.h"
#include "game/ui/popups/popup_mgr.h"
#include "tests/given/given.h"
#include "tests/support/logged_in_player.h"

using ns_pvp::pvp_info_mgr;

namespace {

constexpr int WIN_COINS = 5;  // the pay for one win in the lowest league

// The embedded server with a plan of faults for each packet. A request uses up one turn of its
// packet's plan and gets the planned treatment; once the turns are gone, the packet is served
// normally, so a resend can succeed. Responses that have to wait are queued here and delivered by
// update(), which lets a test see that the server has already acted while the game still knows
// nothing.
struct faulty_connection : server::service {
    // LATE, DOUBLED and LOST reach the server, which acts on them; only the response suffers.
    // REFUSED and BROKEN are answered without the server, so nothing is booked.
    enum class fault { LATE, DOUBLED, LOST, REFUSED, BROKEN };
    struct plan {
        fault what;
        int times = 1;
    };
    // Counted on the real-time clock, as are the timeouts of lost responses.
    static constexpr double LATE_SEC = 15;

    void start(http_handle in_handle, const http_request& in_request) override {
        // The handle is never finished, so the game gets neither a response nor an error from
        // here.
        if (is_client_dead) return;
        const auto found = std::ranges::find_if(plans, [&](const auto& in_plan) {
            // The slash and the dot enclose the whole packet name, so a plan can't catch a packet
            // whose name merely contains it.
            return in_plan.second.times > 0 &&
                   in_request.url.find("/" + in_plan.first + ".") != std::string::npos;
        });
        if (found == plans.end()) return http::finish(in_handle, handle(in_request));
        --found->second.times;
        // The transport succeeds with status 200; the refusal is in the body.
        if (found->second.what == fault::REFUSED)
            return http::finish(in_handle, {.status = 200, .body = refusal});
        if (found->second.what == fault::BROKEN) return http::finish(in_handle, {.state = http_state::ERROR});
        // From here on the server has booked the request, whatever the game gets to hear of it.
        const http_response response = handle(in_request);
        if (found->second.what == fault::LATE)
            held.push_back({clocks::real_time() + LATE_SEC, in_handle, response});
        // The game hears of a lost response only when its own timeout has passed. A request
        // without a timeout stays unanswered.
        if (found->second.what == fault::LOST && in_request.timeout > 0)
            held.push_back(
                {clocks::real_time() + in_request.timeout, in_handle, {.state = http_state::TIMED_OUT}});
        if (found->second.what == fault::DOUBLED) {
            http::finish(in_handle, response);
            // The server handles the request a second time, as it would a real repeat, so it must
            // recognize what it has already booked.
            http::finish(in_handle, handle(in_request));
        }
    }

    void update() override {
        // Only the front is examined, so responses leave in the order in which they were queued,
        // and an entry waits for those before it even if it is due earlier.
        for (; !held.empty() && std::get<0>(held.front()) <= clocks::real_time(); held.erase(held.begin()))
            http::finish(std::get<1>(held.front()), std::get<2>(held.front()));
    }

    std::map<std::string, plan> plans;  // by packet
    std::string refusal = "0|0";
    bool is_client_dead = false;  // nothing that it sends arrives
    // The due time, the request's handle and what it will be answered with.
    std::vector<std::tuple<double, http_handle, http_response>> held;
};
using fault = faulty_connection::fault;

// A launched game with the steps that arena tests repeat. The constructor goes to the title,
// applies the given lines there and then goes on to the lobby, so the lobby already finds the
// prepared account. Passing the device that kill() returned continues that player's game.
struct arena_player : launched_game {
    explicit arena_player(http_backend& in_server, std::initializer_list<std::string_view> in_given = {},
                          device_state in_device = {})
        : launched_game(in_server, in_device) {
        EXPECT_TRUE(reach_title());
        // Only a fresh device gets a new player; one from an earlier launch keeps its account and
        // saves.
        if (in_device.files.empty()) EXPECT_TRUE(given("arena_player 11"));
        for (const auto line : in_given) EXPECT_TRUE(given(line)) << line;
        EXPECT_TRUE(reach_lobby());
    }

    static bool sees(std::string_view in_path) { return !live_path::all(in_path).empty(); }
    bool wait_for_scene(std::string_view in_name) {
        // The scene's name changes while a cover still hides it, so the wait also lasts until the
        // covers are gone.
        return wait_until([&] { return scenes::current() == in_name && !sees("covers/*"); }, 60);
    }
    void enter_arena() {
        EXPECT_TRUE(given("arena_scene"));
        EXPECT_TRUE(wait_for_scene("pvp"));
    }
    // Needs a run in progress, since only then does the lobby ask whether to carry on.
    void continue_run() {
        tap_when_ready("\"Carry on\"");
        EXPECT_TRUE(wait_for_scene("pvp"));
    }
    void start_battle() {
        EXPECT_TRUE(wait_for("btn_exit"));
        // A backpack that the test has filled stays as it is.
        if (!sees("packed/*")) EXPECT_TRUE(given("item sword placed"));
        tap_when_ready("btn_start");
        EXPECT_TRUE(wait_for("btn_pause"));
    }

    // Does what a player would until the run has one win and has ended. False if that takes minutes.
    bool play_short_run() {
        // Taps the first path that can be touched, so the order of a list is its priority, and
        // taps nothing if none can.
        const auto tap_first = [this](std::initializer_list<std::string_view> in_paths) {
            const auto found =
                std::ranges::find_if(in_paths, [](auto each) { return live_path::first_touchable(each); });
            if (found != in_paths.end()) w.tap(*found);
        };
        // 600 steps of half a second are 300 seconds of game time.
        for (int step = 0; step < 600; ++step) {
            // Checked before any tap, so that the result stays open for the caller.
            if (sees("pvp_result")) return true;
            // Repeated in every step of the battle, so the enemy falls to the next hit whenever
            // the battle really begins.
            if (sees("btn_pause")) given("hp 1 enemy");
            if (sees("offer_0") && !sees("packed/*")) given("item sword placed");
            // The round goes up with the first win, so from then on the shop is left instead of
            // starting another battle. "btn_give_up" comes first because it appears after
            // "btn_exit" has been tapped.
            if (sees("offer_0") && pvp_info_mgr::instance().round() > 1)
                tap_first({"btn_give_up", "btn_exit"});
            else
                tap_first(
                    {"btn_next", "\"Carry on\"", "btn_enter", "btn_start", "mode_arena", "btn_dungeon"});
            w.seconds(0.5f);
        }
        return false;
    }
};

// Each placed item of the arena's backpack, and the open cells.
std::string describe_backpack(ns_team::team_enum::team_type in_team) {
    // The text covers size, level, place and rotation, so two equal texts mean the same layout. An
    // item adds "lv" to it, and a backpack without that word is empty.
    const auto& grid = *ns_equipment_equip::equipment_equip_info_mgr::get_item(in_team, 3);
    std::string text = format_text("{} cells", grid.count_slot());
    for (const auto& [index, place] : grid.items())
        text += format_text(", {} lv {} at {} turned {}", place.equipment_index,
                            ns_equipment::equipment_info_mgr::get_info(in_team, index)->compose_lv(),
                            place.base_slot_index, place.rot_index);
    return text;
}

std::string describe_own_team() {
    auto& saves = ns_save_data::save_data_mgr::instance();
    std::string text;
    for (const auto type : saves.index_list()) {
        // Takes only the stores that also exist for an opponent. Those are the ones that loading
        // an opponent's snapshot could overwrite by mistake, and a change in this text would show
        // it.
        if (saves.get_item_enemy(type)) text += saves.get_item(type)->save_to_str();
    }
    return text;
}

// Taps, and kills the game at its write of that number from then on, or once it shows in_done. Returns what
// the device holds, and whether there were fewer writes.
std::pair<device_state, bool> tap_and_kill_at_write(arena_player& in_player, faulty_connection& in_connection,
                                                    const char* in_tap, const char* in_done, int in_write) {
    // Flushes what is still waiting to be saved, so that write 0 is the first one that the tap
    // itself causes.
    ns_save_data::save_data_mgr::instance().save_all();
    std::optional<device_state> device;
    // Sees each write before it happens. With in_write 2, writes 0 and 1 pass, and at the third
    // the game is killed, the connection goes dead and the write is refused. The device therefore
    // holds exactly the first two.
    in_player.w.files.is_refused = [&, count = 0](auto) mutable {
        if (count++ != in_write) return false;
        device = in_player.kill();
        return in_connection.is_client_dead = true;
    };
    in_player.w.tap(in_tap);
    in_player.wait_until([&] { return device || arena_player::sees(in_done); });
    // No kill happened, so the tap needed no more than in_write writes and the caller's loop can
    // end. The game is then killed after it has shown in_done.
    const bool is_last = !device;
    if (is_last) device = in_player.kill();
    // The function refers to locals of this call and must not outlive them.
    in_player.w.files.is_refused = {};
    in_player.w.errors.clear();
    return {*device, is_last};
}

// "Close" then asks for the key.
bool watch_ad_for_key(arena_player& inout_player) {
    inout_player.enter_arena();
    inout_player.tap_when_ready("btn_start_ad");
    inout_player.tap_when_ready("btn_watch");
    // Stops with the reward message still open, so that the caller can cut the connection or count
    // the writes before the key is requested.
    return inout_player.wait_for("\"You earned your reward.\"", 40);
}

}  // namespace

TEST(arena_run, two_accounts_meet_each_others_snapshots_and_keep_their_own_stores) {
    using enum ns_team::team_enum::team_type;
    server::service server;
    device_state devices[2];
    std::string backpacks[2], uids[2];
    const char* items[2] = {"item bow tier 2 lv 2 row 0 col 1 rot 1", "item axe tier 1 row 1 col 2 rot 3"};
    // Account 0 plays, then account 1, then account 0 again. The first visit finds nobody and gets
    // an NPC, the second meets account 0 and the third meets account 1.
    for (const int visit : {0, 1, 2}) {
        const int me = visit % 2;
        arena_player player(server, {"arena_run 4"}, devices[me]);
        player.continue_run();
        ASSERT_TRUE(player.wait_for("btn_exit"));
        // Only the first visit of each account places items; on the third, the backpack comes from
        // what was saved.
        if (visit < 2) ASSERT_TRUE(given(items[me]) && given("item rune_speed placed") && given("cells all"));
        // Uploads the team before the battle, so the other account meets exactly the backpack
        // described below.
        ns_save_data::save_data_mgr::instance().save_to_server_direct(true);
        player.w.seconds(0.5f);
        const std::string own_team = describe_own_team();
        backpacks[me] = describe_backpack(MY_TEAM);
        uids[me] = game_info_mgr::instance().uid();

        player.start_battle();
        const auto& enemy = ns_pvp::pvp_mgr::instance().user_info_enemy;
        EXPECT_EQ(enemy.is_npc, visit == 0);
        if (visit > 0) {
            EXPECT_EQ(enemy.uid, uids[1 - me]);
            EXPECT_EQ(describe_backpack(ENEMY_TEAM), backpacks[1 - me]);
        }
        player.w.seconds(3);
        // The opponent's snapshot has been loaded and fought against by now, and none of it may
        // have reached the player's own stores.
        EXPECT_EQ(describe_own_team(), own_team);
        devices[me] = player.kill();
    }
}

// The player taps through to the arena before the lobby has asked. After "Come back later" the
// question must not appear belatedly, so three seconds pass without it.
TEST(arena_run, a_player_who_was_faster_than_the_question_to_carry_on_is_not_asked_on_the_way_back) {
    server::service server;
    arena_player player(server, {"arena_run 2"});
    for (const char* tap : {"btn_dungeon", "mode_arena", "btn_exit", "\"Come back later\""})
        player.tap_when_ready(tap);
    ASSERT_TRUE(player.wait_for_scene("lobby"));
    EXPECT_FALSE(player.wait_for("\"Carry on\"", 3));
}

TEST(arena_run, a_kill_during_a_battle_costs_exactly_one_heart) {
    server::service server;
    device_state device;
    {
        arena_player player(server, {"arena_run 2"});
        player.continue_run();
        ASSERT_TRUE(player.wait_for("btn_exit"));
        auto& run = pvp_info_mgr::instance();
        // The locked offer and the raised refresh count are marks: after the kill the first must
        // still be there and the second must be back at 0.
        run.inven_shop_goods_list().items().front()->is_lock = true;
        run.set_shop_refresh_count(2);
        player.start_battle();
        player.w.seconds(1);
        device = player.kill();
    }
    // The first return shows the lost battle's result, the second the shop. Both must find round 2
    // with two of three hearts, so the loss is charged once and not again at each launch.
    for (const bool is_first_return : {true, false}) {
        arena_player player(server, {}, device);
        player.continue_run();
        EXPECT_TRUE(player.wait_for(is_first_return ? "btn_next" : "btn_exit"));
        const auto& run = pvp_info_mgr::instance();
        EXPECT_EQ(std::tuple(run.round(), run.heart(), run.coin()), std::tuple(2, 2, 75));
        EXPECT_EQ(run.shop_refresh_count(), 0) << "each battle sets the price back";
        EXPECT_GT(run.inven_shop_goods_count(), 0) << "and keeps a locked offer";
        device = player.kill();
    }
}

TEST(arena_run, a_win_that_a_lost_connection_and_a_kill_kept_from_the_server_still_counts) {
    faulty_connection connection;
    device_state device;
    {
        arena_player player(connection, {"arena_run 2"});
        player.continue_run();
        player.start_battle();
        connection.is_client_dead = true;
        // The enemy is down at once and the own side can't fall first. As the connection is
        // already dead, the win exists only on the device.
        ASSERT_TRUE(given("hp 0 enemy") && given("hp 100 max 1000000"));
        ASSERT_TRUE(player.wait_until([] { return pvp_info_mgr::instance().is_win_unreported(); }, 60));
        device = player.kill();
    }
    connection.is_client_dead = false;
    arena_player player(connection, {}, device);
    player.continue_run();
    EXPECT_TRUE(player.wait_for("btn_next"));
    // Round 3 with all three hearts means that the next launch reported the win; a battle counted
    // as broken off would have left round 2 and two hearts.
    EXPECT_EQ(std::tuple(pvp_info_mgr::instance().round(), pvp_info_mgr::instance().heart()),
              std::tuple(3, 3));
}

// The launches form one chain: each block starts from the device that the last kill left, so a
// start, a battle's end and the run's end are each cut off in turn. The server has booked each of
// them, and the next launch has to catch up without booking again.
TEST(arena_run, a_kill_between_the_servers_booking_and_its_response_loses_nothing) {
    faulty_connection connection;
    device_state device;
    const auto kill_before_response = [&](arena_player& in_player, const char* in_packet,
                                          std::string_view in_button) {
        connection.plans[in_packet] = {fault::LATE};
        // Without a button the action is winning the battle, which sends its packet by itself.
        in_button.empty() ? void(given("hp 1 enemy")) : in_player.tap_when_ready(in_button);
        // A response in the queue proves that the server has handled the request and the game has
        // not heard of it yet.
        EXPECT_TRUE(in_player.wait_until([&] { return !connection.held.empty(); }, 60)) << in_packet;
        device = in_player.kill();
        // The response belongs to the killed game and must not be delivered during the next
        // launch.
        connection.held.clear();
    };
    const auto state = [] {
        const auto& run = pvp_info_mgr::instance();
        return std::tuple(run.round(), run.heart(), run.coin(),
                          ns_user::user_info_mgr::instance().coin_pvp());
    };
    {
        arena_player player(connection);
        player.enter_arena();
        player.tap_when_ready("btn_start");
        kill_before_response(player, "pvp_start_req", "btn_enter");
    }
    {
        arena_player player(connection, {}, device);
        player.continue_run();
        player.start_battle();
        // The run was opened although the game never heard so: round 1, three hearts, the 75 coins
        // of round 1 and no arena pay yet.
        EXPECT_EQ(state(), std::tuple(1, 3, 75, 0));
        kill_before_response(player, "pvp_end_battle_req", {});
    }
    {
        arena_player player(connection, {}, device);
        player.continue_run();
        player.tap_when_ready("btn_exit");
        // The win counted once: round 2, and 75 + 75 = 150 coins.
        EXPECT_EQ(state(), std::tuple(2, 3, 150, 0));
        kill_before_response(player, "pvp_end_req", "btn_give_up");
    }
    // The result of the ended run is shown at the first return only. At the second the arena's
    // lobby comes straight away, and the pay is still that of one win.
    for (const char* first_screen : {"pvp_result/chest", "btn_ranking"}) {
        arena_player player(connection, {}, device);
        player.enter_arena();
        EXPECT_TRUE(player.wait_for(first_screen));
        EXPECT_EQ(state(), std::tuple(0, 0, 0, WIN_COINS));
        EXPECT_EQ(describe_backpack(ns_team::team_enum::team_type::MY_TEAM).find("lv"), std::string::npos)
            << "the next run starts with an empty backpack";
        device = player.kill();
    }
}

TEST(arena_run, the_key_of_an_ad_is_asked_for_again_after_a_kill_but_only_that_day) {
    constexpr int64_t DAY_TICKS = 24 * 3600 * clocks::TICKS_A_SECOND;
    // On the same day the key is asked for again and makes 0 into 1. A day later the account has
    // its 4 daily keys, and the ad's key doesn't come on top as a fifth.
    for (const auto& [days_later, keys] : {std::pair(0, 1), {1, 4}}) {
        faulty_connection connection;
        device_state device;
        {
            arena_player player(connection, {"arena_keys 0"});
            EXPECT_TRUE(watch_ad_for_key(player));
            // Cut before "Close", so the request for the key never reaches the server and only the
            // device knows that the ad was watched.
            connection.is_client_dead = true;
            player.w.tap("\"Close\"");
            player.w.seconds(1);
            device = player.kill();
        }
        connection.is_client_dead = false;
        // The day passes while the game isn't running.
        device.clock_ticks += days_later * DAY_TICKS;
        arena_player player(connection, {}, device);
        player.enter_arena();
        player.w.seconds(1);
        EXPECT_EQ(ns_user::user_info_mgr::instance().key_pvp(), keys);
    }
}

TEST(arena_run, a_kill_at_any_write_after_an_ad_leaves_its_key_or_the_ad) {
    bool is_last = false;
    // Each pass is a whole life of the game: watch the ad, die at write 0, 1, 2 and so on, launch
    // again. The loop ends after the pass in which the tap had fewer writes than that, so every
    // point between two writes has been tried.
    for (int writes = 0; !is_last; ++writes) {
        SCOPED_TRACE(writes);
        faulty_connection connection;
        device_state device;
        {
            arena_player first(connection, {"arena_keys 0"});
            ASSERT_TRUE(watch_ad_for_key(first));
            std::tie(device, is_last) =
                tap_and_kill_at_write(first, connection, "\"Close\"", "btn_enter", writes);
        }
        connection.is_client_dead = false;
        arena_player second(connection, {}, device);
        second.enter_arena();
        second.w.seconds(1);
        // Either the key has arrived or the ad is still on offer. Having neither would mean that
        // the player watched it for nothing.
        EXPECT_TRUE(ns_user::user_info_mgr::instance().key_pvp() == 1 || arena_player::sees("btn_start_ad"));
    }
}

TEST(arena_run, a_kill_at_any_write_of_a_start_or_an_end_neither_loses_nor_pays_twice) {
    // One case kills during the start of a run, the other during its end. The last field is the
    // screen that shows that the step is complete.
    const struct {
        const char *given, *first_tap, *last_tap, *done;
    } cases[] = {{"arena_score 0", "btn_start", "btn_enter", "btn_exit"},
                 {"arena_run 2", "btn_exit", "btn_give_up", "pvp_result/chest"}};
    for (const auto& each : cases) {
        bool is_last = false;
        for (int writes = 0; !is_last; ++writes) {
            SCOPED_TRACE(format_text("{} {}", each.last_tap, writes));
            faulty_connection connection;
            device_state device;
            {
                arena_player first(connection, {each.given});
                first.enter_arena();
                first.tap_when_ready(each.first_tap);
                ASSERT_TRUE(first.wait_for(each.last_tap));
                std::tie(device, is_last) =
                    tap_and_kill_at_write(first, connection, each.last_tap, each.done, writes);
            }
            connection.is_client_dead = false;
            arena_player second(connection, {}, device);
            // The result of an end that was paid already doesn't come again.
            const bool is_paid = ns_user::user_info_mgr::instance().coin_pvp() > 0;
            // An unpaid run must still be playable to its end, whether the start or the end was
            // booked or not.
            EXPECT_TRUE(is_paid || second.play_short_run());
            const auto& user = ns_user::user_info_mgr::instance();
            // The pay of exactly one win: 0 would be a lost run, 10 a run that was paid twice.
            EXPECT_EQ(user.coin_pvp(), WIN_COINS);
            // A start costs one of 4 keys, also if it was interrupted and repeated. The second
            // case begins with a run that is already open, so its keys stay at 4.
            EXPECT_EQ(user.key_pvp(), each.done == std::string_view("btn_exit") ? 3 : 4);
        }
    }
}

// Every request of a short run meets the fault once, and the resend or a later request gets
// through. A start booked twice would leave 2 keys, and a win or an end booked twice would show in
// the pay or in the number of wins.
TEST(arena_run, late_doubled_and_lost_responses_neither_strand_the_player_nor_book_twice) {
    for (const fault what : {fault::LATE, fault::DOUBLED, fault::LOST}) {
        SCOPED_TRACE(static_cast<int>(what));
        faulty_connection connection;
        arena_player player(connection);
        for (const char* packet :
             {"pvp_ing_get_req", "pvp_record_get_redis_req", "pvp_start_req", "pvp_find_enemy_req",
              "pvp_start_battle_req", "pvp_end_battle_req", "pvp_end_req"})
            connection.plans[packet] = {what};
        ASSERT_TRUE(player.play_short_run());
        const auto& user = ns_user::user_info_mgr::instance();
        EXPECT_EQ(std::tuple(user.key_pvp(), user.coin_pvp()), std::tuple(3, WIN_COINS));
        EXPECT_EQ(player.w.readable_text("pvp_result/txt_wins"), "x1");
        player.w.errors.clear();
    }
}

TEST(arena_run, a_slow_search_is_not_given_up_once_the_server_has_opened_the_battle) {
    faulty_connection connection;
    arena_player player(connection, {"arena_run 2"});
    player.continue_run();
    ASSERT_TRUE(player.wait_for("btn_exit") && given("item sword placed"));
    for (const char* packet : {"pvp_config_get_req", "pvp_find_npc_req", "pvp_start_battle_req"})
        connection.plans[packet] = {fault::LATE};  // 45 s in all
    player.tap_when_ready("btn_start");
    // True once the search animation has found its enemy while the loading sign is up, so the
    // player is told that the battle is still to come.
    const auto says_that_it_waits = [] {
        return ns_pvp::pvp_mgr::instance().did_find_enemy_ani_succ && arena_player::sees("notice_loading");
    };
    EXPECT_TRUE(player.wait_until(says_that_it_waits, 60));
    EXPECT_TRUE(player.wait_for("btn_pause", 60));
}

TEST(arena_run, a_season_that_ends_during_the_search_does_not_end_an_open_battle) {
    faulty_connection connection;
    arena_player player(connection, {"arena_run 2"});
    player.continue_run();
    ASSERT_TRUE(player.wait_for("btn_exit") && given("item sword placed"));
    // The late snapshot leaves time to change the clock during the search. The server handles the
    // start of the battle four times before the game hears of it at the fifth request, so the
    // season's end falls into an open battle.
    connection.plans = {{"data_load_req", {fault::LATE}}, {"pvp_start_battle_req", {fault::LOST, 4}}};
    player.tap_when_ready("btn_start");
    const auto& arena = ns_pvp::pvp_mgr::instance();
    ASSERT_TRUE(player.wait_until([&] { return !arena.is_enemy_empty(); }));
    // Seven days in ticks of a ten-millionth of a second.
    player.w.clock.ticks += int64_t{7} * 24 * 3600 * 10'000'000;
    EXPECT_TRUE(player.wait_for("btn_pause", 300));
    // The end of the season is remembered and left for after the battle.
    EXPECT_TRUE(arena.is_season_end_due);
    player.w.errors.clear();
}

TEST(arena_run, refusals_lead_to_the_lobby_from_where_the_run_goes_on) {
    faulty_connection connection;
    arena_player player(connection);
    for (const char* packet : {"pvp_start_req", "pvp_find_enemy_req", "pvp_find_npc_req", "data_load_req",
                               "pvp_start_battle_req", "pvp_end_battle_req", "pvp_end_req"})
        connection.plans[packet] = {fault::REFUSED};
    ASSERT_TRUE(player.play_short_run());
    // A plan with turns left would mean that its packet was never sent and its refusal never
    // tested.
    for (const auto& [packet, plan] : connection.plans) EXPECT_EQ(plan.times, 0) << packet;
}

TEST(arena_run, an_end_with_a_negative_score_counts_as_a_refusal) {
    faulty_connection connection;
    connection.plans["pvp_end_req"] = {fault::REFUSED};
    // The fifth field is the negative score. Although the response carries a reward, none of it
    // may be credited.
    connection.refusal = "0|1|13|1000|-1|1|1|0|1|45|0|0";  // 45 rubies
    arena_player player(connection, {"arena_run 13"});
    const int64_t rubies = ns_user::user_info_mgr::instance().star();
    player.tap_when_ready("\"Carry on\"");
    // Looks at the scene's name alone, because the refusal leads straight out again and the arena
    // may not get as far as lifting its cover.
    EXPECT_TRUE(player.wait_until([] { return scenes::current() == "pvp"; }, 60));
    EXPECT_TRUE(player.wait_for_scene("lobby"));
    EXPECT_EQ(connection.plans["pvp_end_req"].times, 0);
    EXPECT_EQ(ns_user::user_info_mgr::instance().star(), rubies);
}

TEST(arena_run, a_finished_run_closes_without_the_record_and_the_standards) {
    faulty_connection connection;
    // 99 turns outlast the visit, so neither the standards nor the record arrives at any time. The
    // result has to open, pay and close without them.
    connection.plans = {{"pvp_standard_get_req", {fault::REFUSED, 99}},
                        {"pvp_record_get_redis_req", {fault::LOST, 99}}};
    arena_player player(connection, {"arena_run 13"});
    player.continue_run();
    player.tap_when_ready("chest");
    ASSERT_TRUE(player.wait_for("pvp_result/reward"));
    player.w.seconds(1);
    player.w.tap_over("close_msg");
    player.tap_when_ready("btn_back");
    EXPECT_TRUE(player.wait_for_scene("lobby"));
    player.w.errors.clear();
}

TEST(arena_run, a_late_ranking_page_never_shows_under_the_other_tab) {
    faulty_connection connection;
    arena_player player(connection);
    player.enter_arena();
    // Only the page of the tab that opens first is held back; the Master tab's own request finds
    // the plan used up and is answered normally.
    connection.plans["ranking_pvp_get_redis_req"] = {fault::LATE};
    player.tap_when_ready("btn_ranking");
    player.tap_when_ready("tab_master");
    ASSERT_TRUE(player.wait_for("list/rank_row", 30));
    EXPECT_EQ(player.w.readable_text("list/rank_row/txt_league"), "Master");
}

TEST(arena_run, a_lost_first_ranking_page_is_requested_again) {
    faulty_connection connection;
    arena_player player(connection);
    player.enter_arena();
    connection.plans["ranking_pvp_get_redis_req"] = {fault::LOST};
    player.tap_when_ready("btn_ranking");
    // The message bridges the time until the lost request has run out, and the rows then come from
    // the repeated one.
    EXPECT_TRUE(player.wait_for("\"Still on its way. One moment, please.\""));
    EXPECT_TRUE(player.wait_for("list/rank_row", 60));
}

TEST(arena_run, the_ranking_waits_for_the_players_league) {
    for (const auto fate : {fault::LATE, fault::LOST}) {
        faulty_connection connection;
        arena_player player(connection, {"arena_score 1700"});
        // Planned only after the launch, so it applies to the record that the arena asks for on
        // entry.
        connection.plans["pvp_record_get_redis_req"] = {fate};
        player.enter_arena();
        player.tap_when_ready("btn_ranking");
        ASSERT_TRUE(player.wait_for("list/rank_row", 60));
        // The first six characters leave the tier without its number. Opening the list before the
        // league is known would show the rows of another tier.
        EXPECT_EQ(player.w.readable_text("list/rank_row/txt_league").substr(0, 6), "Silver");
        EXPECT_EQ(player.w.readable_text("my_rank/txt_league"), "Silver-3");
    }
}

// The clock jumps a week while the player is still in the shop, so the start finds a new season.
// The way to the lobby must not depend on the message: it is confirmed, removed without an answer,
// or covered by a loading sign.
TEST(arena_run, a_new_season_before_a_battle_leads_to_the_lobby_and_costs_no_heart) {
    enum class message { READ, LOST, BLOCKED };
    for (const auto fate : {message::READ, message::LOST, message::BLOCKED}) {
        SCOPED_TRACE(static_cast<int>(fate));
        server::service server;
        arena_player player(server, {"arena_run 2"});
        player.continue_run();
        ASSERT_TRUE(player.wait_for("btn_exit") && given("item sword placed"));
        player.w.clock.ticks += int64_t{7} * 24 * 3600 * 10'000'000;
        player.tap_when_ready("btn_start");
        ASSERT_TRUE(player.wait_for("yes"));
        if (fate == message::READ) player.w.tap("yes");
        if (fate == message::LOST)
            ns_popup::popup_mgr::instance().remove_item(ns_popup::popup_enum::index::COMMON_POPUP);
        if (fate == message::BLOCKED) ns_network::session::instance().show_loading();
        ASSERT_TRUE(player.wait_for_scene("lobby"));
        // The query finds only a run without an open enemy, and 3 hearts in it show that the
        // server opened no battle.
        EXPECT_EQ(server.data().query("SELECT hearts FROM arena_runs WHERE open_enemy = ''").integer(0), 3);
        // Nothing of the old season may block the next visit, so a new battle has to begin.
        player.enter_arena();
        player.start_battle();
    }
}

// Presses "Start" in the run's shop, and runs the action in the frame in which the shop closes.
void start_from_shop(arena_player& player, std::function<void()> in_as_shop_closes) {
    player.continue_run();
    ASSERT_TRUE(player.wait_for("btn_exit") && given("item sword placed"));
    // The listener is local, so the second of waiting below has to lie inside this function, while
    // it still exists.
    struct : owner {
    } listener;
    listener.on(ns_shop_equipment::shop_equipment_mgr::instance().event_shop_hide, in_as_shop_closes);
    player.tap_when_ready("btn_start");
    player.w.seconds(1);
}

TEST(arena_run, a_season_that_ends_while_the_shop_closes_is_announced_alone) {
    server::service server;
    arena_player player(server, {"arena_run 2"});
    // The season ends in the very frame in which the battle would go on to its search, so two
    // parts of the game could each announce it. After one "yes" no further popup may follow.
    start_from_shop(player, [] { ns_pvp::pvp_mgr::instance().do_season_end(); });
    player.tap_when_ready("yes");
    ASSERT_TRUE(player.wait_for_scene("lobby"));
    player.w.seconds(2);
    EXPECT_EQ(player.w.count("common_popup"), 0);
}

TEST(arena_run, the_back_key_offers_no_way_out_of_a_battle_before_the_search) {
    server::service server;
    arena_player player(server, {"arena_run 2"});
    // Between the shop and the search there is a moment without either screen. The back key
    // pressed just then must not open the question about leaving the battle.
    start_from_shop(player, [] { game_event_mgr::instance().event_touch_back_btn.raise(); });
    EXPECT_FALSE(arena_player::sees("pvp_exit_battle_confirm"));
}

TEST(arena_run, a_season_that_ends_while_the_arena_loads_ends_the_visit) {
    faulty_connection connection;
    arena_player player(connection);
    connection.plans["pvp_ing_get_req"] = {fault::LATE};
    ASSERT_TRUE(given("arena_scene") && player.wait_until([&] { return !connection.held.empty(); }));
    // The response about the run is still held back. The end of the season must lift the cover
    // without waiting for it.
    ns_pvp::pvp_mgr::instance().do_season_end();
    EXPECT_TRUE(player.wait_until([] { return !arena_player::sees("covers/*"); }));
    // Now the held response arrives; it must not open the arena's lobby behind the message.
    player.w.seconds(faulty_connection::LATE_SEC);
    EXPECT_FALSE(arena_player::sees("pvp_lobby"));
    player.w.tap("yes");
    EXPECT_TRUE(player.wait_for_scene("lobby"));
}

TEST(arena_run, a_visit_without_a_response_ends_in_the_lobby) {
    faulty_connection connection;
    arena_player player(connection);
    connection.plans["pvp_ing_get_req"] = {fault::LOST, 99};
    // Waits for the scene's name only, since without a response the arena can't finish loading.
    ASSERT_TRUE(given("arena_scene") && player.wait_until([] { return scenes::current() == "pvp"; }));
    EXPECT_TRUE(player.wait_for_scene("lobby"));
    player.w.errors.clear();
}

TEST(arena_run, a_start_without_a_response_shows_that_it_waits_and_ends_the_session) {
    faulty_connection connection;
    arena_player player(connection);
    player.enter_arena();
    connection.plans["pvp_start_req"] = {fault::LOST, 99};
    player.tap_when_ready("btn_start");
    player.tap_when_ready("btn_enter");
    player.w.seconds(1);
    EXPECT_TRUE(arena_player::sees("notice_loading"));
    // The resends are lost as well, so the game gives up in the end and offers a restart instead
    // of waiting forever.
    EXPECT_TRUE(player.wait_for("\"Restart\"", 150));
    player.w.errors.clear();
}

TEST(arena_run, a_late_refresh_of_the_lobby_leaves_another_requests_sign_alone) {
    faulty_connection connection;
    // Planned before the launch, because the lobby itself sends this packet when it opens.
    connection.plans["pvp_config_get_req"] = {fault::LATE};
    arena_player player(connection);
    ASSERT_TRUE(player.wait_until([&] { return !connection.held.empty(); }));
    // Stands for a request of someone else. When the lobby's late response arrives, it may take
    // down only a sign of its own.
    ns_network::session::instance().show_loading();
    ASSERT_TRUE(player.wait_until([&] { return connection.held.empty(); }, 20));
    player.w.seconds(1);
    EXPECT_TRUE(arena_player::sees("notice_loading"));
}

// The server has booked the win, but its responses are lost until the game leaves for the lobby.
// The first pass returns to the arena and expects the result there. The second stays in the lobby,
// where the result is taken over quietly.
TEST(arena_run, a_late_result_of_a_battle_comes_before_the_next_shop_but_not_in_the_lobby) {
    for (const bool waits_in_lobby : {false, true}) {
        SCOPED_TRACE(waits_in_lobby);
        faulty_connection connection;
        arena_player player(connection, {"arena_run 2"});
        player.continue_run();
        player.start_battle();
        connection.plans["pvp_end_battle_req"] = {fault::LOST, 99};
        // Weakens the enemy at each check, since the battle may not have begun at the first one,
        // and ends when the game has given up on the response.
        const auto win_and_wait = [] {
            given("hp 1 enemy");
            return scenes::current() == "lobby";
        };
        ASSERT_TRUE(player.wait_until(win_and_wait, 120));

        if (!waits_in_lobby) {
            given("arena_scene");
            EXPECT_FALSE(player.wait_for("btn_exit", 10)) << "the shop of the round that was just fought";
        }
        if (waits_in_lobby && player.wait_for_scene("lobby")) {
            ns_dungeon::dungeon_mgr::instance().show_select();
            ns_network::session::instance().show_loading();  // of another request
        }
        // From now on the next resend gets through.
        connection.plans.clear();
        const auto& run = pvp_info_mgr::instance();
        // The coins of the won round show that the game has taken over the result.
        ASSERT_TRUE(player.wait_until([&] { return run.coin() == 75; }, 120));
        EXPECT_EQ(std::tuple(run.round(), run.heart(), run.coin()), std::tuple(3, 3, 75));
        player.w.seconds(1);
        // In the arena the player sees the result before the next shop. In the lobby it doesn't
        // pop up, and the other request's loading sign stays.
        EXPECT_EQ(arena_player::sees("pvp_result_battle"), !waits_in_lobby);
        EXPECT_EQ(arena_player::sees("notice_loading"), waits_in_lobby);
        // The open dungeon menu has to follow the new round without being opened again.
        if (waits_in_lobby) EXPECT_EQ(player.w.readable_text("mode_arena/txt_desc"), "Round 3");
        player.w.errors.clear();
    }
}

TEST(arena_run, a_late_result_leaves_a_stage_run_alone_and_shows_in_the_lobby) {
    faulty_connection connection;
    arena_player player(connection, {"arena_run 2"});
    player.continue_run();
    player.tap_when_ready("btn_exit");
    // The server books the end and the pay, but the game can't hear of it until the plans are
    // cleared.
    connection.plans["pvp_end_req"] = {fault::LOST, 99};
    player.tap_when_ready("btn_give_up");
    ASSERT_TRUE(player.wait_until([] { return scenes::current() == "lobby"; }, 120));

    given("arena_scene");
    EXPECT_FALSE(player.wait_for("pvp_lobby", 10)) << "the arena waits for it, too";
    ASSERT_TRUE(given("run 2 shopped") && given("run_scene") && player.wait_for_scene("game"));
    // Marks the soldier's stats as saved for the stage run. Closing the arena run must not drop
    // them, which is checked below.
    ns_unit::soldier::soldier_mgr::instance().set_play_stat_backup();
    const auto& soldier = *ns_unit::soldier::soldier_info_mgr_my::instance().get_item(202);
    ns_network::session::instance().show_loading();
    connection.plans.clear();
    const auto& user = ns_user::user_info_mgr::instance();
    // The pay reaches the game while the stage run is on screen, so everything after this checks
    // what the late result leaves alone.
    ASSERT_TRUE(player.wait_until([&] { return user.coin_pvp() == WIN_COINS; }, 120));
    player.w.seconds(2);
    EXPECT_TRUE(arena_player::sees("notice_loading")) << "the sign of another request";
    ns_network::session::instance().hide_loading();
    EXPECT_FALSE(arena_player::sees("pvp_result"));
    EXPECT_EQ(scenes::current(), "game");
    EXPECT_TRUE(soldier.play_stat_backup()) << "the stage run's HP";
    // Only back in the lobby may the result come up.
    ns_battle::battle_mgr::instance().go_lobby();
    EXPECT_TRUE(player.wait_for("pvp_result/chest", 30));
    input::key_down("escape");
    input::key_up("escape");
    player.w.seconds(1);
    EXPECT_FALSE(arena_player::sees("exit_confirm")) << "the back key leaves the result alone";
    player.w.errors.clear();
}

TEST(arena_run, a_search_that_was_given_up_opens_no_battle_when_its_response_arrives) {
    faulty_connection connection;
    arena_player player(connection, {"arena_run 2"});
    player.continue_run();
    ASSERT_TRUE(player.wait_for("btn_exit") && given("item sword placed"));
    // The search is stuck at its first packet until the game gives it up and returns to the lobby.
    connection.plans["pvp_config_get_req"] = {fault::LOST, 99};
    player.tap_when_ready("btn_start");
    ASSERT_TRUE(player.wait_until([] { return scenes::current() == "lobby"; }, 120));

    connection.plans.clear();
    // Long enough for a leftover resend to get its answer. If the old search were still alive, it
    // would go on and open a battle that nobody plays.
    player.w.seconds(90);
    // A run without an open enemy and with 3 hearts shows that no battle was opened.
    EXPECT_EQ(connection.data().query("SELECT hearts FROM arena_runs WHERE open_enemy = ''").integer(0), 3);
    player.w.errors.clear();
}

TEST(arena_run, a_search_that_was_given_up_leaves_nothing_in_the_way_of_the_next) {
    faulty_connection connection;
    arena_player player(connection, {"arena_run 2"});
    player.continue_run();
    ASSERT_TRUE(player.wait_for("btn_exit") && given("item sword placed"));
    // The enemy comes late and its data can't be loaded at all, so the search fails after it has
    // already found someone.
    connection.plans = {{"pvp_find_enemy_req", {fault::LATE}}, {"data_load_req", {fault::BROKEN, 99}}};
    player.tap_when_ready("btn_start");
    ASSERT_TRUE(player.wait_until([] { return scenes::current() == "lobby"; }, 120));
    player.tap_when_ready("common_popup/yes");  // it tells why

    connection.plans.clear();
    player.enter_arena();
    // The second search must begin from nothing: a leftover enemy, wait or message of the first
    // could keep the battle from starting.
    player.start_battle();
    player.w.errors.clear();
}
