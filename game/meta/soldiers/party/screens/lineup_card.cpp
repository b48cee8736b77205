/*
 * Shows one soldier, or none, and sorts a touch into a tap, a long press or a drag. press starts a
 * timed wait; release, a drag attempt or the long press itself stops it through end_hold, which
 * entry_item extends. The events raised here go to the list that owns the card, and the drags go
 * on from there to the editor.
 */
#include "game/meta/soldiers/party/screens/lineup_card.h"

#include "engine/render/group.h"
#include "engine/scene/binder.h"
#include "engine/ui/pointers.h"
#include "game/app/game_mgr.h"
#include "game/app/scenes/scene_mgr.h"
#include "game/core/node_helpers.h"
#include "game/core/time/day_mgr.h"
#include "game/meta/soldiers/party/party_mgr.h"
#include "game/meta/soldiers/widgets/item_ally.h"
#include "game/modes/dungeons/mimic/dungeon_mimic_mgr.h"
#include "game/roster/soldiers/soldier_info_mgr.h"
#include "game/tutorial/tutorial_mgr.h"

namespace ns_party {

void lineup_card::bind(binder& b) { b.part("card", item_ally_); }

// Only the mark is refreshed: new cards would end a drag.
void lineup_card::listen() {
    on(ns_day::day_mgr::instance().event_day_refresh, &lineup_card::refresh_advantage);
}

ns_soldier_ui::item_ally& lineup_card::face() const { return *item_ally_; }

void lineup_card::set_visible_normal(bool in_is_visible) {
    // Only the opacity changes. A face without a group stays as it is.
    if (auto* opacity = face().body().get<group>()) opacity->set_alpha(in_is_visible ? 1 : 0);
}

bool lineup_card::is_advantage(const ns_unit::soldier::soldier_info& in_info) {
    return ns_scene::scene_mgr::instance().is_current_scene_dungeon_mimic() &&
           ns_dungeon_mimic::dungeon_mimic_mgr::instance().is_bonus(in_info.faction());
}

void lineup_card::show_soldier(const ns_unit::soldier::soldier_info* in_info) {
    // A soldier that the face can't show is treated like an empty slot: the index becomes -1 and
    // the face is hidden.
    const bool is_shown = in_info && face().set_info(*in_info);
    soldier_index_ = is_shown ? in_info->soldier_index() : -1;
    set_visible_obj(item_ally_, is_shown);
    // Must follow the change of soldier_index_, by which it looks the soldier up.
    refresh_advantage();
    if (ns_scene::scene_mgr::instance().is_current_scene_pvp()) face().hide_what_rests_in_arena();
}

void lineup_card::refresh_advantage() {
    const auto* info = ns_unit::soldier::soldier_info_mgr_my::instance().get_item(soldier_index_);
    face().set_visible_advantage(info && is_advantage(*info));
}

// An empty slot, a lineup outside edit mode and a running lesson each rule out a drag.
bool lineup_card::is_draggable() const {
    return soldier_index_ != -1 && party_mgr::instance().is_party_set_mode() &&
           !ns_tutorial::tutorial_mgr::instance().is_playing_anything();
}

void lineup_card::press(const pointer& in_finger) {
    // Cleared before any early return, or an earlier long press would make this touch refuse its
    // drag.
    long_press_consumed_ = false;
    stop(long_press_wait_);
    // During a lesson the mask would block the close button of the info that it opens.
    if (!in_finger.may_click || ns_tutorial::tutorial_mgr::instance().is_playing_anything()) return;
    long_press_wait_ = start(wait_for_long_press(in_finger.finger));
}

routine lineup_card::wait_for_long_press(int in_finger) {
    co_await seconds(party_enum::LONG_PRESS_DURATION);
    // From here on the same touch can't begin a drag, and the next call keeps its release from
    // counting as a tap.
    long_press_consumed_ = true;
    pointers::drop_click(in_finger);
    // Called through the virtual method, so a bench card that has grown shrinks back as well.
    end_hold();
    event_long_press.raise();
}

void lineup_card::end_hold() { stop(long_press_wait_); }

void lineup_card::release(const pointer&) { end_hold(); }

void lineup_card::click(const pointer&) {
    if (game_mgr::instance().btn_click()) event_click.raise();
}

bool lineup_card::begin_drag(const pointer& in_finger) {
    // Stops the wait even when the drag is refused below, so scrolling the bench never ends in a
    // long press.
    end_hold();
    if (long_press_consumed_ || !is_draggable() || !is_drag_gesture(in_finger)) return false;
    event_drag.raise(*this, drag_phase::BEGIN, in_finger);
    // True even if the editor could not start the drag. It then ignores the MOVE and END that
    // follow, as no drag belongs to this finger.
    return true;
}

void lineup_card::drag(const pointer& in_finger) { event_drag.raise(*this, drag_phase::MOVE, in_finger); }
void lineup_card::end_drag(const pointer& in_finger) { event_drag.raise(*this, drag_phase::END, in_finger); }

}  // namespace ns_party
