/*
 * Works out a monster's attack and HP and writes them, with the base stats of its class, into a
 * unit_stat. The class values first grow through the level bands, then one attack_and_hp pair is
 * multiplied by the factors of the current scene, of the group size and of the mimic boss. Scene,
 * floor and bands are read from singletons, so the same request can give other values in another
 * scene.
 */
#include "game/roster/monsters/util_stat.h"

#include "game/app/scenes/scene_mgr.h"
#include "game/battle/units/stats/unit_stat.h"
#include "game/modes/dungeons/tower/dungeon_vell_info_mgr.h"
#include "game/modes/dungeons/tower/local_data_floor.h"
#include "game/modes/stage/stage_data.h"
#include "game/modes/stage/stage_info_mgr.h"
#include "game/roster/monsters/tables/monster_data.h"
#include "game/roster/monsters/tables/monster_data_lv.h"

namespace ns_unit::monster::util_stat {

namespace {

using type_ingame = monster_enum::type_ingame;

// A monster alone is stronger, one of three weaker.
constexpr float BALANCE_ALONE = 1.3f;
constexpr float BALANCE_ONE_OF_THREE = 0.8f;

struct attack_and_hp {
    BBNumber attack, hp;

    // A factor that is not above 0 stands for "no change" in the tables.
    void scale(float in_attack_factor, float in_hp_factor) {
        if (in_attack_factor > 0) attack *= BBNumber(in_attack_factor);
        if (in_hp_factor > 0) hp *= BBNumber(in_hp_factor);
    }
};

// A boss's factors multiply those of all monsters, so a 0 there drops both.
void scale_for_stage_floor(attack_and_hp& inout_values, type_ingame in_type) {
    auto* floor = ns_stage::stage_info_mgr::instance().current_maze_data();
    if (!floor) return;
    const bool is_boss = in_type == type_ingame::BOSS;
    // With a monster attack offset of 1.5 and a boss offset of 2, a boss gets 3 and any other
    // monster 1.5.
    inout_values.scale(floor->offset_monster_atk * (is_boss ? floor->offset_boss_atk : 1),
                       floor->offset_monster_hp * (is_boss ? floor->offset_boss_hp : 1));
}

void scale_for_tower_floor(attack_and_hp& inout_values) {
    const int floor = ns_dungeon_vell::dungeon_vell_info_mgr::instance().floor_using_max();
    if (auto* row = ns_dungeon_vell::local_data_floor::instance().get_data_using_floor_clamped(floor))
        inout_values.scale(row->atk_mul, row->hp_mul);
}

void scale_for_group_size(attack_and_hp& inout_values, const stat_request& in_request) {
    // Types other than these two keep their values in any group, and so does a group of two or the
    // default count of -1.
    if (in_request.type_ingame != type_ingame::NORMAL && in_request.type_ingame != type_ingame::ELITE) return;
    if (in_request.party_count == 1) inout_values.scale(BALANCE_ALONE, BALANCE_ALONE);
    if (in_request.party_count == 3) inout_values.scale(BALANCE_ONE_OF_THREE, BALANCE_ONE_OF_THREE);
}

}  // namespace

bool refresh_stat(const monster_data& in_row, const stat_request& in_request, unit_stat& out_stat) {
    // A class in the request goes before the row's own. Both checks come before the first write,
    // which keeps out_stat untouched on failure.
    auto* kind = in_request.class_data ? in_request.class_data : in_row.class_data;
    if (!kind || in_request.lv < 1) return false;

    attack_and_hp values{calc_stat_type_1(kind->base_stat.attack, in_request.lv, stat_enum::index::ATTACK),
                         calc_stat_type_1(kind->base_stat.hp, in_request.lv, stat_enum::index::HP)};
    auto& scenes = ns_scene::scene_mgr::instance();
    if (scenes.is_current_scene_game()) scale_for_stage_floor(values, in_request.type_ingame);
    if (scenes.is_current_scene_dungeon_vell()) scale_for_tower_floor(values);
    scale_for_group_size(values, in_request);
    if (scenes.is_current_scene_dungeon_mimic() && in_row.index == monster_enum::INDEX_MIMIC_BOSS)
        values.scale(1, monster_enum::HP_MUL_MIMIC_BOSS);

    // The base stats go in first, so the scaled attack and HP are the last values written.
    out_stat.set_using_base_stat(kind->base_stat);
    out_stat.set_origin_value(stat_enum::index::ATTACK, values.attack);
    out_stat.set_origin_value(stat_enum::index::HP, values.hp);
    return true;
}

// Growth compounds within a band and from band to band. With bands at levels 1 and 11 and ratios
// of 0.1 and 0.05, level 12 takes nine steps of the first (2 to 10) and two of the second (11 and
// 12): base * 1.1^9 * 1.05^2. The list must be sorted by level, as each band ends just before the
// next one starts.
BBNumber calc_stat_type_1(BBNumber in_base, int in_lv, stat_enum::index in_stat) {
    const auto bands = local_data_lv::instance().get_sorted_list();
    BBNumber value = in_base;
    for (size_t i = 0; i < bands.size(); ++i) {
        // Level 1 is the base value itself, so a band listed from level 1 starts to count at 2.
        const int first = std::max(bands[i]->lv, 2);
        const int last = i + 1 < bands.size() ? std::min(in_lv, bands[i + 1]->lv - 1) : in_lv;
        // A band that starts above in_lv ends before it begins and is skipped; at level 1 that
        // holds for all of them.
        if (last >= first)
            value *= BBNumber::Pow(BBNumber(1 + bands[i]->get_ratio(in_stat)), last - first + 1);
    }
    return value;
}

}  // namespace ns_unit::monster::util_stat
