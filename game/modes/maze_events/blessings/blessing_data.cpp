/*
 * Reads blessing table rows and turns each row's two pairs of ability index and ratio into a list
 * of options. An option is known by its position in that list, so get_ability checks the range
 * before handing out a pointer into the row.
 */
#include "game/modes/maze_events/blessings/blessing_data.h"

#include "engine/base/archive.h"
#include "engine/base/numbers.h"
#include "game/battle/abilities/ability_index.h"
#include "game/battle/abilities/table_flag.h"
#include "game/device/lang/lang_mgr.h"
#include "game/modes/maze_events/event_helpers.h"
#include "game/save/tables/table_registry.h"

REGISTER_TABLE(ns_maze_obj::blessing::local_data);

namespace ns_maze_obj::blessing {

void blessing_data::fields(archive& a) {
    a("id", id);
    a("n", name_lang);
    a("de", desc_lang);
    a("im", img_key);
    // Emptied first, so reading a row again does not append to the old options.
    ability_list = {};
    for (const auto& [index_key, ratio_key] : {std::pair{"t1_ab_i", "t1_ab_r"}, {"t2_ab_i", "t2_ab_r"}}) {
        auto index = ability_index::NONE;
        float ratio = 0;
        a(index_key, index);
        a(ratio_key, ratio);
        // A negative ratio counts as 0. A pair that gives no ability is skipped, which leaves the
        // row below OPTION_COUNT, so is_valid rejects it.
        if (auto option = make_team_ability(index, std::max(ratio, 0.0f))) ability_list.push_back(*option);
    }
    table_flag(a, "en", is_enable);
    // Built from id, so it has to follow the reading of id.
    if (img_key.empty()) img_key = "E1" + padded_text(id, 2);
}

const ns_ability::ability_stat_data* blessing_data::get_ability(int in_select_index) const {
    const bool exists = in_select_index >= 0 && in_select_index < std::ssize(ability_list);
    return exists ? &ability_list[in_select_index] : nullptr;
}

const std::string& blessing_data::name() const { return lang_mgr::instance().get_text(name_lang); }
const std::string& blessing_data::desc() const { return lang_mgr::instance().get_text(desc_lang); }

}  // namespace ns_maze_obj::blessing
