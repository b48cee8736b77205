/*
 * Runs a popup with exactly one chosen soldier. A derived popup hands its rows to show_soldiers,
 * which fills the grid and chooses the first. Later taps arrive through event_piece_select and
 * reach the same select, which updates the header and the marks. The derived popup reads the
 * result from chosen().
 */
#include "game/meta/soldiers/screens/pieces/soldier_choice.h"

#include "engine/scene/binder.h"
#include "engine/text/label.h"
#include "game/meta/soldiers/screens/pieces/piece_list.h"
#include "game/meta/soldiers/widgets/brief_soldier.h"
#include "game/roster/soldiers/soldier_info_mgr.h"
#include "game/roster/soldiers/soldier_mgr.h"
#include "game/ui/notices/refuse.h"

namespace ns_soldier_ui {

using namespace ns_unit::soldier;

void soldier_choice::bind(binder& b) {
    popup::bind(b);
    b.part("brief", brief_);
    b.part("piece_list", list_);
    b.part("txt_help", txt_help_);
}

void soldier_choice::listen() { on(soldier_mgr::instance().event_piece_select, &soldier_choice::select); }

bool soldier_choice::show_soldiers(const std::vector<const soldier_data*>& in_rows, bool in_only_owned_pieces,
                                   std::string_view in_help) {
    if (in_rows.empty()) return ns_notice::refuse("SOLDIER_PIECE_SELECT_EMPTY");
    // Set before select is called, which reads it.
    only_owned_pieces_ = in_only_owned_pieces;
    list_->make_items(in_rows, in_only_owned_pieces);
    select(in_rows.front()->index);
    set_text(txt_help_, in_help);
    return true;
}

void soldier_choice::select(int in_soldier) {
    const soldier_data* row = soldier_mgr::instance().get_data(in_soldier);
    if (!row) return;
    chosen_ = in_soldier;
    // The table row fills the header without a piece count; the index would bring in the count
    // from the player's record.
    if (only_owned_pieces_ && !soldier_info_mgr_my::instance().is_alive(chosen_))
        brief_->set_info(*row);
    else
        brief_->set_info(chosen_);
    list_->show_selection(chosen_);
}

}  // namespace ns_soldier_ui
