/*
 * Books the outcome of a tower battle or a sweep and hands it to the result popup. One record
 * travels through do_result: book_try applies rewards, floor, monster HP and used-up soldiers
 * inside write_together, then set_monster_hp_ratio adds display values, and show_result receives
 * it. A sweep checks its own conditions first and then takes the same path with the top floor.
 */
#include "game/modes/dungeons/tower/util_result.h"

#include "engine/base/format_text.h"
#include "game/economy/rewards/reward_mgr.h"
#include "game/liveops/achievement/achievement_info_mgr.h"
#include "game/modes/dungeons/tower/dungeon_vell_info_mgr.h"
#include "game/modes/dungeons/tower/dungeon_vell_mgr.h"
#include "game/modes/dungeons/tower/util_recover.h"
#include "game/save/save_data_mgr.h"
#include "game/ui/notices/refuse.h"

namespace ns_dungeon_vell {

namespace {

using battle_result = ns_battle::battle_enum::result;

bool take_floor_reward(dungeon_vell_data_result& inout_result) {
    constexpr int PLAY_COUNT = 1;
    // For floor 12 the reason ends in "_12_1", after the number of the result. The granted rewards
    // are written into the record itself, which is where the popup finds them.
    const std::string reason = format_text("dungeon_vell_{}_{}_{}", static_cast<int>(inout_result.result),
                                           inout_result.floor, PLAY_COUNT);
    return ns_reward::reward_mgr::instance().take(dungeon_vell_mgr::make_reward(inout_result.floor), reason,
                                                  false, inout_result.reward_data_list);
}

void climb_above(int in_floor) {
    auto& progress = dungeon_vell_info_mgr::instance();
    // Clearing floor 7 stores 8, and the achievement below reports that 8, since it reads the
    // floor after the update. At the maximum the floor stays put.
    if (!progress.is_floor_max()) progress.set_floor(in_floor + 1);
    ns_achievement::achievement_info_mgr::instance().set_value(
        ns_achievement::achievement_enum::condition::DUSKMIRE_FLOOR_MAX, progress.floor(), true);
    progress.reset_use_shop(true);
}

bool book_try(dungeon_vell_data_result& inout_result, BBNumber in_monster_hp_remain) {
    switch (inout_result.result) {
        case battle_result::CLEAR:
            // The reward comes first, because a refused grant must return before the floor or the
            // party changes.
            if (!take_floor_reward(inout_result)) return false;
            climb_above(inout_result.floor);
            break;
        case battle_result::FAIL:
            // Zero HP is not stored, so the monster then keeps the value it already had.
            if (in_monster_hp_remain > 0)
                dungeon_vell_info_mgr::instance().set_monster_hp(in_monster_hp_remain);
            break;
        case battle_result::SWEEP:
            if (!take_floor_reward(inout_result)) return false;
            break;
        // Any other result, such as NONE, books nothing and uses up nobody.
        default: return false;
    }
    util_recover::do_disable_party(inout_result.party_list);
    return true;
}

void set_monster_hp_ratio(dungeon_vell_data_result& inout_result, BBNumber in_hp_remain) {
    if (inout_result.result == battle_result::SWEEP) return;
    const auto& tower = dungeon_vell_mgr::instance();
    // Both ratios start from the value at battle start. From 0.8, a clear shows 0.8 to 0, a fail
    // whose remaining HP works out to 0.5 shows 0.8 to 0.5, and a fail with no HP given shows no
    // change.
    inout_result.monster_hp_ratio_before = inout_result.monster_hp_ratio_after =
        tower.monster_hp_ratio_battle_start();
    if (inout_result.result == battle_result::CLEAR)
        inout_result.monster_hp_ratio_after = 0;
    else if (in_hp_remain > 0)
        inout_result.monster_hp_ratio_after = tower.calc_monster_hp_ratio(in_hp_remain);
}

}  // namespace

bool util_result::do_result(battle_result in_result, int in_floor, std::vector<int> in_party,
                            BBNumber in_monster_hp_remain) {
    if (in_floor < dungeon_vell_enum::FLOOR_MIN) return false;
    // -1 marks an empty slot and must not reach the disabled list: {4, -1, 9} becomes {4, 9}.
    std::erase(in_party, -1);
    dungeon_vell_data_result record{
        .result = in_result, .floor = in_floor, .party_list = std::move(in_party)};
    auto& saves = ns_save_data::save_data_mgr::instance();
    bool is_booked = false;
    // The record is captured by reference, so the rewards filled in here are still there for the
    // popup.
    saves.write_together([&] { is_booked = book_try(record, in_monster_hp_remain); });
    if (!is_booked) return false;

    saves.save_auto();
    set_monster_hp_ratio(record, in_monster_hp_remain);
    dungeon_vell_mgr::instance().show_result(record);
    return true;
}

bool util_sweep::is_sweep_mode() { return dungeon_vell_info_mgr::instance().is_floor_max(); }

bool util_sweep::is_sweep_enable(bool in_need_notice) {
    if (!dungeon_vell_mgr::instance().check_unlock(in_need_notice)) return false;
    return is_sweep_mode() || (in_need_notice && ns_notice::refuse("SWEEP_FAIL_NOT_CLEAR"));
}

bool util_sweep::do_sweep() {
    if (!is_sweep_enable(true)) return false;
    const auto& tower = dungeon_vell_mgr::instance();
    std::vector<int> party = tower.make_party_soldier_list();
    // Used-up soldiers are reported before a short party. An empty party passes this test and is
    // caught by the count below.
    if (!std::ranges::all_of(party, [&](int soldier) { return tower.is_soldier_enable(soldier); }))
        return ns_notice::refuse("DUNGEON_VELL_NEED_RECOVER");
    if (std::ssize(party) < dungeon_vell_enum::PARTY_COUNT)
        return ns_notice::refuse("DUNGEON_VELL_PARTY_NEED_MORE");
    // The 0 for monster HP has no effect, since a sweep never reads it.
    return util_result::do_result(battle_result::SWEEP, dungeon_vell_info_mgr::floor_max(), std::move(party),
                                  0);
}

}  // namespace ns_dungeon_vell
