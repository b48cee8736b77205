/*
 * A popup with one card for each soldier in the roster's list. A click on a card raises
 * party_mgr's event_unit_select, and the popup listens to that same event to put the soldier into
 * the deploy slot and close. The deploy slot must be set before the popup opens, and hiding resets
 * it.
 */
#include "engine/scene/binder.h"
#include "engine/scene/rows.h"
#include "game/core/node_helpers.h"
#include "game/meta/soldiers/party/party_info_mgr.h"
#include "game/meta/soldiers/party/party_mgr.h"
#include "game/meta/soldiers/widgets/soldier_item_deck.h"
#include "game/roster/soldiers/soldier_info_mgr.h"
#include "game/ui/notices/notice_mgr.h"
#include "game/ui/popups/popup.h"

namespace ns_party::soldier_list {

// Picks a soldier for party_mgr's deploy slot and saves at once. No screen opens it at present.
class party_soldier_list : public ns_popup::popup {
  public:
    void bind(binder& b) override {
        popup::bind(b);
        b.rows("soldier", item_template_);
        b.part("btn_unequip", game_obj_btn_unequip_);
        b.action("onUnequipClick", &party_soldier_list::onUnequipClick);
    }
    void listen() override {
        on(party_mgr::instance().event_unit_select, &party_soldier_list::onPartyUnitSelect);
    }

    bool set_info(const args&) override {
        const int slot = party_mgr::instance().deploy_slot();
        // Without a deploy slot there is nothing to pick for, so this gives up before a card is
        // made.
        if (slot < 0) return false;
        make_items();
        // An index of -1 means that the slot is empty, and then there is nobody to take out.
        set_visible_obj(game_obj_btn_unequip_, party_info_mgr_my::instance().get_soldier_index(slot) != -1);
        return true;
    }

    bool hide(bool in_use_tween = true, bool in_use_esc = false) override {
        party_mgr::instance().reset_deploy();
        return popup::hide(in_use_tween, in_use_esc);
    }

  private:
    void make_items() {
        // The old cards go first, or opening the popup again would add a second set below them.
        dispose_game_obj_list(items_);
        const auto& roster = ns_unit::soldier::soldier_info_mgr_my::instance();
        for (int soldier : roster.index_list()) {
            auto* item = item_template_.make<ns_soldier_ui::soldier_item_deck>();
            if (!item) return;
            item->set_info(roster.get_item(soldier));
            on(item->event_click,
               [](int in_soldier) { party_mgr::instance().event_unit_select.raise(in_soldier); });
            items_.emplace_back(item);
        }
    }

    // Taking a soldier out is the same path as picking one, with -1 as the soldier.
    void onUnequipClick() { onPartyUnitSelect(-1); }

    void onPartyUnitSelect(int in_soldier) {
        auto& party = party_mgr::instance();
        // The event belongs to party_mgr, so it can also come when no slot is being filled.
        if (party.deploy_slot() < 0) return;
        if (party_info_mgr_my::instance().is_equipped(in_soldier)) {
            ns_notice::notice_mgr::instance().show_error_notice("PARTY_ALREADY");
            return;
        }
        // Must run before hide(), which resets the deploy slot that this call reads.
        party.equip_set(party.deploy_slot(), in_soldier, {.notice = true});
        hide();
    }

    row_maker item_template_;
    std::vector<ref<ns_soldier_ui::soldier_item_deck>> items_;
    ref<node> game_obj_btn_unequip_;
};
REGISTER_COMPONENT(ns_party::soldier_list::party_soldier_list);

}  // namespace ns_party::soldier_list
