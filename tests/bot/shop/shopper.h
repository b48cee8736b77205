#pragma once

#include "tests/bot/pilot.h"
#include "tests/bot/player.h"
#include "tests/bot/shop/packing.h"

namespace bot {

// Plays the shop between fights, which all modes share: merge, open cells, pack, sell, buy, refresh, and then
// start.
class shopper {
  public:
    shopper(player& inout_player, policy in_policy) : player_(inout_player), policy_(in_policy) {}

    static bool is_open() { return player::sees("packed") && player::sees("offers"); }
    void begin_visit() { is_done_ = false; }
    bool is_done() const { return is_done_; }  // it has tapped Start
    move next_move();

  private:
    void play_one_step();
    void look();
    // Each returns true if it found something to do.
    bool merge();
    bool open_cells();
    bool pack();
    bool sell();
    bool buy_best();
    bool buy_any();
    bool refresh();

    void pick_up(const seen_item& in_item);
    void place(const seen_item& in_item, const placement& in_place);
    void drop_onto(const seen_item& in_item, const seen_item& in_loose_target);

    player& player_;
    policy policy_;
    bool is_done_ = false;

    std::vector<seen_item> items_;  // owned, by path
    cell_set open_ = 0;
    int coins_ = 0;

    std::string plan_basis_;  // the items and cells that plan_ was made for
    packing plan_;
};

}  // namespace bot
