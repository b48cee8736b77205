/*
 * Reads the talent table and works out what a row grants at a given star. The ratios decide most
 * of it: one of zero or less means that the star does not exist, and star_max, is_valid and the
 * ability data all follow from that. local_data gives out only rows that pass is_valid.
 */
#include "game/meta/collections/talents/talent_data.h"

#include <algorithm>

#include "game/battle/abilities/ability_index.h"
#include "game/battle/abilities/table_flag.h"
#include "game/device/lang/lang_mgr.h"
#include "game/save/tables/table_rows.h"

REGISTER_TABLE(ns_talent::local_data);

namespace ns_talent {

void talent_data::fields(archive& a) {
    constexpr std::string_view RATIO_KEYS[] = {"r_1", "r_2", "r_3", "r_4", "r_5"};
    a("id", id), a("n", name_lang), a("tr", tier), a("ab_i", ability);
    // The loop runs over ratios, so RATIO_KEYS needs a name for each of its entries.
    for (size_t i = 0; i < ratios.size(); ++i) a(RATIO_KEYS[i], ratios[i]);
    table_flag(a, "en", is_enable);
    a("d", desc_lang);
}

bool talent_data::is_valid() const {
    // The ratio test also rejects a row without an ability, for which get_ability_ratio gives 0.
    return is_enable && id >= 0 && tier != talent_enum::tier::NONE && get_ability_ratio(1) > 0;
}

const std::string& talent_data::name() const { return lang_mgr::instance().get_text(name_lang); }

int talent_data::star_max() const {
    if (ability == ability_index::NONE) return -1;
    // Searches down from the top: ratios of 0.1, 0.2 and 0.3 with zeros after them give 3.
    int star = talent_enum::STAR_MAX_DEFAULT;
    while (star > 0 && get_ability_ratio(star) <= 0) --star;
    return star;
}

float talent_data::get_ability_ratio(int in_star) const {
    if (ability == ability_index::NONE || in_star < 1 || in_star > talent_enum::STAR_MAX_DEFAULT) return 0;
    // Stars count from 1 and the array from 0; a negative ratio is raised to 0.
    return std::max(0.0f, ratios[in_star - 1]);
}

std::optional<ns_ability::ability_stat_data> talent_data::get_ability_stat_data(int in_star) const {
    const float ratio = get_ability_ratio(in_star);
    if (ratio <= 0) return std::nullopt;
    ns_ability::ability_stat_data record(ability, ratio, ns_skill::skill_enum::target_type::TEAM_MY);
    record.desc_lang = desc_lang;
    return record;
}

const talent_data* local_data::get_data(int in_id) const {
    const talent_data* row = find_row(*this, [=](auto& in_row) { return in_row.id == in_id; });
    return row && row->is_valid() ? row : nullptr;
}

std::vector<const talent_data*> local_data::valid_rows() const {
    // Comparing addresses drops invalid rows, and of several rows with one id it keeps just the
    // one that get_data finds.
    return find_rows(*this, [this](auto& in_row) { return get_data(in_row.id) == &in_row; });
}

}  // namespace ns_talent
