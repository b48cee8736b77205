#pragma once
#include "game/battle/abilities/team/util_buff_abstract.h"

namespace ns_unit::soldier {

// Feeds the team-wide ability store from a team's soldiers: "have" abilities and awakenings of all owned
// soldiers, passives of those in the lineup.
class util_global_buff : public lib_util_buff::util_buff_abstract {
  public:
    util_global_buff();

  private:
    bool is_enable(scene_index in_scene, team_type in_team) const override;
    void add_abilities(scene_index in_scene, team_type in_team, bool in_use_unit_id) override;
};

}  // namespace ns_unit::soldier
