/*
 * Leads the player through one destiny room. set_info builds the two cards and the texts; the
 * challenge button rolls the card in destiny_mgr, whose event_select_result comes back to
 * onSelectResult, which plays the result and allows closing. A resumed run with a waiting relic
 * enters that same path from show_complete, with the buttons hidden. Passing by clears the cell
 * and closes the popup.
 */
#include "engine/scene/binder.h"
#include "engine/text/label.h"
#include "game/battle/abilities/ability_index.h"
#include "game/core/node_helpers.h"
#include "game/device/sound/sound_helper.h"
#include "game/modes/maze_events/cards/offer_popup.h"
#include "game/modes/maze_events/destiny/destiny_mgr.h"
#include "game/modes/maze_events/destiny/screens/item_card_destiny.h"
#include "game/modes/maze_events/destiny/screens/room_intro.h"

namespace ns_maze_obj::destiny::select {

// Shows both outcomes of the room's destiny card. The player rolls it or passes by.
class destiny_select : public offer_popup {
  public:
    void bind(binder& b) override {
        offer_popup::bind(b);
        b.part("btn_list", game_obj_btn_list_);
        b.part("txt_bubble", txt_bubble_);
        b.part("txt_name", txt_name_);
        b.part("room_intro", room_intro_);
        b.action("onChallengeClick", &destiny_select::onChallengeClick);
        b.action("onPassbyClick", &destiny_select::onPassbyClick);
    }

    void listen() override {
        on(destiny_mgr::instance().event_select_result, &destiny_select::onSelectResult);
    }

    bool set_info(const args&) override {
        auto& destinies = destiny_mgr::instance();
        const destiny_data* row = destinies.current_data();
        if (!row) return false;

        // Cards of an earlier call would otherwise stand before the new ones and shift the
        // positions that play_result uses.
        clear_cards();
        // Success is added first because CARD_SUCC is 0 and CARD_FAIL is 1.
        for (const bool is_succ : {true, false}) {
            if (auto* card = add_card<item_card_destiny>()) card->set_info(*row, is_succ);
        }
        set_text(txt_bubble_, row->desc());
        set_text(txt_name_, row->name());
        set_close_enable(false);
        set_visible_obj(game_obj_btn_list_, !destinies.is_adventure_item_pending());
        lock_popup_input(*this);
        return true;
    }

  private:
    static constexpr int CARD_SUCC = 0, CARD_FAIL = 1;

    // A resumed run whose relic still waits for a slot has rolled already.
    void show_complete() override {
        offer_popup::show_complete();
        if (destiny_mgr::instance().is_adventure_item_pending())
            destiny_mgr::instance().event_select_result.raise(is_relic_the_success());
    }

    static bool is_relic_the_success() {
        // do_select stores the relic but not the side that won it, so the row has to tell: a relic
        // on the success side counts as a success, otherwise it came from the failure.
        const destiny_data* row = destiny_mgr::instance().current_data();
        return row && row->ability_stat_data_succ->index == ability_index::ADVENTURE_ITEM_ADD_DIRECT;
    }

    void onChallengeClick() {
        if (did_click() || !destiny_mgr::instance().do_select()) return;
        set_visible_obj(game_obj_btn_list_, false);
        // set_info fills the list with item_card_destiny alone, which the cast relies on.
        for (const auto& card : cards()) {
            if (card) static_cast<item_card_destiny&>(*card).wait_result();
        }
    }

    void onPassbyClick() {
        if (did_click()) return;
        // The cell is cleared first, because hide lets the maze go on.
        destiny_mgr::instance().do_passby();
        hide();
    }

    void onSelectResult(bool in_is_succ) {
        using effect = ns_sound::sound_helper::effect;
        if (room_intro_) room_intro_->skip_to_end();
        play_result(in_is_succ ? CARD_SUCC : CARD_FAIL);
        ns_sound::sound_helper::instance().play_effect(in_is_succ ? effect::REWARD : effect::TRAP);
        set_close_enable(true);
        // Does nothing without a waiting relic. It also serves a resumed run, whose swap was still
        // unanswered.
        destiny_mgr::instance().try_show_pending_adventure_item_replace();
    }

    ref<node> game_obj_btn_list_;
    ref<label> txt_bubble_, txt_name_;
    ref<room_intro> room_intro_;
};

}  // namespace ns_maze_obj::destiny::select

REGISTER_COMPONENT(ns_maze_obj::destiny::select::destiny_select);
