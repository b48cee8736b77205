#pragma once
#include "game/app/scenes/scene_enum.h"
#include "game/battle/abilities/ability_container.h"
#include "game/battle/units/stats/unit_stat.h"

namespace ns_unit::hero {

struct hero_data;

// A team's hero. It has no growth of its own: attack and HP are 1 times the team's bonuses, and the four
// ratings come from the hero's gear.
class hero_info {
  public:
    using team_type = ns_team::team_enum::team_type;
    using scene_index = ns_scene::scene_enum::index;

    hero_info() = default;
    hero_info(int in_index, team_type in_team);
    void fields(archive& a);
    void set_after_load(team_type in_team);  // the store's team holds over the saved one

    int index() const { return index_; }
    team_type team() const { return team_; }
    const ns_unit::hero::hero_data* hero_data() const;
    std::string unit_name() const;

    // Unless forced, a refresh computes once per battle scene.
    bool refresh_stat(bool in_is_force);
    bool refresh_stat(bool in_is_force, scene_index in_scene, int in_unit_id = -1);
    void reset_did_refresh_stat() { refresh_stat_scene_index_ = ns_scene::scene_enum::NONE; }
    const unit_stat& stat() const { return stat_; }
    const ns_ability::ability_container& ability_container() const { return ability_container_; }

  private:
    int index_ = -1;
    team_type team_ = team_type::NONE;

    unit_stat stat_;
    ns_ability::ability_container ability_container_;
    scene_index refresh_stat_scene_index_ = ns_scene::scene_enum::NONE;
};

}  // namespace ns_unit::hero
