#pragma once
#include <array>
#include <cstdint>
#include <string>

#include "game/economy/rewards/reward_data.h"
#include "game/social/mail/message_box_enum.h"

namespace ns_message_box {

// One mail, open or in the history.
struct message_box_info {
    int no = -1;  // the server's number, which is never reused
    message_box_enum::type type = message_box_enum::type::NONE;
    ns_reward::reward_data reward;  // invalid for a text-only mail
    message_box_enum::state state = message_box_enum::state::PASSED;
    std::array<std::string, 3> str_params;  // for the placeholders of the type's texts

    // Open mails only.
    bool use_expire = false;
    int expire_remain_sec = -1;
    double expire_time = -1;  // real time

    // History only.
    std::string str_time_record;  // when it was taken or expired, in the server's time zone
    int64_t time_passed = -1;     // seconds since then

    bool is_reward_valid() const { return reward.is_valid(); }
    bool is_record() const { return message_box_enum::is_record_type(state); }
};

}  // namespace ns_message_box
