/*
 * Serves what the "buff" table says about each kind, plus the arithmetic by which a ratio changes
 * a value. Rows are read through buff_data::fields into local_data, and the icon and flag queries
 * all go through get_data, so a kind without a row ends there as null or false. Names come from a
 * fixed switch and need no row.
 */
#include "game/battle/abilities/buffs/buff_mgr.h"

#include "game/battle/abilities/table_flag.h"
#include "game/device/assets/atlas_mgr.h"
#include "game/device/lang/lang_mgr.h"

CREATE_MANAGER(ns_buff::buff_mgr)

REGISTER_TABLE(ns_buff::local_data);

namespace ns_buff {

namespace {

std::string_view buff_name_key(buff_enum::index in_index) {
    using enum buff_enum::index;
    switch (in_index) {
        case AGRO: return "BUFF_AGRO";
        case ATK_ADD: return "BUFF_ATK_ADD";
        case ATK_SUB: return "BUFF_ATK_SUB";
        // Three kinds share one text, so their names cannot be told apart on screen.
        case DAMAGE_ADD:
        case DAMAGE_ADD_STACK:
        case DAMAGE: return "BUFF_DAMAGE_ADD";
        case POISON: return "BUFF_POISON";
        case ATK_SPEED_SUB: return "BUFF_ATK_SPEED_SUB";
        case DODGE_ADD: return "BUFF_DODGE_ADD";
        case ATK_SPEED_ADD: return "BUFF_ATK_SPEED_ADD";
        case DEF_ADD: return "BUFF_DEF_ADD";
        case DEF_SUB: return "BUFF_DEF_SUB";
        case HEAL_RECEIVE_SUB: return "BUFF_HEAL_RECEIVE_SUB";
        case BLEED: return "BUFF_BLEED";
        case BURN: return "BUFF_BURN";
        // This key has no BUFF_ prefix, so keys cannot be built from the kind's name.
        case CRITICAL_PROB: return "CRITICAL_PROB";
        case DAMAGE_HURT_REDUCE: return "BUFF_DAMAGE_HURT";
        case SHIELD: return "BUFF_SHIELD";
        case HEAL: return "BUFF_HEAL";
        default: return {};
    }
}

}  // namespace

void buff_data::fields(archive& a) {
    a("i", index);
    a("t", buff_type);
    a("f", filename);
    table_flag(a, "d_a", is_dps_attack);
    table_flag(a, "d_n", is_duration_need);
    a("s_p", show_pos);
    a("ac", anchor);
    // The table writes "-" for no icon; clearing it lets get_pic and buff_list test with empty()
    // alone.
    if (filename == "-") filename.clear();
}

const buff_data* buff_mgr::get_data(buff_enum::index in_index) const {
    // The kind's number is the row's position, and the row's own index field is not consulted, so
    // table order and enum order must change together.
    return local_data::instance().get_data_using_list_index(static_cast<int>(in_index));
}

const sprite* buff_mgr::get_pic(buff_enum::index in_index) const {
    const buff_data* row = get_data(in_index);
    if (!row || row->filename.empty()) return nullptr;
    return ns_atlas::atlas_mgr::instance().get_sprite(ns_atlas::atlas_enum::type::COMMON, row->filename);
}

std::string buff_mgr::str_name(buff_enum::index in_index) const {
    return lang_mgr::instance().get_text(buff_name_key(in_index));
}

bool buff_mgr::is_debuff(buff_enum::index in_index) const {
    const buff_data* row = get_data(in_index);
    return row && row->buff_type == buff_enum::type::DEBUFF;
}

bool buff_mgr::is_dps_attack(buff_enum::index in_index) const {
    const buff_data* row = get_data(in_index);
    return row && row->is_dps_attack;
}

bool buff_mgr::is_duration_need(buff_enum::index in_index) const {
    const buff_data* row = get_data(in_index);
    return row && row->is_duration_need;
}

BBNumber buff_mgr::calc_buff_multiply(BBNumber in_value, BBNumber in_factor) {
    // The caller passes 1 plus the ratio: 1.2 turns 100 into 120, while a bare 0.2 changes
    // nothing.
    return in_factor > BBNumber::One ? in_value * in_factor : in_value;
}

BBNumber buff_mgr::calc_buff_divide(BBNumber in_value, BBNumber in_divisor) {
    // A divisor of 1.25 turns 100 into 80; the test also keeps out zero.
    return in_divisor > BBNumber::One ? in_value / in_divisor : in_value;
}

BBNumber buff_mgr::calc_buff_sub(BBNumber in_value, BBNumber in_fraction) {
    // 0.25 turns 100 into 75, but a fraction of 1 leaves 100 as it is instead of giving 0.
    if (in_fraction.IsZeroOrBelow() || in_fraction >= BBNumber::One) return in_value;
    return BBNumber::Max(in_value - in_value * in_fraction, BBNumber::Zero);
}

}  // namespace ns_buff
