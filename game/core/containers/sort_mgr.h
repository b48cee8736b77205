#pragma once
#include <string>

#include "game/battle/units/stat_enum.h"

namespace ns_sort {

// List sort orders.
struct sort_enum {
    enum class type : int {
        NONE = -1,
        PARTY,
        DPS,
        LV,
        TYPE,
        GRADE,
        CLASS_TYPE,
        STAR,
        AWAKENING,
        PROPERTY,
        HAVE,
        CARD,
        STAT_OVERVIEW,
        STAT_ATK,
        STAT_HP,
        STAT_ATK_SPEED,
        STAT_CRITICAL_RATIO,
        STAT_CRITICAL_PROB,
        SCENE_GAME,
        ATTACK,
        DEFENSE,
        END
    };
};

class sort_mgr {
  public:
    static std::string str_type(sort_enum::type in_type);  // the dropdown label; empty if it has none
    static ns_unit::stat_enum::index get_stat_index(sort_enum::type in_type);  // NONE for other kinds
};

}  // namespace ns_sort
