/*
 * Ties the values of a draw level row to their short table keys and finds a row by its level,
 * going through the rows one by one.
 */
#include "game/economy/gacha/pick_lv_data.h"

namespace ns_pick {

void pick_lv_data::fields(archive& a) {
    a("l", lv);
    a("p_c", pick_count);
    a("r_t", reward_type);
    a("r_i", reward_index);
    a("r_v", reward_amount);
    a("tr_mn", tier_min);
}

const pick_lv_data* local_lv_data_base::get_data(int in_lv) const {
    if (in_lv < 1) return nullptr;
    for (const int key : index_list()) {
        if (const auto* row = get_data_using_list_index(key); row->lv == in_lv) return row;
    }
    return nullptr;
}

}  // namespace ns_pick
