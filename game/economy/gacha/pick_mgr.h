#pragma once
#include <functional>

#include "engine/base/event.h"
#include "game/commerce/ad_enum.h"
#include "game/core/manager.h"
#include "game/economy/gacha/pick_request.h"
#include "game/economy/gacha/util_pick_auto_test.h"
#include "game/roster/soldiers/soldier_enum.h"

class btn_buy;
namespace ns_unit::soldier {
struct soldier_data;
}

namespace ns_pick {

// The gacha as screens see it: the state of the current draw, its events and its popups. The rules are in
// util_pick, util_roll, util_mileage, util_pick_count_reward and util_rate_table; see docs/economy.md.
class pick_mgr : public manager<pick_mgr> {
  public:
    using index = pick_enum::index;
    using count_type = pick_enum::count_type;
    using soldier_data = ns_unit::soldier::soldier_data;

    // A draw is paid. A listener must open its reveal with show_pick_ani; without one it commits at once.
    event<const pick_draw&> event_pick_ani_start;
    event<index> event_pick_complete;
    event<> event_pick_state_refresh;
    event<> event_result_hide_succ;
    event<> event_prob_refresh;  // the odds arrived, or their request failed
    event<> event_ad_count_refresh;
    folded_event<index> event_refresh;                    // a draw-count reward was taken
    folded_event<pick_enum::main_type> event_lv_refresh;  // a draw count changed
    event<> event_focus_closed;                           // the presentation of soldiers has ended
    event<index, int> event_batch_count_select;           // the player has chosen how many to draw
    event<int> event_soldier_ani_pick_show_end;           // soldier index: its figure's reveal ended
    void init() override;

    // ---- state
    pick_enum::pick_state pick_state() const { return pick_state_; }
    bool set_current_pick_state(pick_enum::pick_state in_state);  // true when it changed
    bool is_pick_process_ing() const { return pick_state_ != pick_enum::pick_state::IDLE; }
    bool is_pick_enable_state() const;  // nothing is being drawn or revealed

    // ---- draws
    bool do_pick(const pick_request& in_request);
    bool do_pick_after_ad(index in_page, int in_count);
    bool check_pick_pending();  // on every lobby entry: finishes a draw that an earlier session left
    int make_random_index_soldier(ns_unit::soldier::soldier_enum::grade in_grade,
                                  index in_page);  // -1 for none
    // Turns soldiers that the player owns, or that the list holds already, into their pieces.
    bool check_reward_list_exception_soldier_alive(ns_reward::reward_data_list& inout_list);

    // ---- ads
    static bool is_pick_ad_proper(index in_page);  // the page offers an ad draw
    static bool is_pick_ad_enable(index in_page);  // and its ad can be watched now
    static bool is_pick_ad_enable_all_except_relic();

    // ---- popups
    bool show_pick_ani(const pick_draw& in_draw);
    // The soldier reveal for results that the caller has granted. A scene change drops in_complete.
    bool show_ani_soldier_external(const ns_reward::reward_data_list& in_results,
                                   std::function<void()> in_complete);
    // in_count is the mileage that it shows; 0 means one for each result.
    bool show_result(index in_page, count_type in_count_type, const ns_reward::reward_data_list& in_results,
                     int in_count = 0);
    bool show_rate_popup(index in_page);
    bool show_select_amount_popup(index in_page);
    bool show_pick_ad_confirm_popup(index in_page, ns_ad::ad_enum::index in_ad, int in_count);
    // Presents soldiers one after another. An automatic one goes on by itself.
    bool show_focus_soldier(const soldier_data& in_row) { return show_focus_soldier({&in_row}, false); }
    bool show_focus_soldier(std::vector<const soldier_data*> in_rows, bool in_is_auto);
    bool show_mileage_shop();

    // ---- a list of soldiers to present later
    void reset_focus_soldier_list() { focus_soldier_list_.clear(); }
    bool add_focus_soldier(const soldier_data& in_row);  // false for one that it already holds
    const std::vector<const soldier_data*>& focus_soldier_list() const { return focus_soldier_list_; }

    // ---- buttons and texts
    static count_type get_count_type_1(index in_page);
    static count_type get_count_type_2(index in_page);  // NONE for a page without a ten-draw
    static bool set_pick_btn(btn_buy& inout_btn, const pick_request& in_request);  // hides it without a cost
    static std::string str_pick_btn_title(int in_count);
    static std::string str_count_result(int in_count);  // "x3"; empty below 2
    static std::string str_pick(index in_page);
    static std::string str_name(pick_enum::main_type in_type, bool in_use_sub_text);
    static std::string str_pick_soldier_type(pick_enum::pick_soldier_type in_type);

    util_pick_auto_test& auto_test() { return auto_test_; }

  private:
    pick_enum::pick_state pick_state_ = pick_enum::pick_state::IDLE;
    std::vector<const soldier_data*> focus_soldier_list_;
    util_pick_auto_test auto_test_;
};

}  // namespace ns_pick
