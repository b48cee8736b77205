/*
 * Builds the display texts for a soldier's skill and abilities: str_desc supplies the description
 * and tooltip_with puts the title above it.
 */
#include "game/roster/soldiers/soldier_data_ability.h"

#include "game/battle/abilities/texts/util_str.h"
#include "game/battle/units/unit_mgr.h"
#include "game/core/text/markup.h"
#include "game/roster/soldiers/tables/soldier_data_active.h"
#include "game/roster/soldiers/util_str.h"

namespace ns_unit::soldier {

std::string soldier_data_entry::str_title() const { return unit_mgr::str_lv(lv) + " " + name; }

std::string soldier_data_entry::tooltip_with(std::string_view in_desc) const {
    std::string text = (str_title() + "\n").append(in_desc);
    // Only a locked entry names the transcendence it needs, in a last bracketed line.
    if (is_lock) text += "\n" + str_bracket(util_str::str_transcendence_lock(transcendence_need));
    return text;
}

std::string soldier_data_ability::str_desc() const {
    std::string text = ns_ability::util_str::str_ability(ability_stat_data);
    if (capstone) text += "\n" + ns_ability::util_str::str_ability(*capstone);
    return text;
}

std::string soldier_data_skill::str_desc() const {
    // An id without a row in the table gives an empty description.
    auto* row = local_data_active::instance().get_data(id);
    return row ? row->desc(lv) : std::string();
}

}  // namespace ns_unit::soldier
