/*
 * Sells level-ups and keeps the roster level with its fourth-highest soldier. do_levelup checks
 * the limits, prices the step and pays; the payment's callback stores the new level and runs the
 * sync, so others may rise along with the paid soldier. Sound, buffs, the event and quest counts
 * follow after payment. The is_enable functions ask the same price question for a single level
 * without showing a notice.
 */
#include "game/roster/soldiers/growth/util_levelup.h"

#include <algorithm>

#include "engine/base/format_text.h"
#include "game/core/text/number_texts.h"
#include "game/device/lang/lang_mgr.h"
#include "game/device/sound/sound_helper.h"
#include "game/economy/goods/goods_type.h"
#include "game/liveops/quest/quest_info_mgr.h"
#include "game/roster/soldiers/growth/growth_action.h"
#include "game/roster/soldiers/soldier_info_mgr.h"
#include "game/roster/soldiers/soldier_mgr.h"
#include "game/roster/soldiers/tables/soldier_cost_tables.h"
#include "game/ui/notices/notice_mgr.h"

namespace ns_unit::soldier::util_levelup {

namespace {

constexpr size_t LEVEL_SYNC_RANK = 4;  // the level of the fourth-highest soldier is the floor

void show_notice_sync(int in_lv) {
    auto& lang = lang_mgr::instance();
    ns_notice::notice_mgr::instance().show_notice(
        lang.get_text("SOLDIER_LV_SYNC_NOTI") + "\n" +
        format_text(lang.get_text("SOLDIER_LV_SYNC_NOTI2"), str_num(in_lv)));
}

}  // namespace

bool do_levelup(soldier_info& inout_info, int in_lv_add) {
    if (!inout_info.is_alive() || in_lv_add < 1) return growth_action::refuse();
    // Compared by subtraction, so a huge in_lv_add can't overflow. With a maximum of 100 and a
    // level of 98, adding 3 is refused because only 2 are left.
    if (in_lv_add > soldier_info::lv_max() - inout_info.lv()) return growth_action::refuse("MAX_LV_DESC");

    // Team-wide level bonuses count for the price, but only the stored level grows.
    const int index = inout_info.soldier_index();
    // With a stored level of 40 shown as 45, adding 2 is priced from 45 and stores 42.
    const int lv_new = inout_info.lv_base() + in_lv_add;
    const std::string reason = format_text("soldier_levelup_{0}_{1}", index, lv_new);
    const bool did_pay = growth_action::sub_cost(calc_cost(inout_info.lv(), in_lv_add), reason, [&] {
        inout_info.set_lv(lv_new);
        // Must follow set_lv, since the new level may lift the fourth-highest and with it the
        // floor.
        check_level_sync();
        soldier_info_mgr_my::instance().save();
    });
    if (!did_pay) return false;

    ns_sound::sound_helper::instance().play_effect_levelup();
    soldier_mgr::instance().refresh_global_buff();
    soldier_mgr::instance().event_levelup_succ.raise(index);
    auto& quests = ns_quest::quest_info_mgr::instance();
    quests.add_count(ns_quest::quest_enum::condition::HERO_LEVELUP, index, 1);
    // Read after the raise, so the quest sees the new level including team-wide bonuses.
    quests.add_count(ns_quest::quest_enum::condition::HERO_LEVEL_REACH, inout_info.lv(), 1);
    return true;
}

ns_reward::reward_data_list calc_cost(int in_lv, int in_lv_add) {
    using goods_type = ns_goods::goods_enum::goods_type;
    auto& table = local_data_lv::instance();
    ns_reward::reward_data_list cost;
    if (in_lv < 0) return cost;

    int64_t exp = 0, gold = 0;
    // A row holds the price for leaving its level: from level 5, two levels read rows 5 and 6. The
    // loop also ends at the table's last level, and a missing row adds nothing.
    for (int lv = in_lv; lv - in_lv < in_lv_add && lv <= table.lv_max(); ++lv) {
        auto* row = table.get_data(lv);
        if (!row) continue;
        exp += std::max(row->need_exp, 0);
        gold += std::max(row->need_gold, 0);
    }
    // Totals of 0 are left out, so levels without any price give an empty list, which the payment
    // helpers refuse.
    if (exp > 0) cost.add_item(ns_reward::reward_data(goods_type::SOLDIER_EXP, exp));
    if (gold > 0) cost.add_item(ns_reward::reward_data(goods_type::GOLD, gold));
    return cost;
}

bool is_enable_levelup(const soldier_info& in_info) {
    return in_info.is_alive() && !in_info.is_lv_max() &&
           growth_action::has_cost(calc_cost(in_info.lv(), 1), false);
}

bool is_enable_levelup(int in_index) {
    auto* info = soldier_info_mgr_my::instance().get_item(in_index);
    return info && is_enable_levelup(*info);
}

bool is_enable_levelup_any() {
    return std::ranges::any_of(soldier_info_mgr_my::instance().index_list(),
                               [](int in_index) { return is_enable_levelup(in_index); });
}

int find_lv_sync() {
    auto owned = soldier_info_mgr_my::instance().alive_list();
    if (owned.size() < LEVEL_SYNC_RANK) return -1;
    // Sorts by the stored level, highest first: 50, 40, 30, 20, 10 gives 20.
    std::ranges::sort(owned, std::greater(), &soldier_info::lv_base);
    return owned[LEVEL_SYNC_RANK - 1]->lv_base();
}

int find_lv_start() { return std::max(find_lv_sync(), soldier_enum::LV_MIN); }

// One pass is enough, because lifting the lower soldiers to the floor doesn't change the
// fourth-highest level. With a floor of -1, levels of 0 or more stay untouched.
bool check_level_sync() {
    auto& store = soldier_info_mgr_my::instance();
    const int floor = find_lv_sync();
    bool did_raise = false;
    for (auto* info : store.alive_list()) {
        if (info->lv_base() >= floor) continue;
        info->set_lv(floor);
        did_raise = true;
    }
    if (!did_raise) return false;
    store.save();
    soldier_mgr::instance().event_refresh.raise(-1);
    show_notice_sync(floor);
    return true;
}

}  // namespace ns_unit::soldier::util_levelup
