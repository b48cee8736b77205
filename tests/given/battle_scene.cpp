// Set-ups for battles in the stage scene.
#include "engine/base/format_text.h"
#include "game/battle/flow/battle_mgr.h"
#include "game/battle/flow/teams/util_team_abstract.h"
#include "game/battle/units/unit.h"
#include "game/modes/stage/maze/maze_obj_info.h"
#include "game/modes/stage/stage_data.h"
#include "game/modes/stage/stage_info_mgr.h"
#include "game/modes/stage/stage_mgr.h"
#include "game/modes/stage/steps/util_maze_make.h"
#include "game/roster/monsters/monster_mgr.h"
#include "tests/given/given.h"

// foes INDEX... [lv N]: the lineup of the cell on which the party stands; the third one takes the back row
// (an elite must have its row to itself, or the game draws a lineup of its own)
GIVEN(foes) {
    using ns_unit::monster::monster_enum;
    using ns_unit::monster::monster_mgr;
    auto* cell = ns_stage::stage_info_mgr::instance().current_pos_maze_obj();
    if (!cell) return false;
    const int lv = in_words.integer("lv", -1);
    const int count = in_words.count() - (lv < 0 ? 0 : 2);
    cell->battle_monster_list.clear();
    for (int i = 0; i < count; ++i) {
        const int index = in_words.integer(i);
        const auto type = monster_mgr::convert_type_ingame(monster_mgr::instance().get_type(index));
        cell->battle_monster_list.push_back({.monster_index = index,
                                             .lv = std::max(lv, 1),
                                             .row = i < 2 ? monster_enum::ROW_1 : monster_enum::ROW_2,
                                             .type_ingame = static_cast<int>(type),
                                             .party_count = count});
    }
    return ns_stage::stage_info_mgr::instance().save();
}

// chapter N [floor N]: a saved run in the last stage of that chapter, also of one that players cannot start
// yet; on its boss floor unless another is named
GIVEN(chapter) {
    const auto& stages = ns_stage::stage_mgr::instance();
    const auto* last = stages.find_data_stage_last_in_chapter(in_words.integer(0));
    if (!last || !given("run 1 shopped")) return false;
    const int floor = in_words.integer("floor", stages.find_floor_boss(last->stage));
    auto& run = ns_stage::stage_info_mgr::instance();
    run.set_last_stage(last->stage);
    run.set_current_stage(last->stage);
    run.enter_floor(floor, ns_stage::util_maze_make::do_make(last->stage, floor));
    return true;
}

// boss_floor CHAPTER: the same, one step away from the chapter's boss
GIVEN(boss_floor) { return given(format_text("chapter {}", in_words.integer(0))) && given("corridor"); }

// hp PERCENT [unit N] [enemy] [max N]: sets the HP of the living soldiers or monsters on screen, or of the
// Nth of them, counted from 0; 0 percent leaves 1 HP and no shield. With `max`, their HP maximum is raised to
// that first.
GIVEN(hp) {
    using ns_team::team_enum;
    const auto side =
        in_words.has("enemy") ? team_enum::team_type::ENEMY_TEAM : team_enum::team_type::MY_TEAM;
    const auto* team = ns_battle::battle_mgr::instance().get_util_team(side);
    const float share = static_cast<float>(in_words.integer(0)) / 100;
    const int only = in_words.integer("unit", -1);
    const BBNumber hp_max = in_words.integer("max", 0);
    if (!team) return false;

    const auto units = team->get_unit_list({.include_dead = true});
    for (int i = 0; i < std::ssize(units); ++i) {
        ns_unit::unit& each = *units[i];
        if (each.is_dead() || (only >= 0 && i != only)) continue;
        if (hp_max > each.hp_max()) each.add_hp_max(hp_max - each.hp_max());
        const BBNumber wanted = std::max(BBNumber::Ceiling(each.hp_max() * share), BBNumber(1));
        if (wanted > each.hp()) each.add_hp(wanted - each.hp());
        if (wanted < each.hp()) each.sub_hp(each.hp() - wanted, false);
        if (share == 0) each.reset_shield();
    }
    return only < std::ssize(units);
}
