#pragma once

class archive;

namespace ns_ability {
struct ability_stat_data;
}

namespace ns_maze_obj::trap {

// A lasting trap debuff held by the run.
struct trap_info {
    int id = -1;
    int turn_remain = -1;  // moves

    static trap_info make(int in_id);  // with the row's full number of turns
    void fields(archive& a);
    std::optional<ns_ability::ability_stat_data> ability_stat_data() const;  // none without a valid table row
};

}  // namespace ns_maze_obj::trap
