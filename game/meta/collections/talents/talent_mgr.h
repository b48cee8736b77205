#pragma once
#include <functional>
#include <memory>
#include <optional>

#include "engine/base/event.h"
#include "game/battle/abilities/records/level_data.h"
#include "game/battle/flow/team_enum.h"
#include "game/core/manager.h"
#include "game/economy/rewards/reward_data.h"

class rectangle;
struct sprite;
namespace lib_util_buff {
class util_buff_abstract;
}

namespace ns_talent {

struct talent_data;

// How copies of a talent become stars.
namespace util_star {
int calc_star(int in_count);
int calc_need_star(int in_star);  // copies in all; 0 outside 1 to 5
// The gauge towards the next star, counted in copies; full at the maximum. None for impossible arguments.
std::optional<level_data> make_star_data(int in_count, int in_star_max);
bool is_star_max_all();  // the player has nothing left to pick
}  // namespace util_star

// Talents are cards that give the whole team an ability in every battle outside the arena. A pick costs
// crystals and grants one copy of a random talent.
class talent_mgr : public manager<talent_mgr> {
  public:
    static constexpr int COST_BASE = 29;
    static constexpr int COST_INCREASE_PER_PICK = 1;

    talent_mgr();
    ~talent_mgr() override;

    folded_event<> event_refresh;       // the player's copies changed
    event<int> event_pick_result_hide;  // talent id
    event<int> event_card_merge;        // the picked card has flown into the list

    // Pays, grants and shows the result. A refusal shows its reason and costs nothing.
    bool do_pick();
    std::optional<ns_reward::reward_data> calc_pick_cost(int in_count = 1) const;  // of the next picks
    // Draws a tier by weight, then one of its talents that is below its maximum. Null when none is left.
    const talent_data* make_pick_item() const;

    int calc_talent_score(ns_team::team_enum::team_type in_team) const;
    lib_util_buff::util_buff_abstract* util_global_buff() { return util_global_buff_.get(); }

    const sprite* get_pic(int in_id) const;
    bool show_detail(int in_id);

    // Set by the talent tab. Returns where it shows a talent, so that the picked card can fly there.
    std::function<rectangle*(int in_id)> func_find_card_transform;

  private:
    std::unique_ptr<lib_util_buff::util_buff_abstract> util_global_buff_;
};

}  // namespace ns_talent
