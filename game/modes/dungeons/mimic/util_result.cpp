/*
 * Books the outcome of runs, whether played or swept. do_sweep rolls all its runs in memory and
 * hands the totals to do_result, the entry for every outcome. For a clear or a sweep, do_result
 * trades keys for rewards and then moves the progress on, both inside one write_together. Only
 * when that succeeds does it save and open the result, so a refused trade leaves the progress as
 * it was.
 */
#include "game/modes/dungeons/mimic/util_result.h"

#include "engine/base/format_text.h"
#include "game/economy/goods/payment.h"
#include "game/liveops/achievement/achievement_info_mgr.h"
#include "game/liveops/mission/mission_daily_info_mgr.h"
#include "game/liveops/quest/quest_info_mgr.h"
#include "game/modes/dungeons/mimic/dungeon_mimic_info_mgr.h"
#include "game/modes/dungeons/mimic/dungeon_mimic_mgr.h"
#include "game/modes/dungeons/mimic/util_attribute.h"
#include "game/modes/dungeons/mimic/util_maze_make.h"
#include "game/modes/dungeons/mimic/util_reward.h"
#include "game/save/save_data_mgr.h"
#include "game/save/stores/user_info_mgr.h"
#include "game/ui/notices/refuse.h"

namespace ns_dungeon_mimic {

namespace {

using battle_result = ns_battle::battle_enum::result;

// Takes one key per run. Fails before any reward is built if the count is below 1 or the keys
// don't suffice.
bool trade_keys_for_rewards(dungeon_mimic_data_result& inout_result, const take_counts& in_counts) {
    constexpr auto KEY = dungeon_mimic_enum::GOODS_TYPE_KEY;
    const int keys = inout_result.play_count;
    if (keys < 1 || !ns_user::user_info_mgr::instance().has_goods(KEY, keys)) return false;

    const std::string reason = format_text("dungeon_mimic_{}_{}_{}", static_cast<int>(inout_result.result),
                                           inout_result.stage, keys);
    // The ratio is that of the dungeon's saved lineup, for sweeps too.
    const auto rewards =
        util_reward::make_reward(inout_result.stage, util_attribute::calc_bonus_ratio(), in_counts);
    // buy receives the record's reward list, from which the result popup later shows what was
    // granted.
    return ns_goods::buy({KEY, keys}, rewards, reason, inout_result.reward_data_list, [] {}) ==
           ns_goods::buy_result::OK;
}

// The achievement and the daily mission count runs, but the quest gets one count for the floor:
// five sweeps of floor 3 add 5, 5 and 1.
void report_clear_progress(int in_stage, int in_run_count) {
    ns_achievement::achievement_info_mgr::instance().add_value(
        ns_achievement::achievement_enum::condition::MIMIC_FOREST_CLEAR_COUNT, in_run_count);
    ns_mission::daily::mission_daily_info_mgr::instance().add_value(
        ns_mission::daily::mission_daily_enum::condition::MIMIC_FOREST_CLEAR, in_run_count);
    ns_quest::quest_info_mgr::instance().add_count(ns_quest::quest_enum::condition::MIMIC_FOREST_FLOOR_CLEAR,
                                                   in_stage, 1);
}

bool book_clear_or_sweep(dungeon_mimic_data_result& inout_result, const take_counts& in_counts) {
    const bool did_reach_top = in_counts.chest_boss > 0 || in_counts.mimic_boss > 0;
    // A run counts only if the top cell was taken. The trade comes before all progress, so its
    // failure leaves nothing to undo.
    if (!did_reach_top || !trade_keys_for_rewards(inout_result, in_counts)) return false;
    report_clear_progress(inout_result.stage, inout_result.play_count);
    auto& progress = dungeon_mimic_info_mgr::instance();
    // A negative count leaves the saved one as it is.
    if (in_counts.boss_misses >= 0) progress.set_boss_mimic_pity_count(in_counts.boss_misses);
    // A sweep stops here: it has paid and counted its runs, but must not touch the floor progress.
    if (inout_result.result != battle_result::CLEAR) return true;

    // Any clear marks the floor as cleared, even with a chest on top. Only a fallen boss mimic
    // moves on, from floor 4 to 5 for example.
    progress.set_stage_cleared(inout_result.stage);
    inout_result.is_clear_boss = in_counts.mimic_boss > 0;
    if (inout_result.is_clear_boss) progress.set_stage(inout_result.stage + 1);
    return true;
}

}  // namespace

bool util_result::do_result(battle_result in_result, int in_stage, const take_counts& in_counts,
                            int in_play_count) {
    if (in_stage < dungeon_mimic_enum::STAGE_MIN) return false;
    auto& dungeon = dungeon_mimic_mgr::instance();
    auto& saves = ns_save_data::save_data_mgr::instance();
    const bool is_fail = in_result == battle_result::FAIL;
    dungeon_mimic_data_result record{.result = in_result,
                                     .stage = in_stage,
                                     .play_count = in_play_count,
                                     .is_giveup = is_fail && dungeon.is_giveup};
    // A fail has nothing to trade, so it counts as booked and goes straight to the save and the
    // popup.
    bool is_booked = is_fail;
    // The lambda sets is_booked by reference, and the next line reads it, so write_together has to
    // run it before returning.
    if (!is_fail) saves.write_together([&] { is_booked = book_clear_or_sweep(record, in_counts); });
    if (!is_booked) return false;

    // Cleared only after the record has copied it, so that the next result doesn't inherit this
    // give-up.
    dungeon.is_giveup = false;
    dungeon_mimic_info_mgr::instance().save();
    saves.save_auto();
    dungeon.show_result(record);
    return true;
}

// With in_need_notice false, a floor that isn't cleared is refused silently.
bool util_sweep::is_sweep_enable(bool in_need_notice) {
    if (!dungeon_mimic_mgr::instance().check_unlock(in_need_notice)) return false;
    if (dungeon_mimic_info_mgr::instance().stage_for_sweep() > 0) return true;
    return in_need_notice && ns_notice::refuse("SWEEP_FAIL_NOT_CLEAR");
}

bool util_sweep::do_sweep(int in_key_count) {
    constexpr int MIDDLE_CELL_COUNT = dungeon_mimic_enum::TILE_COUNT - 2;
    if (!is_sweep_enable(true)) return false;
    if (in_key_count < 1) return ns_notice::refuse("USE_FAIL_VALUE");

    // Starts from the saved misses and carries them from run to run: 3 saved and two chests on top
    // make 5.
    take_counts total{.boss_misses = dungeon_mimic_info_mgr::instance().boss_mimic_pity_count()};
    for (int run = 0; run < in_key_count; ++run) {
        // The limit of normal mimics holds per corridor, so each run counts anew.
        int mimics_in_run = 0;
        for (int cell = 0; cell < MIDDLE_CELL_COUNT; ++cell)
            ++(util_maze_make::roll_normal_mimic(mimics_in_run) ? total.mimic : total.chest);
        ++(util_maze_make::roll_boss_mimic(total.boss_misses) ? total.mimic_boss : total.chest_boss);
    }
    // Nothing is saved before this call. If the keys don't suffice, the rolled totals, misses
    // included, are simply dropped.
    return util_result::do_result(battle_result::SWEEP, dungeon_mimic_info_mgr::instance().stage_for_sweep(),
                                  total, in_key_count);
}

}  // namespace ns_dungeon_mimic
