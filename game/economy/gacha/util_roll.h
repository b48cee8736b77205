#pragma once
#include "game/economy/gacha/pick_prob_mgr.h"
#include "game/economy/gacha/pick_request.h"
#include "game/roster/soldiers/soldier_enum.h"

// Rolls draws on the device, with the server's odds.
namespace ns_pick::util_roll {

// One entry for each draw, with duplicates turned into pieces. Empty when any draw can give nothing.
ns_reward::reward_data_list make_results(const pick_request& in_request);

// The rows that a page rolls on. Without a banner, the featured soldier's share goes to the other rows.
pick_prob_mgr::row_list get_row_list(pick_enum::index in_page, bool in_is_confirmed);
int make_random_index_soldier(ns_unit::soldier::soldier_enum::grade in_grade,
                              pick_enum::index in_page);  // -1 for none
// Turns soldiers that the player owns, or that the list holds already, into their pieces.
void convert_duplicates(ns_reward::reward_data_list& inout_list);

}  // namespace ns_pick::util_roll
