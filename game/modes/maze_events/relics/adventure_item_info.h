#pragma once

class archive;

namespace ns_ability {
struct ability_stat_data;
}

namespace ns_maze_obj::adventure_item {

struct adventure_item_data;

// A relic held by the run.
struct adventure_item_info {
    int id = -1;
    int stack_count = 0;  // gained since it was taken

    void fields(archive& a);
    const adventure_item_data* data() const;  // null without a valid table row
    bool is_stack_type() const;
    int stack_count_total() const { return stack_count + 1; }
    std::optional<ns_ability::ability_stat_data> ability_stat_data() const;  // with all its stacks
};

}  // namespace ns_maze_obj::adventure_item
