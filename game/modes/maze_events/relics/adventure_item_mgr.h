#pragma once
#include "engine/base/color.h"
#include "game/core/manager.h"
#include "game/economy/rewards/reward_data.h"
#include "game/modes/maze_events/relics/adventure_item_data.h"
#include "game/modes/maze_events/relics/adventure_item_info.h"
#include "game/modes/maze_events/run_item_buffs.h"

struct sprite;

namespace ns_maze_obj::adventure_item {

// Relics: five slots of passive abilities that last for a run. This draws them, resolves the choice that an
// exit chest or a mimic leaves on its cell, and grows the ones that stack. The run record holds them; a held
// relic is addressed by its slot.
class adventure_item_mgr : public manager<adventure_item_mgr> {
  public:
    using take_source = adventure_item_enum::take_source;
    using slot_callback = std::function<void(int in_slot)>;

    adventure_item_mgr();

    event<int> event_select_result;  // the relic taken; -1 after a skip

    // ---- rows, prices and looks
    const adventure_item_data* get_data(int in_id) const { return local_data::instance().get_data(in_id); }
    const adventure_item_data_prob* get_data_prob(int in_floor) const;
    std::optional<ns_reward::reward_data> calc_buy_cost(int in_id) const;
    std::optional<ns_reward::reward_data> calc_sell_cost(int in_id) const;
    const sprite* get_pic(int in_id) const;
    static color get_color_tier(int in_tier);             // white for an unknown tier
    static const sprite* get_pic_slot_tier(int in_tier);  // null for an unknown tier

    // ---- ability texts, which say whether the ability's condition is met
    static std::string str_ability_with_condition(const ns_ability::ability_stat_data& in_ability);
    static std::string str_ability_with_condition(const adventure_item_info& in_relic);  // or its stacks
    static std::string str_ability_with_condition_preview(const ns_ability::ability_stat_data& in_ability);

    // ---- drawing
    // Up to in_count different relics of one tier. The draw falls to lower tiers while there are too few.
    std::vector<int> make_select_id_list(take_source in_source, int in_chapter, int in_floor, int in_count,
                                         const std::vector<int>& in_except_ids = {}) const;
    // One relic for the run's current floor; -1 for none.
    int make_random_id(take_source in_source = take_source::CHEST_ELITE,
                       const std::vector<int>& in_except_ids = {}) const;

    // ---- the choice on the current cell
    bool is_select_pending() const;
    std::vector<int> pending_select_id_list() const;
    std::optional<ns_reward::reward_data> calc_skip_reward() const;  // the first offer's sell price
    bool do_select(int in_id);                                       // silently refused with full slots
    bool do_select_replace(int in_id, int in_slot);
    bool do_skip();

    // ---- held relics
    bool add_stack(adventure_item_enum::stack_trigger in_trigger);  // true when any relic grew
    lib_util_buff::util_buff_abstract* util_global_buff() { return &buffs_; }
    bool refresh_global_buff(bool in_is_direct = false) { return buffs_.request_refresh(in_is_direct); }

    // ---- popups
    bool show_select_popup();
    bool show_take_popup(const adventure_item_info& in_relic);
    bool show_inventory();
    // Asks which held relic the new one replaces. Calls back exactly once, with -1 if the player declines.
    bool show_replace_popup(int in_new_id, slot_callback in_on_answer);
    // Shows both side by side. Calls back only when the swap is confirmed.
    bool show_compare_popup(int in_new_id, int in_slot, slot_callback in_on_confirm);

  private:
    bool is_offered(int in_id) const;
    bool resolve_choice(int in_id);

    run_item_buffs buffs_;
};

}  // namespace ns_maze_obj::adventure_item
