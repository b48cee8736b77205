#pragma once

#include <memory>

#include "game/backpack/model/items/equipment_info.h"

namespace ns_equipment {

// One placed item's cooldown in a battle. It counts up, fires when it is full and no other action runs,
// stands still during its action and then starts again from 0. Times are in battle seconds.
class equipment_battle_data {
  public:
    equipment_battle_data(equipment_battle_list& in_list, const ns_equipment::equipment_info& in_item);

    team_type team() const;
    const ns_equipment::equipment_info& equipment_info() const { return item_; }
    int inventory_index() const { return item_.inventory_index(); }
    int equipment_index() const { return item_.equipment_index(); }
    equipment_enum::type equipment_type() const { return item_.type(); }
    BBNumber value() const { return value_; }  // fixed at the start of each battle

    float cooltime() const { return cooltime_; }  // negative while a staggered item waits for its turn
    float cooltime_max() const { return cooltime_max_; }
    float cooltime_remain() const { return cooltime_max_ - cooltime_; }
    bool is_cooltime_ok() const { return cooltime_ >= cooltime_max_; }
    bool is_action_ing() const { return is_action_ing_; }
    float action_time() const { return action_time_; }

    bool update_cooltime(float in_elapsed, float in_slow, bool in_is_state_skip);
    bool do_action(bool in_is_again);  // a repeat fires even while another action runs
    bool do_action_end();
    void reset_time();
    void reset_time_battle_start();
    void set_cooltime_offset_ratio_first(float in_ratio) { cooltime_offset_ratio_first_ = in_ratio; }
    const std::shared_ptr<equipment_strike>& strike() const { return strike_; }
    void set_strike(std::shared_ptr<equipment_strike> in_strike) { strike_ = std::move(in_strike); }

  private:
    void refresh_value();
    bool close_action_window();

    equipment_battle_list& list_;
    ns_equipment::equipment_info item_;
    BBNumber value_;
    float cooltime_ = 0;
    float cooltime_max_ = 0;
    float cooltime_offset_ratio_first_ = 0;  // share of a cooldown by which the first firing is delayed
    bool is_action_ing_ = false;
    float action_time_ = 0;
    std::shared_ptr<equipment_strike> strike_;  // of the running action
};

}  // namespace ns_equipment
