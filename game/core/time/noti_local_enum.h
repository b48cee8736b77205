#pragma once

namespace lib_noti {

// What the device reminds the player of. Saves hold the numbers, and there is one reminder of each at most.
struct noti_local_enum {
    enum class type : int { NONE = -1, OFFLINE, GOLD_SAFE, END };
};

}  // namespace lib_noti
