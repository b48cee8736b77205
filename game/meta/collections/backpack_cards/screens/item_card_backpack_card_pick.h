#pragma once
#include "engine/scene/component.h"

class animator;

namespace ns_backpack_card {
class list_backpack_card;
}

namespace ns_backpack_card::pick_select {

// A candidate that turns itself over and glows when it is a good one. No screen deals it yet.
class item_card_backpack_card_pick : public component {
  public:
    static constexpr int TIER_GLOW_MIN = 2;

    void bind(binder& b) override;

    // The card as a reward index, and its position among the candidates. False if either is invalid.
    bool set_info(int in_reward_index, int in_list_index);
    int list_index() const { return list_index_; }

    void ani_idle();  // face down
    void open();
    void select();
    void not_select();

  private:
    void onClick();

    ref<list_backpack_card> list_card_;
    ref<animator> animator_;
    ref<node> game_obj_glow_;
    int list_index_ = -1;
};

}  // namespace ns_backpack_card::pick_select
