/*
 * Runs the cards of a choice popup from entrance to result, and hands control back to the maze
 * when the popup closes. The list cards_ ties the steps together: adopt appends a new card and
 * derives its name and its delay from the list's length, and play_result takes a position in that
 * list. The derived popup decides when closing is allowed, through set_close_enable.
 */
#include "game/modes/maze_events/cards/offer_popup.h"

#include "engine/scene/binder.h"
#include "engine/scene/rectangle.h"
#include "engine/ui/pointers.h"
#include "game/app/game_event_mgr.h"
#include "game/core/node_helpers.h"
#include "game/modes/stage/maze/maze_mgr.h"
#include "game/ui/popups/popup_mgr.h"
#include "game/ui/util_ui_mgr.h"

namespace ns_maze_obj {

// The popup's own group is switched by its fade, so the lock goes on what stands in it.
void lock_popup_input(ns_popup::popup& inout_popup) {
    if (const node* contents = inout_popup.body().child("contents"))
        util_ui_mgr::instance().set_input_lock(contents->rect(), game_enum::INPUT_LOCK_DURATION);
}

void card_popup::bind(binder& b) {
    popup::bind(b);
    b.rows("card", card_rows_);
    b.part("btn_close_all", game_obj_btn_close_all_);
}

void card_popup::restore_hud() const {
    if (!ns_popup::popup_mgr::instance().is_show_hud_hide_popup(popup_index()))
        game_event_mgr::instance().event_hud_visible.raise(true, true);
}

void card_popup::set_close_enable(bool in_is_enable) {
    set_is_hide_using_back_btn(in_is_enable);
    set_is_hide_when_click_dark_layer(in_is_enable);
    set_visible_obj(game_obj_btn_close_all_, in_is_enable);
    pointers::content_changed();  // it shows other offers now, or the result, which any tap closes
}

void card_popup::clear_cards() { dispose_game_obj_list(cards_); }

void card_popup::adopt(item_card_ani_abstract& inout_card) {
    // The length before the append serves as the index: the third card finds 2 cards, becomes
    // choice_2 and starts after 0.16 seconds. Appending first would shift both.
    inout_card.body().set_name(format_text("choice_{0}", cards_.size()));
    inout_card.appear(INTERVAL_APPEAR * static_cast<float>(cards_.size()));
    cards_.emplace_back(&inout_card);
}

void card_popup::play_result(int in_chosen_card) {
    for (int i = 0; i < std::ssize(cards_); ++i) {
        // An empty entry keeps its place, so in_chosen_card still counts from the first card
        // added.
        if (!cards_[i]) continue;
        const vec2 center = cards_[i]->body().parent()->world_position();
        if (i == in_chosen_card)
            cards_[i]->select(center);
        else
            cards_[i]->not_select(center);
    }
}

bool offer_popup::show(bool in_use_tween) {
    ns_maze::maze_mgr::instance().event_battle_notice_reset.raise();
    return popup::show(in_use_tween);
}

bool offer_popup::hide(bool in_use_tween, bool in_use_esc) {
    // A refused hide changes nothing; otherwise the maze would go on while the popup is still
    // open.
    if (!popup::hide(in_use_tween, in_use_esc)) return false;
    restore_hud();
    ns_maze::maze_mgr::instance().do_action_after_move_event_end();
    return true;
}

}  // namespace ns_maze_obj
