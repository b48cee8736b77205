#pragma once
#include "game/battle/abilities/ability_stat_data.h"
#include "game/core/manager.h"
#include "game/modes/maze_events/event_table.h"

namespace ns_maze_obj::shrine {

struct shrine_enum {
    // Why a shrine's offers are made: because it has none that fit, or as the run's free or ad-paid
    // replacement.
    enum class refresh_type : int { FORCE, FREE, AD };

    static constexpr int ID_REVIVAL = 1;  // offered first while a soldier is down
    static constexpr int TIER_COUNT = 4;
    static constexpr int TIER_SPECIAL = 99;
};

// One gift that a shrine can offer.
struct shrine_data {
    static constexpr float HEAL_BLOCK_RATIO = 100;

    int id = -1;
    int tier = -1;
    std::string name_lang;
    bool is_overlap_enable = false;  // may be offered again after it was taken
    bool is_enable = false;
    // What the card describes; set in every valid row.
    std::optional<ns_ability::ability_stat_data> ability_stat_data;
    // What the team gets: the same, or the parts of a combined ability.
    std::vector<ns_ability::ability_stat_data> ability_stat_data_list;

    void fields(archive& a);
    bool is_valid() const { return is_enable && id >= 0 && tier >= 0 && ability_stat_data; }
    const std::string& name() const;
};

struct shrine_data_prob {
    int floor = -1;
    std::vector<tier_prob_data> prob_list;

    void fields(archive& a);
};

class local_data : public manager<local_data>, public event_table<shrine_data> {
  public:
    local_data() : event_table("maze_obj_shrine") {}
};

class local_data_prob : public manager<local_data_prob>, public floor_table<shrine_data_prob> {
  public:
    local_data_prob() : floor_table("maze_obj_shrine_prob") {}
};

}  // namespace ns_maze_obj::shrine
