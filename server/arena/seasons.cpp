// The season's clock, the league standards and the season's rewards.
#include "server/arena/seasons.h"

#include <algorithm>
#include <ranges>

#include "server/arena/leagues.h"
#include "server/arena/ranking.h"
#include "server/arena/rewards.h"
#include "server/arena/runs.h"
#include "server/database.h"
#include "server/game_day.h"
#include "server/mail.h"
#include "server/subject.h"

namespace server::arena {

// The seasons count from the week of the first request. A first week that was noted while the clock was wrong
// is set anew, but not once a second season has begun: then it is the clock that is wrong now.
season season::current(request& in) {
    constexpr int64_t EARLIEST_WEEK = 2600;  // in 2019; an earlier clock has never been set
    const int64_t week = game_day::week_number(in.now);
    int64_t first_week = in.data.query("SELECT first_week FROM arena_calendar").integer(0);
    const bool is_ahead =
        first_week > week + 1 && !in.data.query("SELECT 1 FROM arena_scores WHERE season > 1 LIMIT 1");
    if (week >= EARLIEST_WEEK && (first_week <= 0 || is_ahead)) {
        first_week = week;
        in.data.change("DELETE FROM arena_calendar");
        in.data.change("INSERT INTO arena_calendar (first_week) VALUES (?)", week);
    } else if (first_week <= 0) {
        first_week = week;
    }
    return {static_cast<int>(std::max<int64_t>(week - first_week, 0)) + 1,
            game_day::end_of(game_day::period::WEEK, in.now) - in.now};
}

season_record season_record::find(request& in, int64_t in_account, int in_season) {
    const auto last = in.data.query(
        "SELECT season, score, wins, losses FROM arena_scores WHERE account = ? AND season <= ? "
        "ORDER BY season DESC LIMIT 1",
        in_account, in_season);
    if (!last) return {.score = SCORE_MIN};
    int score = static_cast<int>(last.integer(1));
    if (last.integer(0) == in_season)
        return {score, static_cast<int>(last.integer(2)), static_cast<int>(last.integer(3)), true};
    for (int64_t each = last.integer(0); each < in_season && score > SCORE_MIN; ++each)
        score = score_after_season(score);
    return {.score = score};
}

void season_record::store(request& in, int in_season) const {
    in.data.change(
        "INSERT INTO arena_scores (account, season, score, wins, losses) VALUES (?1, ?2, ?3, ?4, ?5) "
        "ON CONFLICT (account, season) DO UPDATE SET score = ?3, wins = ?4, losses = ?5",
        in.account, in_season, score, wins, losses);
}

namespace {

// The shop restocks when the settlement begins, which is when the client's countdown ends.
reply get_config(request& in) {
    constexpr int STARTED = 0;
    const season now = season::current(in);
    const int shop_period = now.number + (now.is_settling() ? 1 : 0);
    return reply(1, now.number, STARTED, std::max<int64_t>(now.seconds_left - SETTLEMENT_SEC, 0),
                 now.seconds_left, in.number("type"), shop_period);
}

reply get_standards(request&) {
    constexpr int NO_RANK = -1;
    reply standards(1);
    for (const league_row& each : leagues() | std::views::reverse) {
        standards.add(each.league, each.score, NO_RANK, NO_RANK, score_after_season(each.score));
        for (const reward& prize : {arena_coins(run::ROUND_LAST * each.win_coins), rubies(each.season_rubies),
                                    arena_coins(each.season_coins)})
            standards.add(prize.type, prize.index, prize.amount);
    }
    standards.end();
    for (const league_row& each : leagues()) {
        if (each.frame >= 0) standards.add(each.league, each.frame);
    }
    return standards.end();
}

// The league's prizes without those of the league that was paid before, and the frames of all leagues that no
// earlier payment reached.
std::vector<reward> make_season_rewards(request& in, const league_row& in_league, int in_paid_score) {
    const league_row paid = in_paid_score > 0 ? league_of(in_paid_score) : league_row();
    std::vector<reward> prizes{rubies(in_league.season_rubies - paid.season_rubies),
                               arena_coins(in_league.season_coins - paid.season_coins)};
    std::erase_if(prizes, [](const reward& each) { return each.amount < 1; });
    const int64_t best_score_before =
        in.data.query("SELECT max(paid_score) FROM arena_scores WHERE account = ?", in.account).integer(0);
    for (const league_row& each : leagues()) {
        if (each.frame >= 0 && each.score > best_score_before && each.league <= in_league.league)
            prizes.push_back(profile_frame(each.frame));
    }
    return prizes;
}

// Pays the oldest finished season that is still unpaid. The client asks at every visit to the lobby. A clock
// that was ahead for a while has ended a season early: its real end pays what the player reached since.
reply take_season_rewards(request& in) {
    constexpr int SEASON_MAIL_TYPE_BASE = 10111;  // plus the league
    const int current = season::current(in).number;
    int finished = 0, paid_score = 0;
    if (const auto due =
            in.data.query("SELECT season, paid_score FROM arena_scores "
                          "WHERE account = ? AND season < ? AND paid_score < score ORDER BY season LIMIT 1",
                          in.account, current)) {
        finished = static_cast<int>(due.integer(0));
        paid_score = static_cast<int>(due.integer(1));
    }
    if (finished == 0) return reply(1).end().end();

    const int score = season_record::find(in, in.account, finished).score;
    const league_row& league = league_of(score);
    const std::vector<reward> prizes = make_season_rewards(in, league, paid_score);
    in.data.change("UPDATE arena_scores SET paid_score = score WHERE account = ? AND season = ?", in.account,
                   finished);
    // A run under a clock that was ahead began the current season without the points that were won since.
    const int carried = score_after_season(season_record::find(in, in.account, current - 1).score);
    in.data.change("UPDATE arena_scores SET score = max(score, ?) WHERE account = ? AND season = ?", carried,
                   in.account, current);
    if (prizes.empty()) return reply(1).end().end();

    reply result(1, league.league, score, find_rank(in, {.number = finished}, score));
    result.end();
    for (const reward& prize : prizes) {
        mail{.type = SEASON_MAIL_TYPE_BASE + league.league,
             .reward_type = prize.type,
             .reward_index = prize.index,
             .amount = prize.amount}
            .send(in, in.account);
        result.add(prize.type, prize.index, prize.amount);
    }
    return result.end().add(finished);
}

// arena_score_counts holds how many accounts have each score, so that a rank is a short sum.
const subject seasons_subject{
    "arena_seasons",
    {"CREATE TABLE arena_calendar (first_week INTEGER NOT NULL)",
     "CREATE TABLE arena_scores (account INTEGER NOT NULL REFERENCES accounts ON DELETE CASCADE, "
     "season INTEGER NOT NULL, score INTEGER NOT NULL, wins INTEGER NOT NULL, losses INTEGER NOT NULL, "
     "skin INTEGER NOT NULL DEFAULT 0, profile INTEGER NOT NULL DEFAULT 0, is_paid INTEGER NOT NULL DEFAULT "
     "0, "
     "PRIMARY KEY (account, season)) WITHOUT ROWID",
     "CREATE INDEX arena_scores_by_rank ON arena_scores (season, score DESC, account)",
     "CREATE TABLE arena_score_counts (season INTEGER NOT NULL, score INTEGER NOT NULL, count INTEGER NOT "
     "NULL, "
     "PRIMARY KEY (season, score)) WITHOUT ROWID",
     "CREATE TRIGGER arena_score_added AFTER INSERT ON arena_scores BEGIN "
     "INSERT INTO arena_score_counts VALUES (new.season, new.score, 1) "
     "ON CONFLICT (season, score) DO UPDATE SET count = count + 1; END",
     "CREATE TRIGGER arena_score_removed AFTER DELETE ON arena_scores BEGIN "
     "UPDATE arena_score_counts SET count = count - 1 WHERE season = old.season AND score = old.score; END",
     "CREATE TRIGGER arena_score_changed AFTER UPDATE OF score ON arena_scores BEGIN "
     "UPDATE arena_score_counts SET count = count - 1 WHERE season = old.season AND score = old.score; "
     "INSERT INTO arena_score_counts VALUES (new.season, new.score, 1) "
     "ON CONFLICT (season, score) DO UPDATE SET count = count + 1; END",
     "ALTER TABLE arena_scores ADD paid_score INTEGER NOT NULL DEFAULT 0",
     "UPDATE arena_scores SET paid_score = score WHERE is_paid",
     "ALTER TABLE arena_scores DROP COLUMN is_paid"},
    {{"pvp_config_get_req", get_config, access::ANYBODY},
     {"pvp_standard_get_req", get_standards, access::ANYBODY},
     {"pvp_reward_take_req", take_season_rewards}}};

}  // namespace
}  // namespace server::arena
