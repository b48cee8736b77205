// The soldier page of the lobby: a grid of every soldier in the game, and an overview of the selected one.
#include <algorithm>

#include "engine/scene/binder.h"
#include "game/core/containers/args.h"
#include "game/core/node_helpers.h"
#include "game/meta/soldiers/party/party_mgr.h"
#include "game/meta/soldiers/screens/growth/soldier_alarm_checkers.h"
#include "game/meta/soldiers/screens/manage/overview.h"
#include "game/meta/soldiers/screens/manage/soldier_buttons.h"
#include "game/meta/soldiers/widgets/item_ally.h"
#include "game/roster/soldiers/soldier_info_mgr.h"
#include "game/roster/soldiers/soldier_mgr.h"
#include "game/roster/soldiers/util_sort.h"
#include "game/ui/lists/list_view_recycle_controller.h"
#include "game/ui/popups/popup.h"

namespace ns_soldier_ui::manage {

using namespace ns_unit::soldier;

// The grid, which also holds the selection.
class list : public ns_list_view::list_view_recycle_controller_hv<const soldier_data*> {
  public:
    // Holds -1 until a first selection succeeds. The cells compare their own soldier with it to
    // draw the selection mark.
    int select_soldier_index() const { return soldier_index_select_; }

    // Selects that soldier or, for -1, keeps the selection. One that is not listed gives way to the first.
    void make_items(util_sort::row_list in_rows, int in_soldier_index) {
        // The rows go in first, because select_item looks the soldier up in the list as it stands
        // now.
        set_data_list(std::move(in_rows));
        // On the first opening with -1 the stored index is -1 too, which matches no row, so the
        // first row is taken. With no rows at all the stored index stays as it was.
        if (!select_item(in_soldier_index == -1 ? soldier_index_select_ : in_soldier_index))
            select_position(0);
    }

    // Returns false and changes nothing for a soldier that is not listed. It raises no event, so
    // the caller has to bring the overview up to date.
    bool select_item(int in_soldier_index) {
        if (position_of(in_soldier_index) < 0) return false;
        soldier_index_select_ = in_soldier_index;
        refresh_items();
        return true;
    }

    // The step counts rows in the current sort order, not soldier indices.
    void select_neighbour(int in_step) { select_position(position_of(soldier_index_select_) + in_step); }

  private:
    // Gives the row's place in the present order, or -1 when the soldier is not listed.
    int position_of(int in_soldier_index) const {
        const auto found = std::ranges::find(data_list(), in_soldier_index, &soldier_data::soldier_index);
        return found == data_list().end() ? -1 : static_cast<int>(found - data_list().begin());
    }

    void select_position(int in_position) {  // wraps around at both ends
        // The count is added before the remainder because % keeps a negative sign in C++. With 5
        // rows, stepping back from row 0 gives (-1 + 5) % 5 = 4, and stepping on from row 4 gives
        // (5 + 5) % 5 = 0. The check also prevents a division by zero.
        if (data_count() > 0) select_item(get_data((in_position + data_count()) % data_count())->index);
    }

    // A soldier index rather than a position, so the same soldier stays selected when the rows are
    // sorted anew.
    int soldier_index_select_ = -1;
};
REGISTER_COMPONENT(ns_soldier_ui::manage::list);

class item : public ns_list_view::list_view_recycle_item<const soldier_data*> {
  public:
    void bind(binder& b) override {
        b.part("card", item_ally_);
        b.action("onCellClick", &item::onClick);
    }

    // A cell can be given another row later, so whatever depends on the soldier is set again here,
    // marks included.
    bool refresh(const soldier_data* const& in_row) override {
        if (!list_view_recycle_item::refresh(in_row)) return false;
        const int soldier = in_row->index;
        body().set_name("soldier_" + std::to_string(soldier));
        alarm_checker_soldier::set_all_below(body(), soldier);
        // A soldier in the player's records shows its level and growth. Any other is drawn from
        // the table row, with false giving the grey portrait.
        if (const auto* info = soldier_info_mgr_my::instance().get_item(soldier))
            item_ally_->set_info(*info);
        else
            item_ally_->set_info(*in_row, false);
        // item_ally::set_info leaves these two marks alone, so both are set on each refresh, to on
        // or to off.
        item_ally_->set_visible_disable(!soldier_info_mgr_my::instance().is_alive(soldier));
        item_ally_->set_visible_select(list_owner().select_soldier_index() == soldier);
        return true;
    }

  private:
    // The result is dereferenced unchecked, so a cell must sit below a list in the scene.
    list& list_owner() const { return *body().find_above<list>(); }

    void onClick() {
        // The list takes the selection before the event goes out, since the popup's handler reads
        // the soldier from the list.
        if (data() && list_owner().select_item(data()->index))
            soldier_mgr::instance().event_select.raise(data()->index);
    }

    ref<item_ally> item_ally_;
};
REGISTER_COMPONENT(ns_soldier_ui::manage::item);

// Opened with the soldier to select; -1 for the first.
class soldier_manage : public ns_popup::popup {
  public:
    void bind(binder& b) override {
        popup::bind(b);
        b.part("overview", overview_);
        b.part("grid", list_);
        b.part("btn_sort", btn_sort_);
        b.action("onArrowLeftClick", &soldier_manage::onArrowLeftClick);
        b.action("onArrowRightClick", &soldier_manage::onArrowRightClick);
    }

    void listen() override {
        auto& soldiers = soldier_mgr::instance();
        // The handler takes no argument and asks the grid for the selected soldier instead.
        on(soldiers.event_select, &soldier_manage::set_overview);
        on(soldiers.event_refresh, &soldier_manage::onSoldierRefresh);
        on(soldiers.event_levelup_succ, &soldier_manage::onSoldierGrowthSucc);
        on(soldiers.event_transcendence_succ, &soldier_manage::onSoldierGrowthSucc);
        // Awakening refreshes the page without the level-up effect that the two events above play.
        on(soldiers.event_awakening_succ, &soldier_manage::onSoldierRefresh);
        on(soldiers.event_sort, &soldier_manage::onSoldierSort);
        on(ns_party::party_mgr::instance().event_refresh, &soldier_manage::onSoldierRefresh);
    }

    bool set_info(const args& in_args) override {
        if (in_args.count() == 0) return false;
        btn_sort_->set_type(btn_sort::sort_type::HAVE);
        // The grid is built with the type just given to the button, so both start out agreeing. It
        // must come before set_overview, which reads the selection made here.
        list_->make_items(util_sort::make_list(btn_sort::sort_type::HAVE), convert_to_type(in_args, 0, -1));
        set_overview();
        return true;
    }

  private:
    // The overview is hidden whenever its set_info returns false for the selected soldier.
    void set_overview() { set_visible_obj(overview_, overview_->set_info(list_->select_soldier_index())); }

    void onArrowLeftClick() { step_selection(-1); }
    void onArrowRightClick() { step_selection(1); }
    void step_selection(int in_step) {
        // select_neighbour raises no event_select, hence the direct call to set_overview after it.
        list_->select_neighbour(in_step);
        set_overview();
    }

    void onSoldierSort(btn_sort::sort_type in_type) { list_->make_items(util_sort::make_list(in_type), -1); }

    void onSoldierRefresh() {  // whoever changed is in the grid
        set_overview();
        list_->refresh_items();
    }

    void onSoldierGrowthSucc() {
        // The new values are put on the page first, and the effect then plays over them.
        onSoldierRefresh();
        overview_->show_effect_levelup();
    }

    ref<overview> overview_;
    ref<list> list_;
    ref<btn_sort> btn_sort_;
};
REGISTER_COMPONENT(ns_soldier_ui::manage::soldier_manage);

}  // namespace ns_soldier_ui::manage
