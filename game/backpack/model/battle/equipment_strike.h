#pragma once

#include <vector>

#include "engine/base/block_pool.h"
#include "engine/base/vec.h"
#include "game/backpack/model/battle/item_action.h"

namespace ns_equipment {

// Delivers one item action: weapons hit or shoot their targets, shields and potions go to the hero. A view
// that animates the action calls take(), then do_effect() at the strike and do_complete() at the end. Without
// a view both happen at once, and an effect still missing when the action window closes is delivered then.
class equipment_strike {
  public:
    equipment_strike(item_action in_action, vec2 in_pos_start);

    const item_action& action() const { return action_; }
    vec2 pos_start() const { return pos_start_; }
    const pooled_vector<ref<ns_unit::unit>>& target_list() const { return target_list_; }  // weapons only
    ns_unit::unit* unit_target() const;  // whom the animation aims at; may be null

    void take() { is_taken_ = true; }
    bool taken() const { return is_taken_; }
    // Each works once. Projectiles leave from the given world position.
    bool do_effect(vec2 in_pos_fire);
    bool do_complete();

  private:
    bool is_weapon() const { return action_.item.main_type() == equipment_enum::main_type::WEAPON; }
    bool hit_targets(vec2 in_pos_fire);

    item_action action_;
    vec2 pos_start_;
    pooled_vector<ref<ns_unit::unit>> target_list_;
    bool is_taken_ = false;
    bool did_effect_ = false;
    bool did_complete_ = false;
};

}  // namespace ns_equipment
