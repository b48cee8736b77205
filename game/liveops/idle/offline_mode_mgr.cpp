/*
 * Turns the seconds since the last claim into goods and pays them. Hourly amounts of a stage
 * become rates per minute, calc_minute_total turns the seconds into paid minutes, and
 * calc_amount_with_carry multiplies the two and splits the result into a whole part and a
 * fraction. make_reward_list uses the whole part and commit_carry the fraction, so both must work
 * from the same seconds, rates, old carries and ad minutes. do_process keeps that order: the list
 * is made first, and the carries are replaced while the claim is being recorded.
 */
#include "game/liveops/idle/offline_mode_mgr.h"

#include <cmath>

#include "game/economy/goods/goods_mgr.h"
#include "game/economy/goods/goods_type.h"
#include "game/economy/rewards/reward_claim.h"
#include "game/economy/rewards/reward_mgr.h"
#include "game/liveops/idle/offline_mode_connect_mgr.h"
#include "game/liveops/idle/offline_mode_info_mgr.h"
#include "game/liveops/mission/mission_daily_info_mgr.h"
#include "game/liveops/quest/quest_info_mgr.h"
#include "game/liveops/unlock/contents_unlock_mgr.h"
#include "game/modes/stage/stage_data.h"
#include "game/modes/stage/stage_info_mgr.h"
#include "game/modes/stage/stage_mgr.h"
#include "game/save/save_data_mgr.h"
#include "game/ui/popups/popup_index.h"
#include "game/ui/popups/popup_mgr.h"

CREATE_MANAGER(ns_offline_mode::offline_mode_mgr)

namespace ns_offline_mode {

namespace {

using ns_reward::reward_data;
using ns_reward::reward_data_list;
using goods = ns_goods::goods_enum::goods_type;

struct idle_amount {
    int64_t whole;
    double carry;
};

// With 0.4 carried and a rate of 0.25 a minute, 11 minutes give 3.15: 3 are paid and about 0.15 is
// carried on.
idle_amount calc_amount_with_carry(const reward_data& in_rate, int in_minute) {
    constexpr double ROUNDING_NOISE = 1e-6;  // three thirds must add up to a whole unit
    const double carried = offline_mode_info_mgr::instance().get_carry(in_rate.index());
    const double amount = carried + static_cast<double>(in_rate.value()) * in_minute;
    // A sum of 2.9999999 counts as 3. The rest is then slightly negative, and the return below
    // turns it into 0.
    const double whole = std::floor(amount + ROUNDING_NOISE);
    const double rest = amount - whole;
    return {static_cast<int64_t>(whole), rest > ROUNDING_NOISE ? rest : 0};
}

}  // namespace

bool offline_mode_mgr::is_unlock() const {
    using namespace ns_contents_unlock;
    return contents_unlock_mgr::instance().check_use_enable(contents_unlock_enum::index::OFFLINE_MODE, false);
}

bool offline_mode_mgr::show_manage() {
    return ns_popup::popup_mgr::instance().show(ns_popup::popup_enum::index::OFFLINE_MODE_MANAGE);
}

int offline_mode_mgr::stage_standard() const {
    // A last stage of 8 gives the rates of stage 7; 1 or less gives stage 1.
    return std::max(ns_stage::stage_info_mgr::instance().last_stage() - 1, 1);
}

offline_mode_mgr::rate_list offline_mode_mgr::get_stage_reward_data_list() const {
    const ns_stage::stage_data* stage = ns_stage::stage_mgr::instance().get_data(stage_standard());
    if (!stage) return {};

    rate_list rates;
    // The table holds amounts per hour: 90 becomes 1.5 a minute. Goods with an amount of 0 or less
    // get no entry.
    const auto add_per_hour = [&](goods in_goods, double in_amount) {
        if (in_amount > 0) rates.emplace_back(in_goods, in_amount / MINUTE_PER_HOUR);
    };
    add_per_hour(goods::RUBY, stage->reward_per_hour_ruby);
    add_per_hour(goods::GOLD, stage->reward_per_hour_gold);
    add_per_hour(goods::SOLDIER_EXP, stage->reward_per_hour_exp);
    add_per_hour(goods::PICK_KEY_BACKPACK_CARD, stage->reward_per_hour_pick_key_backpack_card);
    add_per_hour(goods::TALENT_CRYSTAL, stage->reward_per_hour_talent_crystal);
    add_per_hour(goods::EQUIPMENT_HERO_LEVELUP_RANDOM, stage->reward_per_hour_equipment_hero_levelup_random);
    // This column is hours per box, not boxes per hour: 4 becomes 0.25 an hour. The test also
    // prevents a division by zero.
    if (const double hours_per_box = stage->reward_hour_jewel_box; hours_per_box > 0)
        add_per_hour(goods::JEWEL_BOX, 1 / hours_per_box);
    return rates;
}

int offline_mode_mgr::calc_minute_total(int64_t in_sec) const {
    if (in_sec < TIME_MIN_SEC) return -1;
    // Only the measured time is capped: 50000 seconds are cut to 43200, or 720 minutes, and 60 ad
    // minutes make that 780. A started minute does not count, so 659 seconds give 10.
    const int minute = static_cast<int>(std::min<int64_t>(in_sec, TIME_MAX_SEC)) / SEC_PER_MINUTE;
    return minute + offline_mode_info_mgr::instance().pending_bonus_minute();
}

reward_data_list offline_mode_mgr::make_reward_list(int64_t in_sec, const rate_list& in_rates,
                                                    bool in_is_take) const {
    reward_data_list rewards;
    const int minute = calc_minute_total(in_sec);
    if (minute < 1) return rewards;

    for (const reward_data& rate : in_rates) {
        const int64_t amount = calc_amount_with_carry(rate, minute).whole;
        // A claim rolls once per stone, so the units can differ. The preview takes the other
        // branch and shows them as one unrolled entry.
        if (in_is_take && rate.is(goods::EQUIPMENT_HERO_LEVELUP_RANDOM)) {
            for (int64_t i = 0; i < amount; ++i)
                rewards.add_item(reward_data(ns_goods::goods_mgr::random_equipment_hero_levelup(), 1), true);
        } else if (amount > 0) {
            rewards.add_item(reward_data(rate.type(), rate.index(), amount), true);
        }
    }
    return rewards;
}

// Must run after make_reward_list for the same claim, since it overwrites the carries and ad
// minutes that the list is calculated from. Clearing the minutes comes last because that call
// saves, while set_carry does not.
void offline_mode_mgr::commit_carry(int64_t in_sec, const rate_list& in_rates) {
    const int minute = calc_minute_total(in_sec);
    if (minute < 1) return;
    auto& info = offline_mode_info_mgr::instance();
    for (const reward_data& rate : in_rates)
        info.set_carry(rate.index(), calc_amount_with_carry(rate, minute).carry);
    info.set_pending_bonus_minute(0);
}

bool offline_mode_mgr::do_process(int64_t in_sec, int64_t in_server_time) {
    if (!is_unlock()) return false;
    const rate_list rates = get_stage_reward_data_list();
    reward_data_list given;
    const auto record_claim = [&] {
        // Set before commit_carry, so that the save made there already holds the new time.
        offline_mode_info_mgr::instance().set_paid_until(in_server_time);
        commit_carry(in_sec, rates);
        ns_quest::quest_info_mgr::instance().add_count(ns_quest::quest_enum::condition::IDLE_CLAIM, 1);
        ns_mission::daily::mission_daily_info_mgr::instance().add_value(
            ns_mission::daily::mission_daily_enum::condition::IDLE_CLAIM, 1);
    };
    // The list is an argument, so it is complete before claim can run record_claim and change the
    // values it depends on.
    if (!ns_reward::claim(make_reward_list(in_sec, rates, true), "offline_mode", given, record_claim))
        return false;

    // On disk before the server restarts its count, or a kill in between would lose these hours.
    ns_save_data::save_data_mgr::instance().save_now();
    offline_mode_connect_mgr::instance().time_set();
    ns_reward::show_late_result(given, ns_popup::popup_enum::index::OFFLINE_MODE_MANAGE);
    ns_popup::popup_mgr::instance().hide(ns_popup::popup_enum::index::OFFLINE_MODE_MANAGE);
    ns_save_data::save_data_mgr::instance().save_auto({.force = true});
    return true;
}

bool offline_mode_mgr::do_process_after_ad(int in_bonus_minute) {
    if (in_bonus_minute < 1 || !offline_mode_connect_mgr::instance().time_get(true)) return false;
    auto& info = offline_mode_info_mgr::instance();
    // Added only once the request has been accepted, so a refused one leaves the minutes as they
    // were. The setter limits the sum to a day: 1400 pending plus 60 become 1440.
    info.set_pending_bonus_minute(info.pending_bonus_minute() + in_bonus_minute);
    return true;
}

}  // namespace ns_offline_mode
