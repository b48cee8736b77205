// The screen of the category shops, with a tab and a page for each.
#include <algorithm>

#include "engine/scene/binder.h"
#include "engine/text/label.h"
#include "game/battle/abilities/cooltime/reset_cooltime_mgr.h"
#include "game/commerce/offer_items.h"
#include "game/commerce/shops/screens/list_shop_item.h"
#include "game/commerce/shops/shop_connect_mgr.h"
#include "game/commerce/shops/shop_mgr.h"
#include "game/commerce/shops/shop_pvp_mgr.h"
#include "game/core/node_helpers.h"
#include "game/device/lang/lang_mgr.h"
#include "game/economy/gacha/pick_connect_mgr.h"
#include "game/economy/gacha/pickup_soldier_mgr.h"
#include "game/economy/gacha/util_mileage.h"
#include "game/modes/arena/pvp_mgr.h"
#include "game/net/session/session.h"
#include "game/roster/soldiers/soldier_mgr.h"
#include "game/ui/notices/notice_mgr.h"
#include "game/ui/popups/popup.h"
#include "game/ui/tabs/part_base.h"

namespace ns_shop::shop_all {

using category = shop_enum::category;

// One shop's page. It is refreshed with its category.
class part_category : public part_abstract {
  public:
    // One class serves the pages of all five shops. The optional parts are those that a page's
    // layout may lack, so the code below has to cope with their absence.
    void bind(binder& b) override {
        b.part("txt_title", txt_title_);
        b.part("txt_cooltime_reset", txt_cooltime_reset_);
        b.optional_part("dia", dia_);
        b.optional_part("keeper", keeper_);
        b.optional_part("txt_remark", txt_remark_);
        b.rows("item", template_item_);
        b.optional_rows("corner", template_corner_);
        b.value("columns", columns_);
        b.action("onDecompositionClick", &part_category::onDecompositionClick);
    }

    void listen() override {
        // A tick of either clock rewrites only the reset text and leaves the cards alone.
        on(reset_weekly_cooltime_mgr::instance().event_cooltime_refresh, &part_category::set_text_reset);
        on(ns_pvp::pvp_mgr::instance().event_cooltime_refresh_shop, &part_category::set_text_reset);
    }

  private:
    void refresh_contents(const args& in_args) override {
        // The present category is the fallback, so a refresh without arguments stays on the same
        // shop.
        category_ = convert_to_type(in_args, 0, category_);
        set_text(txt_title_, shop_mgr::str_category(category_));
        set_text_reset();
        const auto rows = shop_mgr::instance().get_shown_rows(category_);
        // The DIA display appears as soon as one shown row costs DIA, and is hidden if none does.
        set_visible_obj(dia_, std::ranges::any_of(rows, &shop_data::is_cost_dia));
        // The keeper's place depends on the number of cards, so it is worked out after they have
        // been shown. An empty shop gets its keeper placed whatever show returns.
        if (items_.show(template_item_, rows) || rows.empty()) place_keeper();
    }

    // A keeper with a remark steps into the last row if that has room, and otherwise speaks from the counter.
    void place_keeper() {
        if (!txt_remark_) return;
        // The corner made last time goes first, or each refresh would leave one more in the grid.
        dispose(corner_);
        // With 3 columns, 7 cards leave room in the last row (7 % 3 = 1) and 6 cards don't. No
        // cards also give 0, so the keeper stays at the counter. The test for columns_ > 0
        // prevents a division by zero when the layout sets no columns.
        const bool has_room = columns_ > 0 && items_.count() % columns_ != 0;
        corner_ = has_room ? template_corner_.make() : nullptr;
        // The keeper and the remark at the counter are the counterpart of the corner, so exactly
        // one of the two forms is meant to be seen.
        set_visible_obj(keeper_, !has_room);
        set_visible_obj(txt_remark_, !has_room);
    }

    // The PVP shop counts down to its season's end with its own clock, and the two soul and VELL
    // shops share the weekly one. The mileage shops get no text, and their empty label is hidden.
    void set_text_reset() {
        using enum shop_enum::reset_type;
        std::string text;
        if (category_ == category::PVP)
            text = shop_mgr::str_cooltime_reset(SEASON, ns_shop_pvp::shop_pvp_mgr::reset_remain_sec());
        else if (category_ == category::SOLDIER_SHOP || category_ == category::VELL_SHOP)
            text = shop_mgr::str_cooltime_reset(WEEKLY, shop_mgr::get_cooltime_reset_remain_sec_view(WEEKLY));
        set_text(txt_cooltime_reset_, text);
        set_visible_obj(txt_cooltime_reset_, !text.empty());
    }

    void onDecompositionClick() { ns_unit::soldier::soldier_mgr::instance().show_piece_sell(); }

    ref<label> txt_title_, txt_cooltime_reset_, txt_remark_;
    ref<node> dia_, keeper_, corner_;
    row_maker template_item_, template_corner_;
    int columns_ = 0;
    offer_items<list_shop_item, shop_data> items_;
    category category_ = category::NONE;
};

// Opened with the category to show first.
class shop_all : public ns_popup::popup {
  public:
    void bind(binder& b) override {
        popup::bind(b);
        b.part("shop_tabs", transform_tab_list_);
        b.part("shop_parts", transform_part_);
    }

    void init() override {
        set_is_hide_when_click_dark_layer(false);
        // The name is that of the page node, and the tab node adds "tab" to it: "PvpShop" goes
        // with "tabPvpShop".
        add_shop(category::MILEAGE, "MileageShop");
        add_shop(category::MILEAGE_PICKUP, "MileagePickupShop");
        add_shop(category::SOLDIER_SHOP, "AllySoulShop");
        add_shop(category::PVP, "PvpShop");
        add_shop(category::VELL_SHOP, "VellShop");
    }

    // The first two events redraw the page on show. A change of banner has its own handler because
    // it can close the shop the player is looking at.
    void listen() override {
        on(shop_mgr::instance().event_refresh, &shop_all::refresh);
        on(shop_mgr::instance().event_config_refresh, &shop_all::refresh);
        on(ns_pick::pickup_soldier_mgr::instance().event_refresh, &shop_all::onPickupSoldierRefresh);
    }

    // Opens on the wanted shop if it has a page and is unlocked, and otherwise on the first open
    // one. NONE has no page, so it takes the second way.
    bool set_info(const args& in_args) override {
        if (in_args.count() == 0) return false;
        ns_pick::util_mileage::check_mileage_pickup_convert(true);
        const category wanted = convert_to_type(in_args, 0, category::NONE);
        const bool is_open = part_base_.get_part(wanted) && shop_mgr::instance().check_unlock(wanted, false);
        set_part(is_open ? wanted : base_type());

        // The page is already on show from the data at hand when these requests go out. Their
        // answers come later, through the events in listen, and redraw it.
        ns_network::session::instance().check_exception("shop_all_popup", {}, {.force = true});
        shop_connect_mgr::instance().config_get();
        // Until the banners are known, a tap on the featured tab would do nothing.
        if (!ns_pick::pickup_soldier_mgr::instance().did_receive_config())
            ns_pick::pick_connect_mgr::instance().pickup_soldier_config_get(true);
        return true;
    }

    // The event is raised only after the popup has agreed to close, so listeners don't react to a
    // refused attempt.
    bool hide(bool in_use_tween, bool in_use_esc) override {
        if (!popup::hide(in_use_tween, in_use_esc)) return false;
        shop_mgr::instance().event_shop_all_hide.raise();
        return true;
    }

  private:
    void add_shop(category in_category, const std::string& in_name) {
        part_base_.add_tab(
            in_category, transform_tab_list_.get(), "tab" + in_name, *this,
            [=, this] { set_part(in_category); }, shop_mgr::str_category_brief(in_category));
        part_base_.add_part(in_category, transform_part_.get(), in_name);
    }

    // Tries the shops in this order and takes the first unlocked one. The featured mileage shop
    // isn't among them, so a fallback never lands on a shop that ends with its banner. If all are
    // locked the result is MILEAGE, which set_part then checks again.
    static category base_type() {
        for (const category each :
             {category::MILEAGE, category::SOLDIER_SHOP, category::PVP, category::VELL_SHOP}) {
            if (shop_mgr::instance().check_unlock(each, false)) return each;
        }
        return category::MILEAGE;
    }

    // Tabs, opening and fallback all pass through here, so a locked shop can't become current by
    // any of these ways. A refusal leaves the page on show as it was.
    void set_part(category in_category) {
        if (!shop_mgr::instance().check_unlock(in_category, true)) return;
        part_base_.set_type(in_category);
        refresh();
    }

    // The page's mark of having been refreshed is cleared first, so that a page filled earlier is
    // filled again. The category goes along as the argument that part_category reads.
    void refresh() {
        part_abstract* page = part_base_.current_part();
        if (!page) return;
        page->reset_did_refresh();
        page->refresh({part_base_.current_type()});
    }

    // Moves the player only if the featured shop is on show and has just become locked; a notice
    // then explains the jump. In the other cases the banner change is an ordinary redraw.
    void onPickupSoldierRefresh() {
        if (part_base_.current_type() != category::MILEAGE_PICKUP ||
            shop_mgr::instance().check_unlock(category::MILEAGE_PICKUP, false))
            return refresh();
        ns_notice::notice_mgr::instance().show_notice(lang_mgr::instance().get_text("PICKUP_END"));
        set_part(base_type());
    }

    ref<node> transform_tab_list_, transform_part_;
    part_base<category> part_base_;
};

}  // namespace ns_shop::shop_all

REGISTER_COMPONENT(ns_shop::shop_all::part_category);
REGISTER_COMPONENT(ns_shop::shop_all::shop_all);
