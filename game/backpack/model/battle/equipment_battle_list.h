#pragma once

#include <memory>
#include <vector>

#include "game/backpack/model/battle/equipment_battle_data.h"

namespace ns_equipment {

// The cooldowns of one team's placed weapons, shields and potions. The team owns the list and advances it.
class equipment_battle_list {
  public:
    explicit equipment_battle_list(team_type in_team) : team_(in_team) {}
    equipment_battle_list(const equipment_battle_list&) = delete;
    equipment_battle_list& operator=(const equipment_battle_list&) = delete;

    team_type team() const { return team_; }
    const std::vector<std::shared_ptr<equipment_battle_data>>& items() const { return items_; }
    equipment_battle_data* get_item(int in_inventory_index) const;
    equipment_battle_data* find_item_cooltime_min() const;

    bool init_items();  // rebuilds the list from the backpack; the enemy's items act only in the arena
    bool reset_time();  // at the start of a battle
    bool update_cooltime(float in_elapsed, bool in_is_state_skip);

    static float calc_cooltime(const equipment_info_abstract& in_item);  // with every bonus, in seconds
    float hero_atk_speed_sub_multiply() const;  // the strongest slow on any living member of the team
    void refresh_active_count(bool in_is_action_start);  // pauses or resumes the battle around an action

  private:
    void refresh_cooltime_offset_first();

    team_type team_;
    // Shared, because an item's effect can end the battle and rebuild the list while the item is updating.
    std::vector<std::shared_ptr<equipment_battle_data>> items_;
};

}  // namespace ns_equipment
