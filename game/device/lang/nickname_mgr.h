#pragma once
#include <string>
#include <string_view>

#include "game/device/lang/nickname_enum.h"

namespace ns_nickname {

// Nickname validation.
class nickname_mgr {
  public:
    // `out_forbidden` is the forbidden word, if that is the problem.
    static nickname_enum::CHECK_RESULT check_exception(std::string_view in_name, std::string& out_forbidden);
    static bool check_enable(std::string_view in_name);  // shows a notice if it is invalid
};

}  // namespace ns_nickname
