/*
 * Simulates a battle turn by turn: each turn picks the unit or item with the shortest remaining
 * cooltime, moves the clocks on by that time and lets it act. start enters SKIP mode, after which
 * update_skip has to be called each frame; it plays turns until the time budget is spent or the
 * battle is over, and do_skip_end then closes the action. The steps of a turn share the two unit
 * lists, which are refilled at its start. Simulated seconds pile up until consume_time_elapsed_sim
 * collects them.
 */
#include "game/battle/flow/util_battle_skip.h"

#include "engine/base/clocks.h"
#include "game/app/game_event_mgr.h"
#include "game/app/scenes/loading_helper.h"
#include "game/app/scenes/scene_mgr.h"
#include "game/backpack/model/battle/equipment_battle_data.h"
#include "game/backpack/model/battle/equipment_battle_list.h"
#include "game/backpack/model/battle/util_action.h"
#include "game/battle/flow/battle_info_mgr.h"
#include "game/battle/flow/battle_mgr.h"
#include "game/battle/flow/enrage/enrage_mgr.h"
#include "game/battle/flow/enrage/exhaustion_mgr.h"
#include "game/battle/flow/teams/team_abstract.h"
#include "game/battle/flow/teams/util_team_enemy.h"
#include "game/battle/flow/teams/util_team_my.h"
#include "game/battle/units/brain/unit_attack_normal.h"
#include "game/battle/units/unit.h"

namespace ns_battle {

namespace {
constexpr color SKIP_COVER_COLOR{0, 0, 0, 1};
}

// Force waives only the scene check; the switch and a normal battle in progress are still
// required.
bool util_battle_skip::do_skip(bool in_is_force) {
    if (!battle_enum::is_battle_skip_enable()) return false;
    if (!battle_info_mgr::instance().is_battle_normal_ing() || !(in_is_force || is_enable_scene()))
        return false;
    start();
    return true;
}

void util_battle_skip::start() {
    is_running_ = true;
    // Counts over the entire skip, not per frame, so TURN_MAX limits the battle as a whole.
    turn_ = 0;
    battle_info_mgr::instance().set_battle_mode(battle_enum::battle_mode::SKIP);
}

bool util_battle_skip::update_skip() {
    if (!is_running_) return false;

    // real_time counts in seconds, so the 4 ms budget becomes 0.004. It is checked after a turn,
    // so each frame plays at least one turn if one is possible.
    const double deadline = clocks::real_time() + TIME_BUDGET_MS / 1000;
    while (turn_ < TURN_MAX && do_turn()) {
        ++turn_;
        // The action just played may have ended the battle and changed the mode.
        if (!battle_info_mgr::instance().is_battle_skip_ing()) break;
        if (clocks::real_time() >= deadline) {
            // A skip that finishes within its first frame never shows the cover.
            show_cover();
            return true;
        }
    }
    do_skip_end();
    return false;
}

// An item goes first only if it is strictly sooner. With an item at 1.2 s and a unit at 1.5 s, the
// clocks move by 1.2 s and the item acts; with both at 1.5 s the unit acts.
bool util_battle_skip::do_turn() {
    refresh_unit_list();
    if (is_battle_end()) return false;

    auto* item = find_next_item();
    ns_unit::unit* unit = find_next_unit();
    if (item && (!unit || item->cooltime_remain() < unit->attack_remain_cooltime())) {
        advance(item->cooltime_remain());
        item->reset_time();
        ns_inventory::util_action::do_action_skip(*item);
    } else if (unit) {
        advance(unit->attack_remain_cooltime());
        if (auto* attack = unit->unit_attack()) attack->attack_for_skip();
        // Also runs for a unit without an attack object, which would otherwise stay the next to
        // act.
        unit->add_attack_cooltime(false);
    }
    return item || unit;
}

float util_battle_skip::consume_time_elapsed_sim() { return std::exchange(time_elapsed_sim_, 0); }

// Drops the skip without action_end or a change of battle mode, unlike do_skip_end.
void util_battle_skip::reset() {
    hide_cover();
    is_running_ = false;
    turn_ = 0;
    time_elapsed_sim_ = 0;
    unit_list_my_.clear();
    unit_list_enemy_.clear();
}

bool util_battle_skip::is_enable_scene() {
    const auto& scenes = ns_scene::scene_mgr::instance();
    return scenes.is_current_scene_game() || scenes.is_current_scene_dungeon_mimic();
}

// Refilling drops units that died in the last turn. Heroes are left out, so a side with only its
// hero left counts as beaten.
void util_battle_skip::refresh_unit_list() {
    unit_list_my_.clear();
    unit_list_enemy_.clear();
    ns_team::util_team_my::instance().get_unit_list_no_alloc(unit_list_my_);
    ns_team::util_team_enemy::instance().get_unit_list_no_alloc(unit_list_enemy_);
}

// Ties go to the player's team, then to the earlier unit.
ns_unit::unit* util_battle_skip::find_next_unit() const {
    ns_unit::unit* next = nullptr;
    for (const auto* list : {&unit_list_my_, &unit_list_enemy_}) {
        for (ns_unit::unit* each : *list) {
            if (!each->is_attack_enable()) continue;
            if (!next || each->attack_remain_cooltime() < next->attack_remain_cooltime()) next = each;
        }
    }
    return next;
}

// Ties go to the enemy.
ns_equipment::equipment_battle_data* util_battle_skip::find_next_item() {
    const auto& battle = battle_mgr::instance();
    auto* mine = battle.team_my()->equipment_battle_list().find_item_cooltime_min();
    auto* theirs = battle.team_enemy()->equipment_battle_list().find_item_cooltime_min();
    // Without an item of the player the enemy's is returned, which may be null too.
    return mine && (!theirs || mine->cooltime_remain() < theirs->cooltime_remain()) ? mine : theirs;
}

void util_battle_skip::advance(float in_sec) {
    // An attacker that is already due acts without any time passing.
    if (in_sec <= 0) return;
    time_elapsed_sim_ += in_sec;

    const auto teams = {battle_mgr::instance().team_my(), battle_mgr::instance().team_enemy()};
    for (auto* team : teams) team->equipment_battle_list().update_cooltime(in_sec, true);
    const auto advance_unit = [&](ns_unit::unit* inout_unit) {
        if (!inout_unit) return;
        inout_unit->data().need_update_cooltime = true;  // otherwise only a brain update sets it
        inout_unit->update_cooltime(in_sec, ns_cooltime::cooltime_enum::type::NONE, true);
    };
    // By index, because a death by poison may end the battle, which empties the lists.
    for (const auto* list : {&unit_list_my_, &unit_list_enemy_}) {
        for (size_t i = 0; i < list->size(); ++i) advance_unit((*list)[i]);
    }
    // Heroes are not in the lists, so their cooltimes are advanced here; a dead hero comes back as
    // null and is passed over.
    for (auto* team : teams) advance_unit(team->util_team().get_hero());
    for (auto* team : teams) team->update_cooltime(in_sec);
    enrage_mgr::instance().update_time(in_sec, battle_enum::battle_mode::SKIP);
    exhaustion_mgr::instance().update_time(in_sec, battle_enum::battle_mode::SKIP);
}

void util_battle_skip::do_skip_end() {
    is_running_ = false;
    hide_cover();
    auto& info = battle_info_mgr::instance();
    // Only SKIP is replaced, so a mode set by the end of the battle survives.
    if (info.is_battle_skip_ing()) info.set_battle_mode(battle_enum::battle_mode::NORMAL);
    info.action_end();
}

void util_battle_skip::show_cover() {
    // update_skip asks for the cover in each unfinished frame; the flag lets only the first
    // request through.
    if (std::exchange(is_cover_showing_, true)) return;
    game_event_mgr::instance().event_fade.raise(SKIP_COVER_COLOR, 0, 1, 1, false, false);
    ns_loading::loading_helper::instance().show_indicator();
}

void util_battle_skip::hide_cover() {
    // Without a shown cover nothing is raised, which keeps the indicator's show and hide calls
    // paired.
    if (!std::exchange(is_cover_showing_, false)) return;
    game_event_mgr::instance().event_fade.raise(SKIP_COVER_COLOR, DURATION_COVER_HIDE, 1, 0, true, false);
    ns_loading::loading_helper::instance().hide_indicator();
}

}  // namespace ns_battle
