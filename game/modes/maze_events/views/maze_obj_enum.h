#pragma once

namespace ns_maze_obj {

struct maze_obj_enum {
    enum class type : int {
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
};

}  // namespace ns_maze_obj
