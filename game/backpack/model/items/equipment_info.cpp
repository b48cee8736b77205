/*
 * An item keeps only an index into the equipment table, and its getters look the row up anew on
 * each call, answering from a blank row or a fallback when none is found. The value and cooldown
 * of a team's item start from the row and pass through the team's buffs, while a monster's item
 * has a given attack and takes its cooldown straight from the row. The merge level is the one
 * stored number with a checked range, and setting it also invalidates the backpack contents.
 */
#include "game/backpack/model/items/equipment_info.h"

#include "game/backpack/model/bonuses/backpack_contents.h"
#include "game/backpack/model/bonuses/util_buff.h"
#include "game/backpack/model/grid/equipment_preset_mgr.h"
#include "game/backpack/model/items/equipment_tables.h"
#include "game/backpack/model/items/util_pic.h"
#include "game/battle/units/stat_mgr.h"
#include "game/battle/units/unit_mgr.h"
#include "game/device/lang/lang_mgr.h"

namespace ns_equipment {

equipment_info_abstract::equipment_info_abstract(int in_equipment_index, team_type in_team, int in_preset,
                                                 int in_compose_lv)
    : equipment_index_(in_equipment_index), team_(in_team), preset_(in_preset) {
    // Going through the setter clamps the level, and it also means that building even a temporary
    // item invalidates the backpack contents. A default-constructed item skips this and keeps
    // level -1.
    set_compose_lv(in_compose_lv);
}

void equipment_info_abstract::fields(archive& a) {
    // Reading fills the members directly, past set_compose_lv, so a level that was just read can
    // be out of range until the store sets it again. The keys belong to the stored form, and a
    // renamed one no longer matches data already written.
    a("inventory_index_e_", inventory_index_);
    a("equipment_index_e_", equipment_index_);
    a("team_", team_);
    a("preset_", preset_);
    a("compose_lv_", compose_lv_);
}

scene_enum::index equipment_info_abstract::scene_index() const {
    return ns_equipment_preset::equipment_preset_mgr::convert_scene_index(preset_);
}

void equipment_info_abstract::set_compose_lv(int in_lv) {
    // Levels count from 0, so -1 becomes 0 and anything above the maximum becomes the maximum.
    compose_lv_ = std::clamp(in_lv, 0, equipment_enum::COMPOSE_LV_MAX);
    backpack_contents::invalidate();
}

std::string equipment_info_abstract::str_compose_lv() const {
    // The top level shows a word instead of a number. Below it the view level is used, so a stored
    // 0 reads as level 1.
    if (is_compose_lv_max()) return lang_mgr::instance().get_text("MAX_ENG");
    return ns_unit::unit_mgr::str_lv(compose_lv_view());
}

const equipment_data* equipment_info_abstract::equipment_data() const {
    return local_data::instance().get_data_using_list_index(equipment_index_);
}

const equipment_data& equipment_info_abstract::row_or_blank() const {
    // One shared row with the default members stands in for a missing one, so the getters built on
    // it need no null check: the type is NONE and the tier -1.
    static const ns_equipment::equipment_data BLANK;
    const auto* row = equipment_data();
    return row ? *row : BLANK;
}

bool equipment_info_abstract::is_valid() const { return row_or_blank().is_valid(); }
equipment_enum::type equipment_info_abstract::type() const { return row_or_blank().type; }
equipment_enum::main_type equipment_info_abstract::main_type() const { return row_or_blank().main_type(); }
equipment_enum::appearance_type equipment_info_abstract::appearance_type() const {
    return row_or_blank().appearance_type;
}
int equipment_info_abstract::tier() const { return row_or_blank().tier; }
std::string equipment_info_abstract::name() const { return row_or_blank().name(); }
ns_unit::unit_enum::target_range equipment_info_abstract::target_range() const {
    return row_or_blank().target_range;
}
ns_unit::unit_enum::target_type equipment_info_abstract::target_type() const {
    return row_or_blank().target_type;
}
int equipment_info_abstract::target_count() const { return row_or_blank().target_count; }

bool equipment_info_abstract::is_cooltime_using() const {
    const auto* row = equipment_data();
    return row && row->is_cooltime_using();
}

const sprite* equipment_info_abstract::pic() const {
    return util_pic::get_pic(equipment_data(), compose_lv_);
}

// Both calls are virtual, so a monster's item is rated by its fixed attack and its unbuffed
// cooldown.
BBNumber equipment_info_abstract::dps() const { return ns_unit::stat_mgr::calc_dps(value(), cooltime()); }

BBNumber equipment_info::value() const {
    const auto* row = equipment_data();
    // Runes have no value of their own and give 0, just like a missing or invalid row.
    if (!row || !row->is_valid() || row->is_rune()) return 0;
    // The order matters: the buffs for this row apply to the base value of the merge level first,
    // and the buff for the merge level then works on that result.
    const BBNumber buffed = util_buff::calc_buff(row->get_base_value(compose_lv()), team(), *row);
    return util_buff::calc_buff_compose_lv(buffed, team(), compose_lv());
}

float equipment_info::cooltime() const {
    const auto* row = equipment_data();
    // The -1 marks a missing row and stays distinct from 0, which is a row's default cooldown.
    return row ? util_buff_cooltime::calc_buff(row->cooltime, team(), *row) : -1;
}

float equipment_info_monster::cooltime() const {
    const auto* row = equipment_data();
    return row ? row->cooltime : -1;
}

}  // namespace ns_equipment
