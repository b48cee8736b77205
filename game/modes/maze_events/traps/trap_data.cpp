/*
 * Loads one row of the trap table and decides whether the game may use it. The ability index and
 * ratio are columns only; fields() folds them into ability_stat_data, on which is_valid() and
 * is_effect_direct() then rely.
 */
#include "game/modes/maze_events/traps/trap_data.h"

#include "engine/base/archive.h"
#include "game/battle/abilities/ability_index.h"
#include "game/battle/abilities/ability_mgr.h"
#include "game/battle/abilities/table_flag.h"
#include "game/device/lang/lang_mgr.h"
#include "game/modes/maze_events/event_helpers.h"
#include "game/save/tables/table_registry.h"

REGISTER_TABLE(ns_maze_obj::trap::local_data);

namespace ns_maze_obj::trap {

void trap_data::fields(archive& a) {
    auto index = ability_index::NONE;
    float ratio = -1;
    a("id", id);
    a("n", name_lang);
    a("ab_i", index);
    a("ab_r", ratio);
    a("tn", turn);
    a("p_of", prob_offset);
    a("ap", appear_floor);
    table_flag(a, "en", is_enable);
    // Needs both columns, so it comes after they are read.
    ability_stat_data = make_team_ability(index, ratio);
}

bool trap_data::is_valid() const {
    // The last check pairs kind and duration: a direct trap with turn 0 or a lasting one with turn
    // 3 passes, a direct one with turn 3 fails.
    return is_enable && id >= 0 && prob_offset >= 1 && appear_floor >= 1 && ability_stat_data &&
           is_effect_direct() == (turn < 1);
}

bool trap_data::is_effect_direct() const {
    // A row without an ability counts as not direct, and the optional is never read while empty.
    return ability_stat_data && ns_ability::ability_mgr::instance().is_effect_direct(*ability_stat_data);
}

const std::string& trap_data::name() const { return lang_mgr::instance().get_text(name_lang); }

}  // namespace ns_maze_obj::trap
