/*
 * Fills a shop card from one row and decides what a tap on its button leads to. set_info stores
 * the row and draws it; after that, goods and purchase events call refresh, which reads everything
 * again from the same row and from shop_mgr. The card holds no counts of its own, so a purchase
 * made elsewhere shows up at the next event. It doesn't own the row, which must outlive it.
 */
#include "game/commerce/shops/screens/list_shop_item.h"

#include "engine/base/format_text.h"
#include "engine/scene/binder.h"
#include "engine/text/label.h"
#include "game/commerce/ads/ad_mgr.h"
#include "game/commerce/purchases/iap_mgr.h"
#include "game/commerce/shops/shop_mgr.h"
#include "game/core/node_helpers.h"
#include "game/device/lang/lang_mgr.h"
#include "game/economy/goods/goods_mgr.h"
#include "game/economy/rewards/reward_mgr.h"
#include "game/economy/rewards/screens/list_reward.h"
#include "game/ui/buttons/btn_buy.h"
#include "game/ui/notices/notice_mgr.h"

REGISTER_COMPONENT(ns_shop::list_shop_item);

namespace ns_shop {

void list_shop_item::bind(binder& b) {
    b.part("reward", list_reward_);
    b.part("txt_name", txt_name_);
    b.part("txt_buy_count", txt_buy_count_);
    b.part("btn_buy", btn_buy_);
    b.part("obj_soldout", obj_soldout_);
    b.action("onBuyClick", &list_shop_item::onBuyClick);
}

void list_shop_item::listen() {
    on(ns_goods::goods_mgr::instance().event_goods_refresh, &list_shop_item::refresh);
    on(ns_iap::iap_mgr::instance().event_refresh, &list_shop_item::refresh);  // the counts of DIA rows
}

void list_shop_item::set_info(const shop_data& in_row) {
    shop_data_ = &in_row;
    // The node name follows the row's index, such as "row_12" for index 12.
    body().set_name(format_text("row_{}", in_row.index));
    refresh();
}

void list_shop_item::refresh() {
    // The events can arrive before set_info has given the card a row.
    if (!shop_data_) return;
    const ns_reward::reward_data reward = shop_data_->reward_data();
    set_visible_obj(list_reward_, list_reward_ && list_reward_->set_info(reward, {.mark = "x"}));
    // A name key in the row takes precedence; without one the card is called after its reward.
    set_text(txt_name_, shop_data_->name_lang.empty()
                            ? ns_reward::reward_mgr::instance().str_reward(reward, false)
                            : lang_mgr::instance().get_text(shop_data_->name_lang));
    set_text(txt_buy_count_, str_limit());
    set_visible_obj(btn_buy_, btn_buy_ && btn_buy_->set_info(shop_data_->cost_data()));
    set_visible_obj(obj_soldout_, shop_mgr::instance().is_soldout(*shop_data_));
}

// Puts the count into the sentence for the row's reset period. An empty count is returned as it
// is, or the label would show a sentence with a gap. Rows with another reset type show the bare
// count.
std::string list_shop_item::str_limit() const {
    const std::string count = shop_mgr::instance().str_buy_count(*shop_data_);
    if (count.empty()) return count;
    const auto count_in = [&](std::string_view in_key) {
        return format_text(lang_mgr::instance().get_text(in_key), count);
    };
    switch (shop_data_->reset_type) {
        case shop_enum::reset_type::DAILY: return count_in("SHOP_LIMIT_DAILY");
        case shop_enum::reset_type::WEEKLY: return count_in("SHOP_LIMIT_WEEKLY");
        case shop_enum::reset_type::MONTHLY: return count_in("SHOP_LIMIT_MONTHLY");
        case shop_enum::reset_type::SEASON: return count_in("SHOP_LIMIT_SEASON");
        default: return count;
    }
}

// The order of the tests matters. Sold out comes first, so no ad is shown for a row that can't be
// bought. Ad rows leave before the price is checked. After that the player must be able to pay for
// one purchase. With exactly 1 purchase left there is no amount to choose, so the row goes
// straight to a confirmation; with 5 left the amount popup opens.
void list_shop_item::onBuyClick() {
    if (!shop_data_) return;
    auto& shops = shop_mgr::instance();
    const shop_data& row = *shop_data_;
    if (shops.is_soldout(row))
        ns_notice::notice_mgr::instance().show_error_notice("BUY_FAIL_COUNT");
    else if (row.is_ad())
        ns_ad::ad_mgr::instance().check_show_ad(shop_mgr::get_ad_index(row.category), row.index, -1, false);
    else if (!ns_goods::goods_mgr::instance().has_goods(row.cost_data(), true))
        return;
    else if (shops.get_buy_count_remain(row) == 1)
        shops.buy(&row, 1, {.need_show_confirm = true});
    else
        shops.show_select_buy(row);
}

}  // namespace ns_shop
