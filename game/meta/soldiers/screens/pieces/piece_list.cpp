/*
 * Builds one card for each soldier row and reports taps as an event instead of acting on them.
 * make_items replaces the cards and decides which of them show pieces. The piece numbers and the
 * marks are filled in only by show_selection, so the owner has to call that after make_items and
 * again after each change of selection.
 */
#include "game/meta/soldiers/screens/pieces/piece_list.h"

#include "engine/scene/binder.h"
#include "game/core/node_helpers.h"
#include "game/meta/soldiers/widgets/item_ally.h"
#include "game/meta/soldiers/widgets/obj_piece.h"
#include "game/roster/soldiers/soldier_info_mgr.h"
#include "game/roster/soldiers/soldier_mgr.h"

namespace ns_soldier_ui::piece_sell {

using namespace ns_unit::soldier;

class item : public component {
  public:
    void bind(binder& b) override {
        b.part("card", list_ally_);
        b.part("pieces", obj_piece_);
        b.part("mark_selected", game_obj_selected_);
        b.action("onItemClick", &item::onClick);
    }

    void set_info(int in_soldier_index, bool in_show_pieces) {
        soldier_index_ = in_soldier_index;
        body().set_name("piece_" + std::to_string(soldier_index_));
        // The true draws the card in full colour, whether or not the soldier is unlocked.
        list_ally_->set_info(soldier_index_, true);
        // Only the visibility is settled here; show_selection supplies the numbers.
        set_visible_obj(obj_piece_, in_show_pieces);
    }

    void show_selection(int in_focus, const data_struct<int, int>& in_amounts) {
        const bool is_focus = soldier_index_ == in_focus, has_amount = in_amounts.has_item(soldier_index_);
        const int held = soldier_info_mgr_my::instance().get_count(soldier_index_);
        list_ally_->set_visible_select(is_focus);
        // A focused soldier is marked even without an amount, which is how a popup that passes no
        // amounts shows its single choice.
        set_visible_obj(game_obj_selected_, is_focus || has_amount);
        // With 10 chosen out of 30 held, the card is given both 10 and 30; without a chosen amount
        // it is given just the 30.
        if (has_amount)
            obj_piece_->set_info_select(soldier_index_, in_amounts.get_item(soldier_index_), held);
        else
            obj_piece_->set_info(soldier_index_, held);
    }

  private:
    void onClick() { soldier_mgr::instance().event_piece_select.raise(soldier_index_); }

    ref<item_ally> list_ally_;
    ref<obj_piece> obj_piece_;
    ref<node> game_obj_selected_;
    int soldier_index_ = -1;
};
REGISTER_COMPONENT(ns_soldier_ui::piece_sell::item);
REGISTER_COMPONENT(ns_soldier_ui::piece_sell::list);

void list::bind(binder& b) { b.rows("piece", item_template_); }

void list::make_items(const std::vector<const soldier_data*>& in_rows, bool in_only_owned_pieces) {
    // The old cards go first, or they would remain in the grid beside the new ones.
    dispose_game_obj_list(items_);
    for (const soldier_data* row : in_rows) {
        const bool show_pieces =
            !in_only_owned_pieces || soldier_info_mgr_my::instance().is_alive(row->index);
        items_.emplace_back(item_template_.make<item>())->set_info(row->index, show_pieces);
    }
}

void list::show_selection(int in_focus, const data_struct<int, int>& in_amounts) {
    // Every card is redrawn, since a moved focus changes the card that loses it as well as the one
    // that gains it.
    for (auto& each : items_) each->show_selection(in_focus, in_amounts);
}

}  // namespace ns_soldier_ui::piece_sell
