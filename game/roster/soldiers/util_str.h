#pragma once
#include <string>
#include <vector>

#include "game/core/numbers/BBNumber.h"
#include "game/roster/soldiers/soldier_enum.h"

namespace ns_unit::soldier {
struct soldier_data;
}

// Texts about soldiers. An unknown soldier or a value out of range gives the empty text, unless noted.
namespace ns_unit::soldier::util_str {

std::string str_name_piece(int in_index);
std::string str_name_with_job(int in_index);
std::string str_name_with_lv(int in_index, int in_lv);  // the name alone below level 1
std::string str_grade(soldier_enum::grade in_grade);    // "S"
std::string str_ability_type(int in_lv);
std::string str_ability_effect_type(soldier_enum::ability_effect_type in_type);
std::string str_awakening(int in_lv);  // "+3"
std::string str_count_stage(int in_count);
std::string str_count_dungeon(int in_count);
std::string str_stat(BBNumber in_base, BBNumber in_value);  // "120(+20)", coloured
// These two say that the soldier isn't owned if the level, or the need, is below 1.
std::string str_lv(int in_lv, int in_transcendence, int in_awakening);  // "Lv 12(+15)(2)"
std::string str_transcendence_lock(int in_transcendence_need);

std::vector<std::string> make_story_line_list(const soldier_data& in_row);
std::string str_story(const soldier_data& in_row);
bool has_story(const soldier_data& in_row);

}  // namespace ns_unit::soldier::util_str
