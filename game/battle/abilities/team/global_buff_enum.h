#pragma once

namespace ns_global_buff {

// Where team-wide abilities come from.
struct global_buff_enum {
    // The shares of the store. Ratios add up within a part; the kind's row says how parts combine.
    enum class part : int {
        NONE = -1,
        BUFF,
        SOLDIER_PASSIVE,
        SOLDIER_HAVE,
        SOLDIER_AWAKENING,
        MAZE_OBJ_TRAP,
        MAZE_OBJ_ADVENTURE_ITEM,  // this and the following ones are the growth parts
        MAZE_OBJ_SHRINE,
        MAZE_OBJ_BLESSING,
        MAZE_OBJ_DESTINY,
        JEWEL,
        TALENT,
        END
    };
    static constexpr int PART_COUNT = static_cast<int>(part::END);

    // The refreshers that rebuild those parts.
    enum class main_type : int {
        NONE = -1,
        SOLDIER,
        MAZE_OBJ_TRAP,
        MAZE_OBJ_ADVENTURE_ITEM,
        MAZE_OBJ_SHRINE,
        MAZE_OBJ_BLESSING,
        MAZE_OBJ_DESTINY,
        JEWEL,
        TALENT,
        END
    };
};

}  // namespace ns_global_buff
