// The workshop page of the lobby: the hero among the six gear parts, above the jewels that sit in no socket.
#include <algorithm>

#include "engine/scene/binder.h"
#include "engine/ui/button.h"
#include "engine/ui/pointers.h"
#include "game/core/node_helpers.h"
#include "game/economy/goods/goods_mgr.h"
#include "game/meta/hero_gear/equipment_hero_mgr.h"
#include "game/meta/hero_gear/jewels/jewel_mgr.h"
#include "game/meta/hero_gear/jewels/screens/list_jewel.h"
#include "game/meta/hero_gear/sockets/jewel_equip_mgr.h"
#include "game/meta/hero_gear/sockets/jewel_preset_mgr.h"
#include "game/meta/hero_gear/util_levelup.h"
#include "game/meta/soldiers/widgets/obj_unit.h"
#include "game/ui/lists/dd_abstract.h"
#include "game/ui/lists/list_view_recycle_controller.h"
#include "game/ui/popups/popup.h"
#include "game/ui/popups/popup_index.h"
#include "game/ui/popups/popup_mgr.h"

namespace ns_jewel {

// The filter by gear part; NONE stands for all.
class dd_jewel_type : public dd_abstract<gear_part> {
    void init_type_list() override {
        // Starts a new list with NONE, so that the entry for all parts comes before the single
        // ones.
        type_list_ = {gear_part::NONE};
        for (gear_part part : ns_equipment_hero::equipment_hero_enum::PARTS) type_list_.push_back(part);
    }
    std::string str_type(const gear_part& in_part) const override {
        return in_part == gear_part::NONE ? "@ALL"
                                          : ns_equipment_hero::equipment_hero_mgr::str_equipment(in_part);
    }
};
REGISTER_COMPONENT(ns_jewel::dd_jewel_type);

}  // namespace ns_jewel

namespace ns_equipment_hero::workshop {

using ns_jewel::jewel_info;
using ns_jewel::jewel_info_combine;
using ns_jewel::jewel_mgr;

// One cell for all equal jewels. A jewel that is socketed only in another preset is listed.
class jewel_list : public ns_list_view::list_view_recycle_controller_hv<jewel_info_combine> {
  public:
    // Collects the jewels that pass the filter and sit in no socket, then shows them in groups.
    // The result tells whether there is anything to show, which the page uses for its note about
    // an empty list.
    bool make_items(gear_part in_filter) {
        const auto& sockets = ns_jewel_equip::jewel_equip_info_mgr_my::instance();
        std::vector<jewel_info> spare;
        for (const auto& [index, jewel] : ns_jewel::jewel_info_mgr_my::instance().items()) {
            const bool is_wanted = in_filter == gear_part::NONE || jewel.type == in_filter;
            if (is_wanted && jewel.is_valid() && !sockets.is_equipped(jewel)) spare.push_back(jewel);
        }
        // Equal jewels are joined before the sort, so the order is one of groups: three equal
        // jewels make one cell with the count 3.
        auto groups = jewel_info_combine::make_list(spare, false);
        jewel_info_combine::sort(groups);
        set_data_list(std::move(groups));
        return data_count() > 0;
    }
};
REGISTER_COMPONENT(ns_equipment_hero::workshop::jewel_list);

class jewel_list_item : public ns_list_view::list_view_recycle_item<jewel_info_combine> {
  public:
    void bind(binder& b) override {
        b.part("tile", tile_);
        b.action("onJewelClick", &jewel_list_item::onClick);
    }

    bool refresh(const jewel_info_combine& in_group) override {
        // The tile shows the group's first jewel, so a group needs at least one.
        if (in_group.items.empty()) return false;
        tile_->set_info(in_group.first(), in_group.count());
        return list_view_recycle_item::refresh(in_group);
    }

  private:
    // The overview gets the jewel on the tile, which stands for its whole group.
    void onClick() { jewel_mgr::show_overview(tile_->jewel()); }

    ref<ns_jewel::list_jewel> tile_;
};
REGISTER_COMPONENT(ns_equipment_hero::workshop::jewel_list_item);

class workshop_manage : public ns_popup::popup {
  public:
    void bind(binder& b) override {
        popup::bind(b);
        b.part("figure", obj_unit_);
        b.part("jewels", jewel_list_);
        b.part("filter", dd_jewel_type_);
        b.part("jewels_empty", game_obj_jewel_empty_);
        b.part("btn_levelup_all", btn_levelup_all_);
        b.part("btn_compose", btn_compose_);
        b.action("onLevelupBatchClick", &workshop_manage::onLevelupBatchClick);
        b.action("onComposeBatchClick", &workshop_manage::onComposeBatchClick);
        b.action("onFieldClick", &workshop_manage::hide_jewel_overview);
    }

    // This is a page of the lobby, so a tap on the dark layer must not close it as it would
    // another popup.
    void init() override { set_is_hide_when_click_dark_layer(false); }

    void listen() override {
        // Ties one method to several events. The jewel list and the level-up button have separate
        // sets, so a change of goods doesn't rebuild the list.
        const auto run_on = [this](auto in_method, auto&... in_events) { (on(in_events, in_method), ...); };
        auto& sockets = ns_jewel_equip::jewel_equip_mgr::instance();
        // A preset change belongs here because it changes which jewels are in use, and with that
        // which ones are listed.
        run_on(&workshop_manage::make_jewel_list, jewel_mgr::instance().event_refresh,
               sockets.event_equip_succ, sockets.event_unequip_succ,
               ns_jewel_preset::jewel_preset_mgr::instance().event_select);
        auto& gear = equipment_hero_mgr::instance();
        run_on(&workshop_manage::refresh_btn_levelup, ns_goods::goods_mgr::instance().event_goods_refresh,
               gear.event_levelup_succ, gear.event_upgrade_succ);
        on(dd_jewel_type_->event_select, &workshop_manage::onDdJewelTypeSelect);
    }

    bool set_info(const args&) override {
        // The filter goes back to all before the list is made, since make_jewel_list reads the
        // filter's current type.
        dd_jewel_type_->set_current_type(gear_part::NONE);
        // The figure is hidden when it can't be set up; the rest of the page is filled all the
        // same.
        set_visible_obj(obj_unit_, obj_unit_->set_info_hero(1, ns_unit::unit_enum::model_type::NORMAL));
        make_jewel_list();
        refresh_btn_levelup();
        return true;
    }

  private:
    // The first part whose free step into the next tier is due, or NONE.
    static gear_part waiting_for_tier() {
        // The search follows the order of PARTS, so with several parts due the earliest one there
        // is chosen.
        const auto found = std::ranges::find_if(equipment_hero_enum::PARTS, util_upgrade::is_enable_upgrade);
        return found == std::end(equipment_hero_enum::PARTS) ? gear_part::NONE : *found;
    }

    void refresh_btn_levelup() {
        // Grey only when there is neither a level to buy nor a tier step waiting, because the
        // button serves both.
        btn_levelup_all_->set_gray(!util_levelup::is_enable_levelup_any() &&
                                   waiting_for_tier() == gear_part::NONE);
    }

    // Renews the list under the current filter, together with the compose button, which depends on
    // the same jewels but not on the filter. It doesn't scroll, so a jewel event doesn't send the
    // player back to the top.
    void make_jewel_list() {
        btn_compose_->set_gray(!jewel_mgr::instance().is_compose_enable_any());
        set_visible_obj(game_obj_jewel_empty_, !jewel_list_->make_items(dd_jewel_type_->current_type()));
    }

    void onDdJewelTypeSelect() {
        // A new filter gives a different list, so this also scrolls up and closes the overview,
        // whose jewel may no longer be listed.
        make_jewel_list();
        jewel_list_->scroll_to_top();
        hide_jewel_overview();
    }

    void hide_jewel_overview() {
        ns_popup::popup_mgr::instance().hide(ns_popup::popup_enum::index::JEWEL_OVERVIEW);
    }
    // Without a level to buy, this leads to a part that waits for its next tier.
    void onLevelupBatchClick() {
        // Levels go first: while any part can buy one, the second test isn't reached and no popup
        // opens, even if another part waits for its tier. When show_manage opens nothing, the
        // batch below is still tried.
        if (!util_levelup::is_enable_levelup_any() && equipment_hero_mgr::show_manage(waiting_for_tier()))
            return;
        if (util_levelup::do_levelup_batch()) pointers::content_changed();  // a double tap doesn't lead there
    }
    void onComposeBatchClick() { jewel_mgr::show_compose(); }

    ref<ns_unit_ui::obj_unit> obj_unit_;
    ref<jewel_list> jewel_list_;
    ref<ns_jewel::dd_jewel_type> dd_jewel_type_;
    ref<node> game_obj_jewel_empty_;
    ref<button> btn_levelup_all_, btn_compose_;
};
REGISTER_COMPONENT(ns_equipment_hero::workshop::workshop_manage);

}  // namespace ns_equipment_hero::workshop
