#pragma once
#include <string>
#include <string_view>

#include "game/device/lang/nickname_enum.h"

namespace ns_nickname {

// Which names players may choose.
class nickname_mgr {
  public:
    // `out_forbidden` is the word that can't stand in a name, empty unless that is what is wrong.
    static nickname_enum::CHECK_RESULT check_exception(std::string_view in_name, std::string& out_forbidden);
    static bool check_enable(std::string_view in_name);  // tells the player what is wrong
};

}  // namespace ns_nickname
