/*
 * Builds hero units in two steps: make_data() fills in the make data for a team, and the factory
 * turns such data into an initialised hero. Both steps answer a request they cannot serve with
 * null.
 */
#include "game/roster/hero/hero_list.h"

#include "game/battle/units/unit_mgr.h"
#include "game/meta/collections/cosmetics/skin_mgr.h"
#include "game/roster/hero/hero.h"
#include "game/roster/hero/hero_info_mgr.h"
#include "game/roster/hero/hero_mgr.h"

namespace ns_unit::hero {

std::unique_ptr<unit> hero_factory::make(const unit_make_data& in_make_data) {
    // Make data of another unit kind is refused, and so is an index without a table row.
    if (!dynamic_cast<const hero_make_data*>(&in_make_data) ||
        !hero_mgr::instance().get_data(in_make_data.unit_index))
        return nullptr;
    auto made = std::make_unique<hero>();
    made->init(in_make_data);
    return made;
}

hero_list_abstract::hero_list_abstract(team_type in_team)
    : unit_list_abstract(in_team,
                         in_team == team_type::MY_TEAM ? unit_enum::ITEM_DEFAULT_ID_HERO_LIST_MY_TEAM
                                                       : unit_enum::ITEM_DEFAULT_ID_HERO_LIST_ENEMY_TEAM,
                         unit_enum::unit_type::HERO, std::make_unique<hero_factory>()) {}

std::unique_ptr<hero_make_data> hero_list_abstract::make_data(int in_index, bool in_is_force, int in_lv) {
    if (in_index == -1 || (!in_is_force && !hero_info_mgr::get_hero(team()))) return nullptr;
    auto made = std::make_unique<hero_make_data>();
    made->unit_type = unit_type();
    // Taken after the checks above, so a refused call uses up no id.
    made->id = add_item_id();
    made->unit_index = in_index;
    // Levels start at 1: a passed 0 or -3 becomes 1.
    made->lv = std::max(in_lv, 1);
    made->awakening_lv = 0;
    made->team = team();
    made->skin_index = ns_skin::skin_info_mgr::get_select_skin_index(team());
    return made;
}

bool hero_list_abstract::is_exist_hero() const { return unit_mgr::is_hero_exist(team()); }

}  // namespace ns_unit::hero
