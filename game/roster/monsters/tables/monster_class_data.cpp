/*
 * Reads the monster classes and resolves the words and skill ids of each row into enums, a pointer
 * and ability records. The constructor searches the active and passive skill tables, so their rows
 * have to be available when a class row is built. A class keeps only a pointer to its active
 * skill, whose row must therefore outlive it, but holds its own copies of the passive records.
 */
#include "game/roster/monsters/tables/monster_class_data.h"

#include "engine/base/format_text.h"
#include "game/roster/monsters/tables/monster_active_data.h"
#include "game/roster/monsters/tables/monster_passive_data.h"
#include "game/roster/monsters/tables/table_words.h"
#include "game/save/tables/table_rows.h"

REGISTER_TABLE(ns_unit::monster::local_data_class);

namespace ns_unit::monster {

void json_data_class::fields(archive& a) {
    a("monster_class_id", monster_class_id);
    a("class_type", class_type);
    a("class_category", class_category);
    a("atk_type", atk_type);
    a("cooldown", cooldown);
    a("atk_base", atk_base);
    a("hp_base", hp_base);
    a("crit_bonus", crit_bonus);
    a("acc_bonus", acc_bonus);
    a("def_bonus", def_bonus);
    a("eva_bonus", eva_bonus);
    a("target_scope", target_scope);
    a("target_select", target_select);
    a("target_count", target_count);
    a("active_skill_id", active_skill_id);
    // The columns count from 1, so the array's three entries are read from passive_skill_id_1 to
    // passive_skill_id_3.
    for (int slot = 1; auto& id : passive_skill_id) a(format_text("passive_skill_id_{0}", slot++), id);
    a("next_phase_id", next_phase_id);
    table_words::designer_note(a, "position");
}

// The cooldown column ends up as attack_speed, so a class whose cooldown is 0 is one that
// is_attack_enable() reports as unable to attack.
monster_class_data::monster_class_data(const json_data_class& in_row)
    : id(in_row.monster_class_id),
      class_type(in_row.class_type),
      class_category(in_row.class_category),
      attack_range_type(table_words::convert_attack_range_type(in_row.atk_type)),
      base_stat{.attack = in_row.atk_base,
                .hp = in_row.hp_base,
                .critical = in_row.crit_bonus,
                .hit = in_row.acc_bonus,
                .defense = in_row.def_bonus,
                .dodge = in_row.eva_bonus,
                .attack_speed = in_row.cooldown},
      target_range(table_words::convert_target_range(in_row.target_scope)),
      target_type(table_words::convert_target_type(in_row.target_select)),
      target_count(in_row.target_count),
      active_data(local_data_active::instance().get_data(in_row.active_skill_id)),
      next_phase_id(in_row.next_phase_id) {
    for (auto& passive_id : in_row.passive_skill_id) {
        auto* passive = local_data_passive::instance().get_data(passive_id);
        // make_ability_stat_data() gives nullopt for an invalid passive, so the check has to come
        // before the dereference. Empty slots and unknown ids are skipped, which leaves a list of
        // zero to three records.
        if (passive && passive->is_valid())
            ability_stat_data_passive_list.push_back(*passive->make_ability_stat_data());
    }
}

// -1 is also the default of monster_class_id, so the check keeps a search for "no class" from
// matching a row that has no id.
const monster_class_data* local_data_class::get_data(int in_id) const {
    return in_id < 0 ? nullptr : find_row(*this, [&](auto& in_row) { return in_row.id == in_id; });
}

// Only the searched name is normalized here. class_type is compared as the table wrote it, so it
// has to be in the normalized form there. An empty name, such as an unused pool slot, gives -1
// without a search and can't match a class without a name.
int local_data_class::get_id_using_class_type(std::string_view in_name) const {
    const std::string name = table_words::normalize_id(in_name);
    auto* row =
        name.empty() ? nullptr : find_row(*this, [&](auto& in_row) { return in_row.class_type == name; });
    return row ? row->id : -1;
}

}  // namespace ns_unit::monster
