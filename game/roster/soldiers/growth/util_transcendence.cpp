/*
 * Raises a soldier's transcendence one step at a time, paid in soldier pieces. do_transcendence
 * checks the record, prices the step through make_cost and passes the growth itself to sub_cost as
 * a callback; the forced save, the buff refresh and the event follow only once payment is
 * reported. is_enable_transcendence prices with the same make_cost, so what it offers matches what
 * is charged when the soldier's own pieces are used.
 */
#include "game/roster/soldiers/growth/util_transcendence.h"

#include <algorithm>

#include "engine/base/format_text.h"
#include "game/economy/rewards/reward_type.h"
#include "game/liveops/achievement/achievement_info_mgr.h"
#include "game/liveops/quest/quest_info_mgr.h"
#include "game/roster/soldiers/growth/growth_action.h"
#include "game/roster/soldiers/soldier_info_mgr.h"
#include "game/roster/soldiers/soldier_mgr.h"
#include "game/roster/soldiers/tables/soldier_cost_tables.h"
#include "game/save/save_data_mgr.h"
#include "game/scenes/front/lobby/strip/util_feed_report.h"
#include "game/ui/popups/popup_index.h"
#include "game/ui/popups/popup_mgr.h"

namespace ns_unit::soldier::util_transcendence {

bool do_transcendence(int in_index, const std::vector<int>& in_piece_index_list) {
    auto& store = soldier_info_mgr_my::instance();
    soldier_info* info = store.get_item(in_index);
    // The soldier must be owned and have a rank of at least 0 before a next step can be counted
    // from it.
    if (!info || !info->is_alive() || info->transcendence() < 0) return growth_action::refuse();
    if (info->is_transcendence_max()) return growth_action::refuse("MAX_LV_DESC");

    const int next = info->transcendence() + 1;
    const auto cost = make_cost(info->grade(), next, in_piece_index_list);
    if (!cost) return growth_action::refuse("SOLDIER_PIECE_SHORTAGE");
    // For soldier 103 going from 2 to 3 the reason is "soldier_transcendence_103_3".
    const std::string reason = format_text("soldier_transcendence_{0}_{1}", in_index, next);
    const bool did_pay = growth_action::sub_cost(*cost, reason, [&] {
        info->set_transcendence(next);
        store.save();
        // The quest receives the rank reached, while the achievement grows by 1 per step whatever
        // the rank.
        ns_quest::quest_info_mgr::instance().add_count(ns_quest::quest_enum::condition::HERO_TRANSCEND_REACH,
                                                       next, 1);
        ns_achievement::achievement_info_mgr::instance().add_value(
            ns_achievement::achievement_enum::condition::HERO_PROMOTE_COUNT, 1);
    });
    if (!did_pay) return false;

    ns_save_data::save_data_mgr::instance().save_auto({.force = true});
    soldier_mgr::instance().refresh_global_buff(true);  // its listeners show the new stats
    soldier_mgr::instance().event_transcendence_succ.raise(in_index);
    // Rank 15 has no next step, so the popup closes; going from 13 to 14 leaves it open.
    if (info->is_transcendence_max()) {
        ns_popup::popup_mgr::instance().hide(ns_popup::popup_enum::index::SOLDIER_TRANSCENDENCE);
        ns_lobby_strip::util_feed_report::report_transcendence_max(in_index);
    }
    return true;
}

std::optional<ns_reward::reward_data_list> make_cost(soldier_enum::grade in_grade, int in_lv_next,
                                                     const std::vector<int>& in_piece_index_list) {
    auto* step = local_data_transcendence::instance().get_data(in_grade, in_lv_next);
    // The list must be tested for empty before front() is read. Only the first entry pays; later
    // ones are ignored.
    if (!step || step->slot_count() < 1 || in_piece_index_list.empty() || in_piece_index_list.front() == -1)
        return std::nullopt;
    ns_reward::reward_data_list cost;
    cost.add_item(ns_reward::reward_data(ns_reward::reward_enum::type::SOLDIER_PIECE,
                                         in_piece_index_list.front(), step->main_count));
    return cost;
}

bool is_enable_transcendence(int in_index) {
    auto* info = soldier_info_mgr_my::instance().get_item(in_index);
    if (!info || !info->is_alive() || info->is_transcendence_max()) return false;
    const auto cost = make_cost(info->grade(), info->transcendence() + 1, {in_index});
    return cost && growth_action::has_cost(*cost, false);
}

// Stops at the first soldier that qualifies; an empty store gives false.
bool is_enable_transcendence_any() {
    return std::ranges::any_of(soldier_info_mgr_my::instance().index_list(), is_enable_transcendence);
}

}  // namespace ns_unit::soldier::util_transcendence
