#pragma once
#include <vector>

#include "engine/scene/component.h"
#include "engine/scene/rows.h"
#include "game/economy/rewards/reward_enum.h"

namespace ns_reward {

class list_reward;
class reward_data;
class reward_data_list;

// Tiles for any number of rewards:
//
//     <row component="ns_reward::reward_list"><rows part="item"><use template="reward/tile"/></rows></row>
class reward_list : public component {
  public:
    void bind(binder& b) override;

    // These replace the tiles that are there, unless in_is_clear is off. False when none was made.
    bool make_items(const reward_data& in_reward, bool in_show_value = true);
    bool make_items(const reward_data_list& in_rewards, bool in_show_value = true, bool in_is_clear = true);
    list_reward* make_item(const reward_data& in_reward, bool in_show_value = true);  // appends one

    const std::vector<ref<list_reward>>& items() const { return items_; }
    list_reward* get_item(reward_enum::type in_type, int in_index) const;

  private:
    row_maker prefab_item_;
    std::vector<ref<list_reward>> items_;
};

}  // namespace ns_reward
