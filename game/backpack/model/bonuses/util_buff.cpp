/*
 * Takes an item's table value or cooldown through a fixed chain of bonuses. Team abilities come
 * first, picked by item type from one table; the card multipliers follow, and they count only for
 * the player's team outside arena scenes. The order matters, because a later step also acts on
 * what earlier ones added. Cooldowns use the same table but take only their own ability and the
 * graduation cut, not the stars.
 */
#include "game/backpack/model/bonuses/util_buff.h"

#include "game/app/scenes/scene_mgr.h"
#include "game/backpack/model/items/equipment_data.h"
#include "game/battle/abilities/ability_index.h"
#include "game/battle/abilities/team/global_buff_mgr.h"
#include "game/battle/abilities/util_operation.h"
#include "game/core/numbers/amounts.h"
#include "game/meta/collections/backpack_cards/backpack_card_info_mgr.h"
#include "game/meta/collections/backpack_cards/backpack_card_mgr.h"

namespace ns_equipment {

namespace {

using ns_ability::util_operation::calc_operation_real;
using ns_backpack_card::backpack_card_enum;

// The team abilities that act on the items of one type, in the order in which they are applied.
struct item_abilities {
    // The three ratios are applied in one call, before any flat amount.
    ability_index ratio_group, ratio_main_type, ratio_type;
    ability_index flat;
    ability_index cooltime;
};

const item_abilities* find_item_abilities(equipment_enum::type in_type) {
    using enum ns_ability::ability_enum::index;
    // The rows are found by the number of equipment_enum::type, so their order must follow that
    // enum; a row out of place would give an item another type's abilities. NONE fills a place for
    // which the type has no ability.
    static constexpr item_abilities BY_TYPE[] = {
        {RATIO_ADD_BACKPACK_WEAPON, ATK_ADD_ALL, ATK_ADD_EQUIPMENT_SWORD_SHORT,
         ATK_VALUE_ADD_EQUIPMENT_SWORD_SHORT, COOLTIME_SUB_EQUIPMENT_SWORD_SHORT},
        {RATIO_ADD_BACKPACK_WEAPON, ATK_ADD_ALL, ATK_ADD_EQUIPMENT_SWORD, ATK_VALUE_ADD_EQUIPMENT_SWORD,
         COOLTIME_SUB_EQUIPMENT_SWORD},
        {RATIO_ADD_BACKPACK_WEAPON, ATK_ADD_ALL, ATK_ADD_EQUIPMENT_AXE, ATK_VALUE_ADD_EQUIPMENT_AXE,
         COOLTIME_SUB_EQUIPMENT_AXE},
        {RATIO_ADD_BACKPACK_WEAPON, ATK_ADD_ALL, ATK_ADD_EQUIPMENT_BOW, ATK_VALUE_ADD_EQUIPMENT_BOW,
         COOLTIME_SUB_EQUIPMENT_BOW},
        {RATIO_ADD_BACKPACK_WEAPON, ATK_ADD_ALL, ATK_ADD_EQUIPMENT_WAND, ATK_VALUE_ADD_EQUIPMENT_WAND,
         COOLTIME_SUB_EQUIPMENT_WAND},
        {RATIO_ADD_BACKPACK_WEAPON, ATK_ADD_ALL, ATK_ADD_EQUIPMENT_STAFF, ATK_VALUE_ADD_EQUIPMENT_STAFF,
         COOLTIME_SUB_EQUIPMENT_STAFF},
        {RATIO_ADD_BACKPACK_DEF, SHIELD_ADD_EQUIPMENT_TYPE_SHIELD, NONE, VALUE_ADD_EQUIPMENT_TYPE_SHIELD,
         COOLTIME_SUB_EQUIPMENT_SHIELD},
        {RATIO_ADD_BACKPACK_DEF, HP_MAX_ADD_EQUIPMENT_TYPE_ARMOR, NONE, VALUE_ADD_EQUIPMENT_TYPE_ARMOR, NONE},
        {RATIO_ADD_BACKPACK_DEF, POTION_ADD_EQUIPMENT_TYPE_POTION, NONE, VALUE_ADD_EQUIPMENT_TYPE_POTION,
         COOLTIME_SUB_EQUIPMENT_POTION},
    };
    // A negative type becomes a huge position, so it yields null like one past the table, and the
    // caller then skips the abilities.
    const auto position = static_cast<size_t>(in_type);
    return position < std::size(BY_TYPE) ? &BY_TYPE[position] : nullptr;
}

// Gates both the star and the graduation bonus, so an enemy team or an arena scene gets neither.
bool do_cards_count(team_type in_team) {
    return in_team == team_type::MY_TEAM && !ns_scene::scene_mgr::instance().is_current_scene_pvp();
}

float graduate_bonus_percent(team_type in_team, backpack_card_enum::graduate_bonus_type in_type) {
    return do_cards_count(in_team)
               ? ns_backpack_card::backpack_card_mgr::instance().calc_graduate_bonus_ratio(in_type)
               : 0;
}

// Scales the ability by the cells the item covers: 3 per cell on a weapon with a capacity of 4
// gives an amount of 12. Without that ability's scaling by size, small and large weapons would
// gain the same.
void add_value_per_cell(team_type in_team, const equipment_data& in_row, BBNumber& inout_value) {
    constexpr ability_index PER_CELL = ability_index::VALUE_ADD_EQUIPMENT_TYPE_ATTACK_USING_SLOT;
    const BBNumber per_cell =
        ns_global_buff::global_buff_mgr::instance().get_team_buff_ratio(PER_CELL, in_team);
    calc_operation_real(PER_CELL, per_cell * in_row.capacity(), inout_value);
}

}  // namespace

// Returns 0 for no team or a base value of 0 or less. A type outside the ability table still gets
// the card multipliers.
BBNumber util_buff::calc_buff(BBNumber in_base_value, team_type in_team, const equipment_data& in_row) {
    if (in_team == team_type::NONE || in_base_value.IsZeroOrBelow()) return 0;
    BBNumber value = in_base_value;
    if (const item_abilities* abilities = find_item_abilities(in_row.type)) {
        const ability_index ratios[] = {abilities->ratio_group, abilities->ratio_main_type,
                                        abilities->ratio_type};
        calc_operation_real(value, in_team, ratios);
        // The cell and flat amounts come after the ratios, so the ratios don't enlarge them. The
        // card multipliers below do.
        if (in_row.is_weapon()) add_value_per_cell(in_team, in_row, value);
        calc_operation_real(abilities->flat, in_team, value);
    }
    const float stars = calc_buff_using_backpack_card(in_team, in_row.generation, in_row.type, in_row.tier);
    // The test matters because 0 stands for no bonus, and multiplying by it would wipe out the
    // value. With 100 after the abilities, multipliers of 1.2 and 1.1 give 132.
    if (stars > 1) value *= BBNumber(stars);
    const float graduation = calc_buff_using_graduate_bonus(in_team);
    if (graduation > 1) value *= BBNumber(graduation);
    return value;
}

// Levels count from 0, and level 0 gets its value back unchanged. So does an item without a team,
// where calc_buff would return 0.
BBNumber util_buff::calc_buff_compose_lv(BBNumber in_value, team_type in_team, int in_compose_lv) {
    if (in_compose_lv > 0 && !in_value.IsZeroOrBelow() && in_team != team_type::NONE) {
        calc_operation_real(ability_index::EQUIPMENT_VALUE_ADD_COMPOSE_LV_2_OR_MORE, in_team, in_value);
    }
    return in_value;
}

float util_buff::calc_buff_using_backpack_card(team_type in_team, int in_generation,
                                               equipment_enum::type in_type, int in_tier) {
    if (!do_cards_count(in_team)) return 0;
    const int stars =
        ns_backpack_card::backpack_card_info_mgr::instance().get_star({in_generation, in_type, in_tier});
    // The clamp keeps a star count outside the range from giving a negative or oversized bonus. At
    // 5 percent per star, for example, 3 stars would pass 15 to the conversion.
    return convert_to_multiply_value(
        std::clamp(stars, 0, backpack_card_enum::STAR_MAX) * backpack_card_enum::BUFF_RATIO_PER_STAR, true);
}

// When cards don't count, the percentage is 0 and the conversion yields the value that calc_buff
// ignores.
float util_buff::calc_buff_using_graduate_bonus(team_type in_team) {
    return convert_to_multiply_value(
        graduate_bonus_percent(in_team, backpack_card_enum::graduate_bonus_type::VALUE_ADD), true);
}

// Returns 0 for no team or for an item without a cooldown, so callers must treat 0 as having none
// before they divide by it.
float util_buff_cooltime::calc_buff(float in_base_cooltime, team_type in_team, const equipment_data& in_row) {
    if (in_team == team_type::NONE || in_base_cooltime <= 0) return 0;
    BBNumber cooltime = static_cast<double>(in_base_cooltime);
    if (const item_abilities* abilities = find_item_abilities(in_row.type)) {
        calc_operation_real(abilities->cooltime, in_team, cooltime);
    }
    const float cut_percent =
        graduate_bonus_percent(in_team, backpack_card_enum::graduate_bonus_type::COOLTIME_SUB);
    // The cut applies to what the ability has left: 20 percent turns 10 seconds into 8.
    return static_cast<float>(cooltime) * (1 - convert_percent_to_decimal(cut_percent));
}

}  // namespace ns_equipment
