#pragma once
#include "game/modes/maze_events/cards/item_card_ani_abstract.h"

namespace ns_maze_obj {

namespace destiny {
struct destiny_data;
}

// One outcome of a destiny card. Chosen, a success bursts with light and a failure slams down and dims.
class item_card_destiny : public item_card_ani_abstract {
  public:
    void bind(binder& b) override;

    bool set_info(const destiny::destiny_data& in_row, bool in_is_succ);
    void wait_result();  // shakes until it is chosen or not
    void select(vec2 in_center) override;

  private:
    void reset_ani() override;
    void select_succ(vec2 in_center);
    void do_burst_succ();
    void start_idle_succ();
    void select_fail();
    void do_impact_fail();
    void start_idle_fail();

    ref<node> game_obj_vfx_;
    ref<drawable> glow_wobble_;
    bool is_succ_ = false;
};

}  // namespace ns_maze_obj
