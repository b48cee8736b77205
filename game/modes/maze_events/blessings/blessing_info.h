#pragma once

class archive;

namespace ns_ability {
struct ability_stat_data;
}

namespace ns_maze_obj::blessing {

// A blessing held by the run.
struct blessing_info {
    int id = -1;
    int select_index = -1;  // which of its two options

    void fields(archive& a);
    std::optional<ns_ability::ability_stat_data> ability_stat_data() const;  // none without a valid table row
};

}  // namespace ns_maze_obj::blessing
