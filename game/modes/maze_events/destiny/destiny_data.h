#pragma once
#include "game/battle/abilities/ability_stat_data.h"
#include "game/core/manager.h"
#include "game/modes/maze_events/event_table.h"

namespace ns_maze_obj::destiny {

// One destiny card: a gamble with an ability for each outcome.
struct destiny_data {
    int id = -1;
    std::string name_lang, desc_lang;
    std::string img_key;
    std::optional<ns_ability::ability_stat_data> ability_stat_data_succ, ability_stat_data_fail;
    float prob = 0;  // of success, 0 to 1
    int chapter_min = 1;
    bool is_enable = false;

    void fields(archive& a);
    bool is_valid() const { return is_enable && id >= 0 && ability_stat_data_succ && ability_stat_data_fail; }
    // As it acts on the run's current floor: coins grow with the floor.
    std::optional<ns_ability::ability_stat_data> get_ability(bool in_is_succ) const;
    float calc_prob(bool in_is_succ) const { return in_is_succ ? prob : 1 - prob; }
    const std::string& name() const;
    const std::string& desc() const;
};

class local_data : public manager<local_data>, public event_table<destiny_data> {
  public:
    local_data() : event_table("maze_obj_destiny") {}
};

}  // namespace ns_maze_obj::destiny
