/*
 * Finds leagues and league groups by binary search in the league table, and computes how a run or
 * a season's end moves a score. Both searches need the rows in ascending order of score and
 * league.
 */
#include "server/arena/leagues.h"

#include <algorithm>
#include <climits>

#include "server/content_table.h"

namespace server::arena {

void league_row::fields(archive& a) {
    a.required("league", league);
    a.required("score", score);
    a.required("win_coins", win_coins);
    a.required("season_rubies", season_rubies);
    a.required("season_coins", season_coins);
    a.required("frame", frame);
}

int league_row::group() const {
    constexpr int LEAGUES_PER_GROUP = 5;
    // Leagues 1 to 5 give group 1 and 6 gives 2; from 21 on it is 5.
    return std::min((league - 1) / LEAGUES_PER_GROUP + 1, LEAGUE_GROUP_COUNT);
}

const std::vector<league_row>& leagues() {
    static const auto rows = read_table<league_row>("pvp_league", read_mode::STRICT);
    return rows;
}

const league_row& league_of(int in_score) {
    static const league_row NO_TABLE{.league = 1, .score = SCORE_MIN};
    const auto above = std::ranges::upper_bound(leagues(), in_score, {}, &league_row::score);
    // The row before the first higher threshold is the league, so a score equal to a threshold has
    // reached it.
    return above == leagues().begin() ? NO_TABLE : *(above - 1);
}

score_range scores_of_group(int in_group) {
    const auto first_score = [](int in_from_group) {
        const auto first = std::ranges::lower_bound(leagues(), in_from_group, {}, &league_row::group);
        // The top group has no successor, so its range ends at INT_MAX.
        return first == leagues().end() ? INT_MAX : first->score;
    };
    return {first_score(in_group), first_score(in_group + 1)};
}

int score_after_run(int in_score, int in_wins, int in_losses) {
    constexpr int POINTS_PER_WIN = 25, POINTS_PER_LOSS = 15;
    return std::max(in_score + POINTS_PER_WIN * in_wins - POINTS_PER_LOSS * in_losses, SCORE_MIN);
}

int score_after_season(int in_score) { return SCORE_MIN + (in_score - SCORE_MIN) / 2; }

}  // namespace server::arena
