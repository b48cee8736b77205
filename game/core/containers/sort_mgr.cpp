/*
 * Finds the dropdown label of a sort order in two steps. str_type() first looks for a text key in
 * SORT_KEYS, then asks get_stat_index() for a stat whose name can serve instead. A kind found in
 * neither gets an empty label.
 */
#include "game/core/containers/sort_mgr.h"

#include "game/battle/units/stat_mgr.h"
#include "game/device/lang/lang_mgr.h"

namespace ns_sort {

using type = sort_enum::type;
using stat = ns_unit::stat_enum::index;

namespace {
// A kind listed here never reaches the stat lookup. ATTACK has its own key, while STAT_ATK is
// absent and is named after its stat.
constexpr std::pair<type, std::string_view> SORT_KEYS[] = {
    {type::PARTY, "SORT_PARTY"},
    {type::DPS, "SORT_DPS"},
    {type::LV, "SORT_LV"},
    {type::TYPE, "SORT_TYPE"},
    {type::GRADE, "GRADE"},
    {type::STAR, "STAR"},
    {type::AWAKENING, "AWAKENING"},
    {type::PROPERTY, "PROPERTY"},
    {type::HAVE, "HAVE"},
    {type::CARD, "CARD"},
    {type::STAT_OVERVIEW, "OVERVIEW"},
    {type::ATTACK, "PROPERTY_ATK2"},
    {type::DEFENSE, "PROPERTY_DEF2"},
};
}  // namespace

std::string sort_mgr::str_type(type in_type) {
    for (auto& [each, key] : SORT_KEYS) {
        if (each == in_type) return lang_mgr::instance().get_text(key);
    }
    stat index = get_stat_index(in_type);
    return index == stat::NONE ? "" : ns_unit::stat_mgr::instance().str_name(index);
}

stat sort_mgr::get_stat_index(type in_type) {
    switch (in_type) {
        case type::STAT_ATK: return stat::ATTACK;
        case type::STAT_HP: return stat::HP;
        case type::STAT_ATK_SPEED: return stat::ATTACK_SPEED;
        default: return stat::NONE;
    }
}

}  // namespace ns_sort
