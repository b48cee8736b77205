#include <algorithm>

#include "engine/base/format_text.h"
#include "engine/scene/binder.h"
#include "game/core/containers/args.h"
#include "game/core/text/number_texts.h"
#include "game/device/lang/lang_mgr.h"
#include "game/meta/soldiers/screens/pieces/soldier_choice.h"
#include "game/roster/soldiers/soldier_info_mgr.h"
#include "game/roster/soldiers/soldier_mgr.h"
#include "game/roster/soldiers/util_sort.h"

namespace ns_soldier_ui::piece_select {

using namespace ns_unit::soldier;

// Lets the player choose whose pieces fill a slot. Opened with the grade, the slot, the number of pieces that
// it takes, and the soldiers that are not offered. Raises soldier_mgr::event_piece_select_succ. No screen
// opens it at present.
class soldier_piece_select : public soldier_choice {
  public:
    void bind(binder& b) override {
        soldier_choice::bind(b);
        b.action("onSelectClick", &soldier_piece_select::onSelectClick);
    }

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
        return show_soldiers(
            rows, false,
            format_text(lang_mgr::instance().get_text("SOLDIER_PIECE_SELECT_HELP"), str_num(count_need)));
    }

  private:
    void onSelectClick() {
        if (did_click()) return;
        soldier_mgr::instance().event_piece_select_succ.raise(slot_, chosen());
        hide();
    }

    int slot_ = -1;
};
REGISTER_COMPONENT(ns_soldier_ui::piece_select::soldier_piece_select);

}  // namespace ns_soldier_ui::piece_select
