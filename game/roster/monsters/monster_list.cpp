/*
 * Builds monsters in two steps. A list fills a monster_make_data with its own team, unit type and
 * next id, and the factory later turns such data into a unit whose class depends on the type in
 * the monster's row. A chapter boss is also registered with battle_info_mgr.
 */
#include "game/roster/monsters/monster_list.h"

#include "game/battle/flow/battle_info_mgr.h"
#include "game/roster/monsters/monster_boss_chapter.h"
#include "game/roster/monsters/monster_mgr.h"

namespace ns_unit::monster {

std::unique_ptr<unit> monster_factory::make(const unit_make_data& in_make_data) {
    auto* row = monster_mgr::instance().get_data(in_make_data.unit_index);
    if (!row) return nullptr;
    std::unique_ptr<unit> made = row->type == monster_enum::type::BOSS_CHAPTER
                                     ? std::make_unique<monster_boss_chapter>()
                                     : std::make_unique<monster>();
    // Runs before the registration, so battle_info_mgr receives a unit that has been through init.
    // It gets a plain pointer, while the caller owns the unit.
    made->init(in_make_data);
    if (made->is_boss_chapter()) ns_battle::battle_info_mgr::instance().set_unit_boss_chapter(made.get());
    return made;
}

monster_list_abstract::monster_list_abstract(team_type in_team)
    : unit_list_abstract(in_team,
                         in_team == team_type::MY_TEAM ? unit_enum::ITEM_DEFAULT_ID_MONSTER_LIST_MY_TEAM
                                                       : unit_enum::ITEM_DEFAULT_ID_MONSTER_LIST_ENEMY_TEAM,
                         unit_enum::unit_type::MONSTER, std::make_unique<monster_factory>()) {}

std::unique_ptr<monster_make_data> monster_list_abstract::make_data_normal(
    int in_index, int in_lv, int in_row, monster_enum::type_ingame in_type_ingame, int in_party_count) {
    // Checked before add_item_id, so a refused index uses up no id. An index without a row passes
    // here and gives null in the factory.
    if (in_index < 0) return nullptr;
    auto made = std::make_unique<monster_make_data>();
    made->unit_type = unit_type();
    made->id = add_item_id();
    made->unit_index = in_index;
    made->lv = in_lv;
    made->team = team();
    made->formation_type = monster_mgr::get_formation_type(in_row);
    made->row = in_row;
    made->type_ingame = in_type_ingame;
    made->party_count = in_party_count;
    return made;
}

}  // namespace ns_unit::monster
