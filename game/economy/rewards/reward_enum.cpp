/*
 * Pairs the reward types with their names as text. The table is one constant array handed out as a
 * read-only span, so a lookup copies nothing and needs no setup. It relies on reward_type.h,
 * because reward_enum.h declares the enum but leaves its members out.
 */
#include "game/economy/rewards/reward_enum.h"

#include "game/economy/rewards/reward_type.h"

namespace ns_reward {

// The unnamed parameter carries no data; its type alone selects this overload among other names_of
// functions.
std::span<const member_name<reward_enum::type>> names_of(reward_enum::type) {
    // Each member between NONE and END has a row; those two markers have none. The table is
    // written by hand, so a new member needs its row added here too. Static storage keeps the
    // array alive after the return, which the span depends on.
    static constexpr member_name<reward_enum::type> NAMES[] = {
        {reward_enum::type::GOODS, "GOODS"},
        {reward_enum::type::EQUIPMENT, "EQUIPMENT"},
        {reward_enum::type::SOLDIER, "SOLDIER"},
        {reward_enum::type::SOLDIER_PIECE, "SOLDIER_PIECE"},
        {reward_enum::type::BACKPACK_CARD, "BACKPACK_CARD"},
        {reward_enum::type::TALENT, "TALENT"},
        {reward_enum::type::JEWEL, "JEWEL"},
        {reward_enum::type::PICK_KEY, "PICK_KEY"},
        {reward_enum::type::TROPHY, "TROPHY"},
        {reward_enum::type::PROFILE, "PROFILE"},
        {reward_enum::type::PROFILE_FRAME, "PROFILE_FRAME"},
        {reward_enum::type::SKIN, "SKIN"},
        {reward_enum::type::IAP, "IAP"},
        {reward_enum::type::GOODS_ETC, "GOODS_ETC"},
        {reward_enum::type::ADVENTURE_ITEM, "ADVENTURE_ITEM"},
        {reward_enum::type::TRAP, "TRAP"},
        {reward_enum::type::SHRINE, "SHRINE"},
        {reward_enum::type::EQUIPMENT_HERO_TRANSCENDENCE_ABILITY, "EQUIPMENT_HERO_TRANSCENDENCE_ABILITY"},
        {reward_enum::type::ABILITY, "ABILITY"},
        {reward_enum::type::DUNGEON_DAY_KEY_INVEN, "DUNGEON_DAY_KEY_INVEN"},
        {reward_enum::type::EVENT_DUNGEON_DAY_KEY_INVEN, "EVENT_DUNGEON_DAY_KEY_INVEN"},
        {reward_enum::type::PVP_KEY_INVEN, "PVP_KEY_INVEN"},
        {reward_enum::type::EVENT_PVP_KEY_INVEN, "EVENT_PVP_KEY_INVEN"},
        {reward_enum::type::AD_SHRINE_SELECT_REFRESH, "AD_SHRINE_SELECT_REFRESH"},
        {reward_enum::type::AD_TROPHY_PICK, "AD_TROPHY_PICK"},
        {reward_enum::type::AD_ABILITY_TAKE, "AD_ABILITY_TAKE"},
        {reward_enum::type::AD_SHOP_TRADING, "AD_SHOP_TRADING"},
        {reward_enum::type::AD_PICK_SOLDIER, "AD_PICK_SOLDIER"},
        {reward_enum::type::AD_PICK_JEWEL, "AD_PICK_JEWEL"},
        {reward_enum::type::AD_ROULETTE_1, "AD_ROULETTE_1"},
        {reward_enum::type::AD_ROULETTE_2, "AD_ROULETTE_2"},
        {reward_enum::type::AD_SHOP_EVENT_DUNGEON_DAY, "AD_SHOP_EVENT_DUNGEON_DAY"},
        {reward_enum::type::AD_PARADE_STAGE, "AD_PARADE_STAGE"},
        {reward_enum::type::AD_OFFLINE_MODE, "AD_OFFLINE_MODE"},
        {reward_enum::type::AD_INVEN_SHOP_COIN, "AD_INVEN_SHOP_COIN"},
        {reward_enum::type::AD_STAGE_REST, "AD_STAGE_REST"},
        {reward_enum::type::AD_STAGE_FOOD_HELP, "AD_STAGE_FOOD_HELP"},
    };
    return NAMES;
}

}  // namespace ns_reward
