/*
 * Checks whether the player can pay a cost, takes the payment and reads how much is owned. Calls
 * are routed by reward type: GOODS go to user_info_mgr, GOODS_ETC to shop_equipment_mgr for coins
 * and stage_info_mgr for food, and SOLDIER_PIECE to soldier_info_mgr_my. The amounts stay in those
 * stores, so a check and a payment read the current state there. The methods ending in _etc build
 * on get_value_etc, whose -1 for an unknown kind makes the checks above them fail.
 */
#include "game/economy/goods_mgr.h"

#include "game/backpack/model/shop/shop_equipment_mgr.h"
#include "game/core/text/markup.h"
#include "game/device/assets/atlas_mgr.h"
#include "game/device/assets/sprite_name_common.h"
#include "game/device/lang/lang_mgr.h"
#include "game/device/lang/util_lang.h"
#include "game/economy/reward_data.h"
#include "game/modes/stage/stage_info_mgr.h"
#include "game/roster/soldiers/soldier_info_mgr.h"
#include "game/save/stores/user_info_mgr.h"
#include "game/ui/notices/notice_mgr.h"

namespace ns_goods {

using ns_reward::reward_enum;
using ns_shop_equipment::shop_equipment_mgr;
using ns_stage::stage_info_mgr;
using ns_user::user_info_mgr;
using goods_type_etc = goods_enum::goods_type_etc;

// The popup flag matters for GOODS_ETC alone; a shortage of GOODS or pieces gives a plain false
// here.
bool goods_mgr::has_goods(const ns_reward::reward_data& in_cost, bool in_use_shortage_popup) {
    if (in_cost.is_valid() && in_cost.type() == reward_enum::type::GOODS_ETC) {
        // value_int() rounds up, so a cost of 2.5 food needs 3.
        if (has_goods_etc(static_cast<goods_type_etc>(in_cost.index()), in_cost.value_int())) return true;
        if (in_use_shortage_popup) show_shortage_popup(in_cost.type(), in_cost.index(), in_cost.value());
        return false;
    }
    if (in_cost.type() == reward_enum::type::SOLDIER_PIECE)
        return ns_unit::soldier::soldier_info_mgr_my::instance().has_count(in_cost.index(),
                                                                           in_cost.value_int());
    // An invalid GOODS_ETC cost skips the first branch and ends here, without a popup.
    if (!in_cost.is_valid() || in_cost.type() != reward_enum::type::GOODS) return false;
    auto goods = static_cast<goods_enum::goods_type>(in_cost.index());
    // AD counts as payable without a look at any balance. The END bound keeps an index outside the
    // enum from reaching user_info_mgr.
    return goods == goods_enum::goods_type::AD ||
           (goods < goods_enum::goods_type::END &&
            user_info_mgr::instance().has_goods(goods, in_cost.value()));
}

// True means that the store took the payment. in_need_after_process matters to GOODS alone, and
// in_reason is not used for pieces.
bool goods_mgr::sub_goods(const ns_reward::reward_data& in_cost, bool in_need_after_process,
                          bool in_use_shortage_popup, std::string_view in_reason) {
    if (in_cost.type() == reward_enum::type::GOODS_ETC) {
        // has_goods comes first because it can open the shortage popup; sub_goods_etc repeats the
        // check but stays silent.
        return has_goods(in_cost, in_use_shortage_popup) &&
               sub_goods_etc(static_cast<goods_type_etc>(in_cost.index()), in_cost.value_int(), in_reason);
    }
    if (in_cost.type() == reward_enum::type::SOLDIER_PIECE)
        return ns_unit::soldier::soldier_info_mgr_my::instance().sub_count(in_cost.index(),
                                                                           in_cost.value_int());
    // No has_goods call here: user_info_mgr gets the popup flag, and its result decides.
    return in_cost.is_valid() && in_cost.type() == reward_enum::type::GOODS &&
           user_info_mgr::instance().sub_goods(static_cast<goods_enum::goods_type>(in_cost.index()),
                                               in_cost.value(), in_need_after_process, in_use_shortage_popup,
                                               in_reason);
}

bool goods_mgr::add_goods_etc(goods_type_etc in_kind, int in_value, std::string_view) {
    // For coins the result is that of shop_equipment_mgr.
    if (in_kind == goods_type_etc::COIN) return shop_equipment_mgr::instance().add_coin(in_value);
    if (in_kind != goods_type_etc::FOOD || in_value <= 0) return false;
    // set_food takes the new total, not the change: 5 added to 20 writes 25.
    stage_info_mgr::instance().set_food(get_value_etc(in_kind) + in_value);
    return true;
}

bool goods_mgr::sub_goods_etc(goods_type_etc in_kind, int in_value, std::string_view) {
    if (!has_goods_etc(in_kind, in_value)) return false;
    if (in_kind == goods_type_etc::COIN) return shop_equipment_mgr::instance().sub_coin(in_value);
    // What gets here is FOOD, since has_goods_etc has turned unknown kinds away. It has also made
    // sure that enough is held, so the total can't fall below 0: 20 less 20 writes 0.
    stage_info_mgr::instance().set_food(get_value_etc(in_kind) - in_value);
    return true;
}

bool goods_mgr::has_goods_etc(goods_type_etc in_kind, int in_value) const {
    // The test for above 0 also guards the unknown kinds: with an amount of -1, their -1 would
    // otherwise pass as enough.
    return in_value > 0 && get_value_etc(in_kind) >= in_value;
}

int goods_mgr::get_value_etc(goods_type_etc in_kind) const {
    if (in_kind == goods_type_etc::COIN) return shop_equipment_mgr::instance().get_coin();
    return in_kind == goods_type_etc::FOOD ? stage_info_mgr::instance().food() : -1;
}

// Gives -1 for a type that is neither GOODS nor GOODS_ETC and for a negative GOODS index, so
// callers must tell -1 from an empty balance of 0.
int64_t goods_mgr::get_value(reward_enum::type in_type, int in_index) const {
    if (in_type == reward_enum::type::GOODS_ETC) return get_value_etc(static_cast<goods_type_etc>(in_index));
    if (in_type != reward_enum::type::GOODS || in_index < 0) return -1;
    return user_info_mgr::instance().get_goods(static_cast<goods_enum::goods_type>(in_index));
}

// Big-number goods are read from their own getter; the rest go through get_value, so its -1 comes
// back as a BBNumber.
BBNumber goods_mgr::get_value_infinity(reward_enum::type in_type, int in_index) const {
    // The cast means something for GOODS alone, which is why the type is tested before goods is
    // used.
    auto goods = static_cast<goods_enum::goods_type>(in_index);
    if (in_type == reward_enum::type::GOODS && is_infinity_goods(goods))
        return user_info_mgr::instance().get_goods_infinity(goods);
    return get_value(in_type, in_index);
}

bool goods_mgr::show_shortage_popup(reward_enum::type in_type, int in_index, int64_t in_value) {
    // The explicit BBNumber selects the other overload; passing in_value as it is would call this
    // one again without end.
    return show_shortage_popup(in_type, in_index, BBNumber(in_value));
}

// Serves the run's goods alone and gives false for other types. It checks no balance, so the
// caller must have found the shortage.
bool goods_mgr::show_shortage_popup(reward_enum::type in_type, int in_index, BBNumber in_value) {
    if (in_type != reward_enum::type::GOODS_ETC) return false;
    // Any kind other than COIN is named as food.
    const bool is_coin = static_cast<goods_type_etc>(in_index) == goods_type_etc::COIN;
    const std::string& name = lang_mgr::instance().get_text(is_coin ? "GOODS_COIN" : "GOODS_FOOD");
    const std::string held = str_color(std::to_string(get_value(in_type, in_index)), "#FF0000");
    // The held amount is in red and the needed one is left plain. The second argument is
    // deliberately blank, and dropping it would shift the two amounts to other placeholders.
    return ns_notice::notice_mgr::instance().show_error_notice_using_str(
        format_text(util_lang::str_not_enough_goods(0), name, "", held, in_value.ToString()));
}

// This list decides which getter get_value_infinity uses and whether reward_mgr::str_value keeps
// an amount uncut, so adding a type changes both.
bool goods_mgr::is_infinity_goods(goods_enum::goods_type in_type) {
    using type = goods_enum::goods_type;
    return in_type == type::GOLD || in_type == type::EQUIPMENT_HERO_LEVELUP_ATK ||
           in_type == type::EQUIPMENT_HERO_LEVELUP_DEF || in_type == type::EQUIPMENT_HERO_LEVELUP_HIT;
}

const sprite* goods_mgr::get_pic_goods(goods_enum::goods_type in_type) const {
    using type = goods_enum::goods_type;
    using name = ns_atlas::sprite_name_common;
    // Each row names its goods, so the rows can stand in any order and the enum can be renumbered.
    // A type without a row has no picture.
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
        // The picture is looked up in the COMMON atlas, so a new row needs a sprite name from
        // there.
        if (goods == in_type)
            return ns_atlas::atlas_mgr::instance().get_sprite(ns_atlas::atlas_enum::type::COMMON, picture);
    }
    return nullptr;
}

}  // namespace ns_goods
