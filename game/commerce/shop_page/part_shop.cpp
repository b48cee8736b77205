// The goods page of the shop: DIA packs for money, and a tab for packages.
#include "engine/render/picture.h"
#include "engine/scene/binder.h"
#include "engine/text/label.h"
#include "game/commerce/offer_items.h"
#include "game/commerce/purchases/iap_connect_mgr.h"
#include "game/commerce/purchases/iap_mgr.h"
#include "game/commerce/sign_in/platform_mgr.h"
#include "game/core/node_helpers.h"
#include "game/core/text/number_texts.h"
#include "game/economy/goods/goods_type.h"
#include "game/economy/rewards/reward_mgr.h"
#include "game/economy/rewards/reward_type.h"
#include "game/ui/tabs/part_base.h"

namespace ns_shop::page::shop {

using ns_iap::iap_data;
using ns_iap::iap_mgr;

// One card of the DIA tab. It keeps a pointer to its catalogue row, not a copy, so the row has to
// outlive the card: both click handlers read it long after set_info has returned.
class product_item : public component {
  public:
    void bind(binder& b) override {
        b.part("img_pic", img_pic_);
        b.part("txt_name", txt_name_);
        b.part("txt_value", txt_value_);
        b.part("txt_cost", txt_cost_);
        b.action("onClick", &product_item::onClick);
        b.action("onOverviewClick", &product_item::onOverviewClick);
    }

    // Fills every label and the picture, so a card that is given another row keeps nothing of the
    // one before. The node takes the product id as its name.
    void set_info(const iap_data& in_product) {
        iap_data_ = &in_product;
        body().set_name(in_product.product_id);
        // The DIA amount is looked up by goods type in the pack's reward list, so it doesn't
        // depend on the order of the rewards.
        const int dia = in_product.terms().reward_list.get_value_int(
            ns_reward::reward_enum::type::GOODS, static_cast<int>(ns_goods::goods_enum::goods_type::DIA));
        set_img(img_pic_, iap_mgr::get_pic_dia(in_product.index));
        set_text(txt_name_, in_product.title());
        // A pack of 50 DIA shows "x50". An amount of 0 empties the label instead of showing "x0".
        set_text(txt_value_, dia > 0 ? "x" + str_num(dia) : std::string());
        set_text(txt_cost_, iap_mgr::str_cost(in_product));
    }

  private:
    void onClick() { ns_platform::platform_mgr::instance().iap_buy(iap_data_); }

    void onOverviewClick() {
        // Only the first reward gets an overview, even if the pack holds more. Without a row or a
        // first reward the tap does nothing.
        if (const auto* first = iap_data_ ? iap_data_->terms().reward_list.get_item(0) : nullptr)
            ns_reward::reward_mgr::instance().show_overview(*first);
    }

    ref<picture> img_pic_;
    ref<label> txt_name_, txt_value_, txt_cost_;
    const iap_data* iap_data_ = nullptr;
};

class part_normal : public part_abstract {
  public:
    void bind(binder& b) override { b.rows("product", template_item_); }

    // The rows are filtered while the list is being built, so a change in what can be bought shows
    // up only after a new refresh. Each of these three events forces one.
    void listen() override {
        auto& catalogue = iap_mgr::instance();
        on(catalogue.event_buy_succ, &part_abstract::force_refresh);
        on(catalogue.event_reward_get_succ, &part_abstract::force_refresh);
        on(catalogue.event_plugin_init_succ, &part_abstract::force_refresh);
    }

  private:
    void refresh_contents(const args&) override {
        // These two calls run at every refresh, including those forced by the events in listen, so
        // both must bear being repeated. The list below is built from the rows known now, without
        // waiting for either of them.
        ns_platform::platform_mgr::instance().iap_init();
        ns_iap::iap_connect_mgr::instance().purchase_reward_get();
        std::vector<const iap_data*> rows;
        // Rows stay in catalogue order. A row needs both the DIA category and permission to be
        // bought, so a pack that can no longer be purchased drops out of the list.
        for (const iap_data* row : ns_iap::local_iap_data::instance().rows()) {
            if (row->category == ns_iap::iap_enum::category::DIA &&
                iap_mgr::instance().is_purchase_enable(*row, false))
                rows.push_back(row);
        }
        items_.show(template_item_, rows);
    }

    row_maker template_item_;
    offer_items<product_item, iap_data> items_;
};

// Shows only what its template holds.
class part_package : public part_abstract {
    // Overridden with an empty body because this tab has no rows or labels to fill in.
    void refresh_contents(const args&) override {}
};

// It may be refreshed with the tab to start on.
class part_shop : public part_abstract {
  public:
    using type = shop_enum::part_shop_type;

    void bind(binder& b) override {
        b.part("goods_tabs", transform_tab_list_);
        b.part("goods_parts", transform_part_);
    }

    void init() override {
        add_page(type::NORMAL, "Goods", "@GOODS");
        add_page(type::PACKAGE, "Package", "@PACKAGE");
    }

  private:
    // One name serves both nodes: "Goods" leads to the button "btnGoods" and the page "partGoods".
    // The click handler captures the type by value, as it runs long after this call has ended.
    void add_page(type in_type, const std::string& in_name, std::string_view in_text) {
        part_base_.add_tab(
            in_type, transform_tab_list_.get(), "btn" + in_name, *this, [=, this] { set_part(in_type); },
            in_text);
        part_base_.add_part(in_type, transform_part_.get(), "part" + in_name);
    }

    void refresh_contents(const args& in_args) override {
        // Any value but PACKAGE ends up as NORMAL, so set_part never sees a type without a tab. A
        // refresh without arguments also goes to the goods tab.
        set_part(convert_to_type(in_args, 0, type::NORMAL) == type::PACKAGE ? type::PACKAGE : type::NORMAL);
    }

    void set_part(type in_type) {
        // The type has to be set first, since refresh_current_part works on whichever page is
        // current at that moment.
        part_base_.set_type(in_type, true);
        part_base_.refresh_current_part();
    }

    ref<node> transform_tab_list_, transform_part_;
    part_base<type> part_base_;
};

}  // namespace ns_shop::page::shop

REGISTER_COMPONENT(ns_shop::page::shop::product_item);
REGISTER_COMPONENT(ns_shop::page::shop::part_normal);
REGISTER_COMPONENT(ns_shop::page::shop::part_package);
REGISTER_COMPONENT(ns_shop::page::shop::part_shop);
