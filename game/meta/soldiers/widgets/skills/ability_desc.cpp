/*
 * Formats abilities as text and writes them into the label on the same node. The overloads for
 * abilities build their string first and pass it to the plain text one.
 */
#include "game/meta/soldiers/widgets/skills/ability_desc.h"

#include "engine/scene/binder.h"
#include "engine/text/label.h"
#include "game/battle/abilities/texts/util_str.h"

namespace ns_ability_ui {

using ns_ability::util_str::str_ability;

REGISTER_COMPONENT(ns_ability_ui::ability_desc);

void ability_desc::set_info(std::string_view in_text) { set_text(ref<label>(body().get<label>()), in_text); }

void ability_desc::set_info(const ns_ability::ability_stat_data& in_ability, bool in_is_ratio_percent) {
    set_info(str_ability(in_ability, {.is_ratio_percent = in_is_ratio_percent}));
}

bool ability_desc::set_info(std::span<const ns_ability::ability_stat_data> in_abilities,
                            bool in_is_ratio_percent) {
    // An empty list leaves the old text in place.
    if (in_abilities.empty()) return false;
    std::string lines;
    // Each line is indented by a space, and the line break goes before all but the first: A and B
    // give " A\n B".
    for (auto& ability : in_abilities)
        lines +=
            (lines.empty() ? " " : "\n ") + str_ability(ability, {.is_ratio_percent = in_is_ratio_percent});
    set_info(lines);
    return true;
}

}  // namespace ns_ability_ui
