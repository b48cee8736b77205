/*
 * Adds to lineup_card what a card in a scrolling list needs: telling a drag from a scroll, and a
 * small growth that shows when the card can be dragged in any direction. The growth waits in a
 * routine started by press and is undone by end_hold, which the base class calls on release, on a
 * drag attempt and on a long press.
 */
#include "game/meta/soldiers/party/screens/entry_item.h"

#include "engine/motion/tween.h"
#include "engine/scene/component_kind.h"
#include "engine/scene/rectangle.h"
#include "engine/ui/pointer.h"
#include "engine/ui/scroll_view.h"
#include "game/app/scenes/scene_mgr.h"
#include "game/device/input/util_input.h"
#include "game/meta/soldiers/widgets/item_ally.h"
#include "game/modes/dungeons/tower/dungeon_vell_mgr.h"
#include "game/roster/soldiers/soldier_info.h"

namespace ns_party::lineup {

REGISTER_COMPONENT(ns_party::lineup::entry_item);

void entry_item::set_info(const ns_unit::soldier::soldier_info& in_info) {
    show_soldier(&in_info);
    face().set_visible_rest(is_recover_need(in_info.soldier_index()));
}

// Outside the tower scene the answer is false without asking the tower's manager.
bool entry_item::is_recover_need(int in_soldier_index) {
    return ns_scene::scene_mgr::instance().is_current_scene_dungeon_vell() &&
           !ns_dungeon_vell::dungeon_vell_mgr::instance().is_soldier_enable(in_soldier_index);
}

void entry_item::press(const pointer& in_finger) {
    lineup_card::press(in_finger);
    stop(drag_ready_wait_);
    if (is_draggable()) drag_ready_wait_ = start(get_drag_ready());
}

// A mouse scrolls by its wheel, so its every move drags.
bool entry_item::is_drag_gesture(const pointer& in_finger) const {
    const vec2 moved = in_finger.position - in_finger.press;
    // On a bench that scrolls, a touch that moved (3, 8) after 0.05 s is left to the scroll view.
    // A move of (8, 3), or the same (3, 8) after 0.2 s, drags the card.
    return util_input::is_mouse(in_finger.finger) || !is_scroll_enable() ||
           std::abs(moved.x) > std::abs(moved.y) || in_finger.seconds >= DRAG_HOLD_DURATION;
}

bool entry_item::is_scroll_enable() const {
    const auto* scroll = body().find_above<scroll_view>();
    // The extra unit absorbs rounding: content of 600.5 in a viewport of 600 doesn't count as
    // scrollable.
    return scroll && scroll->is_vertical() && scroll->content() &&
           scroll->content()->size().y > scroll->viewport()->size().y + 1;
}

routine entry_item::get_drag_ready() {
    // The same duration as in is_drag_gesture, so the card grows just when a vertical move begins
    // to drag it.
    co_await real_seconds(DRAG_HOLD_DURATION);
    tween::stop(face());
    tween::scale(face(), DRAG_READY_SCALE, DRAG_READY_DURATION).ease(ease::OUT_BACK).real_time();
}

void entry_item::end_hold() {
    lineup_card::end_hold();
    // The wait is stopped before the card shrinks, or it could still grow the card after the
    // finger has gone.
    stop(drag_ready_wait_);
    tween::stop(face());
    tween::scale(face(), 1, DRAG_READY_DURATION).real_time();
}

// Resets the scale at once, without a tween, since the card is being hidden. It searches for the
// card instead of using face(), which needs one to exist.
void entry_item::reset_drag_ready() {
    if (auto* card = body().find_below<ns_soldier_ui::item_ally>()) {
        tween::stop(card);
        card->body().set_scale(1);
    }
}

}  // namespace ns_party::lineup
