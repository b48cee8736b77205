// The three tabs of the draw page.
#include "engine/base/format_text.h"
#include "engine/scene/binder.h"
#include "engine/text/label.h"
#include "game/commerce/shop_page/part_pick_specific.h"
#include "game/core/node_helpers.h"
#include "game/core/text/number_texts.h"
#include "game/core/time/time_mgr.h"
#include "game/device/lang/lang_mgr.h"
#include "game/economy/gacha/pick_mgr.h"
#include "game/economy/gacha/pickup_soldier_mgr.h"
#include "game/economy/goods/goods_mgr.h"
#include "game/economy/goods/goods_type.h"
#include "game/liveops/unlock/contents_unlock_data.h"
#include "game/liveops/unlock/contents_unlock_mgr.h"
#include "game/meta/hero_gear/jewels/jewel_mgr.h"
#include "game/meta/soldiers/widgets/obj_unit.h"
#include "game/roster/soldiers/growth/util_select_ticket.h"
#include "game/roster/soldiers/soldier_mgr.h"
#include "game/ui/buttons/btn_buy.h"

namespace ns_shop::page::pick {

using ns_pick::pick_enum;
using ns_pick::pickup_soldier_mgr;

// The base handles the draws themselves. This tab tells it which draw to use and adds two buttons
// that are paid with tickets.
class part_soldier_normal : public part_pick_specific {
  public:
    // The base binds its own private buttons and labels, so an override that left out this call
    // would leave them unset.
    void bind(binder& b) override {
        part_pick_specific::bind(b);
        b.part("btn_select_ticket", btn_select_ticket_);
        b.part("btn_summon_ticket", btn_summon_ticket_);
        b.action("onSelectTicketClick", &part_soldier_normal::onSelectTicketClick);
        b.action("onSummonTicketClick", &part_soldier_normal::onSummonTicketClick);
    }

  private:
    using goods_type = ns_goods::goods_enum::goods_type;

    pick_enum::index pick_index() const override { return pick_enum::index::SOLDIER_NORMAL; }

    void refresh_contents(const args& in_args) override {
        part_pick_specific::refresh_contents(in_args);
        refresh_btn_ticket(btn_select_ticket_, goods_type::PICK_KEY_SOLDIER_S_SELECT);
        refresh_btn_ticket(btn_summon_ticket_, goods_type::PICK_KEY_SOLDIER_S);
    }

    // A button shows only while the player holds at least one of its tickets, so with 0 tickets it
    // is hidden. Price and title are set even then, and are right as soon as the button appears.
    static void refresh_btn_ticket(const ref<btn_buy>& in_btn, goods_type in_ticket) {
        if (!in_btn) return;
        auto& goods = ns_goods::goods_mgr::instance();
        set_visible_obj(in_btn, goods.has_goods({in_ticket, 1}, false));
        in_btn->set_info(in_ticket, 1, true);
        in_btn->set_title(goods.str_goods(in_ticket));
    }

    // Taps are ignored while a draw is still in progress, so the ticket popup can't open on top of
    // it.
    void onSelectTicketClick() {
        if (!ns_pick::pick_mgr::instance().is_pick_process_ing())
            ns_unit::soldier::util_select_ticket::show_popup(goods_type::PICK_KEY_SOLDIER_S_SELECT);
    }

    // Has the same guard as the select ticket, but uses the other ticket and its own summon popup.
    void onSummonTicketClick() {
        if (!ns_pick::pick_mgr::instance().is_pick_process_ing())
            ns_unit::soldier::util_select_ticket::show_summon_popup(goods_type::PICK_KEY_SOLDIER_S);
    }

    ref<btn_buy> btn_select_ticket_, btn_summon_ticket_;
};

// Shows the first running banner.
class part_soldier_pickup : public part_pick_specific {
  public:
    void bind(binder& b) override {
        part_pick_specific::bind(b);
        b.part("obj_unit", obj_unit_);
        b.part("txt_featured", txt_featured_);
        b.part("time", obj_time_);
        b.part("txt_time", txt_time_);
    }

    // The running banner can change while the tab is open. The forced refresh then updates the
    // soldier and the inherited draw buttons together.
    void listen() override {
        part_pick_specific::listen();
        on(pickup_soldier_mgr::instance().event_refresh, &part_abstract::force_refresh);
    }

    // The countdown is started here and not in refresh_contents, because its loop has no end and
    // each refresh would add another one.
    void became_active() override { start(count_down()); }

  private:
    // Asked anew at each call and never stored, so the draw buttons, the featured soldier and the
    // countdown follow the same banner. With no banner running this can be NONE, which makes the
    // base hide its buttons.
    pick_enum::index pick_index() const override {
        return pickup_soldier_mgr::instance().pick_index_ing_first();
    }

    void refresh_contents(const args& in_args) override {
        part_pick_specific::refresh_contents(in_args);
        const int soldier = pickup_soldier_mgr::instance().get_soldier_index(pick_index());
        set_text(txt_featured_, ns_unit::soldier::soldier_mgr::instance().str_name(soldier));
        // The model shows only if it exists and accepts the soldier. A failed set_info_soldier
        // hides it, so the soldier of an earlier banner doesn't stay on screen.
        set_visible_obj(obj_unit_, obj_unit_ && obj_unit_->set_info_soldier(
                                                    soldier, 1, ns_unit::unit_enum::model_type::NORMAL));
    }

    // Writes the time before the first wait, so the label is right from the start and not one
    // second later. The banner is looked up again in each round, which lets the loop carry on when
    // the next one begins.
    routine count_down() {
        while (true) {
            const int remaining = pickup_soldier_mgr::instance().get_cooltime_remain_sec_end(pick_index());
            set_text(txt_time_, ns_time::time_mgr::str_time(ns_time::time_enum::type::BRIEF_LV_2, remaining,
                                                            "PICK_PICKUP_TIME"));
            // With 1 second left the timer still shows; at 0 it is hidden.
            set_visible_obj(obj_time_, remaining > 0);  // not while the next banner is asked for
            co_await real_seconds(1);
        }
    }

    ref<ns_unit_ui::obj_unit> obj_unit_;
    ref<node> obj_time_;
    ref<label> txt_featured_, txt_time_;
};

// Adds a hint to the inherited draw buttons, for players who can draw jewels before they can use
// the workshop.
class part_jewel_normal : public part_pick_specific {
  public:
    void bind(binder& b) override {
        part_pick_specific::bind(b);
        b.part("txt_equip_guide", txt_equip_guide_);
    }

  private:
    pick_enum::index pick_index() const override { return pick_enum::index::JEWEL_NORMAL; }

    // Replaces the base's text for the guaranteed tier of a ten draw, as jewels take their tier
    // names from jewel_mgr.
    std::string str_pick_10_confirmed_tier() const override {
        return ns_jewel::jewel_mgr::instance().str_tier(ns_jewel::jewel_enum::TIER_PICK_10_CONFIRMED);
    }

    void refresh_contents(const args& in_args) override {
        part_pick_specific::refresh_contents(in_args);
        constexpr auto WORKSHOP = ns_contents_unlock::contents_unlock_enum::index::MENU_WORKSHOP;
        auto& contents = ns_contents_unlock::contents_unlock_mgr::instance();
        const auto& lang = lang_mgr::instance();
        // The hint is for players without the workshop, so it disappears once MENU_WORKSHOP can be
        // used. Visibility is set apart from the text and doesn't depend on the row below being
        // found.
        set_visible_obj(txt_equip_guide_, !contents.check_use_enable(WORKSHOP, false));
        // The number comes from the unlock row, so the hint follows the data: a condition_value of
        // 30 puts "30" into the sentence. Without a row the label keeps its present text.
        if (const auto* gate = contents.get_data(WORKSHOP))
            set_text(txt_equip_guide_,
                     format_text(lang.get_text("PICK_JEWEL_EQUIP_GUIDE"), str_num(gate->condition_value)));
    }

    ref<label> txt_equip_guide_;
};

}  // namespace ns_shop::page::pick

REGISTER_COMPONENT(ns_shop::page::pick::part_soldier_normal);
REGISTER_COMPONENT(ns_shop::page::pick::part_soldier_pickup);
REGISTER_COMPONENT(ns_shop::page::pick::part_jewel_normal);
