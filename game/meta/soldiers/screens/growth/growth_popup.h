#pragma once
#include "engine/scene/rows.h"
#include "game/economy/rewards/screens/list_item.h"
#include "game/ui/popups/popup.h"

class button;
namespace ns_reward {
class reward_data_list;
}
namespace ns_unit::soldier {
class soldier_info;
}
namespace ns_unit_ui {
class obj_unit;
}

namespace ns_soldier_ui {

class list_ally_skill_info;
class list_stat_levelup;

// Base of the transcendence and awakening popups (the template soldier/growth_step). It shows a soldier's
// next rank: the stats before and after, what it unlocks and what it costs. Opened with the soldier index.
class growth_popup : public ns_popup::popup {
  public:
    static constexpr float SUCC_STEP_SEC = 0.2f;

    void bind(binder& b) override;
    void listen() override;
    bool set_info(const args& in_args) override;

  protected:
    using soldier_info = ns_unit::soldier::soldier_info;

    struct ranks {
        int transcendence, awakening;
    };

    int soldier_index() const { return soldier_index_; }
    // For show_step. A rank row counts whichever of the two ranks changes.
    void show_stats(const soldier_info& in_info, ranks in_after);
    void show_cost(const ns_reward::reward_data_list& in_cost, bool in_can_pay,
                   const ns_item::list_item_options& in_options = {.show_have = true});
    list_ally_skill_info& add_skill_item();

  private:
    virtual bool has_step(const soldier_info& in_info) const = 0;
    virtual void show_step(const soldier_info& in_info) = 0;
    virtual void do_step() = 0;
    virtual event<int>& event_succ() const = 0;
    virtual void play_succ_sound() const = 0;

    bool refresh();  // false, with nothing changed, when the soldier has no such step left
    void show_success(bool in_is);
    routine ani_succ();

    ref<ns_unit_ui::obj_unit> obj_unit_;
    ref<list_stat_levelup> stat_lv_, stat_atk_, stat_hp_;
    ref<button> btn_step_;
    std::vector<ref<node>> success_;  // shown in place of the payment
    ref<node> game_obj_payment_;
    row_maker skill_template_, cost_template_;
    std::vector<ref<list_ally_skill_info>> skill_items_;
    std::vector<ref<node>> cost_items_;
    int soldier_index_ = -1;
    routine_handle celebrating_;
};

}  // namespace ns_soldier_ui
