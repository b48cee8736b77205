/*
 * Turns the end of a fight into lasting changes. An ordinary win grants coins and food and marks
 * the cell's object as cleared. A boss win grants the stage's rewards, may add a soldier and ends
 * the run; its result waits in stage_mgr's result_held until show_held_result takes it, at once or
 * after a story. A defeat ends the run and names the victor, if there is one. Whatever is needed
 * from the run is read before do_exit.
 */
#include "game/modes/stage/steps/util_result.h"

#include "game/app/scenes/scene_mgr.h"
#include "game/battle/abilities/ability_index.h"
#include "game/battle/flow/damage_meter/damage_meter_mgr.h"
#include "game/battle/flow/teams/util_team_my.h"
#include "game/economy/goods/goods_type.h"
#include "game/economy/rewards/reward_mgr.h"
#include "game/liveops/achievement/achievement_info_mgr.h"
#include "game/liveops/quest/quest_info_mgr.h"
#include "game/liveops/unlock/contents_unlock_data.h"
#include "game/liveops/unlock/contents_unlock_mgr.h"
#include "game/modes/maze_events/relics/adventure_item_mgr.h"
#include "game/modes/stage/maze/maze_mgr.h"
#include "game/modes/stage/stage_data_result.h"
#include "game/modes/stage/stage_info_mgr.h"
#include "game/modes/stage/stage_mgr.h"
#include "game/modes/stage/steps/step_helpers.h"
#include "game/roster/soldiers/soldier_info_mgr.h"
#include "game/save/logs/ftue_log_mgr.h"
#include "game/save/logs/log_connect_mgr.h"
#include "game/save/logs/log_event_mgr.h"
#include "game/save/save_data_mgr.h"
#include "game/tutorial/tutorial_mgr.h"

namespace ns_stage::util_result {

namespace {

using ns_contents_unlock::contents_unlock_enum;
using ns_reward::reward_data_list;
using battle_result = ns_battle::battle_enum::result;
using story_index = ns_tutorial::tutorial_enum::index;

// The stage whose clear makes that soldier join; -1 for none.
int find_stage_soldier_take(contents_unlock_enum::index in_soldier) {
    const auto* row = ns_contents_unlock::contents_unlock_mgr::instance().get_data(in_soldier);
    // The condition value is a stage number only for this kind of condition, so rows of other
    // kinds must not be read as one.
    const bool is_by_clear = row && row->is_valid() && !row->is_never_open &&
                             row->condition == contents_unlock_enum::condition::STAGE_CLEAR;
    return is_by_clear ? row->condition_value : -1;
}

// Ties a soldier to the unlock row that decides the stage and to the story told on joining.
struct newcomer {
    contents_unlock_enum::index content;  // its unlock row names the stage
    story_index story;
    int soldier;
};

// Who joins after this stage; null for nobody.
const newcomer* find_newcomer(int in_stage) {
    using soldier = ns_unit::soldier::soldier_enum;
    // Static, because the function returns a pointer into this table.
    static constexpr newcomer NEWCOMERS[] = {
        {contents_unlock_enum::index::HERO_TIRA, story_index::SOLDIER_TAKE_1, soldier::TIRA},
        {contents_unlock_enum::index::HERO_JOY, story_index::SOLDIER_TAKE_2, soldier::JOY}};
    for (const auto& each : NEWCOMERS) {
        if (in_stage == find_stage_soldier_take(each.content)) return &each;
    }
    return nullptr;
}

// True only when a story really started. NONE gives false, so the caller can go on to its next
// choice.
bool start_story(story_index in_story) {
    return in_story != story_index::NONE && ns_tutorial::tutorial_mgr::instance().start(in_story, true);
}

// Grants the rewards and the newcomer, raises the last stage and ends the run. A refused grant changes
// nothing.
bool book_stage_clear(const stage_data& in_stage, reward_data_list& out_granted) {
    reward_data_list rewards;
    for (const auto& reward : in_stage.reward_list()) rewards.add_item(reward);
    const std::string reason = format_text("stage_clear_{0}", in_stage.stage);
    // The grant comes first because it can be refused. Nothing else has been touched at this
    // point.
    if (!ns_reward::reward_mgr::instance().take(rewards, reason, true, out_granted)) return false;

    auto& soldiers = ns_unit::soldier::soldier_info_mgr_my::instance();
    const newcomer* joining = find_newcomer(in_stage.stage);
    // On a repeated clear the soldier may be there already and must not be added twice.
    if (joining && !soldiers.is_alive(joining->soldier)) soldiers.add_item(joining->soldier);

    auto& run = stage_info_mgr::instance();
    // Clearing stage 3 passes 4, the next stage to play.
    run.set_last_stage(in_stage.stage + 1);
    run.do_exit();
    ns_achievement::achievement_info_mgr::instance().set_value(
        ns_achievement::achievement_enum::condition::STAGE_REACHED_MAX, run.last_stage(), true);
    ns_quest::quest_info_mgr::instance().add_count(ns_quest::quest_enum::condition::STAGE_CLEAR,
                                                   in_stage.stage, 1);
    return true;
}

// Leaves the result to show_held_result().
bool do_clear_stage() {
    const auto& run = stage_info_mgr::instance();
    const stage_data* stage = run.current_data();
    if (!stage) return false;
    // Has to be read before the booking, which records the clear.
    const bool is_first_clear = !run.did_clear(stage->stage);
    // Stage and floor are copied now, because the booking ends the run they come from.
    stage_data_result result{
        .result = battle_result::CLEAR, .stage = stage->stage, .floor = run.current_floor()};

    auto& saves = ns_save_data::save_data_mgr::instance();
    bool is_booked = false;
    // The write returns nothing to this function, so success comes out through is_booked and the
    // granted rewards go straight into the result.
    saves.write_together([&] { is_booked = book_stage_clear(*stage, result.reward_data_list); });
    if (!is_booked) return false;

    ns_log::log_event_mgr::instance().send_stage_clear(stage->stage);
    if (is_first_clear) ns_log::log_connect_mgr::instance().stage_clear_log(stage->stage);
    ns_log::ftue_log_mgr::instance().stage_clear(stage->stage);
    saves.save_auto({.force = true});
    stage_mgr::instance().result_held = std::move(result);
    return true;
}

void book_mimic_kill(ns_maze::maze_obj_info_mimic& inout_mimic) {
    using namespace ns_maze_obj::adventure_item;
    // Counts each mimic kill, even when this mimic has already given its relic.
    adventure_item_mgr::instance().add_stack(adventure_item_enum::stack_trigger::MIMIC_KILL);
    if (inout_mimic.did_take_adventure_item) return;
    inout_mimic.adventure_item_select_id_list = draw_relic_offers(adventure_item_enum::take_source::MIMIC);
    // An empty draw counts as taken, so no choice stays open that has nothing to offer. Otherwise
    // the flag stays false while the offers wait for the player.
    inout_mimic.did_take_adventure_item = inout_mimic.adventure_item_select_id_list.empty();
}

bool do_monster_kill(int in_monster_count) {
    using goods = ns_goods::goods_enum::goods_type_etc;
    auto& run = stage_info_mgr::instance();
    // Nothing is booked away from a cell with a fight. The booking below uses the cell's object
    // without a null test and relies on this check.
    if (!run.current_maze_data() || !run.is_current_pos_battle_enable()) return false;

    reward_data_list loot, granted;
    for (const auto& each :
         {ns_reward::reward_data(goods::COIN, calc_coin_monster_kill(run.current_floor(), in_monster_count)),
          ns_reward::reward_data(goods::FOOD, run.current_data()->food_kill)}) {
        // Drops a reward without a valid amount, so the loot may hold two entries, one or none.
        if (each.is_valid()) loot.add_item(each);
    }

    ns_save_data::save_data_mgr::instance().write_together([&] {
        ns_reward::reward_mgr::instance().take(loot, "game_monster_kill", false, granted);
        ns_maze::maze_obj_info* obj = run.current_pos_maze_obj();
        obj->set_did_clear(true);
        // The cast gives null for an ordinary monster, which has no relic to offer.
        if (auto* mimic = dynamic_cast<ns_maze::maze_obj_info_mimic*>(obj)) book_mimic_kill(*mimic);
        // The object was changed directly and not through a setter of the run, so the save has to
        // come after those changes.
        run.save();
        // Base 1 goes in and 1 is taken off again, which leaves only the ability's share: if it
        // makes 1.2 of 1, the heal ratio is 0.2, and without an effect it is 0.
        heal_party(with_team_ability(ability_index::HEAL_ALL_AFTER_BATTLE_WIN, 1) - 1);
    });
    // Raised after the write, and with what was really granted instead of the planned loot.
    ns_maze::maze_mgr::instance().event_reward_battle_result_show.raise(granted);
    return true;
}

// The kind of monster that did most in the fight that the party has just lost; -1 after any other end.
int find_victor() {
    const auto* fight = ns_damage_meter::damage_meter_mgr::instance().report();
    // A lost fight is not enough: if a soldier is still alive, nobody counts as the victor.
    const bool is_beaten = fight && fight->result == battle_result::FAIL &&
                           ns_team::util_team_my::instance().get_alive_unit_count() < 1;
    // The empty case must leave here, because max_element would return the end iterator, which may
    // not be read.
    if (!is_beaten || fight->work_by_monster.empty()) return -1;
    // Compares the work and returns the kind: with 300 for kind 2 and 450 for kind 5 the result is
    // 5. On a tie the first entry wins.
    return std::ranges::max_element(fight->work_by_monster, {}, [](auto& in_kind) { return in_kind.second; })
        ->first;
}

}  // namespace

bool set_clear(bool in_is_boss) {
    if (!ns_scene::scene_mgr::instance().is_current_scene_game()) return false;
    if (!in_is_boss) return set_clear_real();

    // The stories depend on the run, which the booking ends.
    const story_index boss_story = stage_mgr::instance().find_tuto_index_stage_boss_clear();
    // Looked up before the booking for the same reason, as it needs the current stage.
    const newcomer* joining = find_newcomer(stage_info_mgr::instance().current_stage());
    if (!do_clear_stage()) return false;
    // Stops at the first that succeeds: the boss story, then the newcomer's story, then the popup.
    // When a story starts, the result stays held.
    return start_story(boss_story) || (joining && start_story(joining->story)) || show_held_result();
}

bool set_clear_real() {
    if (!ns_scene::scene_mgr::instance().is_current_scene_game()) return false;
    // Goes by the party's position and not by a flag from the caller, so a boss cell leads to the
    // stage clear here too.
    if (stage_info_mgr::instance().is_current_pos_boss()) return do_clear_stage() && show_held_result();
    return do_monster_kill(stage_mgr::instance().monster_count_battle());
}

bool show_held_result() {
    // The slot is emptied before the popup is tried, so a second call cannot show the same result
    // again.
    const stage_data_result held = std::exchange(stage_mgr::instance().result_held, {});
    return held.result != battle_result::NONE && stage_mgr::instance().show_result(held);
}

bool set_fail() {
    auto& run = stage_info_mgr::instance();
    stage_data_result result{
        .result = battle_result::FAIL, .stage = run.current_stage(), .floor = run.current_floor()};
    if (const int victor = find_victor(); victor >= 0) {
        result.monster_index_victor = victor;
        // The exchange stores the new victor and returns the old one. If 4 won last time and wins
        // again, this is true; if 7 wins next, it is false and 7 is remembered.
        result.did_victor_win_before =
            std::exchange(stage_mgr::instance().monster_index_last_victor, victor) == victor;
    } else {
        // Without a victor, a dead party with no food has starved. A run given up with living
        // soldiers is not marked so.
        result.did_starve = run.food() <= 0 && ns_team::util_team_my::instance().get_alive_unit_count() < 1;
    }
    ns_log::ftue_log_mgr::instance().run_fail();
    run.do_exit();
    return stage_mgr::instance().show_result(result);
}

int calc_coin_monster_kill(int in_floor, int in_monster_count) {
    if (in_floor <= 0 || in_monster_count <= 0) return 0;
    // The base is paid once per fight and the rest per monster, and the floor bonus covers both.
    // With 2 per monster, a base of 5 and a bonus of 1.5, three monsters would give (3 * 2 + 5) *
    // 1.5 = 16.5 before the ability and the rounding.
    const float base =
        in_monster_count * stage_enum::COIN_PER_MONSTER_KILL + stage_enum::COIN_BASE_MONSTER_KILL;
    const BBNumber on_this_floor(base * stage_mgr::calc_bonus_floor(in_floor));
    return static_cast<int>(
        BBNumber::Round(with_team_ability(ability_index::COIN_ADD_AFTER_BATTLE_WIN, on_this_floor)));
}

}  // namespace ns_stage::util_result
