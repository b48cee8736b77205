/*
 * Lists the kinds of view for maze objects and pairs each real kind with a text name. names_of()
 * hands out that table as a span and is found through its argument's type.
 */
#pragma once
#include <span>

#include "engine/base/names.h"

namespace ns_maze_obj {

struct maze_obj_enum {
    // The views of what stands in a maze room.
    enum class type : int {
        // NONE and END bound the real kinds, which run from 0 to 6.
        NONE = -1,
        CHEST,
        SHRINE,
        CAMPFIRE,
        TRAP_THORN,
        TRAP_POISON,
        INVEN_SHOP,
        CHEST_BIG,
        END
    };
    // NONE and END have no name. A new kind needs its own entry here.
    static constexpr member_name<type> TYPE_NAMES[] = {{type::CHEST, "chest"},
                                                       {type::SHRINE, "shrine"},
                                                       {type::CAMPFIRE, "campfire"},
                                                       {type::TRAP_THORN, "trap_thorn"},
                                                       {type::TRAP_POISON, "trap_poison"},
                                                       {type::INVEN_SHOP, "inven_shop"},
                                                       {type::CHEST_BIG, "chest_big"}};
    friend constexpr auto names_of(type) { return std::span(TYPE_NAMES); }
};

}  // namespace ns_maze_obj
