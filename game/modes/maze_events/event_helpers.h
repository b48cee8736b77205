#pragma once
#include <optional>
#include <vector>

#include "game/battle/abilities/ability_stat_data.h"
#include "game/device/assets/atlas_enum.h"
#include "game/economy/rewards/reward_data.h"
#include "game/modes/stage/stage_info_mgr.h"

struct sprite;
struct tier_prob_data;

// What the rules of the maze events share.
namespace ns_maze_obj {

// The object that the party stands on, if it is of that kind and not yet cleared.
template <class Cell>
Cell* find_open_cell() {
    auto* cell = dynamic_cast<Cell*>(ns_stage::stage_info_mgr::instance().current_pos_maze_obj());
    return cell && cell->is_valid() && !cell->did_clear() ? cell : nullptr;
}

void clear_cell(ns_maze::maze_obj_info& inout_cell);  // and saves the run

// Draws the card of a blessing or destiny cell, unless it has one, and saves it. A cell whose card is not in
// the table would block every move, so it is cleared; then the result is false.
bool prepare_card(ns_maze::maze_obj_info_drawn& inout_cell, bool (*in_has_row)(int in_id));

// ---- random draws

int draw_tier(const std::vector<tier_prob_data>& in_chances);  // -1 only for an empty list
// Up to in_count of the candidates, each at most once, in the order drawn. Used ones come only when no others
// are left.
std::vector<int> draw_ids(std::vector<int> in_candidates, int in_count, const std::vector<int>& in_used = {});
// One drawn in the same way; -1 without candidates.
int draw_unused_id(const std::vector<int>& in_candidates, const std::vector<int>& in_used);

// ---- table values

// A record that acts on the player's team; none without a kind or a ratio.
std::optional<ns_ability::ability_stat_data> make_team_ability(ability_index in_index, float in_ratio,
                                                               float in_ratio_sub = -1);
const sprite* get_event_pic(ns_atlas::atlas_enum::type in_atlas, int in_id);  // null for a negative id
const sprite* get_common_pic(std::string_view in_name);

// ---- the run's coins

std::optional<ns_reward::reward_data> make_coins(int in_amount);  // none below 1
bool grant_coins(const ns_reward::reward_data& in_coins, std::string_view in_reason);

}  // namespace ns_maze_obj
