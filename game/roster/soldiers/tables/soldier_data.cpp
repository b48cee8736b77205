/*
 * Turns the raw rows of the soldier table into soldier_data and answers queries on them. A
 * json_data row is read column by column, then the soldier_data constructor converts its flags and
 * resolves its ability ids to pointers. After loading, an index map is built that points into the
 * stored rows, so it is valid only as long as they are.
 */
#include "game/roster/soldiers/tables/soldier_data.h"

#include "engine/base/format_text.h"
#include "game/device/lang/lang_mgr.h"
#include "game/save/tables/table_rows.h"

REGISTER_TABLE(ns_unit::soldier::local_data);

namespace ns_unit::soldier {

namespace {

// "HERO_ALDO" gives "HERO_STORY_ALDO".
std::string story_key_of(std::string_view in_name_key) {
    constexpr std::string_view PREFIX = soldier_enum::LANG_PREFIX_NAME;
    // A key without the prefix, or with nothing after it, has no story key.
    if (!in_name_key.starts_with(PREFIX) || in_name_key == PREFIX) return {};
    return std::string(soldier_enum::LANG_PREFIX_STORY).append(in_name_key.substr(PREFIX.size()));
}

}  // namespace

void json_data::fields(archive& a) {
    unit_json_data::fields(a);
    a("j", j);
    a("tk", tk);
    a("g", g);
    a("ft", ft);
    a("rl", rl);
    a("ep", ep);
    a("i_e", i_e);
    a("p_e", p_e);
    a("s_a", s_a);
    // Column numbers start at 1 and array positions at 0, so "s_p_1" fills s_p[0].
    for (int slot = 1; auto& id : s_p) a(format_text("s_p_{0}", slot++), id);
    for (int slot = 1; auto& id : s_h) a(format_text("s_h_{0}", slot++), id);
}

// Only the value 1 switches a flag on; a missing column keeps -1 and counts as off. The ability
// lookups happen once, here, so an id that finds no row now stays null for the life of this row.
soldier_data::soldier_data(const json_data& in_row)
    : grade(in_row.g),
      faction(in_row.ft),
      role(in_row.rl),
      equipment_type(in_row.ep),
      skill_index_active(static_cast<ns_skill::skill_enum::index>(in_row.sk_i)),
      is_enable(in_row.i_e == 1),
      pick_enable_normal(in_row.p_e == 1),
      job_lang(in_row.j),
      talk_lang(in_row.tk),
      story_lang(story_key_of(in_row.n)),
      id_active(in_row.s_a),
      active_data(local_data_active::instance().get_data(in_row.s_a)) {
    set_base_info(in_row);
    set_base_stat(in_row);
    for (size_t slot = 0; slot < passive_data.size(); ++slot)
        passive_data[slot] = local_data_passive::instance().get_data(in_row.s_p[slot]);
    for (size_t slot = 0; slot < have_data.size(); ++slot)
        have_data[slot] = local_data_have::instance().get_data(in_row.s_h[slot]);
}

std::string soldier_data::job() const { return lang_mgr::instance().get_text(job_lang); }

std::string soldier_data::talk() const { return lang_mgr::instance().get_text(talk_lang); }

std::optional<ns_skill::skill_stat_data> soldier_data::skill_stat_data() const {
    if (!active_data) return std::nullopt;
    return ns_skill::skill_stat_data{.index = skill_index_active,
                                     .ratio = active_data->ratio,
                                     .cooltime = active_data->cooltime,
                                     .duration = 0};
}

const soldier_data* local_data::get_data_using_soldier_index(int in_index) const {
    auto found = by_index_.find(in_index);
    return found == by_index_.end() ? nullptr : found->second;
}

std::vector<const soldier_data*> local_data::get_enable_data_list(soldier_enum::grade in_grade) const {
    return find_rows(*this, [&](auto& in_row) {
        return in_row.is_enable && (in_grade == soldier_enum::grade::NONE || in_row.grade == in_grade);
    });
}

// Narrows the enabled rows, so a soldier that is disabled can't be picked even if its pick flag is
// set.
std::vector<const soldier_data*> local_data::get_pick_enable_data_list(soldier_enum::grade in_grade) const {
    auto rows = get_enable_data_list(in_grade);
    std::erase_if(rows, [](auto* in_row) { return !in_row->pick_enable_normal; });
    return rows;
}

std::vector<int> local_data::get_pick_enable_index_list(soldier_enum::grade in_grade) const {
    std::vector<int> indices;
    for (auto* row : get_pick_enable_data_list(in_grade)) indices.push_back(row->index);
    return indices;
}

void local_data::dispose() {
    local_data_abstract::dispose();
    // The map holds plain pointers to the rows that were just disposed of, so it has to be emptied
    // with them.
    by_index_.clear();
}

// Rows without an index are left out. For a duplicate index, emplace keeps the entry that is
// already there.
void local_data::load_complete() {
    for (auto* row : find_rows(*this, [](auto& in_row) { return in_row.index != -1; }))
        by_index_.emplace(row->index, row);
}

}  // namespace ns_unit::soldier
