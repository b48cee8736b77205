/*
 * A tap opens the stored reward's details, unless its type is NONE or btn_click() refuses; click
 * is final, so subclasses override onClick.
 */
#include "game/economy/rewards/screens/reward_tap_target.h"

#include "game/app/game_mgr.h"
#include "game/economy/rewards/reward_mgr.h"
#include "game/economy/rewards/reward_type.h"

namespace ns_reward {

void reward_tap_target::click(const pointer&) {
    if (reward_.type() != reward_enum::type::NONE && game_mgr::instance().btn_click()) onClick();
}

void reward_tap_target::onClick() { reward_mgr::instance().show_overview(reward_); }

}  // namespace ns_reward
