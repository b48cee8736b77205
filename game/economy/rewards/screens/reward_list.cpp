/*
 * Builds one tile per valid reward and keeps the tiles in items_, in the order they were made.
 * Both make_items overloads go through make_item, which appends.
 */
#include "game/economy/rewards/screens/reward_list.h"

#include "engine/scene/binder.h"
#include "game/core/node_helpers.h"
#include "game/economy/rewards/reward_data_list.h"
#include "game/economy/rewards/screens/list_reward.h"

REGISTER_COMPONENT(ns_reward::reward_list);

namespace ns_reward {

void reward_list::bind(binder& b) { b.rows("item", prefab_item_); }

bool reward_list::make_items(const reward_data& in_reward, bool in_show_value) {
    dispose_game_obj_list(items_);
    return make_item(in_reward, in_show_value);
}

bool reward_list::make_items(const reward_data_list& in_rewards, bool in_show_value, bool in_is_clear) {
    if (in_is_clear) dispose_game_obj_list(items_);
    bool is_any_made = false;
    // Unlike ||, |= does not stop at the first success, so each reward gets its turn.
    for (const reward_data& reward : in_rewards.items())
        is_any_made |= make_item(reward, in_show_value) != nullptr;
    return is_any_made;
}

list_reward* reward_list::make_item(const reward_data& in_reward, bool in_show_value) {
    // Invalid rewards are skipped, so positions in items() can differ from those in the reward
    // list: of three rewards with a bad second one, the third is at index 1.
    auto* item = in_reward.is_valid() ? prefab_item_.make<list_reward>() : nullptr;
    if (!item) return nullptr;
    item->set_info(in_reward, {.show_value = in_show_value});
    items_.push_back(item);
    return item;
}

// With duplicates, returns the tile made first.
list_reward* reward_list::get_item(reward_enum::type in_type, int in_index) const {
    for (const auto& item : items_) {
        if (item && item->reward().is(in_type, in_index)) return item.get();
    }
    return nullptr;
}

}  // namespace ns_reward
