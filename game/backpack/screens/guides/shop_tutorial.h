#pragma once
#include "game/backpack/model/guides/util_compose_guide.h"
#include "game/tutorial/tutorial_enum.h"

class args;

namespace ns_inventory::arrange_shop {

class inven_arrange_shop;

// The shop's side of the tutorials of stage 1: it starts them, and finds the objects that their steps point
// at. It stands on the same node as the shop screen. The merge steps carry a util_compose_guide::target.
class shop_tutorial : public component {
  public:
    using index = ns_tutorial::tutorial_enum::index;
    using state = ns_tutorial::tutorial_enum::state;

    static constexpr int TUTO_FIND_RETRY_MAX = 10;
    static constexpr float TUTO_FIND_RETRY_SEC = 0.3f;
    static constexpr float TUTO_CHAIN_DELAY_SEC = 0.3f;
    static constexpr float HINT_FOOD_DELAY_SEC = 0.6f;

    void listen() override;

    static std::vector<index> make_due_list();  // the tutorials that may start now, in their order
    bool check_tuto_start_chain();
    static void on_shop_closed();

    // Null when the target is not on screen.
    node* find_target(state in_state, const util_compose_guide::target& in_merge);

  private:
    void onTutoEnd(index in_index, bool in_is_skip);
    void onTutoStateChange(state in_state, const args& in_args);
    routine start_chain_later();
    routine search(state in_state, util_compose_guide::target in_merge);

    routine_handle chain_, search_;
    ref<node> item_to_turn_;  // the turning lesson stays with it wherever it slips to
};

}  // namespace ns_inventory::arrange_shop
