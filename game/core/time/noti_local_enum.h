#pragma once

namespace lib_noti {

// The kinds of local notification, at most one of each at a time. Saves store these numbers.
struct noti_local_enum {
    enum class type : int { NONE = -1, OFFLINE, GOLD_SAFE, END };
};

}  // namespace lib_noti
