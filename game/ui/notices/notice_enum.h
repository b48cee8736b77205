/*
 * Names the kinds of toast, which notice_mgr passes as first argument.
 */
#pragma once

namespace ns_notice {

struct notice_enum {
    enum class toast_type : int { NORMAL, REWARD, STAT };
};

}  // namespace ns_notice
