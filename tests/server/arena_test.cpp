/*
 * Plays the arena through its requests, against a service in the same process and under a clock
 * that the tests turn by hand. A client sends a packet by name and gets text split by "|", whose
 * parts the tests compare by position; a reply of "0" is a refusal. A run goes from its start
 * through searches and battles to its end, and the helpers of arena_client keep that order. Each
 * test has its own clock and service, so scores, keys and seasons start afresh.
 */
#include <set>

#include <gtest/gtest.h>

#include "engine/base/format_text.h"
#include "engine/base/packing.h"
#include "server/arena/snapshots.h"
#include "tests/server/test_client.h"

namespace {

constexpr double ARENA_DAY_SEC = 24 * 3600;

struct arena_client : test_client {
    explicit arena_client(server::service& in_service) : test_client(in_service) { sign_up(); }

    // A refusal has fewer parts, so at() throws and fails the test instead of comparing the wrong
    // one.
    std::string field(const std::string& in_packet, int in_index, fields in_fields = {}) {
        return split(send(in_packet, std::move(in_fields)), "|").at(in_index);
    }
    // Searches first, since a battle opens only against an opponent that a search has offered;
    // parts 1 and 2 of the reply name it.
    std::string start_battle(const std::string& in_search) {
        const auto found = split(send(in_search), "|");
        return send("pvp_start_battle_req", {{"enemy_uid", found.at(1)}, {"enemy_no", found.at(2)}});
    }
    std::string end_battle(bool in_is_win) {
        return send("pvp_end_battle_req", {{"result", in_is_win ? "1" : "2"}});
    }
    void fight(std::string_view in_results) {  // "WWL"
        for (const char each : in_results) {
            EXPECT_EQ(start_battle("pvp_find_npc_req"), "1");
            EXPECT_TRUE(end_battle(each == 'W').starts_with("1|"));
        }
    }
    // Empty results start and end a run without a battle, which still costs a key.
    std::string play_run(std::string_view in_results) {
        send("pvp_start_req");
        fight(in_results);
        return send("pvp_end_req");
    }
    std::string upload(const server::arena::snapshot& in_team) {
        return send("pvp_battle_data_set_req", {{"data_equipment", in_team.equipment},
                                                {"data_equipment_equip", in_team.placement},
                                                {"data_soldier", in_team.soldiers},
                                                {"data_party", in_team.lineups}});
    }
};

struct arena_server : testing::Test {
    // The clock is a member, so the destructor must unhook it before it is destroyed, or a dead
    // object would stay in use.
    arena_server() { clocks::use(&clock); }
    ~arena_server() override { clocks::use(nullptr); }

    // Part 4 of the reply is the number of seconds left, so an offset of -1800 stops half an hour
    // before the end.
    void pass_to_season_end(arena_client& in_client, int in_offset_sec) {
        clock.pass(std::stoi(in_client.field("pvp_config_get_req", 4)) + in_offset_sec);
    }

    manual_clock clock;
    server::service service;
};

}  // namespace

TEST_F(arena_server, each_step_of_a_run_is_booked_once_however_often_it_is_asked) {
    arena_client ann(service);
    EXPECT_EQ(ann.send("pvp_end_req"), "0");
    for (int i = 0; i < 2; ++i) EXPECT_EQ(ann.send("pvp_start_req"), "1|1|3|3");
    EXPECT_EQ(ann.end_battle(true), "0") << "no battle is open";
    // No search has offered this opponent.
    EXPECT_EQ(ann.send("pvp_start_battle_req", {{"enemy_uid", "cpu_team"}, {"enemy_no", "-7"}}), "0");

    ann.send("pvp_find_npc_req");
    EXPECT_EQ(ann.field("pvp_ing_get_req", 3), "") << "a search opens no battle";
    ann.start_battle("pvp_find_npc_req");
    EXPECT_EQ(ann.send("pvp_ing_get_req"), "1|1|3|cpu_team");
    // A repeated report of the same result gets the same reply and isn't counted again, while the
    // opposite result is refused.
    for (int i = 0; i < 2; ++i) EXPECT_EQ(ann.end_battle(true), "1|1|2|3");
    EXPECT_EQ(ann.end_battle(false), "0");
    EXPECT_EQ(ann.send("pvp_start_req"), "0") << "a run is going";

    ann.fight("WWWWL");
    // This battle is left open, and ending the run counts it as lost: 1 + 4 wins, and 1 + 1
    // losses.
    ann.start_battle("pvp_find_npc_req");
    const std::string ended = ann.send("pvp_end_req");
    EXPECT_TRUE(ended.starts_with("1|6|1000|1095|1|1|0|9|25|"))
        << ended << ": five wins, and two losses with the open battle";
    EXPECT_EQ(ann.send("pvp_end_req"), ended);
    EXPECT_TRUE(ann.send("pvp_record_get_redis_req").ends_with("|1095|1|5|2"));
    EXPECT_EQ(ann.field("pvp_ing_get_req", 1), "0");
}

TEST_F(arena_server, a_run_ends_with_the_third_loss_or_the_twelfth_win) {
    arena_client ann(service);
    for (const char* results : {"LLL", "WWWWWWWWWWWW"}) {
        ann.send("pvp_start_req");
        ann.fight(results);
        // The run is over before the client asks for its end, so there is no further opponent.
        EXPECT_EQ(ann.send("pvp_find_npc_req"), "0");
        const int coins = std::stoi(ann.field("pvp_end_req", 8));
        EXPECT_EQ(coins > 0, results[0] == 'W');
    }
    EXPECT_EQ(ann.field("pvp_record_get_redis_req", 3), "1300") << "losses take nothing below 1000";
    EXPECT_TRUE(ann.send("strip_feed_get_redis_req").ends_with("|3|4|-1|end"))
        << "the perfect run, in league 4";
}

TEST_F(arena_server, keys_refill_daily_and_one_ad_a_day_counts) {
    arena_client ann(service);
    // Four daily keys and one for the ad make 5; the second ad adds nothing.
    for (int i = 0; i < 2; ++i) EXPECT_EQ(ann.send("pvp_key_ad_req"), "1|5");
    for (int i = 0; i < 5; ++i) ann.play_run("");
    EXPECT_EQ(ann.send("pvp_key_ad_req"), "1|0");
    EXPECT_EQ(ann.send("pvp_start_req"), "-96");
    clock.pass(ARENA_DAY_SEC);
    EXPECT_EQ(ann.send("pvp_key_get_req"), "1|4");
    EXPECT_EQ(ann.send("pvp_key_ad_req"), "1|5");
    clock.pass(ARENA_DAY_SEC);
    EXPECT_EQ(ann.send("pvp_key_get_req"), "1|5") << "unused keys don't add up";
    EXPECT_EQ(ann.send("pvp_key_ad_req"), "1|5") << "nor does an ad's";

    for (int i = 0; i < 5; ++i) ann.play_run("");
    // These turns lead to day -1, 0, -3 and 0, counted from the day the keys were used up. None
    // goes past that day, so none brings new keys.
    for (const int days : {-1, 1, -3, 3}) {
        clock.pass(days * ARENA_DAY_SEC);
        EXPECT_EQ(ann.send("pvp_key_get_req"), "1|0") << days << ": the clock was turned";
    }
    // Nine days back is more than the turns above, and here the keys are refilled.
    clock.pass(-9 * ARENA_DAY_SEC);
    EXPECT_EQ(ann.send("pvp_key_get_req"), "1|4") << "the clock had been wrong";
}

TEST_F(arena_server, a_season_settles_for_an_hour_then_pays_once_and_halves_the_points) {
    arena_client ann(service), idle(service);
    ann.play_run("WWWWWWWWWWWW");
    ann.play_run("WWWWWWWW");
    idle.play_run("");
    EXPECT_EQ(ann.send("pvp_reward_take_req"), "1|end|end");

    // Half an hour before the end the season is already settling, so runs can't start, but rewards
    // aren't due yet.
    pass_to_season_end(ann, -1800);
    EXPECT_EQ(ann.send("pvp_config_get_req", {{"type", "2"}}), "1|1|0|0|1800|2|2")
        << "the shop's period has moved on";
    EXPECT_EQ(ann.send("pvp_start_req"), "0");
    EXPECT_EQ(ann.send("pvp_key_get_req"), "1|4") << "the refused start took no key";

    pass_to_season_end(ann, 0);
    EXPECT_EQ(ann.field("pvp_config_get_req", 1), "2");
    const std::string paid = ann.send("pvp_reward_take_req");
    // Twenty wins have brought 1500 points. Between the last two "end" stand four rewards of three
    // parts each, which is why four mails are counted below.
    EXPECT_TRUE(paid.starts_with("1|6|1500|") && paid.ends_with("|end|0|1|340|0|9|120|16|1|1|16|2|1|end|1"))
        << paid;
    EXPECT_EQ(service.data().query("SELECT count(*) FROM mails WHERE type = 10117").integer(0), 4);
    EXPECT_EQ(ann.send("pvp_reward_take_req"), "1|end|end");
    // A run without a battle earns no reward.
    EXPECT_EQ(idle.send("pvp_reward_take_req"), "1|end|end");
    // Half of the 500 points above 1000 is left: 1250.
    EXPECT_TRUE(ann.send("pvp_record_get_redis_req").ends_with("|0|1250|3|0|0"));

    ann.play_run("W");
    const int score = std::stoi(ann.field("pvp_record_get_redis_req", 3));
    pass_to_season_end(ann, 0);
    pass_to_season_end(ann, 0);
    // Halving twice with whole numbers rounds down each time. From 1275 it goes 275, 137, 68,
    // which gives 1068.
    EXPECT_EQ(ann.field("pvp_record_get_redis_req", 3), std::to_string(1000 + (score - 1000) / 2 / 2))
        << "a skipped season halves the points too";
    EXPECT_TRUE(ann.send("pvp_reward_take_req").ends_with("|end|0|1|220|0|9|60|end|2")) << "no frame twice";
}

TEST_F(arena_server, a_season_that_a_wrong_clock_ended_early_pays_the_rest_at_its_end) {
    // Ten million ticks make a second.
    constexpr int64_t WEEK = int64_t{7} * 24 * 3600 * 10'000'000;
    arena_client ann(service);
    ann.play_run("W");
    clock.ticks += WEEK;
    EXPECT_TRUE(ann.send("pvp_reward_take_req").ends_with("|end|0|1|140|0|9|20|16|1|1|end|1"));
    ann.play_run("W");
    clock.ticks -= WEEK;
    // With the clock set back the first season is running again, and what it has paid already
    // isn't paid twice.
    EXPECT_EQ(ann.send("pvp_reward_take_req"), "1|end|end");

    ann.play_run("WWWWWWWWWWWW");
    ann.play_run("WWWWWWWW");
    pass_to_season_end(ann, 0);
    // Both payments together equal the single one in the test above: 140 + 200 = 340 and 20 + 100
    // = 120. The frame paid first isn't repeated.
    EXPECT_TRUE(ann.send("pvp_reward_take_req").ends_with("|end|0|1|200|0|9|100|16|2|1|end|1"));
    // The 1 + 12 + 8 wins of this season are worth 25 points each, 525 in all, and half of that is
    // 262. The win under the wrong clock doesn't count here.
    EXPECT_EQ(ann.field("pvp_record_get_redis_req", 3), "1262") << "half of the points above 1000";
    EXPECT_EQ(ann.send("pvp_reward_take_req"), "1|end|end");
}

TEST_F(arena_server, players_meet_snapshots_of_their_round_and_see_only_the_teams_saves) {
    arena_client ann(service), bob(service);
    // Just the talent may come back to an opponent; the other two saves must stay hidden.
    bob.send("data_save_req", {{"talent", "T"}, {"user", "secret"}, {"game", "secret"}});
    for (auto* each : {&ann, &bob}) each->send("pvp_start_req");
    const auto team = *server::arena::snapshot::of_npc(4, 0);
    EXPECT_EQ(bob.upload(team), "1");
    EXPECT_EQ(ann.send("pvp_find_enemy_req"), "2") << "a learning opponent";
    for (auto* each : {&ann, &bob}) each->fight("WWW");
    // Three wins lead to the fourth round, but bob's team was uploaded in the first, so it isn't
    // offered.
    EXPECT_EQ(ann.send("pvp_find_enemy_req"), "3");

    auto no_lineup = team, forged_length = team;
    // A lineup without a soldier and damaged soldier data must both be refused, and neither may
    // replace the good team.
    no_lineup.lineups = pack_text(R"({"items":{"1":{"items_":{"0":-1}}}})");
    forged_length.soldiers.replace(0, 4, "////");
    EXPECT_EQ(bob.upload(no_lineup), "0");
    EXPECT_EQ(bob.upload(forged_length), "0");
    EXPECT_EQ(bob.upload(team), "1");
    EXPECT_EQ(bob.send("pvp_find_enemy_req"), "3") << "nobody meets themselves";

    const auto found = split(ann.send("pvp_find_enemy_req"), "|");
    EXPECT_EQ(found.at(1), bob.uid);
    EXPECT_EQ(found.at(4), team.equipment);
    const test_client::fields enemy{{"enemy_uid", bob.uid}, {"enemy_no", found.at(2)}};
    EXPECT_EQ(ann.send("pvp_enemy_data_get_req", enemy), "1|0|-|0|talent|T|end");
    // A new client knows the right uid and number, but no search has offered them to it.
    EXPECT_EQ(arena_client(service).send("pvp_enemy_data_get_req", enemy), "0")
        << "only for whom it was found";

    EXPECT_EQ(ann.start_battle("pvp_find_enemy_req"), "1");
    ann.end_battle(false);
    EXPECT_EQ(ann.send("pvp_find_enemy_req"), "3") << "the retry meets somebody else";
}

TEST_F(arena_server, the_computer_keeps_up_with_the_soldiers_of_its_opponent) {
    using server::arena::snapshot;
    for (int round = 1; round <= 12; ++round) {
        std::set<std::string> lineups;
        // Five teams a round must match the requested strength exactly and still show at least
        // three different lineups.
        for (int number = 0; number < 5; ++number) {
            const auto team =
                *snapshot::of_npc(round, number, {.mean_transcendence = 15, .grade_s_count = 4});
            EXPECT_EQ(team.rank().mean_transcendence, 15);
            EXPECT_EQ(team.rank().grade_s_count, 4) << round << " " << number;
            lineups.insert(team.lineups);
        }
        EXPECT_GE(lineups.size(), 3) << round;
    }
    arena_client ann(service);
    ann.send("pvp_start_req");
    // It has 10 itself, and 11 at home.
    ann.upload(*snapshot::of_npc(
        1, 0, {.mean_transcendence = 11, .grade_s_count = 3, .transcendences = {{104, 12}}}));
    const auto reply = split(ann.send("pvp_find_npc_req"), "|");
    // The rank is computed from soldiers and lineups, so the other parts of the team can stay
    // empty.
    const auto met = snapshot{.soldiers = reply.at(6), .lineups = reply.at(7)}.rank();
    // The computer stays two below its opponent, 11 - 2 = 9 and 12 - 2 = 10 for soldier 104, but
    // has as many of grade S.
    EXPECT_EQ(met.mean_transcendence, 9);
    EXPECT_EQ(met.grade_s_count, 3);
    EXPECT_EQ(met.transcendences.at(104), 10);
}

TEST_F(arena_server, the_board_and_the_record_agree_on_ranks) {
    std::vector<std::unique_ptr<arena_client>> players;
    // Player i wins i % 12 battles and loses one or two, so no run ends early. Players 0 and 12
    // have equal results, which puts a tie on the board.
    for (int i = 0; i < 14; ++i)
        players.emplace_back(std::make_unique<arena_client>(service))
            ->play_run(std::string(i % 12, 'W') + std::string(1 + i % 2, 'L'));
    // The deleted player must vanish from the board, or the count below would be one too high.
    players.back()->send("account_delete_req");
    players.pop_back();

    std::map<std::string, std::string> rank_of;
    for (const char* start : {"0", "20", "40"}) {
        const auto page =
            split(players[0]->send("ranking_pvp_get_redis_req",
                                   {{"start_index", start}, {"league_group", "1"}, {"count", "20"}}),
                  "|");
        // An entry has six parts, starting with uid, position and rank. The position must equal
        // the number of players seen so far, so a gap or a repeated player between pages shows up.
        for (size_t at = 1; page.at(at) != "end"; at += 6) {
            EXPECT_EQ(page[at + 1], std::to_string(rank_of.size()));
            rank_of[page[at]] = page[at + 2];
        }
    }
    // 13 players and ten other entries make 23: a full page, one with three entries, and an empty
    // one.
    EXPECT_EQ(rank_of.size(), players.size() + 10);
    for (const auto& each : players)
        EXPECT_EQ(each->field("pvp_record_get_redis_req", 2), rank_of[each->uid]);
}
