#include "game/economy/gacha/pick_mgr.h"

#include <set>

#include "game/roster/soldiers/soldier_info_mgr.h"
#include "game/roster/soldiers/soldier_mgr.h"
#include "game/roster/table_rows.h"

namespace ns_pick {

pick_enum::pick_state pick_mgr::pick_state() const { return pick_enum::pick_state::IDLE; }

bool pick_mgr::set_current_pick_state(pick_enum::pick_state) { return false; }

bool pick_mgr::is_pick_process_ing() const { return false; }

bool pick_mgr::is_pick_enable_state() const { return true; }

int pick_mgr::make_random_index_soldier(ns_unit::soldier::soldier_enum::grade in_grade, pick_enum::index) {
    return ns_unit::random_element(
        ns_unit::soldier::local_data::instance().get_pick_enable_index_list(in_grade), -1);
}

bool pick_mgr::check_reward_list_exception_soldier_alive(ns_reward::reward_data_list& inout_list) {
    using namespace ns_unit::soldier;
    using reward_type = ns_reward::reward_enum::type;
    ns_reward::reward_data_list converted;
    std::set<int> seen;
    for (ns_reward::reward_data reward : inout_list.items()) {
        const int index = reward.index();
        if (reward.type() == reward_type::SOLDIER &&
            (soldier_info_mgr_my::instance().is_alive(index) || !seen.insert(index).second))
            reward = {reward_type::SOLDIER_PIECE, index,
                      std::max(soldier_mgr::instance().get_soul_stone_count(index), 1)};
        converted.add_item(reward);
    }
    inout_list = std::move(converted);
    return inout_list.count() > 0;
}

}  // namespace ns_pick
