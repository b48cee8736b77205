#pragma once
#include "game/economy/rewards/screens/list_item.h"

namespace ns_jewel {
class list_jewel;
}

namespace ns_reward {

// The badges for the receive marks of a reward: "First", "Event" and so on.
class reward_type_list : public component {
  public:
    void bind(binder& b) override;
    void init() override { reset(); }

    bool set_info(reward_enum::receive_type in_type);  // false for a mark without a badge
    void reset();

  private:
    ref<node> game_obj_type_first_, game_obj_type_confirmed_, game_obj_type_clear_, game_obj_type_try_,
        game_obj_type_prob_, game_obj_type_event_, game_obj_type_x2_;
};

// The standard reward tile:  <use template="reward/tile"/>.  To list_item it adds the jewel view, a
// "completed" mark and, with use_receive_type="true", the badges.
class list_reward : public ns_item::list_item {
  public:
    void bind(binder& b) override;

    bool set_info(const reward_data& in_reward, const ns_item::list_item_options& in_options = {}) override;
    void set_complete(bool in_is_complete);

  private:
    ref<ns_jewel::list_jewel> list_jewel_;
    ref<node> game_obj_complete_;
    ref<reward_type_list> receive_type_list_;
    bool use_receive_type_ = false;
};

}  // namespace ns_reward
