#pragma once
#include <optional>
#include <vector>

#include "game/roster/soldiers/soldier_data_ability.h"

// A soldier's skill and abilities as its transcendence unlocks and raises them. Without a transcendence the
// soldier counts as not owned: everything is locked at level 1.
namespace ns_unit::soldier {

struct soldier_data;

namespace util_skill {
int get_skill_lv(int in_transcendence);
int get_transcendence_need(int in_lv);  // -1 below level 1
std::optional<soldier_data_skill> make_data_skill(const soldier_data& in_row,
                                                  std::optional<int> in_transcendence = {});
}  // namespace util_skill

namespace util_ability_passive {
int get_transcendence_need(int in_slot, int in_lv);  // slots count from 0; -1 for a level that it lacks
std::vector<soldier_data_ability> make_ability_list(const soldier_data& in_row,
                                                    std::optional<int> in_transcendence = {});
}  // namespace util_ability_passive

namespace util_ability_have {
int get_transcendence_need(int in_slot, int in_lv);
std::vector<soldier_data_ability> make_ability_list(const soldier_data& in_row,
                                                    std::optional<int> in_transcendence = {});
}  // namespace util_ability_have

}  // namespace ns_unit::soldier
