#include "game/economy/rewards/reward_claim.h"

#include "game/economy/rewards/reward_mgr.h"
#include "game/save/save_data_mgr.h"

namespace ns_reward {

bool claim(const reward_data_list& in_rewards, std::string_view in_reason, reward_data_list& out_given,
           const std::function<void()>& in_record_claim) {
    bool is_granted = false;
    ns_save_data::save_data_mgr::instance().write_together([&] {
        is_granted = reward_mgr::instance().take(in_rewards, in_reason, false, out_given);
        if (is_granted) in_record_claim();
    });
    return is_granted;
}

bool claim(const reward_data& in_reward, std::string_view in_reason, reward_data_list& out_given,
           const std::function<void()>& in_record_claim) {
    return claim(reward_data_list({&in_reward, 1}), in_reason, out_given, in_record_claim);
}

}  // namespace ns_reward
