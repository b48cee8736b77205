#pragma once
#include "game/battle/abilities/ability_stat_data.h"
#include "game/battle/abilities/team/util_buff_abstract.h"

namespace ns_maze_obj {

// Rebuilds the team-wide abilities of one kind of run item: relics, shrine gifts, blessings, destinies or
// traps. They act only in the stage-run scene.
class run_item_buffs : public lib_util_buff::util_buff_abstract {
  public:
    using ability_list = std::vector<ns_ability::ability_stat_data>;
    using source = ns_global_buff::global_buff_enum::main_type;

    // in_collect returns what the run's items of this kind grant now.
    run_item_buffs(std::string_view in_timer_id, source in_source, part in_part,
                   ability_list (*in_collect)());

    bool request_refresh(bool in_is_direct);  // now, or once in the next frame

    template <class Item>
    static ability_list abilities_of(const std::vector<Item>& in_items) {
        ability_list abilities;
        for (const Item& item : in_items) {
            if (auto ability = item.ability_stat_data()) abilities.push_back(*std::move(ability));
        }
        return abilities;
    }

  private:
    bool is_enable(scene_index in_scene, team_type in_team) const override;
    void add_abilities(scene_index in_scene, team_type in_team, bool in_use_unit_id) override;

    source source_;
    part part_;
    ability_list (*collect_)();
};

}  // namespace ns_maze_obj
