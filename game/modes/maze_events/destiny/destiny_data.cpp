/*
 * Turns a table row of a destiny card into what the game rolls and shows. Reading a row derives
 * its abilities, probability and picture key from the raw columns once; get_ability then adapts a
 * coin ability to the current floor at each call.
 */
#include "game/modes/maze_events/destiny/destiny_data.h"

#include "engine/base/archive.h"
#include "engine/base/numbers.h"
#include "game/battle/abilities/ability_index.h"
#include "game/battle/abilities/ability_mgr.h"
#include "game/battle/abilities/table_flag.h"
#include "game/device/lang/lang_mgr.h"
#include "game/modes/maze_events/event_helpers.h"
#include "game/save/tables/table_registry.h"

REGISTER_TABLE(ns_maze_obj::destiny::local_data);

namespace ns_maze_obj::destiny {

void destiny_data::fields(archive& a) {
    auto index_succ = ability_index::NONE, index_fail = ability_index::NONE;
    float ratio_succ = 0, ratio_fail = 0, percent = 0;
    a("id", id);
    a("n", name_lang);
    a("de", desc_lang);
    a("s_ab_i", index_succ);
    a("s_ab_r", ratio_succ);
    a("f_ab_i", index_fail);
    a("f_ab_r_1", ratio_fail);
    a("im", img_key);
    a("pr", percent);
    a("ch", chapter_min);
    table_flag(a, "en", is_enable);

    // A negative ratio counts as 0. The derived values come after the reads because they need
    // them: a percent of 35 gives a prob of 0.35, and an empty img_key is built from the id.
    ability_stat_data_succ = make_team_ability(index_succ, std::max(ratio_succ, 0.0f));
    ability_stat_data_fail = make_team_ability(index_fail, std::max(ratio_fail, 0.0f));
    prob = percent / 100;
    if (img_key.empty()) img_key = "E" + padded_text(id, 3);
}

std::optional<ns_ability::ability_stat_data> destiny_data::get_ability(bool in_is_succ) const {
    const auto& side = in_is_succ ? ability_stat_data_succ : ability_stat_data_fail;
    // The stored ability stays as read, so the same row can give other coins on another floor.
    if (!side || side->index != ability_index::COIN_ADD_DIRECT_USING_FORMULA) return side;
    return ns_ability::ability_mgr::convert_data_coin_add_using_formula(
        *side, ns_stage::stage_info_mgr::instance().current_floor());
}

const std::string& destiny_data::name() const { return lang_mgr::instance().get_text(name_lang); }
const std::string& destiny_data::desc() const { return lang_mgr::instance().get_text(desc_lang); }

}  // namespace ns_maze_obj::destiny
