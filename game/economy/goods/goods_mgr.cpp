/*
 * Uses a reward's type to choose the store that checks, takes or reports an amount. has_goods and
 * sub_goods cover stored goods, soldiers with their pieces, and the run's coins and food, while
 * add_goods and set_goods take stored goods alone. A cost that can't be met may end in
 * show_shortage_popup, which picks a help popup, the way to the shop or a plain notice. The
 * methods ending in _etc work on the current run, and their checks all rest on get_value_etc.
 */
#include "game/economy/goods/goods_mgr.h"

#include "engine/base/format_text.h"
#include "game/backpack/model/shop/shop_equipment_mgr.h"
#include "game/commerce/shops/shop_mgr.h"
#include "game/core/numbers/random.h"
#include "game/core/text/markup.h"
#include "game/core/text/number_texts.h"
#include "game/device/lang/lang_mgr.h"
#include "game/device/lang/util_lang.h"
#include "game/economy/goods/goods_type.h"
#include "game/economy/goods/util_str.h"
#include "game/economy/rewards/reward_mgr.h"
#include "game/economy/rewards/reward_type.h"
#include "game/meta/collections/cosmetics/profile_mgr.h"
#include "game/meta/collections/cosmetics/skin_mgr.h"
#include "game/modes/stage/stage_info_mgr.h"
#include "game/roster/soldiers/soldier_info_mgr.h"
#include "game/save/stores/user_info_mgr.h"
#include "game/ui/notices/notice_mgr.h"
#include "game/ui/popups/popup_index.h"
#include "game/ui/popups/popup_mgr.h"

CREATE_MANAGER(ns_goods::goods_mgr)

namespace ns_goods {

using ns_popup::popup_enum;
using ns_popup::popup_mgr;
using ns_reward::reward_data;
using ns_shop_equipment::shop_equipment_mgr;
using ns_stage::stage_info_mgr;
using ns_unit::soldier::soldier_info_mgr_my;
using ns_user::user_info_mgr;

// Guards the cast to goods_type: the index must lie from 0 up to, but not including, END.
static bool is_stored_goods(goods_mgr::reward_type in_type, int in_index) {
    return in_type == goods_mgr::reward_type::GOODS && in_index >= 0 &&
           in_index < static_cast<int>(goods_enum::goods_type::END);
}

bool goods_mgr::has_goods(const reward_data& in_cost, bool in_use_shortage_popup) {
    if (!in_cost.is_valid()) return false;
    // An ad has no owned amount to compare, so it counts as affordable before any store is asked.
    if (in_cost.is(goods_type::AD)) return true;

    const int index = in_cost.index();
    bool has_enough = false;
    switch (in_cost.type()) {
        case reward_type::GOODS:
            // An index that names no stored goods is a bad request and not a shortage, so it
            // returns without a popup.
            if (!is_stored_goods(in_cost.type(), index)) return false;
            has_enough = user_info_mgr::instance().has_goods(static_cast<goods_type>(index), in_cost.value());
            break;
        case reward_type::SOLDIER:
        case reward_type::SOLDIER_PIECE:
            // Soldiers and their pieces share one count for each soldier index; get_value reads
            // the same one.
            has_enough = soldier_info_mgr_my::instance().has_count(index, static_cast<int>(in_cost.value()));
            break;
        case reward_type::GOODS_ETC:
            has_enough = has_goods_etc(static_cast<goods_type_etc>(index), in_cost.value_int());
            break;
        default: return false;
    }
    if (!has_enough && in_use_shortage_popup) show_shortage_popup(in_cost.type(), index, in_cost.value());
    return has_enough;
}

bool goods_mgr::sub_goods(const reward_data& in_cost, std::string_view in_reason,
                          bool in_use_shortage_popup) {
    if (!in_cost.is_valid()) return false;

    const int index = in_cost.index();
    bool did_pay = false;
    switch (in_cost.type()) {
        case reward_type::GOODS:  // the store shows the shortage itself
            return user_info_mgr::instance().sub_goods(static_cast<goods_type>(index), in_cost.value(),
                                                       in_reason,
                                                       {.use_shortage_popup = in_use_shortage_popup});
        case reward_type::SOLDIER:
        case reward_type::SOLDIER_PIECE:
            did_pay = soldier_info_mgr_my::instance().sub_count(index, static_cast<int>(in_cost.value()));
            break;
        case reward_type::GOODS_ETC:
            did_pay = sub_goods_etc(static_cast<goods_type_etc>(index), in_cost.value_int(), in_reason);
            break;
        default: return false;
    }
    // Reached only for soldiers, pieces and run goods. Stored goods have returned above, so the
    // player doesn't get two popups for one shortage.
    if (!did_pay && in_use_shortage_popup) show_shortage_popup(in_cost.type(), index, in_cost.value());
    return did_pay;
}

bool goods_mgr::add_goods(reward_type in_type, int in_index, BBNumber in_value, std::string_view in_reason) {
    // A negative amount is refused, so adding can't be used to take goods away; 0 is passed on to
    // the store.
    return is_stored_goods(in_type, in_index) && in_value >= 0 &&
           user_info_mgr::instance().add_goods(static_cast<goods_type>(in_index), in_value, in_reason);
}

bool goods_mgr::set_goods(reward_type in_type, int in_index, BBNumber in_value, std::string_view in_reason) {
    return is_stored_goods(in_type, in_index) &&
           user_info_mgr::instance().set_goods(static_cast<goods_type>(in_index), in_value, in_reason);
}

bool goods_mgr::reset() {
    user_info_mgr::instance().reset();
    return true;
}

// ---- the run's goods

bool goods_mgr::add_goods_etc(goods_type_etc in_kind, int in_value, std::string_view) {
    if (in_kind == goods_type_etc::COIN) return shop_equipment_mgr::instance().add_coin(in_value);
    if (in_kind != goods_type_etc::FOOD || in_value <= 0) return false;
    // Food is read, raised and written back: 5 held and 3 added sets 8. The kind is known to be
    // FOOD here, so the read can't return the -1 for unknown kinds.
    stage_info_mgr::instance().set_food(get_value_etc(in_kind) + in_value);
    return true;
}

bool goods_mgr::sub_goods_etc(goods_type_etc in_kind, int in_value, std::string_view) {
    // Rules out unknown kinds and amounts of 0 or less as well as shortages. What remains after
    // the coin line is therefore food, and the subtraction can't take it below 0.
    if (!has_goods_etc(in_kind, in_value)) return false;
    if (in_kind == goods_type_etc::COIN) return shop_equipment_mgr::instance().sub_coin(in_value);
    stage_info_mgr::instance().set_food(get_value_etc(in_kind) - in_value);
    return true;
}

bool goods_mgr::has_goods_etc(goods_type_etc in_kind, int in_value) const {
    // The test for above 0 also protects against the -1 that get_value_etc gives for an unknown
    // kind; without it, a request for -1 would pass as -1 >= -1.
    return in_value > 0 && get_value_etc(in_kind) >= in_value;
}

int goods_mgr::get_value_etc(goods_type_etc in_kind) const {
    if (in_kind == goods_type_etc::COIN) return shop_equipment_mgr::instance().get_coin();
    return in_kind == goods_type_etc::FOOD ? stage_info_mgr::instance().food() : -1;
}

// ---- owned amounts

int64_t goods_mgr::get_value(reward_type in_type, int in_index) const {
    if (in_index < 0) return -1;
    switch (in_type) {
        case reward_type::GOODS:
            return user_info_mgr::instance().get_goods(static_cast<goods_type>(in_index));
        case reward_type::SOLDIER:
        case reward_type::SOLDIER_PIECE: return soldier_info_mgr_my::instance().get_count(in_index);
        // Cosmetics are owned or not, so the answer is 1 or 0.
        case reward_type::PROFILE: return ns_profile::profile_info_mgr_my::instance().is_exist(in_index);
        case reward_type::PROFILE_FRAME:
            return ns_profile_frame::profile_frame_info_mgr_my::instance().is_exist(in_index);
        case reward_type::SKIN: return ns_skin::skin_info_mgr_my::instance().is_exist(in_index);
        // The two ad types read their index as a goods_type_etc, so they report the coins or food
        // that the run holds now.
        case reward_type::GOODS_ETC:
        case reward_type::AD_INVEN_SHOP_COIN:
        case reward_type::AD_STAGE_FOOD_HELP: return get_value_etc(static_cast<goods_type_etc>(in_index));
        default: return -1;
    }
}

// Reads any kind at its full size: big-number goods come from their own getter, because get_value
// gives 0 for them. No type or a negative index gives 0 here, unlike get_value's -1, but a type
// that get_value doesn't count still comes through as -1.
BBNumber goods_mgr::get_value_infinity(reward_type in_type, int in_index) const {
    if (in_type == reward_type::NONE || in_index < 0) return 0;
    if (ns_reward::reward_mgr::is_infinity_goods(in_type, in_index))
        return user_info_mgr::instance().get_goods_infinity(static_cast<goods_type>(in_index));
    return get_value(in_type, in_index);
}

// ---- kinds

bool goods_mgr::is_infinity_goods(goods_type in_type) {
    // The random stone isn't listed, since it stands for one of the three stones and
    // convert_goods_type turns it into one.
    return in_type == goods_type::GOLD || in_type == goods_type::EQUIPMENT_HERO_LEVELUP_ATK ||
           in_type == goods_type::EQUIPMENT_HERO_LEVELUP_DEF ||
           in_type == goods_type::EQUIPMENT_HERO_LEVELUP_HIT;
}

bool goods_mgr::is_save_enable_goods(goods_type in_type) {
    return in_type != goods_type::NONE && in_type != goods_type::CASH && in_type != goods_type::AD;
}

// Each call rolls anew for the random stone. Convert once and keep the result where the same stone
// must be both shown and added.
goods_enum::goods_type goods_mgr::convert_goods_type(goods_type in_type) {
    return in_type == goods_type::EQUIPMENT_HERO_LEVELUP_RANDOM ? random_equipment_hero_levelup() : in_type;
}

goods_enum::goods_type goods_mgr::random_equipment_hero_levelup() {
    constexpr goods_type STONES[] = {goods_type::EQUIPMENT_HERO_LEVELUP_ATK,
                                     goods_type::EQUIPMENT_HERO_LEVELUP_DEF,
                                     goods_type::EQUIPMENT_HERO_LEVELUP_HIT};
    // The limit follows the array's length, so a stone added to STONES joins the roll by itself;
    // is_infinity_goods keeps a separate list.
    return STONES[random_value(0, static_cast<int>(std::size(STONES)))];
}

// ---- popups

bool goods_mgr::show_shortage_popup(reward_type in_type, int in_index, BBNumber in_value) {
    if (in_type == reward_type::NONE) return false;
    // Serves only to ask which kind of goods is missing, so its amount of 1 is no part of the
    // message; the needed amount is in_value.
    const reward_data missing(in_type, in_index, 1);
    if (missing.is(goods_type::PICK_KEY_SOLDIER))
        return popup_mgr::instance().show(popup_enum::index::GOODS_PICK_KEY_HELP);
    if (missing.is_dia()) return show_shortage_popup_dia();

    // Takes the big-number reading, because get_value would show gold and the level-up stones as 0
    // owned.
    const auto [owned, needed] =
        util_str::str_owned_and_needed(get_value_infinity(in_type, in_index), in_value);
    // get_lang_type picks the sentence that suits the goods' name; the name, the highlighted owned
    // amount and the needed amount then fill it.
    return ns_notice::notice_mgr::instance().show_error_notice_using_str(format_text(
        util_lang::str_not_enough_goods(get_lang_type(in_type, in_index)),
        ns_reward::reward_mgr::instance().str_reward(in_type, in_index), "", str_alert(owned), needed));
}

// The move towards the shop sits in the callback given to the popup, so the returned value tells
// about showing the popup and not about the player's answer.
bool goods_mgr::show_shortage_popup_dia() {
    const auto& lang = lang_mgr::instance();
    return popup_mgr::instance().show_common_confirm_popup(
        lang.get_text("NOT_ENOUGH_GOODS_TITLE"), lang.get_text("SHOP_DIA_MOVE_CONFIRM"), *this,
        [] { ns_shop::shop_mgr::instance().hide_popup_before_shop_show(); }, lang.get_text("MOVE"));
}

bool goods_mgr::show_overview() { return popup_mgr::instance().show(popup_enum::index::GOODS_OVERVIEW); }

}  // namespace ns_goods
