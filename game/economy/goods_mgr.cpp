#include "game/economy/goods_mgr.h"

#include "game/device/assets/atlas_mgr.h"
#include "game/device/assets/sprite_name_common.h"
#include "game/economy/reward_data.h"
#include "game/roster/soldiers/soldier_info_mgr.h"
#include "game/save/stores/user_info_mgr.h"

namespace ns_goods {

using ns_reward::reward_enum;
using ns_user::user_info_mgr;

bool goods_mgr::has_goods(const ns_reward::reward_data& in_cost, bool) {
    if (in_cost.type() == reward_enum::type::SOLDIER_PIECE)
        return ns_unit::soldier::soldier_info_mgr_my::instance().has_count(in_cost.index(),
                                                                           in_cost.value_int());
    if (!in_cost.is_valid() || in_cost.type() != reward_enum::type::GOODS) return false;
    auto goods = static_cast<goods_enum::goods_type>(in_cost.index());
    return goods == goods_enum::goods_type::AD ||
           (goods < goods_enum::goods_type::END &&
            user_info_mgr::instance().has_goods(goods, in_cost.value()));
}

bool goods_mgr::sub_goods(const ns_reward::reward_data& in_cost, bool in_need_after_process,
                          bool in_use_shortage_popup, std::string_view in_reason) {
    if (in_cost.type() == reward_enum::type::SOLDIER_PIECE)
        return ns_unit::soldier::soldier_info_mgr_my::instance().sub_count(in_cost.index(),
                                                                           in_cost.value_int());
    return in_cost.is_valid() && in_cost.type() == reward_enum::type::GOODS &&
           user_info_mgr::instance().sub_goods(static_cast<goods_enum::goods_type>(in_cost.index()),
                                               in_cost.value(), in_need_after_process, in_use_shortage_popup,
                                               in_reason);
}

int64_t goods_mgr::get_value(reward_enum::type in_type, int in_index) const {
    if (in_type != reward_enum::type::GOODS || in_index < 0) return -1;
    return user_info_mgr::instance().get_goods(static_cast<goods_enum::goods_type>(in_index));
}

BBNumber goods_mgr::get_value_infinity(reward_enum::type in_type, int in_index) const {
    auto goods = static_cast<goods_enum::goods_type>(in_index);
    if (in_type == reward_enum::type::GOODS && is_infinity_goods(goods))
        return user_info_mgr::instance().get_goods_infinity(goods);
    return get_value(in_type, in_index);
}

bool goods_mgr::show_shortage_popup(ns_reward::reward_enum::type, int, int64_t) { return false; }

bool goods_mgr::show_shortage_popup(ns_reward::reward_enum::type, int, BBNumber) { return false; }

bool goods_mgr::is_infinity_goods(goods_enum::goods_type in_type) {
    using type = goods_enum::goods_type;
    return in_type == type::GOLD || in_type == type::EQUIPMENT_HERO_LEVELUP_ATK ||
           in_type == type::EQUIPMENT_HERO_LEVELUP_DEF || in_type == type::EQUIPMENT_HERO_LEVELUP_HIT;
}

const sprite* goods_mgr::get_pic_goods(goods_enum::goods_type in_type) const {
    using type = goods_enum::goods_type;
    using name = ns_atlas::sprite_name_common;
    struct {
        type goods;
        const char* picture;
    } constexpr PICTURES[] = {
        {type::GOLD, name::GOODS_GOLD},
        {type::RUBY, name::GOODS_RUBY},
        {type::DIA, name::GOODS_DIA},
        {type::MILEAGE_SUMMON, name::GOODS_MILEAGE},
        {type::SOLDIER_EXP, name::GOODS_SOLDIER_EXP},
        {type::SOLDIER_POWDER, name::GOODS_SOLDIER_POWDER},
        {type::PICK_KEY_BACKPACK_CARD, name::GOODS_PICK_KEY_BACKPACK_CARD},
        {type::PICK_KEY_SOLDIER, name::PICK_KEY_SOLDIER},
        {type::COIN_PVP, name::GOODS_COIN_PVP},
        {type::SOLDIER_STONE, name::GOODS_SOLDIER_STONE},
        {type::TALENT_CRYSTAL, name::GOODS_TALENT_CRYSTAL},
        {type::PICK_KEY_JEWEL, name::PICK_KEY_JEWEL},
        {type::PICK_KEY_SOLDIER_S_SELECT, name::PICK_KEY_SOLDIER_S_SELECT},
        {type::MILEAGE_SUMMON_PICKUP, name::GOODS_MILEAGE_PICKUP},
        {type::PICK_KEY_SOLDIER_S, name::PICK_KEY_SOLDIER_S},
        {type::EQUIPMENT_HERO_LEVELUP_ATK, name::GOODS_EQUIPMENT_STONE_LEVELUP_ATK},
        {type::EQUIPMENT_HERO_LEVELUP_DEF, name::GOODS_EQUIPMENT_STONE_LEVELUP_DEF},
        {type::EQUIPMENT_HERO_LEVELUP_HIT, name::GOODS_EQUIPMENT_STONE_LEVELUP_HIT},
        {type::EQUIPMENT_HERO_LEVELUP_RANDOM, name::GOODS_EQUIPMENT_STONE_LEVELUP_RANDOM},
        {type::KEY_PVP, name::GOODS_KEY_PVP},
        {type::KEY_DUNGEON_MIMIC, name::GOODS_KEY_DUNGEON_MIMIC},
        {type::ESSENCE_VELL, name::GOODS_ESSENCE_VELL},
        {type::SAND_VELL, name::GOODS_SAND_VELL},
        {type::JEWEL_BOX, name::GOODS_JEWEL_BOX},
        {type::AD, name::GOODS_AD},
    };
    for (auto& [goods, picture] : PICTURES) {
        if (goods == in_type)
            return ns_atlas::atlas_mgr::instance().get_sprite(ns_atlas::atlas_enum::type::COMMON, picture);
    }
    return nullptr;
}

}  // namespace ns_goods
