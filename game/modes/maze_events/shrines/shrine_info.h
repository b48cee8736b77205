#pragma once

class archive;

namespace ns_ability {
struct ability_stat_data;
}

namespace ns_maze_obj::shrine {

// A shrine gift held by the run.
struct shrine_info {
    int id = -1;

    void fields(archive& a);
    std::optional<ns_ability::ability_stat_data> ability_stat_data() const;  // none without a valid table row
};

}  // namespace ns_maze_obj::shrine
