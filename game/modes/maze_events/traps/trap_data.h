#pragma once
#include "game/battle/abilities/ability_stat_data.h"
#include "game/core/manager.h"
#include "game/modes/maze_events/event_table.h"

namespace ns_maze_obj::trap {

struct trap_enum {
    static constexpr int ID_GAS = 102;  // direct, but shown as poison
};

// One kind of trap: it acts at once, or weakens the party for some moves.
struct trap_data {
    int id = -1;
    std::string name_lang;
    std::optional<ns_ability::ability_stat_data> ability_stat_data;  // set in every valid row
    int turn = -1;                                                   // moves that a lasting one stays
    int prob_offset = -1;                                            // draw weight
    int appear_floor = -1;                                           // the first floor that has it
    bool is_enable = false;

    void fields(archive& a);
    bool is_valid() const;
    bool is_effect_direct() const;
    const std::string& name() const;
};

class local_data : public manager<local_data>, public event_table<trap_data> {
  public:
    local_data() : event_table("maze_obj_trap") {}
};

}  // namespace ns_maze_obj::trap
