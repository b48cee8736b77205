#include <algorithm>

#include "engine/base/format_text.h"
#include "engine/scene/binder.h"
#include "engine/text/label.h"
#include "game/core/containers/args.h"
#include "game/core/text/number_texts.h"
#include "game/device/lang/lang_keys.h"
#include "game/device/lang/lang_mgr.h"
#include "game/meta/soldiers/screens/pieces/piece_list.h"
#include "game/meta/soldiers/widgets/brief_soldier.h"
#include "game/roster/soldiers/soldier_info_mgr.h"
#include "game/roster/soldiers/soldier_mgr.h"
#include "game/roster/soldiers/util_sort.h"
#include "game/ui/notices/refuse.h"
#include "game/ui/popups/popup.h"

namespace ns_soldier_ui::piece_select {

using namespace ns_unit::soldier;

// Lets the player choose whose pieces fill a slot. Opened with the grade, the slot, the number of pieces that
// it takes, and the soldiers that are not offered. Raises soldier_mgr::event_piece_select_succ.
class soldier_piece_select : public ns_popup::popup {
  public:
    void bind(binder& b) override {
        popup::bind(b);
        b.part("brief", brief_);
        b.part("piece_list", list_);
        b.part("txt_help", txt_help_);
        b.action("onSelectClick", &soldier_piece_select::onSelectClick);
    }
    void listen() override { on(soldier_mgr::instance().event_piece_select, &soldier_piece_select::select); }

    bool set_info(const args& in_args) override {
        const auto grade = convert_to_type(in_args, 0, soldier_enum::grade::NONE);
        slot_ = convert_to_type(in_args, 1, -1);
        const int count_need = convert_to_type(in_args, 2, 0);
        const auto except_list = convert_to_type<std::vector<int>>(in_args, 3);

        auto rows =
            util_sort::make_list_using_info(ns_sort::sort_enum::type::GRADE, soldier_mgr::team_type::MY_TEAM);
        std::erase_if(rows, [&](const soldier_data* in_row) {
            return in_row->grade != grade || std::ranges::count(except_list, in_row->index) ||
                   soldier_info_mgr_my::instance().get_count(in_row->index) < count_need;
        });
        if (rows.empty()) return ns_notice::refuse(lang_enum::SOLDIER_PIECE_SELECT_EMPTY);
        list_->make_items(rows, false);
        select(rows.front()->index);
        set_text(txt_help_, format_text(lang_mgr::instance().get_text("SOLDIER_PIECE_SELECT_HELP"),
                                        str_num(count_need)));
        return true;
    }

  private:
    void select(int in_soldier) {
        if (!brief_->set_info(in_soldier)) return;
        chosen_ = in_soldier;
        list_->show_selection(chosen_);
    }

    void onSelectClick() {
        if (did_click()) return;
        soldier_mgr::instance().event_piece_select_succ.raise(slot_, chosen_);
        hide();
    }

    ref<brief_soldier> brief_;
    ref<piece_sell::list> list_;
    ref<label> txt_help_;
    int slot_ = -1, chosen_ = -1;
};
REGISTER_COMPONENT(ns_soldier_ui::piece_select::soldier_piece_select);

}  // namespace ns_soldier_ui::piece_select
