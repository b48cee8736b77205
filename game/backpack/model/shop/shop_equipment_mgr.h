#pragma once

#include "engine/base/event.h"
#include "engine/base/vec.h"
#include "game/backpack/model/shop/shop_run_store.h"
#include "game/backpack/model/shop/util_buy_cancel.h"
#include "game/core/manager.h"
#include "game/ui/popups/popup_enum.h"

namespace ns_shop_equipment {

// The shop between the fights of a stage, arena or dungeon run: filling, buying, selling and the run's
// wallet. Coins, counters and offers live in the current mode's store; prices are in util_price.
class shop_equipment_mgr : public manager<shop_equipment_mgr> {
  public:
    using offer_ptr = ns_inventory::offer_ptr;

    folded_event<bool> event_refresh;  // the offers changed; true after a refresh
    event<> event_coin_refresh;
    event<const offer_ptr&, bool> event_lock_change;
    event<const offer_ptr&> event_buy_rect_show;  // an offer is being dragged
    event<> event_buy_rect_hide;
    event<vec2, const offer_ptr&> event_check_buy;  // an offer was dropped at this world position
    event<> event_shop_hide;

    // ---- the run's state. Outside the arena and the dungeons it is the stage run's.
    static shop_run_store* get_store(scene_enum::index in_scene);  // null for a scene without a shop
    shop_run_store* store() const;                                 // null in the intro scenes
    ns_inventory::inven_shop_goods_list* inven_shop_goods_list() const;
    int inven_shop_goods_count() const;

    // ---- offers
    struct make_options {
        bool is_refresh = false;  // is paid for, unless a free one is left
        bool is_notice = false;   // shows why it is refused
    };
    // Replaces the offers that are neither locked nor fixed.
    bool do_make(const make_options& in_options);
    int make_generation() const { return make_generation_; }  // fills so far, but for refused refreshes
    bool set_lock(const offer_ptr& in_offer, bool in_is_lock);
    bool do_buy(offer_ptr in_offer, vec2 in_pos_world = {});
    // Only pays for the item. Screens call equipment_mgr::do_sell.
    bool do_sell(const ns_equipment::equipment_info& in_item);
    const util_buy_cancel& buy_cancel() const { return buy_cancel_; }

    // ---- coins and slot tokens. Amounts must be above 0; the getters are -1 without a store.
    int get_coin() const;
    bool has_coin(int in_count) const;
    bool add_coin(int in_count);  // with the pick-up sound
    bool add_coin(scene_enum::index in_scene, int in_count);
    bool sub_coin(int in_count);
    bool take_ad_coin(int in_count);  // once in a stage run
    int get_inven_slot() const;
    bool add_inven_slot(int in_count);
    bool sub_inven_slot(int in_count);

    // ---- screens
    ns_popup::popup_enum::index get_popup_index_shop() const;
    bool show_shop();
    bool hide_shop();
    bool is_show_shop() const;
    bool show_rate_popup();

  private:
    bool is_on_offer(const offer_ptr& in_offer) const;
    bool buy_equipment(const offer_ptr& in_offer, const ns_reward::reward_data& in_price, vec2 in_pos_world);
    bool buy_slot_add(const ns_reward::reward_data& in_price);
    void do_after_buy();

    util_buy_cancel buy_cancel_;
    int make_generation_ = 0;
};

}  // namespace ns_shop_equipment
