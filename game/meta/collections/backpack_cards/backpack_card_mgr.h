#pragma once
#include <functional>

#include "engine/base/event.h"
#include "game/core/manager.h"
#include "game/economy/rewards/reward_data.h"
#include "game/meta/collections/backpack_cards/backpack_card.h"

class rectangle;

namespace ns_backpack_card {

// Backpack cards: the pick of one card out of three, the graduation of a complete generation, and the score
// that feeds the team's power. A pick is paid and saved before its screen opens, so one that is interrupted
// is offered again without a second payment.
class backpack_card_mgr : public manager<backpack_card_mgr> {
  public:
    using bonus_type = backpack_card_enum::graduate_bonus_type;

    static constexpr int PICK_CANDIDATE_COUNT = 3;
    static constexpr float PICK_LOCK_SEC_MAX = 20;

    folded_event<> event_refresh;                        // the player's copies changed
    event<const backpack_card&> event_pick_result_hide;  // the pick screen makes way for this card's flight
    event<item_type> event_card_merge;                   // the chosen card has flown into the list
    event<int> event_pick_select_do;  // asks the pick screen to choose the candidate at this position

    // The pick screen's progress, which the automatic pick tester follows.
    event<> event_pick_popup_ready, event_pick_popup_hide, event_page_leave;

    // ---- picks. A refusal shows its reason.
    bool do_pick();  // pays and opens the choice, or reopens one that is already paid
    std::optional<backpack_card> do_pick_select(int in_select_index);  // grants that candidate
    ns_reward::reward_data calc_pick_cost() const;
    // Reward indices of the current generation's cards that still lack stars; empty when there is none.
    std::vector<int> make_pick_candidate_list() const;

    // The lock keeps a second tap from starting another pick while the screen opens.
    bool is_pick_ing() const { return is_pick_ing_; }
    void reset_pick_ing();

    // ---- graduation: every card has all its stars
    bool is_graduated(int in_generation, int in_tier) const;
    bool is_graduated(int in_generation) const;
    bool is_graduated_all() const;
    static bonus_type get_graduate_bonus_type(int in_generation);
    static float get_graduate_bonus_ratio(int in_generation);   // percent
    float calc_graduate_bonus_ratio(bonus_type in_type) const;  // percent, of the graduated generations

    float calc_card_score() const;

    // ---- screens
    bool show_pick_select();  // false without a paid pick
    bool show_detail(const backpack_card& in_card);
    static std::string str_count(const level_data& in_progress);
    static std::string str_star_help();  // what a card's stars do

    // Set by the card tab. Returns where it shows a card, so that the chosen one can fly there.
    std::function<rectangle*(const backpack_card&)> func_find_card_transform;

  private:
    bool pay_for_candidates();
    void replace_full_candidates();

    bool is_pick_ing_ = false;
};

}  // namespace ns_backpack_card
