/*
 * Takes a shop row from the question to the player through to the goods. buy_confirm() shows the
 * name, goods and price, and its yes button runs buy_internal(), which makes its own checks
 * because counts and ownership may have changed meanwhile. From there a DIA row goes to
 * iap_connect_mgr, and any other row to pay_and_grant(), which pays, grants, counts, saves and
 * shows the result in one go. The popup and the grant both build their list with
 * make_reward_list(), so they follow the same conversion rule.
 */
#include "game/commerce/shops/util_buy.h"

#include "engine/base/format_text.h"
#include "game/commerce/purchases/iap_connect_mgr.h"
#include "game/commerce/shops/shop_mgr.h"
#include "game/core/text/markup.h"
#include "game/device/lang/lang_mgr.h"
#include "game/economy/goods/payment.h"
#include "game/economy/rewards/reward_claim.h"
#include "game/economy/rewards/reward_mgr.h"
#include "game/economy/rewards/reward_type.h"
#include "game/liveops/quest/quest_info_mgr.h"
#include "game/roster/soldiers/soldier_info_mgr.h"
#include "game/roster/soldiers/soldier_mgr.h"
#include "game/save/save_data_mgr.h"
#include "game/ui/notices/notice_mgr.h"
#include "game/ui/notices/refuse.h"
#include "game/ui/popups/popup_index.h"
#include "game/ui/popups/popup_mgr.h"
#include "game/ui/popups/question.h"

namespace ns_shop::util_buy {

using ns_notice::notice_mgr;
using ns_notice::refuse;
using ns_reward::reward_data;
using ns_reward::reward_data_list;
using ns_reward::reward_mgr;

namespace {

reward_data_list make_reward_list(const shop_data& in_row, int in_count) {
    const bool is_mileage = in_row.category == shop_enum::category::MILEAGE ||
                            in_row.category == shop_enum::category::MILEAGE_PICKUP;
    const reward_data_list rewards = in_row.reward_data_list(in_count);
    // Just the two mileage categories turn spare soldiers into pieces; elsewhere the rewards stay
    // as the row lists them.
    return is_mileage ? convert_soldier_owned(rewards) : rewards;
}

void show_bought(const reward_data_list& in_given, bool in_need_result) {
    const std::string& text = lang_mgr::instance().get_text("BUY_NOTICE_BRIEF");
    // Without the result popup, several rewards share one general text, while a single one is
    // shown itself. That last branch reads front(), so the list must hold a reward.
    if (in_need_result)
        reward_mgr::instance().show_take_result_popup(in_given);
    else if (in_given.count() > 1)
        notice_mgr::instance().show_notice(text);
    else
        notice_mgr::instance().show_notice_reward(in_given.items().front().str_reward(), text,
                                                  in_given.items().front(), true);
}

bool pay_and_grant(const shop_data& in_row, int in_count, std::string_view in_reason, bool in_need_result) {
    const reward_data_list rewards = make_reward_list(in_row, in_count);
    // Captures by reference, so it has to run before this function returns. Buying 5 at once adds
    // 5 to the row's count but 1 to the quest.
    const auto count_purchase = [&] {
        shop_mgr::instance().add_buy_count(in_row, in_count);
        if (in_row.category == shop_enum::category::PVP)
            ns_quest::quest_info_mgr::instance().add_count(
                ns_quest::quest_enum::condition::HONOR_SHOP_PURCHASE, 1);
    };
    reward_data_list given;
    if (in_row.is_ad()) {
        if (!ns_reward::claim(rewards, in_reason, given, count_purchase)) return refuse();
    } else {
        const auto bought =
            ns_goods::buy(in_row.cost_data(in_count), rewards, in_reason, given, count_purchase);
        // An unpaid purchase ends without a notice from here; one that could not be granted shows
        // the general refusal.
        if (bought == ns_goods::buy_result::NOT_PAID) return false;
        if (bought == ns_goods::buy_result::NOT_GRANTED) return refuse();
    }
    // The save is forced before anything is shown, as the goods and the buy count have changed by
    // now.
    ns_save_data::save_data_mgr::instance().save_auto({.force = true});
    show_bought(given, in_need_result);
    return true;
}

}  // namespace

bool buy_confirm(const shop_data& in_row, int in_count, bool in_need_result) {
    auto& shops = shop_mgr::instance();
    if (shops.is_buy_count_limit(in_row)) return false;
    const auto& lang = lang_mgr::instance();
    const std::string name = in_row.name_lang.empty() ? reward_mgr::instance().str_reward(
                                                            make_reward_list(in_row, in_count), 1, true)
                                                      : lang.get_text(in_row.name_lang);
    // The popup is answered later, so the callback keeps its own copies of the row and the
    // numbers; the caller's row may be gone by then.
    return ns_popup::popup_mgr::instance().show_common_confirm_popup(
        shops, {.title = lang.get_text("SHOP"),
                .text = format_text(lang.get_text("BUY_CONFIRM"), str_emphasis(name)),
                .label = lang.get_text("BUY"),
                .yes = [=] { buy_internal(in_row, in_count, in_need_result); },
                .goods = make_reward_list(in_row, in_count),
                .cost = in_row.cost_data(in_count)});
}

bool buy_internal(const shop_data& in_row, int in_count, bool in_need_result) {
    if (in_count < 1) return false;
    auto& shops = shop_mgr::instance();
    // A negative remainder means no limit. With 2 left, a count of 3 is refused as a whole, not
    // cut down to 2.
    if (const int remaining = shops.get_buy_count_remain(in_row); remaining >= 0 && in_count > remaining)
        return refuse("BUY_FAIL_COUNT");
    if (shop_mgr::has_reward_already(in_row.reward_data_list()) || !in_row.cost_data().is_valid())
        return refuse();

    // Row 12 bought with a count of 3 gives a reason that ends in "_buy_12_3".
    const std::string reason =
        format_text("{0}_buy_{1}_{2}", category_id(in_row.category), in_row.index, in_count);
    const bool is_bought =
        in_row.is_cost_dia()
            ? ns_iap::iap_connect_mgr::instance().purchase_using_dia(
                  {in_row.dia_product_id, in_count, reason, in_row.category, in_row.index}, false)
            : pay_and_grant(in_row, in_count, reason, in_need_result);
    if (!is_bought) return false;

    // For a DIA row this point means that the request was accepted for sending, not that the goods
    // have arrived.
    shops.event_refresh.raise(in_row.category, in_row.index);
    return true;
}

// With 10 pieces a copy, 3 copies of a soldier the player lacks become the soldier and 20 pieces;
// if he is owned, 30 pieces. A second entry for the same soldier finds him in the converted list
// and becomes pieces only. An amount below 1 counts as one copy, and a single new soldier leaves 0
// pieces, which add_item() turns away.
reward_data_list convert_soldier_owned(const reward_data_list& in_rewards) {
    using type = ns_reward::reward_enum::type;
    using namespace ns_unit::soldier;
    reward_data_list converted;
    for (const reward_data& each : in_rewards.items()) {
        if (each.type() != type::SOLDIER) {
            converted.add_item(each, true);
            continue;
        }
        const int soldier = each.index();
        int64_t copies = std::max(each.value_int(), 1);
        if (!soldier_info_mgr_my::instance().is_alive(soldier) &&
            !converted.get_item(type::SOLDIER, soldier)) {
            converted.add_item({type::SOLDIER, soldier, 1});
            --copies;
        }
        const int pieces_each = soldier_mgr::instance().get_soul_stone_count(soldier);
        converted.add_item({type::SOLDIER_PIECE, soldier, copies * pieces_each},
                           true);  // refuses an amount below 1
    }
    return converted;
}

}  // namespace ns_shop::util_buy
