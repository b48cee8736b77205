#pragma once
#include "engine/motion/tween.h"
#include "game/economy/rewards/screens/reward_tap_target.h"

namespace ns_reward {
class list_reward;
}
namespace ns_pick {
class slot_ally_pick;
}

namespace ns_pick::result_soldier {

// One cell of the draw result. A duplicate first shows its soldier's card, and then flips to the pieces.
class item : public ns_reward::reward_tap_target {
  public:
    // Real seconds.
    static constexpr float PIECE_FLIP_HALF_DURATION = 0.16f, PIECE_LAND_PUNCH_DURATION = 0.2f;
    static constexpr float PIECE_DURATION = 2 * PIECE_FLIP_HALF_DURATION + PIECE_LAND_PUNCH_DURATION;

    void bind(binder& b) override;

    void set_info(const ns_reward::reward_data& in_reward);  // it stays empty until show()
    void show();
    bool is_piece_pending() const { return is_piece_pending_; }
    void ani_piece(float in_delay);
    void skip_ani_piece();

  private:
    void show_tile(bool in_is_tile);

    ref<node> face_, game_obj_new_;
    ref<slot_ally_pick> card_;
    ref<ns_reward::list_reward> tile_;
    bool is_piece_pending_ = false;
    tween flip_;
};

}  // namespace ns_pick::result_soldier
