#pragma once
#include "game/battle/units/unit_list_abstract.h"
#include "game/battle/units/unit_make_data.h"
#include "game/roster/monster_enum.h"

namespace ns_unit::monster {

struct monster_make_data : unit_make_data {
    float scale = 1;
    int row = -1;  // monster_enum::ROW_1 or ROW_2
    monster_enum::type_ingame type_ingame = monster_enum::type_ingame::NORMAL;
    int party_count = -1;  // the size of the group that it was made for
};

// A row graded "boss_chapter" gives a monster_boss_chapter, which becomes the battle's chapter boss.
class monster_factory : public unit_factory {
  public:
    std::unique_ptr<unit> make(const unit_make_data& in_make_data) override;
};

// Makes one team's monster units.
class monster_list_abstract : public unit_list_abstract {
  public:
    explicit monster_list_abstract(team_type in_team);

    // Takes the list's next unit id. Null for a negative index.
    std::unique_ptr<monster_make_data> make_data_normal(int in_index, int in_lv, int in_row,
                                                        monster_enum::type_ingame in_type_ingame,
                                                        int in_party_count);
};

struct my_monster_list : monster_list_abstract {
    my_monster_list() : monster_list_abstract(team_type::MY_TEAM) {}
};
struct enemy_monster_list : monster_list_abstract {
    enemy_monster_list() : monster_list_abstract(team_type::ENEMY_TEAM) {}
};

}  // namespace ns_unit::monster
