#pragma once
#include "game/battle/units/unit_list_abstract.h"
#include "game/battle/units/unit_make_data.h"

namespace ns_unit::soldier {

struct soldier_make_data : unit_make_data {};

class soldier_factory : public unit_factory {
  public:
    std::unique_ptr<unit> make(const unit_make_data& in_make_data) override;
};

// Makes one team's soldier units.
class soldier_list_abstract : public unit_list_abstract {
  public:
    explicit soldier_list_abstract(team_type in_team);

    // Takes the list's next unit id. Null for a negative index.
    std::unique_ptr<soldier_make_data> make_data_normal(int in_index, int in_lv,
                                                        unit_enum::formation_type in_formation_type);
};

struct my_soldier_list : soldier_list_abstract {
    my_soldier_list() : soldier_list_abstract(team_type::MY_TEAM) {}
};
struct enemy_soldier_list : soldier_list_abstract {
    enemy_soldier_list() : soldier_list_abstract(team_type::ENEMY_TEAM) {}
};

}  // namespace ns_unit::soldier
