#pragma once

namespace ns_unit::hero {

struct hero_enum {
    enum index : int { NONE = -1, TAVI, END };  // unscoped: hero indices travel as plain ints
    enum class stat_index : int { NONE = -1, ATK, HP, SHIELD, END };

    static constexpr int INDEX_MAIN = TAVI;
};

}  // namespace ns_unit::hero
