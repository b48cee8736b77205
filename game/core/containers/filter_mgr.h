#pragma once
#include <string>

namespace ns_filter {

// List filters.
struct filter_enum {
    enum class type : int {
        NONE = -1,
        STAGE,
        DUNGEON_VELL,
        PVP,
        REPORT_NONE,
        REPORT_ABUSE,
        REPORT_SPAM,
        REPORT_AD,
        END
    };
};

class filter_mgr {
  public:
    static std::string str_type(filter_enum::type in_type);  // the dropdown label; empty if it has none
};

}  // namespace ns_filter
