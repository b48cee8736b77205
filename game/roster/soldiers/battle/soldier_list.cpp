/*
 * Creates the soldier units of one team and the make data that describes them. make_data_normal
 * gives out the id and fills in level, team and formation, while soldier_factory, which the list
 * hands to its base class, builds the unit from such data and returns null for an index without a
 * table row.
 */
#include "game/roster/soldiers/battle/soldier_list.h"

#include "game/roster/soldiers/battle/soldier.h"
#include "game/roster/soldiers/soldier_mgr.h"

namespace ns_unit::soldier {

std::unique_ptr<unit> soldier_factory::make(const unit_make_data& in_make_data) {
    if (!soldier_mgr::instance().get_data(in_make_data.unit_index)) return nullptr;
    auto made = std::make_unique<soldier>();
    made->init(in_make_data);
    return made;
}

// Any team other than MY_TEAM gets the enemy id constant.
soldier_list_abstract::soldier_list_abstract(team_type in_team)
    : unit_list_abstract(in_team,
                         in_team == team_type::MY_TEAM ? unit_enum::ITEM_DEFAULT_ID_SOLDIER_LIST_MY_TEAM
                                                       : unit_enum::ITEM_DEFAULT_ID_SOLDIER_LIST_ENEMY_TEAM,
                         unit_enum::unit_type::SOLDIER, std::make_unique<soldier_factory>()) {}

std::unique_ptr<soldier_make_data> soldier_list_abstract::make_data_normal(
    int in_index, int in_lv, unit_enum::formation_type in_formation_type) {
    // Checked before add_item_id, so a refused index uses up no id. An index that is merely
    // unknown passes here and is turned down by the factory.
    if (in_index < 0) return nullptr;
    auto made = std::make_unique<soldier_make_data>();
    made->unit_type = unit_type();
    made->id = add_item_id();
    made->unit_index = in_index;
    made->lv = in_lv;
    made->awakening_lv = 0;
    made->team = team();
    made->formation_type = in_formation_type;
    return made;
}

}  // namespace ns_unit::soldier
