/*
 * Edits the preset that was current when the popup was opened. Taps only send requests to
 * party_mgr; its events then rebuild the slots and the candidates from the stored lineup. A tapped
 * candidate goes straight into a free slot. With a full lineup it is handed to party_mgr as the
 * soldier to deploy, and a tap on a slot finishes the exchange.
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

namespace ns_soldier_ui::party_manage {

using ns_party::party_info_mgr_my;
using ns_party::party_mgr;

// A compact lineup editor in which every tap is saved at once. No screen opens it at present.
class soldier_party_manage : public ns_popup::popup {
  public:
    void bind(binder& b) override {
        popup::bind(b);
        b.parts("slot", slots_);
        b.parts("arrow", arrows_);
        b.rows("candidate", candidate_template_);
    }

    void listen() override {
        auto& party = party_mgr::instance();
        on(party.event_refresh, &soldier_party_manage::make_lists);
        on(party.event_party_set_mode_refresh, &soldier_party_manage::make_lists);
        on(party.event_deploy_select, &soldier_party_manage::refresh_arrows);
        // The capture copies the counter and then raises it, so the first cell keeps 0, the next
        // one 1. The order of slots_ must therefore be the order of the slot numbers.
        for (int slot = 0; auto& cell : slots_)
            on(cell->event_click, [this, slot = slot++](int in_soldier) { onSlotClick(slot, in_soldier); });
    }

    bool set_info(const args&) override {
        // Kept until the next set_info, so all reads and writes here go to the same preset.
        preset_ = party_info_mgr_my::instance().current_preset();
        if (preset_ < 0) return false;
        make_lists();
        return true;
    }

  private:
    void make_lists() {
        const auto& lineups = party_info_mgr_my::instance();
        const auto& roster = ns_unit::soldier::soldier_info_mgr_my::instance();
        for (int slot = 0; auto& cell : slots_)
            cell->set_info(roster.get_item(lineups.get_soldier_index(preset_, slot++)));
        // Done before the candidates, because their loop can return early when a cell can't be
        // made.
        refresh_arrows();

        dispose_game_obj_list(candidates_);
        for (int soldier : roster.index_list()) {
            // Soldiers already in this preset stand in the slots above, and onCandidateClick would
            // refuse them.
            if (lineups.is_equipped(preset_, soldier)) continue;
            auto* cell = candidate_template_.make<soldier_item_deck>();
            if (!cell) return;
            cell->set_info(soldier);
            on(cell->event_click, &soldier_party_manage::onCandidateClick);
            candidates_.emplace_back(cell);
        }
    }

    void refresh_arrows() {
        for (auto& arrow : arrows_) set_visible_obj(arrow, party_mgr::instance().is_deploy_mode());
    }

    void onCandidateClick(int in_soldier) {
        const auto& lineups = party_info_mgr_my::instance();
        const int empty_slot = lineups.get_slot_empty(preset_);
        // Tested before the free slot, or a soldier could be sent to a second slot.
        if (lineups.is_equipped(preset_, in_soldier))
            ns_notice::notice_mgr::instance().show_error_notice("PARTY_ALREADY");
        else if (empty_slot >= 0)
            party_mgr::instance().equip_set(preset_, empty_slot, in_soldier, {.notice = true});
        else
            party_mgr::instance().set_info_deploy_unit(in_soldier);
    }

    void onSlotClick(int in_slot, int in_soldier) {
        auto& party = party_mgr::instance();
        // Outside deploy mode a tap on an empty slot has nothing to put in or take out, so it
        // shows a hint. The deploy choice is dropped only after equip_set succeeds; a refused one
        // still waits for another slot.
        if (!party.is_deploy_mode() && in_soldier == -1)
            ns_notice::notice_mgr::instance().show_error_notice("SOLDIER_DEPLOY_NOTICE");
        else if (party.equip_set(preset_, in_slot, party.deploy_soldier_index(), {.notice = true}))
            party.reset_deploy();
    }

    std::vector<ref<soldier_item_deck>> slots_, candidates_;
    std::vector<ref<node>> arrows_;
    row_maker candidate_template_;
    int preset_ = -1;
};
REGISTER_COMPONENT(ns_soldier_ui::party_manage::soldier_party_manage);

}  // namespace ns_soldier_ui::party_manage
