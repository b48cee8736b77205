/*
 * Pairs the goods_type values with their names and hands the pairs out through names_of. The
 * enum's members are declared in goods_type.h, so a kind added there needs its own entry here
 * before it can be found by name.
 */
#include "game/economy/goods/goods_enum.h"

#include "game/economy/goods/goods_type.h"

namespace ns_goods {

// The parameter has no name because its value isn't used; its type alone selects this overload, so
// code that works on any enum can ask for the names of the one it has.
std::span<const member_name<goods_enum::goods_type>> names_of(goods_enum::goods_type) {
    // Static, since the returned span only points at the array; a plain local would be gone when
    // the function returns. NONE and END have no entry, so neither has a name here.
    static constexpr member_name<goods_enum::goods_type> NAMES[] = {
        {goods_enum::goods_type::GOLD, "GOLD"},
        {goods_enum::goods_type::RUBY, "RUBY"},
        {goods_enum::goods_type::DIA, "DIA"},
        {goods_enum::goods_type::MILEAGE_SUMMON, "MILEAGE_SUMMON"},
        {goods_enum::goods_type::SOLDIER_EXP, "SOLDIER_EXP"},
        {goods_enum::goods_type::SOLDIER_POWDER, "SOLDIER_POWDER"},
        {goods_enum::goods_type::PICK_KEY_BACKPACK_CARD, "PICK_KEY_BACKPACK_CARD"},
        {goods_enum::goods_type::PICK_KEY_SOLDIER, "PICK_KEY_SOLDIER"},
        {goods_enum::goods_type::COIN_PVP, "COIN_PVP"},
        {goods_enum::goods_type::SOLDIER_STONE, "SOLDIER_STONE"},
        {goods_enum::goods_type::TALENT_CRYSTAL, "TALENT_CRYSTAL"},
        {goods_enum::goods_type::PICK_KEY_JEWEL, "PICK_KEY_JEWEL"},
        {goods_enum::goods_type::PICK_KEY_SOLDIER_S_SELECT, "PICK_KEY_SOLDIER_S_SELECT"},
        {goods_enum::goods_type::MILEAGE_SUMMON_PICKUP, "MILEAGE_SUMMON_PICKUP"},
        {goods_enum::goods_type::PICK_KEY_SOLDIER_S, "PICK_KEY_SOLDIER_S"},
        {goods_enum::goods_type::EQUIPMENT_HERO_LEVELUP_ATK, "EQUIPMENT_HERO_LEVELUP_ATK"},
        {goods_enum::goods_type::EQUIPMENT_HERO_LEVELUP_DEF, "EQUIPMENT_HERO_LEVELUP_DEF"},
        {goods_enum::goods_type::EQUIPMENT_HERO_LEVELUP_HIT, "EQUIPMENT_HERO_LEVELUP_HIT"},
        {goods_enum::goods_type::EQUIPMENT_HERO_LEVELUP_RANDOM, "EQUIPMENT_HERO_LEVELUP_RANDOM"},
        {goods_enum::goods_type::KEY_PVP, "KEY_PVP"},
        {goods_enum::goods_type::KEY_DUNGEON_MIMIC, "KEY_DUNGEON_MIMIC"},
        {goods_enum::goods_type::ESSENCE_VELL, "ESSENCE_VELL"},
        {goods_enum::goods_type::SAND_VELL, "SAND_VELL"},
        {goods_enum::goods_type::JEWEL_BOX, "JEWEL_BOX"},
        {goods_enum::goods_type::CASH, "CASH"},
        {goods_enum::goods_type::AD, "AD"},
    };
    return NAMES;
}

}  // namespace ns_goods
