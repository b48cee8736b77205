#pragma once
#include <cstdint>
#include <string>

namespace server {
class request;
}

namespace server::arena {

// The latest run of the request's account. An ended one is kept, to answer a repeated request.
struct run {
    static constexpr int ROUND_LAST = 12, HEARTS = 3;

    int round = 0;  // 0: there has been none
    int hearts = 0;
    int seed = 0;               // chooses its computer opponents
    int64_t offer_account = 0;  // the player offered for the next battle, and that snapshot's number
    int64_t offer_number = 0;
    int64_t beaten_by = 0;   // the player who won the last battle, and is not offered for the retry
    std::string open_enemy;  // uid, from the start of a battle to its result
    int last_result = 0;     // of the last battle, until the next one starts
    bool is_ended = false;
    int score_before = 0, score_after = 0, rank_before = 0, rank_after = 0;  // of an ended run

    static run find(request& in_request);
    void store(request& in_request) const;

    bool is_going() const { return round > 0 && !is_ended; }
    bool has_round_due() const { return is_going() && round <= ROUND_LAST && hearts > 0; }
    bool can_start_battle() const { return has_round_due() && open_enemy.empty(); }
};

}  // namespace server::arena
