#pragma once
#include <optional>

#include "game/economy/rewards/reward_data_list.h"
#include "game/roster/soldiers/soldier_enum.h"

// Transcendence, the first star rank of the player's soldiers. It is paid in pieces.
namespace ns_unit::soldier::util_transcendence {

// Pays with the pieces of the first soldier in the list. A refusal shows its notice and changes nothing.
bool do_transcendence(int in_index, const std::vector<int>& in_piece_index_list);
// None when the table has no such step or the list names nobody.
std::optional<ns_reward::reward_data_list> make_cost(soldier_enum::grade in_grade, int in_lv_next,
                                                     const std::vector<int>& in_piece_index_list);

bool is_enable_transcendence(int in_index);  // with the soldier's own pieces
bool is_enable_transcendence_any();

}  // namespace ns_unit::soldier::util_transcendence
