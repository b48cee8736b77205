#pragma once
#include "game/battle/abilities/ability_stat_data.h"
#include "game/core/manager.h"
#include "game/economy/rewards/reward_data.h"

struct sprite;

namespace ns_maze {
class maze_obj_info_merchant;
}

namespace ns_maze_obj::merchant {

struct merchant_enum {
    enum class item_type : int { NONE, ADVENTURE_ITEM, ADVENTURE_ITEM_2, SPECIAL_ITEM };

    static constexpr int SPECIAL_ID_REVIVAL = 0, SPECIAL_ID_FOOD = 1;
    static constexpr int SPECIAL_ITEM_FOOD_ADD = 10;
    static constexpr float SPECIAL_ITEM_REVIVAL_HP_RATIO = 30;                         // percent
    static constexpr int SPECIAL_ITEM_COST_REVIVAL = 30, SPECIAL_ITEM_COST_FOOD = 20;  // run coins
};

// The merchant offers two relics and either food or, while a soldier is down, a revival. The player buys one
// of them or leaves; both clear the cell, on which the offers are stored.
class merchant_mgr : public manager<merchant_mgr> {
  public:
    using item_type = merchant_enum::item_type;
    using cell = ns_maze::maze_obj_info_merchant;

    event<> event_make_succ;
    folded_event<item_type> event_select_do;  // a buy button was tapped
    folded_event<item_type> event_select_result;

    static int get_relic_id(const cell& in_cell, item_type in_type);  // -1 when the item is no relic
    static std::optional<ns_reward::reward_data> calc_cost(const cell& in_cell, item_type in_type);
    static std::optional<ns_reward::reward_data> calc_cost_special_item(int in_special_index);
    static std::optional<ns_ability::ability_stat_data> make_ability_special_item(int in_special_index);
    static const sprite* make_pic_special_item(int in_special_index);

    bool show_select();
    bool do_make();
    // Buys the item. With full relic slots it asks which one to give up, returns false, and buys on the
    // answer.
    bool do_select(item_type in_type);
    bool do_exit();

  private:
    bool buy(item_type in_type, int in_replaced_slot);
};

}  // namespace ns_maze_obj::merchant
