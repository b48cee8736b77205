/*
 * Holds the rules of the floor tower: which main stage a floor borrows from, what clearing it
 * pays, who may fight and when a try may start. Progress is read from dungeon_vell_info_mgr; the
 * manager itself keeps just the trying flag and the hp figures of the current battle, which are
 * not saved. A try starts in enter_game, which checks the floor, opens the season and raises an
 * event for the scene, and show_lobby ends it. set_monster_hp_battle_start has to run before
 * calc_monster_hp_ratio, which needs the maximum recorded there.
 */
#include "game/modes/dungeons/tower/dungeon_vell_mgr.h"

#include "game/app/scenes/scene_mgr.h"
#include "game/battle/flow/damage_meter/damage_meter_mgr.h"
#include "game/battle/units/unit_mgr.h"
#include "game/economy/goods/goods_type.h"
#include "game/meta/soldiers/party/party_info_mgr.h"
#include "game/meta/soldiers/party/util_party_auto.h"
#include "game/modes/dungeons/hub/dungeon_helpers.h"
#include "game/modes/dungeons/hub/dungeon_mgr.h"
#include "game/modes/dungeons/tower/dungeon_vell_info_mgr.h"
#include "game/modes/dungeons/tower/local_data_floor.h"
#include "game/modes/dungeons/tower/util_result.h"
#include "game/modes/stage/stage_data.h"
#include "game/modes/stage/stage_mgr.h"
#include "game/roster/soldiers/soldier_info.h"
#include "game/save/save_data_mgr.h"
#include "game/ui/notices/refuse.h"
#include "game/ui/popups/popup_index.h"
#include "game/ui/popups/popup_mgr.h"

CREATE_MANAGER(ns_dungeon_vell::dungeon_vell_mgr)

namespace ns_dungeon_vell {

namespace {

using popup_index = ns_popup::popup_enum::index;

// Applies is_soldier_enable to the automatic lineup, so that a soldier who has fought is passed
// over until a recovery.
class util_party_auto : public ns_party::util_party_auto_abstract {
    bool is_pickable(const soldier_info& in_soldier) const override {
        return dungeon_vell_mgr::instance().is_soldier_enable(in_soldier.soldier_index());
    }
};

// Changes the flag, the coins and the backpack, which belong together: a stored flag without its
// coins would cost the player the season's package. That is why begin_season runs it through
// write_together.
void take_start_package() {
    auto& progress = dungeon_vell_info_mgr::instance();
    progress.set_did_take_coin_default(true);
    progress.set_coin(progress.coin() + dungeon_vell_enum::COIN_DEFAULT);
    ns_dungeon::reset_backpack(dungeon_vell_mgr::SCENE_INDEX);
}

}  // namespace

bool dungeon_vell_mgr::check_unlock(bool in_need_notice) const {
    return ns_dungeon::dungeon_mgr::instance().check_unlock(SCENE_INDEX, in_need_notice);
}

// ---- floors

int dungeon_vell_mgr::get_reference_stage(int in_floor) const {
    if (in_floor < dungeon_vell_enum::FLOOR_MIN) return -1;
    const auto* row = local_data_floor::instance().get_data_using_floor(in_floor);
    // A row whose stage is not above 0 counts like a missing row, and the stage is then worked out
    // from the floor. If MAIN_STAGE_PER_FLOOR were 5, floor 3 would use stage 15.
    return row && row->reference_stage > 0 ? row->reference_stage
                                           : in_floor * dungeon_vell_enum::MAIN_STAGE_PER_FLOOR;
}

const ns_stage::stage_data* dungeon_vell_mgr::get_stage_data(int in_floor) const {
    return ns_stage::stage_mgr::instance().get_data(get_reference_stage(in_floor));
}

const ns_stage::stage_data_maze* dungeon_vell_mgr::get_maze_data(int in_floor) const {
    return ns_stage::stage_mgr::instance().get_maze_data(get_reference_stage(in_floor),
                                                         dungeon_vell_enum::MAIN_STAGE_SUB_FLOOR_FOR_STAT);
}

bool dungeon_vell_mgr::is_boss_floor(int in_floor) const {
    // The lower bound is needed because 0 % BOSS_FLOOR_UNIT is 0, which would make floor 0 a boss
    // floor.
    return in_floor >= dungeon_vell_enum::FLOOR_MIN && in_floor % dungeon_vell_enum::BOSS_FLOOR_UNIT == 0;
}

// Depends on the chapter of the reference stage, not on the floor number, so a changed table row
// can change the answer.
bool dungeon_vell_mgr::is_chapter_boss_floor(int in_floor) const {
    const auto* row = get_stage_data(in_floor);
    return row && ns_stage::stage_mgr::instance().is_stage_last_in_chapter(row->stage);
}

// ---- rewards

int dungeon_vell_mgr::calc_essence(int in_floor) {
    using tower = dungeon_vell_enum;
    // The floor is divided as it is, so the first rise falls on the unit itself: with a unit of
    // 10, floor 9 pays the base and floor 10 one more.
    return in_floor < tower::FLOOR_MIN ? 0 : tower::ESSENCE_BASE + in_floor / tower::ESSENCE_FLOOR_UNIT;
}

int dungeon_vell_mgr::calc_coin_floor_clear(int in_floor) {
    using tower = dungeon_vell_enum;
    if (in_floor < tower::FLOOR_MIN) return 0;
    // Taking 1 off first lets a whole unit of floors share a step: with a unit of 10, floors 1 to
    // 10 pay the base and floor 11 is the first to get COIN_FLOOR_CLEAR_ADD.
    return tower::COIN_FLOOR_CLEAR_BASE +
           tower::COIN_FLOOR_CLEAR_ADD * ((in_floor - 1) / tower::COIN_FLOOR_CLEAR_UNIT);
}

ns_reward::reward_data_list dungeon_vell_mgr::make_reward(int in_floor) {
    using ns_reward::reward_data;
    ns_reward::reward_data_list rewards;
    rewards.add_item(
        reward_data(ns_goods::goods_enum::goods_type_etc::COIN, calc_coin_floor_clear(in_floor)));
    rewards.add_item(reward_data(ns_goods::goods_enum::goods_type::ESSENCE_VELL, calc_essence(in_floor)));
    return rewards;
}

// ---- a try

bool dungeon_vell_mgr::is_play_enable(int in_floor, bool in_need_notice) const {
    if (!check_unlock(in_need_notice)) return false;
    const auto& progress = dungeon_vell_info_mgr::instance();
    // Without a notice the && stops here, so a silent check returns false and shows nothing.
    if (in_floor != progress.floor()) return in_need_notice && ns_notice::refuse();
    // Once all floors are cleared, the saved floor is one above the top. It passes the comparison
    // above and has to be turned down here.
    if (progress.is_floor_max()) return in_need_notice && ns_notice::refuse("DUNGEON_VELL_ERROR_STAGE_MAX");
    return true;
}

void dungeon_vell_mgr::begin_season() {
    // The flag makes further calls in the same season do nothing, so callers need not check it.
    if (!dungeon_vell_info_mgr::instance().did_take_coin_default())
        ns_save_data::save_data_mgr::instance().write_together(take_start_package);
}

bool dungeon_vell_mgr::enter_game(int in_floor) {
    if (!is_play_enable(in_floor, true)) return false;
    // Comes after the check, so a refused try neither empties the backpack nor hands out coins.
    begin_season();
    ns_damage_meter::damage_meter_mgr::instance().reset();
    return is_trying_ = event_enter_game.raise();
}

bool dungeon_vell_mgr::is_trying() const {
    // The flag stays set until show_lobby, so the scene is checked too.
    return is_trying_ && ns_scene::scene_mgr::instance().is_current_scene_dungeon_vell();
}

std::vector<int> dungeon_vell_mgr::make_party_soldier_list() const {
    std::vector<int> soldiers;
    const auto* lineup = ns_party::party_info_mgr_my::instance().get_item(SCENE_INDEX);
    if (!lineup) return soldiers;
    for (const auto& [slot, soldier] : lineup->items()) {
        if (soldier != -1) soldiers.push_back(soldier);
    }
    return soldiers;
}

bool dungeon_vell_mgr::is_soldier_enable(int in_soldier_index) const {
    return in_soldier_index != -1 && !dungeon_vell_info_mgr::instance().is_soldier_disable(in_soldier_index);
}

bool dungeon_vell_mgr::do_party_equip_auto() const { return util_party_auto().do_equip(); }

void dungeon_vell_mgr::set_monster_hp_battle_start(BBNumber in_hp, BBNumber in_hp_max) {
    monster_hp_max_battle_ = in_hp_max;
    monster_hp_ratio_battle_start_ = ns_unit::unit_mgr::calc_hp_ratio(in_hp, in_hp_max);
}

float dungeon_vell_mgr::calc_monster_hp_ratio(BBNumber in_hp_remain) const {
    // No maximum has been recorded yet. The result popup hides its hp line on a negative ratio.
    if (monster_hp_max_battle_.IsZeroOrBelow()) return -1;
    return ns_unit::unit_mgr::calc_hp_ratio(in_hp_remain, monster_hp_max_battle_);
}

// ---- popups

bool dungeon_vell_mgr::show_lobby() {
    is_trying_ = false;
    return ns_popup::popup_mgr::instance().show(popup_index::DUNGEON_VELL_LOBBY);
}

bool dungeon_vell_mgr::show_enter() {
    return ns_popup::popup_mgr::instance().show(popup_index::DUNGEON_VELL_ENTER);
}

bool dungeon_vell_mgr::show_help() {
    return ns_popup::popup_mgr::instance().show(popup_index::DUNGEON_VELL_HELP);
}

bool dungeon_vell_mgr::show_result(const dungeon_vell_data_result& in_result) {
    return ns_popup::popup_mgr::instance().show(popup_index::DUNGEON_VELL_RESULT, {in_result});
}

}  // namespace ns_dungeon_vell
