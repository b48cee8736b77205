#pragma once
#include "game/battle/abilities/ability_stat_data.h"
#include "game/core/manager.h"
#include "game/modes/maze_events/event_table.h"

namespace ns_maze_obj::blessing {

// One blessing with its two options: much for a few soldiers, or a little for all.
struct blessing_data {
    static constexpr int OPTION_FOCUS = 0, OPTION_COUNT = 2;

    int id = -1;
    std::string name_lang, desc_lang;
    std::string img_key;
    std::vector<ns_ability::ability_stat_data> ability_list;
    bool is_enable = false;

    void fields(archive& a);
    bool is_valid() const { return is_enable && id >= 0 && ability_list.size() == OPTION_COUNT; }
    const ns_ability::ability_stat_data* get_ability(int in_select_index) const;  // null for no such option
    const std::string& name() const;
    const std::string& desc() const;
};

class local_data : public manager<local_data>, public event_table<blessing_data> {
  public:
    local_data() : event_table("maze_obj_blessing") {}
};

}  // namespace ns_maze_obj::blessing
