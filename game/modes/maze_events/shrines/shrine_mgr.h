#pragma once
#include "engine/base/color.h"
#include "game/core/manager.h"
#include "game/modes/maze_events/run_item_buffs.h"
#include "game/modes/maze_events/shrines/shrine_data.h"

struct sprite;

namespace ns_maze_obj::shrine {

// A shrine offers three gifts of one tier, of which the player takes one. The offers are stored on its cell.
class shrine_mgr : public manager<shrine_mgr> {
  public:
    shrine_mgr();

    event<> event_make_succ;
    folded_event<const shrine_data*> event_select_do;  // a card was tapped
    folded_event<const shrine_data*> event_select_result;

    const shrine_data* get_data(int in_id) const { return local_data::instance().get_data(in_id); }
    const shrine_data_prob* get_data_prob(int in_floor) const;
    const sprite* get_pic(int in_id) const;
    static std::string_view get_color_str_tier(int in_tier);  // empty for an unknown tier
    static color get_color_tier(int in_tier);
    // False for the gift that strengthens healing while the backpack holds no potion.
    bool is_effect_enable_using_backpack(const shrine_data& in_row) const;
    std::string str_ability_with_condition_preview(const shrine_data& in_row) const;

    bool show_select();
    // Makes the offers of the current cell. A replacement keeps their tier, and is spent only if it succeeds.
    bool do_make(shrine_enum::refresh_type in_type);
    bool do_select(const shrine_data& in_row);

    lib_util_buff::util_buff_abstract* util_global_buff() { return &buffs_; }
    bool refresh_global_buff(bool in_is_direct = false) { return buffs_.request_refresh(in_is_direct); }

  private:
    run_item_buffs buffs_;
};

}  // namespace ns_maze_obj::shrine
