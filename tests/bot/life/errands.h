#pragma once

#include <vector>

#include "tests/bot/pilot.h"
#include "tests/bot/player.h"

namespace ns_unit::soldier {
class soldier_info;
}

namespace bot {

// One thing to do from the lobby, such as collecting the mail. It is over when it has no move left on its
// screen.
struct errand {
    std::string_view button;  // in the lobby
    std::string_view screen;
    std::function<bool()> is_due;  // asked in the lobby
    std::function<move(player&)> next_move;
};

std::vector<const ns_unit::soldier::soldier_info*> stage_lineup();

bool is_quest_for(std::string_view in_words);  // the guide quest is open, and its goal has these words
bool is_quest_done();                          // its reward is waiting

bool did_clear_story();

std::vector<errand> collecting_errands();  // idle loot, the wheel, and the tower's shop
std::vector<errand> growing_errands();     // mail, missions, draws, and every affordable upgrade
std::vector<errand> recruiting_errands();  // only takes the soldiers that come free into the lineup
std::vector<errand> later_errands();       // after the story: all soldiers, all shops, and their tickets
errand sweep_errand();                     // spends the Cellar keys that are left

}  // namespace bot
