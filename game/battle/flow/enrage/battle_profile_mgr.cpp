/*
 * Finds the enrage and exhaustion profile for the battle at hand. The current scene gives the
 * content type, the content and the enemy team give the battle type, and the profile table is
 * searched with both. The row found is kept in current_ as a pointer into the table until the next
 * resolve or reset.
 */
#include "game/battle/flow/enrage/battle_profile_mgr.h"

#include "game/app/scenes/scene_mgr.h"
#include "game/battle/flow/teams/util_team_enemy.h"
#include "game/battle/units/unit.h"
#include "game/roster/monsters/monster_mgr.h"

CREATE_MANAGER(ns_battle::battle_profile_mgr)

namespace ns_battle {

bool battle_profile_mgr::resolve() {
    const auto content = current_content();
    return resolve(content, make_battle_type(content));
}

bool battle_profile_mgr::resolve(battle_enum::content_type in_content,
                                 battle_enum::battle_type in_battle_type) {
    // A search that finds nothing also clears the profile of the battle before.
    current_ = local_data_enrage_exhaust_profile::instance().get_profile(in_content, in_battle_type);
    return current_;
}

battle_enum::content_type battle_profile_mgr::current_content() {
    return convert_content(ns_scene::scene_mgr::instance().get_current_battle_scene_type());
}

battle_enum::content_type battle_profile_mgr::convert_content(ns_scene::scene_enum::type in_scene_type) {
    using scene = ns_scene::scene_enum::type;
    using content = battle_enum::content_type;
    switch (in_scene_type) {
        case scene::GAME: return content::STAGE;
        case scene::PVP: return content::PVP;
        case scene::DUNGEON_MIMIC: return content::MIMIC;
        case scene::DUNGEON_VELL: return content::TOWER;
        // No row is stored under NONE, so resolve returns false in any other scene.
        default: return content::NONE;
    }
}

battle_enum::battle_type battle_profile_mgr::make_battle_type(battle_enum::content_type in_content) {
    // Only STAGE looks at the enemy, whose units must be in place before resolve is called: an
    // empty team counts as NORMAL.
    if (in_content != battle_enum::content_type::STAGE) return battle_enum::battle_type::ALL;
    return is_enemy_chapter_boss() ? battle_enum::battle_type::CHAPTER_BOSS
                                   : battle_enum::battle_type::NORMAL;
}

bool battle_profile_mgr::is_enemy_chapter_boss() {
    return std::ranges::any_of(ns_team::util_team_enemy::instance().units(),
                               [](const auto& each) { return is_chapter_boss_unit(*each); });
}

bool battle_profile_mgr::is_chapter_boss_unit(const ns_unit::unit& in_unit) {
    const auto& monsters = ns_unit::monster::monster_mgr::instance();
    const auto* row = in_unit.is_monster() ? monsters.get_data(in_unit.unit_index()) : nullptr;
    const auto* class_row = row ? row->class_data : nullptr;
    // The class row decides when there is one; is_boss_chapter() is asked only for units without
    // it.
    return class_row ? class_row->class_category == CLASS_CATEGORY_CHAPTER_BOSS : in_unit.is_boss_chapter();
}

}  // namespace ns_battle
