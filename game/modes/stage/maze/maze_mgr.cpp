/*
 * Turns changes of the party's state into events that show, hide or refresh the controls. Changes
 * go through set_party(), which may alter the requested state and then announces what is visible
 * under the result. OVER holds against later requests until reset() writes the state directly.
 * When a cell's event ends, do_action_after_move_event_end() frees the party and then asks for a
 * refresh of the maze.
 */
#include "game/modes/stage/maze/maze_mgr.h"

#include "game/app/scenes/scene_mgr.h"
#include "game/backpack/model/inventory_mgr.h"
#include "game/battle/abilities/ability_index.h"
#include "game/battle/abilities/team/global_buff_mgr.h"
#include "game/core/time/delay_timer_helper.h"
#include "game/modes/stage/maze/maze_common_mgr.h"
#include "game/modes/stage/stage_mgr.h"
#include "game/ui/popups/popup.h"
#include "game/ui/popups/popup_index.h"
#include "game/ui/popups/popup_mgr.h"

CREATE_MANAGER(ns_maze::maze_mgr)

namespace ns_maze {

namespace {

// Whether the popup of a shrine, a merchant, a blessing or a destiny is open or about to open.
bool is_room_popup_open() {
    using enum ns_popup::popup_enum::index;
    const auto& popups = ns_popup::popup_mgr::instance();
    constexpr ns_popup::popup_enum::index ROOM_POPUPS[] = {STAGE_OBJ_SELECT_SHRINE, STAGE_OBJ_SELECT_MERCHANT,
                                                           STAGE_EVENT_BLESSING, STAGE_EVENT_DESTINY};
    return std::ranges::any_of(ROOM_POPUPS, [&](auto index) {
        const auto* room = popups.get_item(index);
        // HIDING counts as closed, so a popup that reports the end of the event while it hides
        // does not block itself.
        return popups.is_loading(index) || (room && room->state() != ns_popup::popup_enum::state::HIDING);
    });
}

}  // namespace

bool maze_mgr::dispatch_battle_notice(const std::string& in_text, bool in_is_add) {
    return !in_text.empty() && event_battle_notice.raise(in_text, in_is_add);
}

bool maze_mgr::dispatch_monster_make_state_set(float in_delay_sec) {
    constexpr std::string_view TIMER_ID = "monster_make_state_set";
    auto& delays = ns_delay_timer::delay_timer_helper::instance();
    // The old timer goes before either branch is chosen. If a call with 2 seconds is followed by
    // one with 0, the event is not raised a second time when the 2 seconds are over.
    delays.remove_item_using_sec(TIMER_ID);
    if (in_delay_sec <= 0) return event_monster_make_state_set.raise();
    // Without listeners no timer starts, so one that subscribes during the delay would not be
    // served.
    if (!event_monster_make_state_set.has_listeners()) return false;
    return delays.start_using_sec(TIMER_ID, in_delay_sec, true, *this,
                                  [this] { event_monster_make_state_set.raise_now(); });
}

void maze_mgr::set_party(party_state in_party) {
    // A fight or an event that finishes late must not bring the controls back after the run's end.
    if (party_ == party_state::OVER) return;
    // A floor begins with its shop. A step before that would leave no way on.
    const bool is_shop_due = !maze_common_mgr::instance().did_use_shop();
    // Only a request for FREE is held back: while the shop is due it becomes BUSY, and both events
    // below report hidden controls. STEP, REST and OVER pass unchanged.
    party_ = in_party == party_state::FREE && is_shop_due ? party_state::BUSY : in_party;
    // Stamped only when the party really became free. Freed in frame 100, is_room_refreshed()
    // turns true in frame 102.
    if (party_ == party_state::FREE) freed_in_frame_ = clocks::frame();
    ns_inventory::inventory_mgr::instance().event_btn_bag_visible.raise(is_hud_visible());
    event_navigation_visible.raise(is_navigation_visible());
}

void maze_mgr::reset() {
    is_reward_battle_showing_ = is_backpack_over_map_ = false;
    party_ = party_state::BUSY;  // set_party() changes nothing after a run's end
    // Raises both visibility events, which the direct write above does not.
    set_party(party_state::BUSY);
}

void maze_mgr::end_run() {
    // On a second call this returns early, but the two events below are raised again.
    set_party(party_state::OVER);
    event_btn_action_hide.raise();
    event_run_over.raise();
}

void maze_mgr::set_is_reward_battle_showing(bool in_is) {
    // exchange() stores the new value and returns the old one, so repeating a value raises
    // nothing. The flag is already stored when is_navigation_visible() is evaluated.
    if (std::exchange(is_reward_battle_showing_, in_is) == in_is) return;
    event_navigation_visible.raise(is_navigation_visible());
    event_btn_action_refresh.raise(0);
}

void maze_mgr::set_is_backpack_over_map(bool in_is) {
    if (std::exchange(is_backpack_over_map_, in_is) != in_is)
        event_navigation_visible.raise(is_navigation_visible());
}

bool maze_mgr::is_hud_visible() const { return party_ == party_state::FREE || party_ == party_state::STEP; }

bool maze_mgr::is_navigation_visible() const {
    return is_hud_visible() && !is_reward_battle_showing_ && !is_backpack_over_map_;
}

// A room's popup ends the event when it closes, so whatever ends before it changes nothing.
void maze_mgr::do_action_after_move_event_end() {
    if (party_ == party_state::OVER || is_room_popup_open()) return;
    // With the shop still due the party ends up BUSY here, and the refresh below is raised all the
    // same.
    set_party(party_state::FREE);
    event_maze_refresh.raise();
    if (ns_scene::scene_mgr::instance().is_current_scene_game())
        ns_stage::stage_mgr::instance().check_show_food_help_popup();
}

bool maze_mgr::has_trap_remove() const {
    return ns_global_buff::global_buff_mgr::instance().has_ability_bool(ability_index::MAZE_OBJ_TRAP_REMOVE);
}

}  // namespace ns_maze
