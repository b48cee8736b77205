#pragma once

class archive;

namespace ns_ability {
struct ability_stat_data;
}

namespace ns_maze_obj::destiny {

// The outcome of a destiny card, held by the run.
struct destiny_info {
    int id = -1;
    bool is_succ = false;

    void fields(archive& a);
    std::optional<ns_ability::ability_stat_data> ability_stat_data() const;  // none without a valid table row
};

}  // namespace ns_maze_obj::destiny
