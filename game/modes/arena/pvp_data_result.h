#pragma once
#include "game/economy/rewards/reward_data_list.h"
#include "game/modes/arena/pvp_enum.h"

// What the three result screens show.
namespace ns_pvp {

// One round.
struct pvp_data_result_battle {
    pvp_enum::result_battle result = pvp_enum::result_battle::NONE;
    int round = 0;  // the one that was fought
    int heart = 0;  // after the battle
    int coin_add = 0, coin_new = 0;

    bool is_win() const { return result == pvp_enum::result_battle::WIN; }
    int heart_prev() const { return result == pvp_enum::result_battle::LOSE ? heart + 1 : heart; }
    int win() const { return is_win() ? round : round - 1; }  // rounds won so far
};

// A whole run.
struct pvp_data_result {
    int round = -1;  // reached; ROUND_LAST + 1 when all were won
    int rank_prev = -1, rank_new = -1;
    int score_prev = -1, score_new = -1;
    ns_reward::reward_data_list reward_data_list;

    pvp_enum::result_battle result() const {
        return round > pvp_enum::ROUND_LAST ? pvp_enum::result_battle::WIN : pvp_enum::result_battle::LOSE;
    }
    int win() const { return round - 1; }
    int score_add() const { return score_new - score_prev; }
    int league_prev() const;  // by the league standards; -1 without them
    int league_new() const;
};

// A finished season. Its rewards arrive by mail.
struct pvp_season_result_data {
    int season = -1;  // -1: the one before the current season
    int league = -1, score = -1, rank = -1;
    ns_reward::reward_data_list reward_data_list;

    bool is_valid() const { return league >= 1 && score >= 1 && rank >= 1; }
};

}  // namespace ns_pvp
