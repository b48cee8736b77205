#pragma once
#include "game/battle/units/unit_list_abstract.h"
#include "game/battle/units/unit_make_data.h"

namespace ns_unit::hero {

struct hero_make_data : unit_make_data {
    int skin_index = -1;
    unit_enum::model_type model_type = unit_enum::model_type::NORMAL;
};

class hero_factory : public unit_factory {
  public:
    std::unique_ptr<unit> make(const unit_make_data& in_make_data) override;
};

// Makes one team's hero unit.
class hero_list_abstract : public unit_list_abstract {
  public:
    explicit hero_list_abstract(team_type in_team);

    // Takes the list's next unit id. Null for index -1 and, unless forced, for a team without a hero record.
    std::unique_ptr<hero_make_data> make_data(int in_index, bool in_is_force = false, int in_lv = 1);
    bool is_exist_hero() const;
};

struct my_hero_list : hero_list_abstract {
    my_hero_list() : hero_list_abstract(team_type::MY_TEAM) {}
};
struct enemy_hero_list : hero_list_abstract {
    enemy_hero_list() : hero_list_abstract(team_type::ENEMY_TEAM) {}
};

}  // namespace ns_unit::hero
