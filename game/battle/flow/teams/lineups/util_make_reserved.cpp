/*
 * Chooses who stands on each side of a battle and queues a make record for each unit on the team.
 * The player's side begins with the hero and adds soldiers according to the scene; the enemy's
 * side is handed to one maker per battle scene. Monsters pass through make_item, which checks them
 * against the table before a record is built. The helpers take the side from the team itself, so
 * the hero and soldier steps serve both the player and a PVP opponent.
 */
#include "game/battle/flow/teams/lineups/util_make_reserved.h"

#include "game/app/scenes/scene_index.h"
#include "game/app/scenes/scene_mgr.h"
#include "game/battle/flow/teams/lineups/util_make_reserved_dungeon.h"
#include "game/battle/flow/teams/lineups/util_make_reserved_game.h"
#include "game/battle/flow/teams/team_abstract.h"
#include "game/meta/soldiers/party/party_info_mgr.h"
#include "game/roster/hero/hero_info_mgr.h"
#include "game/roster/hero/hero_list.h"
#include "game/roster/monsters/monster_list.h"
#include "game/roster/monsters/monster_mgr.h"
#include "game/roster/soldiers/battle/soldier_list.h"
#include "game/roster/soldiers/soldier_info_mgr.h"
#include "game/roster/soldiers/soldier_mgr.h"

namespace ns_team {

namespace {

using ns_unit::monster::monster_enum;
using ns_unit::soldier::soldier_enum;

// The null check must come first, because the record is built from the hero's index. A refused
// record counts as failure too, and callers then stop before any soldier is queued.
bool make_hero(team_abstract& inout_team) {
    const auto* hero = ns_unit::hero::hero_info_mgr::get_hero(inout_team.team());
    return hero && inout_team.add_make_reserved_item(inout_team.hero_list().make_data(hero->index()));
}

void make_soldier(team_abstract& inout_team, const ns_party::party_info* in_lineup) {
    // Having no lineup isn't a failure: the caller still returns true and the hero fights alone.
    if (!in_lineup) return;
    const auto& store = *ns_unit::soldier::soldier_info_mgr::get_info_mgr(inout_team.team());
    for (const auto* soldier : store.alive_list(*in_lineup)) {
        // The formation follows from the soldier's slot in this lineup, so the same soldier can
        // stand elsewhere in another lineup.
        const int index = soldier->soldier_index(), slot = in_lineup->get_slot(index);
        inout_team.add_make_reserved_item(inout_team.soldier_list().make_data_normal(
            index, soldier->lv(), ns_unit::soldier::soldier_mgr::get_formation_type(slot)));
    }
}

// The intro's soldiers don't depend on what the player owns: each is made at level 1 in the front
// formation, in the order listed. An index that the table lacks is passed over and the rest still
// join.
void make_soldier_intro(team_abstract& inout_team, std::initializer_list<int> in_soldiers) {
    for (int index : in_soldiers) {
        if (!ns_unit::soldier::soldier_mgr::instance().get_data(index)) continue;
        inout_team.add_make_reserved_item(
            inout_team.soldier_list().make_data_normal(index, 1, ns_unit::unit_enum::formation_type::FRONT));
    }
}

// The opponent is built like the player, from a hero and a lineup, but the lineup comes from the
// enemy's party store under the PVP scene.
bool make_pvp(team_abstract& inout_team) {
    if (!make_hero(inout_team)) return false;
    make_soldier(inout_team,
                 ns_party::party_info_mgr_enemy::instance().get_item(ns_scene::scene_enum::index::PVP));
    return true;
}

bool make_intro(team_abstract& inout_team) {
    constexpr std::pair<int, int> MONSTERS_AND_ROWS[] = {{monster_enum::INDEX_INTRO_1, monster_enum::ROW_1},
                                                         {monster_enum::INDEX_INTRO_2, monster_enum::ROW_1},
                                                         {monster_enum::INDEX_INTRO_3, monster_enum::ROW_2}};
    for (const auto& [index, row] : MONSTERS_AND_ROWS) {
        // The array's size is also the party count, so each of the three records carries 3, and
        // another entry would raise it for all.
        util_make_reserved_item::make_item(inout_team, index, 1, row, monster_enum::type_ingame::NORMAL,
                                           std::size(MONSTERS_AND_ROWS));
    }
    return true;
}

bool make_intro_battle(team_abstract& inout_team) {
    util_make_reserved_item::make_item(inout_team, monster_enum::INDEX_INTRO_BATTLE, 1, monster_enum::ROW_1,
                                       monster_enum::type_ingame::BOSS, 1);
    return true;
}

}  // namespace

bool util_make_reserved_item::make_item(team_abstract& inout_team, int in_monster_index, int in_lv,
                                        int in_row, monster_enum::type_ingame in_type, int in_party_count) {
    // Rows must be settled by now: a row still below ROW_1, such as the -1 used for undecided, is
    // refused here.
    if (in_row < monster_enum::ROW_1 || in_type == monster_enum::type_ingame::NONE) return false;
    if (!ns_unit::monster::monster_mgr::instance().get_data(in_monster_index)) return false;
    return inout_team.add_make_reserved_item(
        inout_team.monster_list().make_data_normal(in_monster_index, in_lv, in_row, in_type, in_party_count));
}

bool util_make_reserved_my::make(team_abstract& inout_team) {
    // Without a hero nothing else is queued, whatever the scene.
    if (!make_hero(inout_team)) return false;
    const auto& scenes = ns_scene::scene_mgr::instance();
    if (scenes.is_current_scene_intro()) {
        make_soldier_intro(inout_team, {soldier_enum::KARIN});
    } else if (scenes.is_current_scene_intro_battle()) {
        // Halden's shield stands in front, and Sefa's bow behind it.
        make_soldier_intro(inout_team, {soldier_enum::LEGEND_1, soldier_enum::LEGEND_3,
                                        soldier_enum::LEGEND_2, soldier_enum::LEGEND_4});
    } else {
        make_soldier(inout_team, ns_party::party_info_mgr_my::instance().party_info_current());
    }
    return true;
}

bool util_make_reserved_enemy::make(team_abstract& inout_team) {
    using scene = ns_scene::scene_enum::index;
    // Each battle scene needs its own case. One that is missing falls to the default and has no
    // enemies to offer.
    switch (ns_scene::scene_mgr::instance().get_current_battle_scene_index()) {
        case scene::GAME: return util_make_reserved_game::make(inout_team);
        case scene::PVP: return make_pvp(inout_team);
        case scene::DUNGEON_MIMIC: return util_make_reserved_dungeon_mimic::make(inout_team);
        case scene::DUNGEON_VELL: return util_make_reserved_dungeon_vell::make(inout_team);
        case scene::INTRO: return make_intro(inout_team);
        case scene::INTRO_BATTLE: return make_intro_battle(inout_team);
        default: return false;
    }
}

}  // namespace ns_team
