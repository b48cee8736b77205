/*
 * Picks out the player's events that are worth news and sends them to the server. The specific
 * checks all end in report, which applies the common conditions before it calls feed_add. A
 * parameter that a feat doesn't need is sent as -1.
 */
#include "game/scenes/front/lobby/strip/util_feed_report.h"

#include "game/economy/rewards/reward_data_list.h"
#include "game/economy/rewards/reward_type.h"
#include "game/meta/hero_gear/jewels/jewel_enum.h"
#include "game/roster/soldiers/soldier_mgr.h"
#include "game/scenes/front/lobby/strip/lobby_strip_connect_mgr.h"
#include "game/scenes/front/lobby/strip/lobby_strip_mgr.h"
#include "game/scenes/front/lobby/strip/strip_info.h"

namespace ns_lobby_strip {

// The tests run from left to right, so nothing is sent while the strip is off or the type isn't
// accepted.
bool util_feed_report::report(lobby_strip_enum::feed_type in_type, int in_param1, int in_param2) {
    return lobby_strip_mgr::instance().config().enabled &&
           strip_item_info_mgr::instance().is_feed_enable(in_type) &&
           lobby_strip_connect_mgr::instance().feed_add(in_type, in_param1, in_param2);
}

bool util_feed_report::report_pick(const ns_reward::reward_data_list& in_drawn) {
    using grade = ns_unit::soldier::soldier_enum::grade;
    for (const auto& reward : in_drawn.items()) {
        if (reward.type() != ns_reward::reward_enum::type::SOLDIER) continue;
        const grade drawn = ns_unit::soldier::soldier_mgr::instance().get_grade(reward.index());
        // PICKUP is reported as an S grade too. The return ends the search even if the report
        // fails, so a draw makes one attempt at most.
        if (drawn == grade::S || drawn == grade::PICKUP)
            return report(lobby_strip_enum::feed_type::SOLDIER_GRADE_S, reward.index(), -1);
    }
    return false;
}

bool util_feed_report::report_transcendence_max(int in_soldier_index) {
    return in_soldier_index != -1 &&
           report(lobby_strip_enum::feed_type::TRANSCENDENCE_MAX, in_soldier_index, -1);
}

// -1 stands for no jewel, and tiers below TIER_MAX are not reported.
bool util_feed_report::report_jewel(int in_type, int in_tier) {
    return in_type != -1 && in_tier == static_cast<int>(ns_jewel::jewel_enum::TIER_MAX) &&
           report(lobby_strip_enum::feed_type::JEWEL_LEGEND, in_type, in_tier);
}

}  // namespace ns_lobby_strip
