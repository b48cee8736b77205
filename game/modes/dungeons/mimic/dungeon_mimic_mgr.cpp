/*
 * Turns the player's actions into changes of the run in dungeon_mimic_info_mgr and reports them
 * through events. enter_game builds the maze and starts the run; after that, moves, chests and
 * kills each check the current cell before they change it. Chests and kills meet in take_find, so
 * a cell is marked as done and its counter raised together or not at all. The top cell is special:
 * its chest is rolled when it is opened, and either pays at once or becomes a battle that do_kill
 * finishes.
 */
#include "game/modes/dungeons/mimic/dungeon_mimic_mgr.h"

#include "game/app/game_event_mgr.h"
#include "game/battle/flow/battle_info_mgr.h"
#include "game/battle/flow/damage_meter/damage_meter_mgr.h"
#include "game/economy/goods/goods_mgr.h"
#include "game/liveops/quest/quest_info_mgr.h"
#include "game/meta/soldiers/party/util_party_auto.h"
#include "game/modes/dungeons/hub/dungeon_helpers.h"
#include "game/modes/dungeons/hub/dungeon_mgr.h"
#include "game/modes/dungeons/mimic/dungeon_mimic_info_mgr.h"
#include "game/modes/dungeons/mimic/util_attribute.h"
#include "game/modes/dungeons/mimic/util_maze_make.h"
#include "game/modes/dungeons/mimic/util_result.h"
#include "game/modes/dungeons/mimic/util_reward.h"
#include "game/modes/stage/maze/maze_mgr.h"
#include "game/modes/stage/stage_mgr.h"
#include "game/roster/soldiers/soldier_info.h"
#include "game/save/stores/user_info_mgr.h"
#include "game/ui/notices/refuse.h"
#include "game/ui/popups/popup_index.h"
#include "game/ui/popups/popup_mgr.h"

CREATE_MANAGER(ns_dungeon_mimic::dungeon_mimic_mgr)

namespace ns_dungeon_mimic {

namespace {

using ns_maze::maze_mgr;
using popup_index = ns_popup::popup_enum::index;

// Subtracting the two flags gives a three-way result: a favoured in_rhs against a plain in_lhs is
// 1 - 0 = 1, the reverse is -1, and two of the same kind give 0, no preference.
class util_party_auto : public ns_party::util_party_auto_abstract {
    int compare_content(const soldier_info& in_lhs, const soldier_info& in_rhs) const override {
        const auto& dungeon = dungeon_mimic_mgr::instance();
        return dungeon.is_bonus(in_rhs.faction()) - dungeon.is_bonus(in_lhs.faction());
    }
};

// Counts one find and shows what it will pay. False, and nothing counted, when the tables give no reward.
bool take_find(int take_counts::* in_kind, const std::function<void()>& in_mark_done) {
    auto& run = dungeon_mimic_info_mgr::instance();
    take_counts one;
    // The reward is worked out for exactly one find, such as chest = 1 with the other kinds at 0,
    // so the amount shown is this find's share and not the run's total so far.
    one.*in_kind = 1;
    const auto rewards =
        util_reward::make_reward(run.stage_using_max(), util_attribute::calc_bonus_ratio(), one);
    // Checked before anything is marked, so a failed lookup leaves the cell and the counters as
    // they were.
    if (!rewards.is_valid()) return false;
    in_mark_done();
    run.add_take_count(in_kind);
    maze_mgr::instance().event_reward_battle_result_show.raise(rewards);
    return true;
}

bool open_chest(bool in_is_boss, const std::function<void()>& in_mark_open) {
    if (!take_find(in_is_boss ? &take_counts::chest_boss : &take_counts::chest, in_mark_open))
        return ns_notice::refuse();
    // Raised after the chest is marked, so a listener that redraws the maze sees it open.
    maze_mgr::instance().event_maze_refresh.raise();
    return true;
}

}  // namespace

bool dungeon_mimic_mgr::check_unlock(bool in_need_notice) const {
    return ns_dungeon::dungeon_mgr::instance().check_unlock(SCENE_INDEX, in_need_notice);
}

int64_t dungeon_mimic_mgr::key_count() const {
    return ns_user::user_info_mgr::instance().key_dungeon_mimic();
}

bool dungeon_mimic_mgr::is_bonus(ns_unit::unit_enum::faction in_faction) const {
    return util_attribute::is_bonus(util_attribute::bonus_today(), in_faction);
}

const ns_stage::stage_data* dungeon_mimic_mgr::get_stage_data(int in_stage) const {
    return ns_stage::stage_mgr::instance().get_data(in_stage * dungeon_mimic_enum::MAIN_STAGE_PER_FLOOR);
}

// Floor 3, for example, reads sub floor 4 of main stage 3 * 5 = 15.
const ns_stage::stage_data_maze* dungeon_mimic_mgr::get_maze_data(int in_stage) const {
    return ns_stage::stage_mgr::instance().get_maze_data(in_stage * dungeon_mimic_enum::MAIN_STAGE_PER_FLOOR,
                                                         dungeon_mimic_enum::MAIN_STAGE_SUB_FLOOR_FOR_STAT);
}

// ---- a run

bool dungeon_mimic_mgr::is_play_enable(int in_stage, bool in_need_notice) const {
    if (!check_unlock(in_need_notice)) return false;
    const auto& progress = dungeon_mimic_info_mgr::instance();
    // With in_need_notice false the && stops before refuse, so screens can ask silently. Just the
    // next floor passes: neither a cleared floor nor one further up can be entered.
    if (in_stage != progress.stage()) return in_need_notice && ns_notice::refuse();
    if (progress.is_stage_max()) return in_need_notice && ns_notice::refuse("DUNGEON_CLEAR_ALL");
    return ns_goods::goods_mgr::instance().has_goods({dungeon_mimic_enum::GOODS_TYPE_KEY, 1}, in_need_notice);
}

bool dungeon_mimic_mgr::enter_game(int in_stage) {
    if (!is_play_enable(in_stage, true)) return false;
    // Comes after the check because start_run discards the run in memory, and before
    // event_game_start because listeners need the new maze and position.
    dungeon_mimic_info_mgr::instance().start_run(util_maze_make::do_make());
    ns_dungeon::reset_backpack(SCENE_INDEX);
    ns_damage_meter::damage_meter_mgr::instance().reset();
    ns_quest::quest_info_mgr::instance().add_count(ns_quest::quest_enum::condition::MIMIC_FOREST_ENTER, 1);
    return game_event_mgr::instance().event_game_start.raise();
}

bool dungeon_mimic_mgr::do_move_maze(game_enum::dir in_dir) {
    auto& run = dungeon_mimic_info_mgr::instance();
    const auto* obj = run.current_pos_maze_obj();
    // An empty cell has no object and does not hold the player. An object can, through
    // is_move_enable, and a battle in progress blocks every step.
    if (ns_battle::battle_info_mgr::instance().is_battle_ing() || (obj && !obj->is_move_enable()))
        return ns_notice::refuse();
    // The null test has to come first, as there is no maze without a run.
    if (!run.maze_info() || !run.maze_info()->is_move_enable(run.current_pos_maze(), in_dir))
        return ns_notice::refuse();

    // set_pos_maze checks the target against the maze once more, and returns false without moving
    // if it lies outside.
    return run.set_pos_maze(ns_maze::step_towards(run.current_pos_maze(), in_dir));
}

bool dungeon_mimic_mgr::do_take_chest(ns_maze::maze_obj_info& inout_chest, bool in_is_boss) {
    // The did_clear test keeps a chest from being counted twice.
    if (inout_chest.type() != ns_maze::maze_enum::maze_obj_type::CHEST || inout_chest.did_clear())
        return ns_notice::refuse();
    return open_chest(in_is_boss, [&] { inout_chest.set_did_clear(true); });
}

bool dungeon_mimic_mgr::do_kill(bool in_is_boss) {
    const auto& run = dungeon_mimic_info_mgr::instance();
    if (!run.is_current_pos_battle_enable()) return false;
    // The marking is passed as a callback and runs inside take_find once the reward is known to be
    // valid. Without a reward the mimic stays undefeated and nothing is counted.
    return take_find(in_is_boss ? &take_counts::mimic_boss : &take_counts::mimic, [&] {
        run.current_pos_maze_obj()->set_did_clear(true);
        // On the top cell the fight took the place of opening the chest, so the chest is used up
        // as well. Other cells have no exit object and skip this.
        if (auto* exit = run.current_pos_exit()) exit->did_take_chest = true;
    });
}

bool dungeon_mimic_mgr::do_action_in_exit() {
    auto* exit = dungeon_mimic_info_mgr::instance().current_pos_exit();
    if (!exit || !exit->is_chest_waiting()) return ns_notice::refuse();
    auto& run = dungeon_mimic_info_mgr::instance();
    // The roll works on a local copy, and the outcome goes into the run's counts. This method does
    // not set the saved pity count itself.
    int misses = run.boss_mimic_pity_count();
    const bool is_boss_mimic = util_maze_make::roll_boss_mimic(misses);
    run.set_boss_misses(misses);
    // No boss mimic: the chest opens at once and counts as chest_boss, whereas the mimic counts as
    // mimic_boss after its defeat in do_kill.
    if (!is_boss_mimic) return open_chest(true, [exit] { exit->did_take_chest = true; });
    exit->set_did_clear(false);  // it now offers a battle
    return maze_mgr::instance().event_mimic_show.raise();
}

bool dungeon_mimic_mgr::do_party_equip_auto() const { return util_party_auto().do_equip(); }

// ---- popups

bool dungeon_mimic_mgr::show_lobby() {
    return ns_popup::popup_mgr::instance().show(popup_index::DUNGEON_MIMIC_LOBBY);
}

bool dungeon_mimic_mgr::show_enter() {
    return ns_popup::popup_mgr::instance().show(popup_index::DUNGEON_MIMIC_ENTER);
}

bool dungeon_mimic_mgr::show_help() {
    return ns_popup::popup_mgr::instance().show(popup_index::DUNGEON_MIMIC_HELP);
}

bool dungeon_mimic_mgr::show_result(const dungeon_mimic_data_result& in_result) {
    // The braces wrap the record as the popup's first argument, which the result screen reads back
    // at index 0.
    return ns_popup::popup_mgr::instance().show(popup_index::DUNGEON_MIMIC_RESULT, {in_result});
}

}  // namespace ns_dungeon_mimic
