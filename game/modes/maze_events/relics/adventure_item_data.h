#pragma once
#include "game/battle/abilities/ability_stat_data.h"
#include "game/core/manager.h"
#include "game/modes/maze_events/event_table.h"
#include "game/modes/maze_events/relics/adventure_item_enum.h"

namespace ns_maze_obj::adventure_item {

// One kind of relic.
struct adventure_item_data {
    int id = -1;
    int tier = -1;
    std::string name_lang;
    int overlap_count = -1;   // most copies that a run may hold; below 1: no limit
    int appear_chapter = -1;  // the only chapter that offers it; below 1: all
    std::optional<ns_ability::ability_stat_data> ability_stat_data;  // of one stack; set in every valid row
    bool is_enable = false;

    void fields(archive& a);
    bool is_valid() const { return is_enable && id >= 0 && tier >= 0 && ability_stat_data; }
    adventure_item_enum::stack_trigger stack_trigger() const;  // what makes it grow
    // In run coins; -1 for a tier without a price.
    int sell_cost() const;
    int buy_cost() const;
    const std::string& name() const;
};

// The tier chances of one floor, for each source of relics.
struct adventure_item_data_prob {
    int floor = -1;
    std::vector<tier_prob_data> chest, mimic, merchant;

    void fields(archive& a);
    const std::vector<tier_prob_data>* get_prob_list(adventure_item_enum::take_source in_source) const;
};

class local_data : public manager<local_data>, public event_table<adventure_item_data> {
  public:
    local_data() : event_table("maze_obj_adventure_item") {}
};

class local_data_prob : public manager<local_data_prob>, public floor_table<adventure_item_data_prob> {
  public:
    local_data_prob() : floor_table("maze_obj_adventure_item_prob") {}
};

}  // namespace ns_maze_obj::adventure_item
