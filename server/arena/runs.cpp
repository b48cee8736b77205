// A run from its start to its end. A client that gave up on a response asks anew, with a new nonce, so each
// step recognises its own repeat from the run's state.
#include "server/arena/runs.h"

#include <algorithm>

#include "engine/base/rng.h"
#include "server/arena/keys.h"
#include "server/arena/leagues.h"
#include "server/arena/opponents.h"
#include "server/arena/ranking.h"
#include "server/arena/rewards.h"
#include "server/database.h"
#include "server/packets/news_strip.h"
#include "server/subject.h"

namespace server::arena {

// The values fill the struct by position, so the SELECT must list the columns in the order of
// run's fields. Without a row the run has round 0, which counts as not going.
run run::find(request& in) {
    const auto row = in.data.query(
        "SELECT round, hearts, seed, offer_account, offer_number, beaten_by, open_enemy, last_result, "
        "is_ended, "
        "score_before, score_after, rank_before, rank_after FROM arena_runs WHERE account = ?",
        in.account);
    if (!row) return {};
    const auto number = [&](int in_column) { return static_cast<int>(row.integer(in_column)); };
    return {number(0), number(1),      number(2), row.integer(3), row.integer(4), row.integer(5), row.text(6),
            number(7), number(8) != 0, number(9), number(10),     number(11),     number(12)};
}

// The INSERT names no columns, so its values must follow the order in CREATE TABLE. It replaces
// the whole row: change a run by loading it, editing it and storing it.
void run::store(request& in) const {
    in.data.change("INSERT OR REPLACE INTO arena_runs VALUES (?, ?, ?, ?, ?, ?, ?, ?, ?, ?, ?, ?, ?, ?)",
                   in.account, round, hearts, seed, offer_account, offer_number, beaten_by, open_enemy,
                   last_result, is_ended, score_before, score_after, rank_before, rank_after);
}

namespace {

constexpr int BATTLE_WON = 1, BATTLE_LOST = 2;

reply start_run(request& in) {
    constexpr int KEY_SHORTAGE = -96, SEED_RANGE = 1 << 20;
    keys held = keys::find(in);
    if (const run going = run::find(in); going.is_going()) {
        // A run still untouched in round 1 is taken for a repeat and answered without charging a
        // second key. Any further progress makes a new start fail.
        const bool is_repeat = going.round == 1 && going.hearts == run::HEARTS && going.open_enemy.empty();
        return is_repeat ? reply(1, going.round, going.hearts, held.count) : reply(0);
    }
    // Comes after the check for a repeat, so a run begun just before the settlement still gets its
    // answer.
    if (season::current(in).is_settling()) return reply(0);
    if (held.count < 1) return reply(KEY_SHORTAGE);

    --held.count;
    held.store(in);
    // The fields not named here take their defaults, which clears the previous run's offer, result
    // and scores.
    const run started{.round = 1, .hearts = run::HEARTS, .seed = rng::random_int(0, SEED_RANGE)};
    started.store(in);
    return reply(1, started.round, started.hearts, held.count);
}

// Lets a client resume. A uid in the last value means that a battle is still open.
reply get_run(request& in) {
    const run going = run::find(in);
    return going.is_going() ? reply(1, going.round, going.hearts, going.open_enemy) : reply(1, 0, 0, "");
}

reply start_battle(request& in) {
    run going = run::find(in);
    const std::string_view enemy = in.text("enemy_uid");
    // Must come before can_start_battle, which is false while a battle is open and would refuse
    // the repeat.
    if (going.has_round_due() && !enemy.empty() && enemy == going.open_enemy) return reply(1);
    if (!going.can_start_battle() || !is_offered(in, going, enemy, in.number("enemy_no"))) return reply(0);
    // The offer stays in the run during the battle: get_enemy_saves still checks it, and
    // book_battle reads it.
    going.open_enemy = enemy;
    going.last_result = 0;
    going.store(in);
    return reply(1);
}

// Stores the season record but changes the run only in memory, so the caller must store the run.
void book_battle(request& in, run& inout_run, int in_result) {
    const bool is_win = in_result == BATTLE_WON;
    const int season_number = season::current(in).number;
    auto record = season_record::find(in, in.account, season_number);
    ++(is_win ? record.wins : record.losses);
    record.store(in, season_number);

    inout_run.round += is_win ? 1 : 0;
    inout_run.hearts -= is_win ? 0 : 1;
    // Has to read offer_account before the next line clears it. That clearing is what makes the
    // next search pick a new opponent.
    inout_run.beaten_by = is_win ? 0 : inout_run.offer_account;
    inout_run.offer_account = inout_run.offer_number = 0;
    inout_run.open_enemy.clear();
    inout_run.last_result = in_result;
}

reply end_battle(request& in) {
    run going = run::find(in);
    const int64_t result = in.number("result");
    if (!going.is_going() || (result != BATTLE_WON && result != BATTLE_LOST)) return reply(0);
    // Only an open battle is booked, so a repeated result changes nothing. A loss in round 3 with
    // 2 hearts leaves 1 heart, and the repeat reports the same values. A result that contradicts
    // the booked one gets 0.
    if (!going.open_enemy.empty()) {
        book_battle(in, going, static_cast<int>(result));
        going.store(in);
    }
    return result == going.last_result ? reply(1, result, going.round, going.hearts) : reply(0);
}

// The points go to the season in which the run ends. A battle left open is lost.
void book_run(request& in, run& inout_run) {
    constexpr int64_t COSMETIC_INDEX_MAX = 9999;
    // Must precede the reading of the record below. book_battle stores a copy of its own, and a
    // record read earlier would overwrite the loss when it is stored.
    if (!inout_run.open_enemy.empty()) book_battle(in, inout_run, BATTLE_LOST);
    const season now = season::current(in);
    auto record = season_record::find(in, in.account, now.number);
    inout_run.is_ended = true;
    inout_run.score_before = record.score;
    // Needs the old score still in the table. After a gain, the account's own new score would
    // count as one ahead of it.
    inout_run.rank_before = find_rank(in, now, record.score);

    // Round 13 with 1 heart left means 12 wins and 2 losses, which is 300 - 30 = 270 points.
    const int wins = inout_run.round - 1, losses = run::HEARTS - inout_run.hearts;
    record.score = score_after_run(record.score, wins, losses);
    if (wins + losses > 0) record.store(in, now.number);  // the season pays only those who fought
    const auto cosmetic = [&](std::string_view in_field) {
        return std::clamp<int64_t>(in.number(in_field), 0, COSMETIC_INDEX_MAX);
    };
    // season_record::store does not write these two columns, so they are set separately. Without a
    // record for this season no row changes.
    in.data.change("UPDATE arena_scores SET skin = ?, profile = ? WHERE account = ? AND season = ?",
                   cosmetic("skin"), cosmetic("profile"), in.account, now.number);
    inout_run.score_after = record.score;
    // Runs after the new score is stored. After a drop, the account's own old score would
    // otherwise count as ahead.
    inout_run.rank_after = find_rank(in, now, record.score);
    inout_run.store(in);

    // The round passes the last one only when all twelve have been won.
    if (inout_run.round > run::ROUND_LAST)
        news_strip::add(in, news_strip::PVP_PERFECT, league_of(record.score).league);
}

reply end_run(request& in) {
    run ended = run::find(in);
    if (ended.round == 0) return reply(0);
    // Books once. A repeat skips this and builds the same reply from the scores and ranks kept in
    // the run.
    if (!ended.is_ended) book_run(in, ended);
    const league_row& league = league_of(ended.score_after);
    // The coins per win are those of the league reached after the run, so a promotion raises the
    // pay for all its wins.
    const reward prize = arena_coins((ended.round - 1) * league.win_coins);
    return reply(1, ended.round, ended.score_before, ended.score_after, league_of(ended.score_before).league,
                 league.league, prize.type, prize.index, prize.amount, ended.rank_before, ended.rank_after);
}

// The primary key allows one run per account, so starting a new one replaces the ended one.
const subject runs_subject{
    "arena_runs",
    {"CREATE TABLE arena_runs (account INTEGER PRIMARY KEY REFERENCES accounts ON DELETE CASCADE, "
     "round INTEGER NOT NULL, hearts INTEGER NOT NULL, seed INTEGER NOT NULL, offer_account INTEGER NOT "
     "NULL, "
     "offer_number INTEGER NOT NULL, beaten_by INTEGER NOT NULL, open_enemy TEXT NOT NULL, "
     "last_result INTEGER NOT NULL, is_ended INTEGER NOT NULL, score_before INTEGER NOT NULL, "
     "score_after INTEGER NOT NULL, rank_before INTEGER NOT NULL, rank_after INTEGER NOT NULL)"},
    {{"pvp_start_req", start_run},
     {"pvp_ing_get_req", get_run},
     {"pvp_start_battle_req", start_battle},
     {"pvp_end_battle_req", end_battle},
     {"pvp_end_req", end_run}}};

}  // namespace
}  // namespace server::arena
