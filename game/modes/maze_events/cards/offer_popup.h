#pragma once
#include "engine/scene/rows.h"
#include "game/modes/maze_events/cards/item_card_ani_abstract.h"
#include "game/ui/popups/popup.h"

namespace ns_maze_obj {

// Ignores touches for a moment, so that the tap that opened the popup chooses nothing in it.
void lock_popup_input(ns_popup::popup& inout_popup);

// Base of the popups that ask for a choice between offer cards, on the template maze_events/room. The cards
// are named choice_0, choice_1 ...
class card_popup : public ns_popup::popup {
  public:
    static constexpr float INTERVAL_APPEAR = 0.08f;  // seconds between two cards

    void bind(binder& b) override;

  protected:
    void set_close_enable(bool in_is_enable);  // by the back key or a tap anywhere
    void restore_hud() const;                  // unless another popup still hides it

    void clear_cards();
    // Makes the next card and starts its entrance; null when the template has no such card.
    template <class Card>
    Card* add_card() {
        Card* card = card_rows_.make<Card>();
        if (card) adopt(*card);
        return card;
    }
    const std::vector<ref<item_card_ani_abstract>>& cards() const { return cards_; }
    void play_result(int in_chosen_card);

  private:
    void adopt(item_card_ani_abstract& inout_card);

    row_maker card_rows_;
    std::vector<ref<item_card_ani_abstract>> cards_;
    ref<node> game_obj_btn_close_all_;
};

// The popup of a shrine, a blessing, a destiny or the merchant. It replaces the maze's notice, and gives the
// maze its controls back when it closes.
class offer_popup : public card_popup {
  public:
    bool show(bool in_use_tween) override;
    bool hide(bool in_use_tween = true, bool in_use_esc = false) override;
};

}  // namespace ns_maze_obj
