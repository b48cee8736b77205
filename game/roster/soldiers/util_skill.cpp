/*
 * Works out which level a transcendence reaches and builds the entries for a soldier's skill and
 * abilities. set_reached_level() compares the transcendence with a row of needs and writes level,
 * lock and need into an entry; the skill and both ability lists go through it. The stat values
 * then come from the table rows at that level, so a locked ability carries the values of level 1.
 */
#include "game/roster/soldiers/util_skill.h"

#include <algorithm>
#include <span>

#include "game/battle/abilities/ability_index.h"
#include "game/device/lang/lang_mgr.h"
#include "game/roster/soldiers/tables/soldier_data.h"

namespace ns_unit::soldier {

namespace {

// The transcendence that each level needs, from level 1; -1 where the level doesn't exist.
constexpr int SKILL_NEEDS[soldier_enum::LV_MAX_ACTIVE] = {0, 3, 7, 11, 15};
using level_needs = std::array<int, soldier_enum::LV_MAX_PASSIVE>;
// A row for each slot, a column for each level: slot 3 opens at 11, reaches level 2 at 14 and has
// no level 3. A -1 must stay at the end of its row, since set_reached_level() stops at the first
// one.
constexpr level_needs PASSIVE_NEEDS[] = {{0, 2, 5}, {3, 6, 9}, {7, 10, 13}, {11, 14, -1}, {15, -1, -1}};
constexpr level_needs HAVE_NEEDS[] = {{6, 12, -1}, {3, 9, 15}};

// Grade S soldiers get this damage resistance along with their fifth passive.
constexpr float P5_COMMON_DAMAGE_HURT_REDUCE_PERCENT = 10;
constexpr std::string_view ID_SUFFIX_PASSIVE_CAPSTONE = "_5";

int find_need(std::span<const level_needs> in_table, int in_slot, int in_lv) {
    if (in_slot < 0 || in_slot >= std::ssize(in_table) || in_lv < 1 || in_lv > soldier_enum::LV_MAX_PASSIVE)
        return -1;
    return in_table[in_slot][in_lv - 1];
}

// Gives the entry the highest level that the transcendence reaches, or leaves it locked at level 1.
void set_reached_level(soldier_data_entry& out_entry, std::span<const int> in_needs,
                       std::optional<int> in_transcendence) {
    out_entry.lv = 1;
    out_entry.is_lock = true;
    out_entry.transcendence_need = in_needs.front();
    // Transcendence 8 against 0, 3, 7, 11, 15 passes three needs and stops at 11, which leaves
    // level 3 with need 7. The -1 has its own test because it would otherwise pass as a need
    // already met.
    for (int lv = 1; int need : in_needs) {
        if (!in_transcendence || need == -1 || need > *in_transcendence) break;
        out_entry.lv = lv++;
        out_entry.is_lock = false;
        out_entry.transcendence_need = need;
    }
}

std::string display_name(const soldier_data_passive& in_row) { return in_row.name(); }
std::string display_name(const soldier_data_have&) { return lang_mgr::instance().get_text("PASSIVE"); }

template <class Rows>
std::vector<soldier_data_ability> make_ability_entries(const Rows& in_rows,
                                                       std::span<const level_needs> in_needs,
                                                       std::optional<int> in_transcendence) {
    std::vector<soldier_data_ability> entries;
    for (size_t slot = 0; slot < in_rows.size(); ++slot) {
        auto* row = in_rows[slot];
        // Needs are looked up by slot, so a skipped row doesn't shift those of later slots. There
        // must not be more rows than in_needs has.
        if (!row) continue;
        soldier_data_ability entry;
        set_reached_level(entry, in_needs[slot], in_transcendence);
        auto record = row->get_ability_stat_data(entry.lv);
        if (!record) continue;
        entry.id = row->id;
        entry.name = display_name(*row);
        entry.ability_stat_data = *std::move(record);
        // Stays at the need of level 1 while transcendence_need follows the level: passive slot 0
        // at transcendence 5 has 0 here and 5 there.
        entry.transcendence_need_first = in_needs[slot].front();
        entries.push_back(std::move(entry));
    }
    return entries;
}

}  // namespace

int util_skill::get_skill_lv(int in_transcendence) {
    soldier_data_entry entry;
    set_reached_level(entry, SKILL_NEEDS, in_transcendence);
    return entry.lv;
}

int util_skill::get_transcendence_need(int in_lv) {
    // A level above the highest counts as the highest and gives the last need, 15, whereas
    // find_need() gives -1 for such a level.
    return in_lv < 1 ? -1 : SKILL_NEEDS[std::min(in_lv, soldier_enum::LV_MAX_ACTIVE) - 1];
}

std::optional<soldier_data_skill> util_skill::make_data_skill(const soldier_data& in_row,
                                                              std::optional<int> in_transcendence) {
    if (!in_row.active_data) return std::nullopt;
    soldier_data_skill skill;
    set_reached_level(skill, SKILL_NEEDS, in_transcendence);
    skill.is_lock = !in_transcendence;
    skill.id = in_row.id_active;
    skill.name = in_row.active_data->name();
    skill.skill_stat_data = *in_row.skill_stat_data();
    // Must follow the copy of the whole stat data, which would otherwise overwrite the ratio of
    // this level.
    skill.skill_stat_data.ratio = in_row.active_data->get_skill_ratio(skill.lv);
    return skill;
}

int util_ability_passive::get_transcendence_need(int in_slot, int in_lv) {
    return find_need(PASSIVE_NEEDS, in_slot, in_lv);
}

std::vector<soldier_data_ability> util_ability_passive::make_ability_list(
    const soldier_data& in_row, std::optional<int> in_transcendence) {
    auto entries = make_ability_entries(in_row.passive_data, PASSIVE_NEEDS, in_transcendence);
    // The lock isn't checked, so a locked entry carries the bonus too. If the row gave no record,
    // it has no entry and the bonus is left out.
    const auto capstone = std::ranges::find_if(
        entries, [](const auto& in_entry) { return in_entry.id.ends_with(ID_SUFFIX_PASSIVE_CAPSTONE); });
    if (in_row.grade == soldier_enum::grade::S && capstone != entries.end())
        capstone->capstone = {ability_index::DAMAGE_HURT_REDUCE_ADD_P5_COMMON_MYSELF,
                              P5_COMMON_DAMAGE_HURT_REDUCE_PERCENT,
                              ns_ability::ability_stat_data::target::TEAM_MY};
    return entries;
}

int util_ability_have::get_transcendence_need(int in_slot, int in_lv) {
    return find_need(HAVE_NEEDS, in_slot, in_lv);
}

std::vector<soldier_data_ability> util_ability_have::make_ability_list(const soldier_data& in_row,
                                                                       std::optional<int> in_transcendence) {
    return make_ability_entries(in_row.have_data, HAVE_NEEDS, in_transcendence);
}

}  // namespace ns_unit::soldier
