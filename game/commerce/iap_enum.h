#pragma once

namespace ns_iap {

// The purchase catalogue's vocabulary. Tables and saves hold the numbers.
struct iap_enum {
    static constexpr int TIME_REMAIN_DEFAULT = 10'000'000;  // of a product without a sale period

    enum class index : int { NONE = -1, DIA_1, DIA_2, DIA_3, DIA_4, DIA_5, DIA_6, END };
    enum class category : int { NONE = -1, DIA, CONDITION, FREE, PARADE, PACKAGE, EVENT, ETC, END };
    enum class init_state : int { NONE, ING, SUCC, NOT_SUPPORT };  // of the store's billing service
    // Of the offer that takes the ads away.
    enum class package_show_state : int { CONDITION_FAIL, NEED_SHOW, PURCHASED };
};

}  // namespace ns_iap
