/*
 * Keeps a table of package effects and turns each one's state into texts and button actions. init
 * fills items_, and the lookups by type go through get_data, so an unknown type ends as null, an
 * empty text, a NOT_READY state or false. get_state asks the row's own function each time and
 * stores nothing. Callers hand that state to str_state and str_btn, while on_click fetches a fresh
 * one to choose between the shop, the detail popup and a notice.
 */
#include "game/commerce/offers/package_effect_mgr.h"

#include "engine/base/format_text.h"
#include "game/commerce/purchases/iap_info_mgr.h"
#include "game/commerce/purchases/iap_mgr.h"
#include "game/commerce/shops/shop_mgr.h"
#include "game/commerce/sign_in/platform_mgr.h"
#include "game/core/time/time_mgr.h"
#include "game/device/assets/atlas_mgr.h"
#include "game/device/lang/lang_mgr.h"
#include "game/ui/notices/notice_mgr.h"
#include "game/ui/popups/popup_index.h"
#include "game/ui/popups/popup_mgr.h"

CREATE_MANAGER(ns_iap::package_effect_mgr)

namespace ns_iap {

namespace {

using effect_state = package_effect_enum::state;

// For effects without a time limit. remain_sec and is_rebuy_enable keep their defaults, so once
// applied the effect cannot be bought again.
package_effect_state state_permanent(bool in_is_applied) {
    return {in_is_applied ? effect_state::APPLIED : effect_state::NOT_APPLIED};
}

void show_coming_soon() {
    ns_notice::notice_mgr::instance().show_notice(lang_mgr::instance().get_text("COMING_SOON"));
}

}  // namespace

bool package_effect_state::is_applied() const {
    return state == effect_state::APPLIED || state == effect_state::APPLIED_REMAIN;
}

// APPLIED_REMAIN with is_rebuy_enable counts both as applied and as open to action, so callers
// that test both must mind the order. NOT_READY counts as neither.
bool package_effect_state::is_action_enable() const {
    return state == effect_state::NOT_APPLIED || state == effect_state::EVENT ||
           (state == effect_state::APPLIED_REMAIN && is_rebuy_enable);
}

// The order of these calls is the order in which visible_type_list returns the effects.
void package_effect_mgr::init() {
    add({type::AD_FREE, "AD_FREE", "icon_ads",
         [] { return state_permanent(iap_info_mgr::instance().has_ad_free()); }});
    add({type::BACKPACK, "BACKPACK", "bag", [] { return state_permanent(false); }});
    add({type::MASTER_PASS, "MASTER_PASS", "medal", [] { return state_permanent(false); }});
    // Without a state function get_state reports NOT_READY, so a click on this effect ends in the
    // "coming soon" notice.
    add({type::DUNGEON_EXPLORER, "DUNGEON_EXPLORER", "unlock_dungeon_mimic"});
    add({type::SANDMAN, "SANDMAN", "hourglass"});
    add({type::GUILD_PERMIT, "GUILD_PERMIT", "icon_guild_rank"});
    // The empty braces fill the place of the state function, so that the action can follow it.
    add({type::PARADE, "PARADE", "roguelike_1", {}, package_effect_enum::action::PARADE});
}

const package_effect_data* package_effect_mgr::get_data(type in_type) const {
    const auto found = std::ranges::find(items_, in_type, &package_effect_data::type);
    // The pointer leads into items_, so a later add may leave it dangling. If a type was added
    // twice, the first row wins.
    return found == items_.end() ? nullptr : &*found;
}

const iap_data* package_effect_mgr::get_product(type in_type) const {
    const auto* effect = get_data(in_type);
    // Null for an unknown effect as well as for one whose package is not in the catalogue.
    // is_visible rests on this.
    return effect ? iap_mgr::instance().get_data(effect->iap_index) : nullptr;
}

package_effect_state package_effect_mgr::get_state(type in_type) const {
    const auto* effect = get_data(in_type);
    // The function is tested first because calling an empty std::function throws.
    return effect && effect->func_state ? effect->func_state() : package_effect_state();
}

std::vector<package_effect_enum::type> package_effect_mgr::visible_type_list() const {
    std::vector<type> types;
    for (const auto& each : items_) {
        if (is_visible(each.type)) types.push_back(each.type);
    }
    return types;
}

const sprite* package_effect_mgr::get_icon(type in_type) const {
    const auto* effect = get_data(in_type);
    return effect && !effect->icon.empty()
               ? ns_atlas::atlas_mgr::instance().get_sprite(ns_atlas::atlas_enum::type::COMMON, effect->icon)
               : nullptr;
}

std::string package_effect_mgr::str_name(type in_type) const {
    const auto* effect = get_data(in_type);
    // The id AD_FREE reads the key PACKAGE_EFFECT_NAME_AD_FREE.
    return effect ? lang_mgr::instance().get_text(format_text("PACKAGE_EFFECT_NAME_{}", effect->id))
                  : std::string();
}

std::string package_effect_mgr::str_desc(type in_type) const {
    const auto* effect = get_data(in_type);
    return effect ? lang_mgr::instance().get_text(format_text("PACKAGE_EFFECT_DESC_{}", effect->id))
                  : std::string();
}

std::string package_effect_mgr::str_cost(type in_type) const {
    const iap_data* product = get_product(in_type);
    return product ? product->cost() : std::string();
}

std::string package_effect_mgr::str_state(const package_effect_state& in_state) {
    const auto& lang = lang_mgr::instance();
    // EVENT and NOT_READY are handled before the is_applied test, since neither counts as applied
    // and both would otherwise read as "not applied".
    if (in_state.state == effect_state::EVENT) return {};
    if (in_state.state == effect_state::NOT_READY) return lang.get_text("PACKAGE_EFFECT_NOT_READY");
    if (!in_state.is_applied()) return lang.get_text("PACKAGE_EFFECT_NOT_APPLIED");

    std::string text = lang.get_text("PACKAGE_EFFECT_APPLIED");
    // The remaining time is appended in brackets only when some is left. A permanent effect shows
    // the plain text.
    if (in_state.state == effect_state::APPLIED_REMAIN && in_state.remain_sec > 0) {
        using ns_time::time_mgr;
        const std::string time = time_mgr::str_time(time_mgr::type::RECORD, in_state.remain_sec,
                                                    "TIME_REMAIN", {.need_sec_ceiling = true});
        text += " (" + time + ")";
    }
    return text;
}

std::string package_effect_mgr::str_btn(type in_type, const package_effect_state& in_state) const {
    const auto* effect = get_data(in_type);
    if (!effect) return {};
    const auto& lang = lang_mgr::instance();
    // This action leads somewhere instead of selling, so its label does not depend on the state.
    if (effect->action == package_effect_enum::action::PARADE) return lang.get_text("TAKE_INFO_MOVE");
    // "BUY_COMPLETE" needs an applied effect that cannot be bought again. An APPLIED_REMAIN effect
    // with rebuy enabled keeps "BUY2", and so does one that is NOT_READY.
    return lang.get_text(in_state.is_applied() && !in_state.is_action_enable() ? "BUY_COMPLETE" : "BUY2");
}

void package_effect_mgr::on_click(type in_type) {
    const package_effect_state state = get_state(in_type);
    // Tested before is_applied, so that an effect that can be bought again leads to the shop and
    // not to its details.
    if (state.is_action_enable())
        do_action(in_type);
    else if (state.is_applied())
        show_detail(in_type);
    else
        show_coming_soon();
}

bool package_effect_mgr::do_action(type in_type) {
    using ns_shop::shop_enum;
    using ns_shop::shop_mgr;
    const auto* effect = get_data(in_type);
    if (!effect) return false;
    // The notice is all that happens for this action: the return below then gives false, as it
    // needs SHOP_PACKAGE.
    if (effect->action == package_effect_enum::action::PARADE) show_coming_soon();
    return effect->action == package_effect_enum::action::SHOP_PACKAGE &&
           shop_mgr::check_unlock(shop_enum::page_type::SHOP, true) &&
           shop_mgr::instance().show_shop_page(shop_enum::page_type::SHOP,
                                               shop_enum::part_shop_type::PACKAGE);
}

bool package_effect_mgr::show_detail(type in_type) {
    return get_data(in_type) && ns_popup::popup_mgr::instance().show(
                                    ns_popup::popup_enum::index::PACKAGE_EFFECT_DETAIL, {in_type});
}

bool package_effect_mgr::buy(type in_type) {
    const iap_data* product = get_product(in_type);
    // With a product the purchase starts directly. Without one the effect's own action is used,
    // which for most rows leads to the package part of the shop.
    return product ? ns_platform::platform_mgr::instance().iap_buy(product) : do_action(in_type);
}

}  // namespace ns_iap
