#pragma once

namespace ns_alarm {

struct alarm_enum {
    // What a red dot means: an action is possible, or a reward is waiting.
    enum class type : int { NONE, NORMAL, REWARD };
};

}  // namespace ns_alarm
