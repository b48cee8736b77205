/*
 * Decides which catalogue products may be shown and bought, and carries out the local side of a
 * finished purchase. The checks build on each other: on sale, then shown, then below the buy
 * limit, using the row, its run-time terms and the buy counts. Completion shows the contents,
 * raises the count, updates the player's purchase records, forces a save and then tells the
 * listeners. The rest picks the purchase tier and prepares texts, pictures and popups for the
 * shop.
 */
#include "game/commerce/purchases/iap_mgr.h"

#include "engine/base/format_text.h"
#include "game/app/game_info_mgr.h"
#include "game/app/scenes/scene_index.h"
#include "game/app/scenes/scene_mgr.h"
#include "game/battle/abilities/formula/formula_mgr.h"
#include "game/commerce/offers/iap_condition_mgr.h"
#include "game/commerce/purchases/iap_info_mgr.h"
#include "game/commerce/shops/shop_mgr.h"
#include "game/commerce/sign_in/platform_mgr.h"
#include "game/core/text/markup.h"
#include "game/core/time/time_mgr.h"
#include "game/device/assets/atlas_mgr.h"
#include "game/device/lang/lang_enum.h"
#include "game/device/lang/lang_mgr.h"
#include "game/device/lang/util_lang.h"
#include "game/economy/rewards/reward_mgr.h"
#include "game/economy/rewards/reward_type.h"
#include "game/liveops/attendance/attendance_connect_mgr.h"
#include "game/liveops/event_season/event_routine_mgr.h"
#include "game/save/logs/log_enum.h"
#include "game/save/logs/log_event_mgr.h"
#include "game/save/save_data_mgr.h"
#include "game/save/stores/record_info_mgr.h"
#include "game/social/mail/message_box_connect_mgr.h"
#include "game/ui/notices/refuse.h"
#include "game/ui/popups/popup_index.h"
#include "game/ui/popups/popup_mgr.h"

CREATE_MANAGER(ns_iap::iap_mgr)

namespace ns_iap {

const iap_data* iap_mgr::get_data(int in_list_index) const {
    return local_iap_data::instance().get_data_using_list_index(in_list_index);
}

const iap_data* iap_mgr::get_data(std::string_view in_product_id) const {
    return local_iap_data::instance().get_data(in_product_id);
}

// Both halves are needed: the server's limits, DIA prices and contents, and the store's own start.
bool iap_mgr::did_init_all() const {
    return did_reward_set_ && ns_platform::platform_mgr::instance().did_iap_init();
}

// ---- buying

bool iap_mgr::is_show_enable(const iap_data& in_product) const {
    if (!in_product.buy_enable()) return false;
    if (in_product.show_after_buy_ad_free == 1) return iap_info_mgr::instance().has_ad_free();
    return in_product.category != iap_enum::category::EVENT ||
           ns_event_routine::event_routine_info_mgr::instance().is_playing(in_product.event_type);
}

// A limit below 1 means unlimited. With a limit of 3, a count of 2 passes and a count of 3 is
// refused. The notices stand behind in_need_notice, so a silent check, as the free-product
// searches make, shows nothing.
bool iap_mgr::is_purchase_enable(const iap_data& in_product, bool in_need_notice) const {
    if (!is_show_enable(in_product)) return in_need_notice && ns_notice::refuse();
    const int limit = in_product.terms().buy_count_limit;
    return limit < 1 || iap_info_mgr::instance().get_buy_count(in_product.product_id) < limit ||
           (in_need_notice && ns_notice::refuse("BUY_ERROR_ALREADY"));
}

// Stops at the first free product of the category that can still be bought, which is enough to
// answer whether there is one.
bool iap_mgr::is_purchase_enable_free(iap_enum::category in_category) const {
    return std::ranges::any_of(local_iap_data::instance().rows(), [&](const iap_data* in_row) {
        return in_row->category == in_category && in_row->is_free() && is_purchase_enable(*in_row, false);
    });
}

bool iap_mgr::is_purchase_enable_free_all() const {
    return std::ranges::any_of(local_iap_data::instance().rows(), [&](const iap_data* in_row) {
        return in_row->is_free() && is_purchase_enable(*in_row, false);
    });
}

// The count rises before the event is raised, so a listener that asks is_purchase_enable sees the
// new state: a product with a limit of 1 then already reads as used up. The forced save also comes
// first, so it includes the records set here but nothing that a listener changes.
void iap_mgr::buy_complete(const iap_data& in_product, int in_count, bool in_is_cash) {
    auto& game = game_info_mgr::instance();
    // Only a value below 1 is raised; a larger one that is already stored stays.
    if (in_is_cash && game.iap_value() < 1) game.set_iap_value(1);
    show_contents(in_product, in_count);
    iap_info_mgr::instance().add_buy_count(in_product.product_id, in_count);
    ns_message_box::message_box_connect_mgr::instance().count_get_after_delay();
    if (in_is_cash)
        ns_attendance::attendance_connect_mgr::instance().refresh_special();
    else
        refresh_purchase_tier(in_product);
    if (in_product.category != iap_enum::category::FREE) {
        ns_log::log_event_mgr::instance().send(ns_log::log_enum::EVENT_FB_PURCHASE);
        ns_record::record_info_mgr::instance().set_did_buy_iap(true);
    }
    ns_save_data::save_data_mgr::instance().save_auto({.force = true});
    event_buy_succ.raise(in_product.index);
}

void iap_mgr::show_contents(const iap_data& in_product, int in_count) {
    if (in_product.category == iap_enum::category::PARADE) return;  // the reward track shows its own grant
    ns_reward::reward_data_list contents;
    // Builds a new list, because the terms hold the contents of a single purchase and must stay
    // unchanged. A reward of 100 bought 3 times is shown as 300.
    for (const auto& each : in_product.terms().reward_list.items())
        contents.add_item({each.type(), each.index(), each.value() * in_count});

    // Contents of conditional offers go to the offer manager first. The common result popup
    // follows only in a judge version during the GAME scene; otherwise the method ends here.
    if (in_product.category == iap_enum::category::CONDITION) {
        ns_iap_condition::iap_condition_mgr::instance().do_process_after_reward(contents);
        const bool is_reviewed_in_game = game_info_mgr::instance().is_judge_version() &&
                                         ns_scene::scene_mgr::instance().get_current_battle_scene_index() ==
                                             ns_scene::scene_enum::index::GAME;
        if (!is_reviewed_in_game) return;
    }
    ns_reward::reward_mgr::instance().show_take_result_popup_iap(contents, {.is_from_mailbox = true});
}

// ---- the purchase tier

bool iap_mgr::refresh_purchase_tier(const iap_data& in_product) {
    auto& game = game_info_mgr::instance();
    if (in_product.tier <= std::max(game.purchase_tier(), 0)) return false;
    game.set_purchase_tier(in_product.tier);
    return true;
}

// Finds the highest catalogue tier below the current one. With products of tiers 1, 2 and 5, a
// player at 5 drops to 2 and then to 1; after that nothing above 0 is left, so the tier stays and
// the result is false.
bool iap_mgr::set_purchase_tier_down() {
    auto& game = game_info_mgr::instance();
    int below = 0;
    for (const iap_data* row : local_iap_data::instance().rows()) {
        if (row->tier < game.purchase_tier()) below = std::max(below, row->tier);
    }
    if (below > 0) game.set_purchase_tier(below);
    return below > 0;
}

// ---- display

const sprite* iap_mgr::get_pic_dia(int in_index) {
    const bool is_pack = in_index >= 0 && in_index < static_cast<int>(iap_enum::index::END);
    if (!is_pack && (in_index == -1 || !game_info_mgr::instance().is_judge_version())) return nullptr;
    return ns_atlas::atlas_mgr::instance().get_sprite(
        ns_atlas::atlas_enum::type::COMMON, format_text("shop_goods_dia_{}", is_pack ? in_index + 1 : 1));
}

std::string iap_mgr::str_cost(const iap_data& in_product) {
    return in_product.is_free() ? lang_mgr::instance().get_text("FREE") : in_product.cost();
}

// A factor of 1 or less adds nothing and gives an empty text. German puts the x after the number,
// the other languages before it.
std::string iap_mgr::str_bonus(float in_bonus) {
    if (in_bonus <= 1) return {};
    const std::string number = util_lang::str_decimal_point(in_bonus);
    return util_lang::current() == lang_enum::lang_type::GER ? number + "x" : "x" + number;
}

std::string iap_mgr::str_time_reset(ns_shop::shop_enum::reset_type in_reset_type) {
    return ns_time::time_mgr::str_time(ns_time::time_enum::type::NUM,
                                       ns_shop::shop_mgr::get_cooltime_reset_remain_sec_view(in_reset_type),
                                       "BUY_ENABLE_TIME_RESET");
}

int iap_mgr::get_skin_index(const ns_reward::reward_data_list& in_contents) {
    for (const auto& each : in_contents.items()) {
        if (each.type() == ns_reward::reward_enum::type::SKIN) return each.index();
    }
    return -1;
}

// Without a title there is nothing to name in the message, so no popup is opened and the result is
// false.
bool iap_mgr::show_buy_succ_popup(std::string_view in_title) {
    const auto& lang = lang_mgr::instance();
    return !in_title.empty() &&
           ns_popup::popup_mgr::instance().show_common_popup(
               lang.get_text("BUY"), format_text(lang.get_text("BUY_NOTICE"), str_emphasis(in_title)));
}

bool iap_mgr::show_package_effect_ad_free() {
    return ns_shop::shop_mgr::instance().show_package_detail_ad_free();
}

bool iap_mgr::show_package_effect_soldier() {
    return ns_popup::popup_mgr::instance().show(ns_popup::popup_enum::index::SHOP_PACKAGE_OVERVIEW);
}

// The bonus grows with each purchase: a ratio of 0.1 bought 3 times gives 0.3. A count or ratio of
// 0 or less gives 0, so it can't turn into a deduction.
float iap_mgr::calc_ratio_gold_add_using_buff_30(int in_buy_count) {
    using ns_formula::formula_mgr;
    const float ratio =
        formula_mgr::instance().get_value_float(formula_mgr::index::PACKAGE_BUFF_30_GOLD_ADD_A);
    return in_buy_count > 0 && ratio > 0 ? ratio * static_cast<float>(in_buy_count) : 0;
}

}  // namespace ns_iap
