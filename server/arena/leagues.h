#pragma once
#include <vector>

class archive;

// The arena's leagues (content/tables/pvp_league.json) and how scores change.
namespace server::arena {

constexpr int SCORE_MIN = 1000;
constexpr int LEAGUE_GROUP_COUNT = 5;  // bronze is 1, master 5

struct league_row {
    int league = 0;
    int score = 0;  // from which it is reached
    int win_coins = 0;
    int season_rubies = 0, season_coins = 0;
    int frame = -1;

    void fields(archive& a);
    int group() const;
};

const std::vector<league_row>& leagues();  // lowest first
const league_row& league_of(int in_score);

// The scores of a league group: from `min` up to, but without, `end`.
struct score_range {
    int min, end;
};
score_range scores_of_group(int in_group);

int score_after_run(int in_score, int in_wins, int in_losses);
int score_after_season(int in_score);

}  // namespace server::arena
