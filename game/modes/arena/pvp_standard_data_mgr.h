#pragma once
#include <vector>

#include "game/core/manager.h"
#include "game/economy/rewards/reward_data_list.h"
#include "game/modes/arena/ranking/ranking_standard_data.h"

namespace ns_pvp {

// What a league takes and pays.
struct pvp_standard_data {
    int league = -1;
    int score = -1;                // from which it is reached
    ns_ranking::rank_range ranks;  // a master league may ask for a rank as well
    int score_next_season = -1;
    int frame_index = -1;                               // the profile frame that it earns
    ns_reward::reward_data_list reward_data_list_game;  // for a run with all its wins
    ns_reward::reward_data_list reward_data_list_season;

    bool frame_set(int in_frame_index);  // also adds it to the season's rewards; only the first counts
};

// The league standards, which the server sends once, highest league first.
class pvp_standard_data_mgr : public manager<pvp_standard_data_mgr> {
  public:
    void reset() { items_.clear(); }
    bool is_exist() const { return !items_.empty(); }
    const std::vector<pvp_standard_data>& items() const { return items_; }

    // Refuses a score below 1. A league that is there already only gains the rewards.
    bool add_item(const pvp_standard_data& in_standard);
    bool frame_set(int in_league, int in_frame_index);

    const pvp_standard_data* get_item(int in_league) const;      // null for none
    const pvp_standard_data* find_item(int in_score) const;      // the highest that the score reaches
    int find_league(int in_score, int in_rank) const;            // -1 for none
    std::vector<int> get_frame_index_list(int in_league) const;  // of all leagues up to that one

  private:
    std::vector<pvp_standard_data> items_;
};

}  // namespace ns_pvp
