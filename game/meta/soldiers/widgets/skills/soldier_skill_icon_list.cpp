/*
 * Turns one soldier's active skill and passives into a row of icons. Both set_info overloads
 * gather the skill and the passives, one from a soldier's info and the other from a bare data row
 * whose locks the caller decides. They hand them to place, which fills or hides the icons by
 * position.
 */
#include "game/meta/soldiers/widgets/skills/soldier_skill_icon_list.h"

#include "engine/scene/binder.h"
#include "game/core/node_helpers.h"
#include "game/meta/soldiers/widgets/skills/list_ally_skill.h"
#include "game/roster/soldiers/soldier_info.h"
#include "game/roster/soldiers/util_skill.h"

namespace ns_soldier_ui {

using namespace ns_unit::soldier;

REGISTER_COMPONENT(ns_soldier_ui::soldier_skill_icon_list);

void soldier_skill_icon_list::bind(binder& b) { b.parts("skill", items_); }

void soldier_skill_icon_list::set_info(const soldier_info& in_info) {
    place(in_info.soldier_data_skill(), in_info.ability_list_passive());
}

void soldier_skill_icon_list::set_info(const soldier_data& in_row, bool in_is_view) {
    auto skill = util_skill::make_data_skill(in_row);
    auto passives = util_ability_passive::make_ability_list(in_row);
    if (skill) skill->is_lock = !in_is_view;
    for (auto& passive : passives) passive.is_lock = !in_is_view;
    place(skill, passives);
}

void soldier_skill_icon_list::reset() {
    for (auto& icon : items_) set_visible_obj(icon, false);
}

void soldier_skill_icon_list::place(const std::optional<soldier_data_skill>& in_skill,
                                    const std::vector<soldier_data_ability>& in_passives) {
    for (size_t i = 0; i < items_.size(); ++i) {
        // Icon 0 belongs to the skill even when there is none, so the passives do not move up.
        // With two passives, icons 1 and 2 show entries 0 and 1, and icon 3 is hidden because 3 <=
        // 2 fails.
        const bool has_entry = i == 0 ? in_skill.has_value() : i <= in_passives.size();
        set_visible_obj(items_[i], has_entry);
        if (!has_entry) continue;
        if (i == 0)
            items_[i]->set_info(*in_skill);
        else
            items_[i]->set_info(in_passives[i - 1]);
    }
}

}  // namespace ns_soldier_ui
