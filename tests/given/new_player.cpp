#include "engine/base/format_text.h"
#include "tests/given/given.h"

// player_at STAGE [lv N] [gear N]: a player who has cleared the stages before this one and spent their
// rewards on the soldiers that the story brings, without any summon
GIVEN(player_at) {
    constexpr int ALDO = 202, BROGAN = 102, WREN = 208, MIREL = 101;
    const int stage = in_words.integer(0);
    const int level = in_words.integer("lv", std::min(2 * stage - 1, stage + 26));
    const int gear = in_words.integer("gear", stage <= 10 ? 1 + (stage - 1) * 5 / 9 : stage - 4);
    const int transcendence = stage >= 20 ? 2 : stage >= 10 ? 1 : 0;

    std::vector<int> lineup{ALDO, BROGAN, WREN, MIREL};
    lineup.resize(stage <= 2 ? stage : 4);
    std::string ids;
    for (const int id : lineup) {
        if (!given(format_text("soldier {} lv {} transcendence {}", id, level, transcendence))) return false;
        ids += format_text(" {}", id);
    }
    return given(format_text("cleared {}", stage - 1)) && given("lineup" + ids) &&
           (gear == 1 || given(format_text("gear all {}", gear)));
}
