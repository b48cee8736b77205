/*
 * Keeps a button in step with the backpack button, but hidden during a battle or without a report.
 * Each request to show it goes through set_visible(), which applies is_valid(), and onClick()
 * checks again before it opens the popup.
 */
#include "engine/scene/binder.h"
#include "game/backpack/model/inventory_mgr.h"
#include "game/battle/flow/battle_info_mgr.h"
#include "game/battle/flow/damage_meter/damage_meter_mgr.h"
#include "game/ui/popups/popup_index.h"
#include "game/ui/popups/popup_mgr.h"

namespace ns_damage_meter {

// Opens the report of the last battle. It comes and goes with the backpack button, while there is a report.
class btn_damage_meter : public component {
  public:
    void bind(binder& b) override { b.action("onClick", &btn_damage_meter::onClick); }
    void init() override { set_visible(true); }

    void listen() override {
        // The button deactivates its own node, so it must hear the event while inactive to come
        // back.
        listen_while_inactive();
        on(ns_inventory::inventory_mgr::instance().event_btn_bag_visible, &btn_damage_meter::set_visible);
    }

    // Activation from elsewhere is checked too, and undone if is_valid() fails.
    void became_active() override { set_visible(true); }

  private:
    static bool is_valid() {
        return !ns_battle::battle_info_mgr::instance().is_battle_ing() &&
               damage_meter_mgr::instance().is_exist_report();
    }

    void set_visible(bool in_is_visible) { body().set_active(in_is_visible && is_valid()); }

    void onClick() {
        if (is_valid()) ns_popup::popup_mgr::instance().show(ns_popup::popup_enum::index::DAMAGE_METER);
    }
};

}  // namespace ns_damage_meter

REGISTER_COMPONENT(ns_damage_meter::btn_damage_meter);
