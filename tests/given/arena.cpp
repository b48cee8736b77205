// Set-ups of the arena. They change the server, and the client learns of it at its next request.
#include "game/app/scenes/scene_index.h"
#include "game/battle/flow/battle_mgr.h"
#include "server/arena/keys.h"
#include "server/arena/runs.h"
#include "server/arena/seasons.h"
#include "server/database.h"
#include "server/request.h"
#include "tests/given/given.h"
#include "tests/given/on_server.h"

// arena_score N: this season's points
GIVEN(arena_score) {
    using namespace server::arena;
    return on_server([&](server::request& in) {
        season_record{.score = in_words.integer(0)}.store(in, season::current(in).number);
    });
}

// arena_crowd COUNT SCORE: further ranked accounts, with different scores from that one up
GIVEN(arena_crowd) {
    return on_server([&](server::request& in) {
        for (int i = 0; i < in_words.integer(0); ++i) {
            in.data.change(
                "INSERT INTO accounts (uid, made, version, terms, nickname) VALUES ('crowd' || ?1, 0, '', 1, "
                "'Porter' || ?1)",
                i);
            in.data.change(
                "INSERT INTO arena_scores (account, season, score, wins, losses) "
                "VALUES (last_insert_rowid(), ?, ?, 1, 1)",
                server::arena::season::current(in).number, in_words.integer(1) + 5 * i);
        }
    });
}

// arena_run ROUND [hearts N]: a run that has got this far
GIVEN(arena_run) {
    using server::arena::run;
    return on_server([&](server::request& in) {
        run{.round = in_words.integer(0), .hearts = in_words.integer("hearts", run::HEARTS)}.store(in);
    });
}

// arena_keys N
GIVEN(arena_keys) {
    return on_server([&](server::request& in) {
        auto held = server::arena::keys::find(in);
        held.count = in_words.integer(0);
        held.store(in);
    });
}

// arena_scene: goes there as the dungeon list does
GIVEN(arena_scene) {
    return ns_battle::battle_mgr::instance().next_battle_scene(ns_scene::scene_enum::index::PVP);
}

// arena_player STAGE: as player_at, with the same soldiers in the arena's lineup
GIVEN(arena_player) {
    return given("player_at " + in_words.text(0)) && given("lineup 202 102 208 101 preset 1");
}
