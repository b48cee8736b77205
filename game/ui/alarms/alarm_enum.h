#pragma once

namespace ns_alarm {

struct alarm_enum {
    // What a red dot tells: that something can be done, or that something can be taken.
    enum class type : int { NONE, NORMAL, REWARD };
};

}  // namespace ns_alarm
