/*
 * Turns the rows of two ability tables into the stat records that battle abilities use. fields()
 * maps the columns, make_data() scales the percent values of the lineup table, get_data() finds a
 * valid row and get_ability_stat_data() builds the record for a level. The passive row extends the
 * owned one and hides its functions rather than overriding them, so the static type of a row
 * decides which version runs.
 */
#include "game/roster/soldiers/tables/soldier_data_passive.h"

#include "engine/base/format_text.h"
#include "game/battle/abilities/ability_index.h"
#include "game/battle/abilities/ability_mgr.h"
#include "game/battle/abilities/table_flag.h"
#include "game/core/numbers/amounts.h"
#include "game/device/lang/lang_mgr.h"
#include "game/save/tables/table_rows.h"

REGISTER_TABLE(ns_unit::soldier::local_data_have);
REGISTER_TABLE(ns_unit::soldier::local_data_passive);

namespace ns_unit::soldier {

using ns_ability::ability_stat_data;

void soldier_data_have::fields(archive& a) {
    a("id", id);
    a("ab_i", ability_index);
    // Columns count from r_1 and the array from 0, so level 3 is read from r_3 into element 2, and
    // get_ability_ratio() subtracts one.
    for (int lv = 1; float& ratio : ability_ratio) a(format_text("r_{0}", lv++), ratio);
    table_flag(a, "en", is_enable);
    a("d", desc_lang);
}

bool soldier_data_have::is_valid() const {
    return is_enable && !id.empty() && ability_index != ability_index::NONE;
}

float soldier_data_have::get_ability_ratio(int in_lv) const {
    return in_lv >= 1 && in_lv <= soldier_enum::LV_MAX_HAVE ? ability_ratio[in_lv - 1] : 0;
}

std::optional<ability_stat_data> soldier_data_have::get_ability_stat_data(int in_lv) const {
    const float ratio = get_ability_ratio(in_lv);
    // A level that doesn't exist has ratio 0, so it gives no record either.
    if (!is_valid() || ratio <= 0) return std::nullopt;
    ability_stat_data record(ability_index, ratio, ability_stat_data::target::TEAM_MY);
    record.desc_lang = desc_lang;
    return record;
}

void soldier_data_passive::fields(archive& a) {
    soldier_data_have::fields(a);
    a("n", name_lang);
}

std::string soldier_data_passive::name() const { return lang_mgr::instance().get_text(name_lang); }

std::optional<ability_stat_data> soldier_data_passive::get_ability_stat_data(int in_lv) const {
    auto record = soldier_data_have::get_ability_stat_data(in_lv);
    if (record && ability_index == ability_index::SKILL_USE_AGAIN_MYSELF) {  // its value is a chance
        // A loaded value of 30 becomes a ratio of 1 with a probability of 0.3. The base version
        // has put 30 into the ratio, so it must be replaced.
        record->ratio = 1;
        record->probability = convert_percent_to_decimal(get_ability_ratio(in_lv));
    }
    return record;
}

const soldier_data_have* local_data_have::get_data(std::string_view in_id) const {
    return find_row(*this, [&](auto& in_row) { return in_row.id == in_id && in_row.is_valid(); });
}

const soldier_data_passive* local_data_passive::get_data(std::string_view in_id) const {
    return find_row(*this, [&](auto& in_row) { return in_row.id == in_id && in_row.is_valid(); });
}

std::optional<soldier_data_passive> local_data_passive::make_data(soldier_data_passive& in_row) {
    if (ns_ability::ability_mgr::instance().is_percent_ratio(in_row.ability_index)) {
        // In decimal, so that 0.15 gives 15 and not 15.000001.
        for (float& ratio : in_row.ability_ratio) ratio = static_cast<float>(BBNumber(ratio) * 100);
    }
    return std::move(in_row);
}

}  // namespace ns_unit::soldier
