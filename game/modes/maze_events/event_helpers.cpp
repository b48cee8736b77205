/*
 * Holds the small steps that the maze event managers build on: closing a cell, drawing tiers and
 * ids at random, and turning table values into abilities, pictures and coin amounts. Values that
 * cannot be used come back as an empty optional, a null or -1 instead of an error, so callers test
 * the result and refuse the action. Cells are changed in place through references into the run,
 * which is why the functions that alter one also save it. The draws touch no saved state; storing
 * what was drawn is left to the caller.
 */
#include "game/modes/maze_events/event_helpers.h"

#include "game/app/game_etc_mgr.h"
#include "game/battle/abilities/records/tier_prob_data.h"
#include "game/core/numbers/random.h"
#include "game/device/assets/atlas_mgr.h"
#include "game/economy/rewards/reward_data_list.h"
#include "game/economy/rewards/reward_mgr.h"
#include "game/modes/stage/maze/maze_mgr.h"

namespace ns_maze_obj {

// The flag is set before the save, so a reloaded run finds the cell closed and find_open_cell() no
// longer returns it.
void clear_cell(ns_maze::maze_obj_info& inout_cell) {
    inout_cell.set_did_clear(true);
    ns_stage::stage_info_mgr::instance().save();
}

// The id is noted first because make_obj_id() may change it. Comparing the two afterwards shows
// whether a new card was drawn, and only then is a save needed. On the failure path clear_cell()
// does the saving, and the refresh event follows it so that listeners see the cell already
// cleared.
bool prepare_card(ns_maze::maze_obj_info_drawn& inout_cell, bool (*in_has_row)(int in_id)) {
    const int id_before = inout_cell.obj_id;
    if (!in_has_row(inout_cell.make_obj_id())) {
        clear_cell(inout_cell);
        ns_maze::maze_mgr::instance().event_maze_refresh.raise();
        return false;
    }
    if (inout_cell.obj_id != id_before) ns_stage::stage_info_mgr::instance().save();
    return true;
}

int draw_tier(const std::vector<tier_prob_data>& in_chances) {
    if (in_chances.empty()) return -1;
    // Rounding can leave the sum of the chances just below the draw.
    const tier_prob_data* drawn = game_etc_mgr::find_random_data(in_chances);
    // If no entry was hit, the last one is taken. The list is known to hold at least one entry
    // here, so back() is valid.
    return (drawn ? *drawn : in_chances.back()).tier;
}

// The candidates are a private copy, since they are reordered and shrink with each draw. The
// partition moves the unused ids to the front, and unused_left counts how many remain there. With
// candidates 1, 2, 3, of which 2 is used, and a count of 3, the first two picks come from 1 and 3,
// and 2 follows last.
std::vector<int> draw_ids(std::vector<int> in_candidates, int in_count, const std::vector<int>& in_used) {
    const auto used =
        std::ranges::partition(in_candidates, [&](int id) { return std::ranges::count(in_used, id) == 0; });
    auto unused_left = std::ssize(in_candidates) - std::ssize(used);
    std::vector<int> drawn;
    while (std::ssize(drawn) < in_count && !in_candidates.empty()) {
        // The old value of unused_left bounds this pick and is then lowered by one. At 0 just used
        // ids are left, and the whole remainder becomes the range. The upper bound given to
        // random_value must be exclusive, or the pick could run past that range.
        const auto choices = unused_left > 0 ? unused_left-- : std::ssize(in_candidates);
        const auto picked = in_candidates.begin() + random_value(0, static_cast<int>(choices));
        drawn.push_back(*picked);
        // Erasing keeps the order of the rest, so the unused ids stay in front of the used ones
        // for the next pick.
        in_candidates.erase(picked);
    }
    return drawn;
}

int draw_unused_id(const std::vector<int>& in_candidates, const std::vector<int>& in_used) {
    const std::vector<int> drawn = draw_ids(in_candidates, 1, in_used);
    return drawn.empty() ? -1 : drawn.front();
}

std::optional<ns_ability::ability_stat_data> make_team_ability(ability_index in_index, float in_ratio,
                                                               float in_ratio_sub) {
    ns_ability::ability_stat_data record(in_index, BBNumber(in_ratio), BBNumber(in_ratio_sub),
                                         ns_ability::ability_stat_data::target::TEAM_MY);
    return record.is_valid() ? std::optional(std::move(record)) : std::nullopt;
}

const sprite* get_event_pic(ns_atlas::atlas_enum::type in_atlas, int in_id) {
    // The sprites of these atlases are named by the plain decimal id, so id 12 looks up "12".
    return in_id < 0 ? nullptr : ns_atlas::atlas_mgr::instance().get_sprite(in_atlas, std::to_string(in_id));
}

const sprite* get_common_pic(std::string_view in_name) {
    if (in_name.empty()) return nullptr;
    return ns_atlas::atlas_mgr::instance().get_sprite(ns_atlas::atlas_enum::type::COMMON, in_name);
}

// Prices of -1, which the tables use for a missing price, end up as an empty optional here.
// Callers therefore need just one test for "cannot be bought or paid".
std::optional<ns_reward::reward_data> make_coins(int in_amount) {
    if (in_amount < 1) return std::nullopt;
    return ns_reward::reward_data(ns_goods::goods_enum::goods_type_etc::COIN, in_amount);
}

bool grant_coins(const ns_reward::reward_data& in_coins, std::string_view in_reason) {
    // The list of what was given is required by take() but not used further; the caller learns
    // only whether the grant worked.
    ns_reward::reward_data_list given;
    return ns_reward::reward_mgr::instance().take(in_coins, in_reason, false, given);
}

}  // namespace ns_maze_obj
