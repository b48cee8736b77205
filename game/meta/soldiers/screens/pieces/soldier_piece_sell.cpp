/*
 * Keeps a map from soldier to the amount to sell, and redraws the grid, the slider and the powder
 * from it. Taps, the slider and the select-all and reset buttons change that map, and nearly all
 * of them end in set_focus, which calls refresh_reward. Selling asks for confirmation, hands the
 * map to util_sell, and then rebuilds the rows from what is still held.
 */
#include "engine/base/format_text.h"
#include "engine/base/texts.h"
#include "engine/scene/binder.h"
#include "engine/ui/button.h"
#include "engine/ui/pointers.h"
#include "game/core/node_helpers.h"
#include "game/core/text/number_texts.h"
#include "game/device/lang/lang_mgr.h"
#include "game/economy/rewards/reward_mgr.h"
#include "game/economy/rewards/screens/amount_slider.h"
#include "game/economy/rewards/screens/list_reward.h"
#include "game/meta/soldiers/screens/pieces/piece_list.h"
#include "game/meta/soldiers/widgets/brief_soldier.h"
#include "game/roster/soldiers/growth/util_sell.h"
#include "game/roster/soldiers/soldier_info_mgr.h"
#include "game/roster/soldiers/soldier_mgr.h"
#include "game/roster/soldiers/util_sort.h"
#include "game/ui/notices/refuse.h"
#include "game/ui/popups/popup.h"
#include "game/ui/popups/popup_mgr.h"
#include "game/ui/popups/question.h"

namespace ns_soldier_ui::piece_sell {

using namespace ns_unit::soldier;

// Turns pieces into powder. Any number of soldiers can be selected; the slider sets the amount of the focused
// one. A tap selects a soldier, focuses a selected one, and deselects the focused one.
class soldier_piece_sell : public ns_popup::popup {
  public:
    void bind(binder& b) override {
        popup::bind(b);
        b.part("brief", brief_);
        b.part("hint", hint_);
        b.part("amount", amount_slider_);
        b.part("piece_list", list_);
        b.part("powder", list_reward_);
        b.part("btn_sell", btn_sell_);
        b.action("onSellClick", &soldier_piece_sell::onSellClick);
        b.action("onSelectAllClick", &soldier_piece_sell::onSelectAllClick);
        b.action("onResetClick", &soldier_piece_sell::onResetClick);
    }

    void listen() override {
        on(soldier_mgr::instance().event_piece_select, &soldier_piece_sell::on_piece_click);
        on(amount_slider_->event_value_changed, &soldier_piece_sell::onAmountSliderValueChanged);
    }

    bool set_info(const args&) override {
        return refresh(-1) || ns_notice::refuse("SOLDIER_PIECE_SELECT_EMPTY");
    }

  private:
    static int count_held(int in_soldier) { return soldier_info_mgr_my::instance().get_count(in_soldier); }

    // Selects that soldier alone, or else the first. False when there are no pieces at all.
    bool refresh(int in_soldier) {
        rows_ =
            util_sort::make_list_using_info(ns_sort::sort_enum::type::GRADE, soldier_mgr::team_type::MY_TEAM);
        // Each remaining row has at least one piece, so selecting it gives an amount of 1 or more.
        std::erase_if(rows_, [](const soldier_data* in_row) { return count_held(in_row->index) < 1; });
        if (rows_.empty()) return false;
        list_->make_items(rows_, false);
        // The map has to be empty before the click below. If the focused soldier were still in it,
        // that click would deselect it.
        amount_map_.reset();
        // After a sale the focused soldier stays selected while it has pieces left; otherwise the
        // first row takes over.
        on_piece_click(count_held(in_soldier) > 0 ? in_soldier : rows_.front()->index);
        return true;
    }

    // Tapping A, B, A, A selects A, selects B, moves the focus back to A, and finally removes A,
    // which leaves the focus on B.
    void on_piece_click(int in_soldier) {
        const bool is_selected = amount_map_.has_item(in_soldier);
        if (is_selected && in_soldier != focus_) return set_focus(in_soldier);
        pointers::screen_changed();  // a double tap doesn't take the choice back
        if (is_selected) {
            amount_map_.remove(in_soldier);
            return set_focus(last_selected());
        }
        // A new selection starts with the whole stock.
        amount_map_.add(in_soldier, count_held(in_soldier));
        set_focus(in_soldier);
    }

    void onSelectAllClick() {
        for (const soldier_data* row : rows_) {
            // Amounts already set with the slider are kept; just the soldiers not yet selected are
            // added, with all their pieces.
            if (!amount_map_.has_item(row->index)) amount_map_.add(row->index, count_held(row->index));
        }
        set_focus(focus_ == -1 ? last_selected() : focus_);
    }

    void onResetClick() {
        amount_map_.reset();
        set_focus(-1);
    }

    // The fallback focus after a deselection, or -1 when nothing is selected.
    int last_selected() const { return amount_map_.empty() ? -1 : amount_map_.index_list().back(); }

    void set_focus(int in_soldier) {
        // While this is -1, onAmountSliderValueChanged returns at once. Otherwise setting up the
        // slider for one soldier could write its value to the previously focused one.
        focus_ = -1;  // the slider reports its new range as a change, which is not the player's
        // The slider is set up only if the header can show the soldier. If either refuses, the
        // hint takes the place of both.
        const bool has_focus =
            brief_->set_info(in_soldier) && amount_slider_->set_info(count_held(in_soldier));
        if (has_focus) amount_slider_->set_value_current(amount_map_.get_item(in_soldier));
        set_visible_obj(brief_, has_focus);
        set_visible_obj(hint_, !has_focus);
        set_visible_obj(amount_slider_, has_focus);
        // Restored after the slider has its range and value, so that from here on changes count as
        // the player's.
        focus_ = in_soldier;
        refresh_reward();
    }

    void onAmountSliderValueChanged(int in_value) {
        if (focus_ == -1) return;
        amount_map_.add(focus_, in_value);
        refresh_reward();
    }

    void refresh_reward() {
        list_->show_selection(focus_, amount_map_);
        const auto powder = util_sell::calc_reward(amount_map_);
        // The powder is tested before it is dereferenced; without any, the reward list is hidden
        // and the button turns grey.
        set_visible_obj(list_reward_, powder && list_reward_->set_info(*powder));
        btn_sell_->set_gray(!powder);
    }

    void onSellClick() {
        // Calculated anew at the click, with a notice instead of a question when the selection
        // yields nothing.
        const auto powder = util_sell::calc_reward(amount_map_);
        if (!powder) {
            ns_notice::refuse("SOLDIER_PIECE_SELECT_NOTI");
            return;
        }
        const auto& lang = lang_mgr::instance();
        // The callback carries its own copy of the map, so the amounts sold are those named in the
        // question, even if the selection changes before the answer.
        ns_popup::popup_mgr::instance().show_common_confirm_popup(
            *this, {.title = lang.get_text("SOLDIER_PIECE_SELL"),
                    .text = format_text(lang.get_text("SOLDIER_PIECE_SELL_CONFIRM"), str_sale(),
                                        ns_reward::reward_mgr::instance().str_reward(*powder, true)),
                    .label = lang.get_text("DECOMPOSITION"),
                    .yes = [this, sale = amount_map_] { onSell(sale); },
                    .is_loss = true});
    }

    // The best soldier's pieces are selected from the start, and easily overlooked.
    std::string str_sale() const {
        std::vector<std::string> lots;
        for (auto& [soldier, count] : amount_map_) {
            // The no-break space keeps a name and its count on one line; lots are parted by a
            // comma, as in "A x3, B x10".
            lots.push_back(
                format_text("{0}\u00a0x{1}", soldier_mgr::instance().str_name(soldier), str_num(count)));
        }
        return joined(lots, ", ");
    }

    void onSell(const util_sell::sale_map& in_sale) {
        // A failed sale leaves the popup and the selection as they are. After a successful one,
        // refresh rebuilds everything, and the popup closes only if no pieces are left.
        if (util_sell::do_sell(in_sale) && !refresh(focus_)) hide();
    }

    ref<brief_soldier> brief_;
    ref<node> hint_;
    ref<ns_item::amount_slider> amount_slider_;
    ref<list> list_;
    ref<ns_reward::list_reward> list_reward_;
    ref<button> btn_sell_;
    util_sort::row_list rows_;
    util_sell::sale_map amount_map_;  // the selected soldiers, in the order of their selection
    // The soldier that the slider edits; -1 for none, and also briefly inside set_focus.
    int focus_ = -1;
};
REGISTER_COMPONENT(ns_soldier_ui::piece_sell::soldier_piece_sell);

}  // namespace ns_soldier_ui::piece_sell
