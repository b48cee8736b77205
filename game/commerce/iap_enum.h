#pragma once

namespace ns_iap {

struct iap_enum {
    // Of the offer that takes the ads away.
    enum class package_show_state : int { CONDITION_FAIL, NEED_SHOW, PURCHASED };
};

}  // namespace ns_iap
