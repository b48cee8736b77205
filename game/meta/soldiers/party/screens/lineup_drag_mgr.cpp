/*
 * Holds the state of the one drag that can run at a time: the soldier, the slot it came from, the
 * finger and the ghost that follows it. begin makes the ghost and must succeed before the rest has
 * an effect; move carries the ghost along, and end removes it and sets the numbers back to -1. The
 * layer for the ghost is kept between drags.
 */
#include "game/meta/soldiers/party/screens/lineup_drag_mgr.h"

#include "engine/render/canvas.h"
#include "engine/scene/prefab.h"
#include "engine/scene/rectangle.h"
#include "engine/ui/pointer.h"
#include "game/app/scenes/scene_mgr.h"
#include "game/core/node_helpers.h"
#include "game/meta/soldiers/party/screens/lineup_card.h"
#include "game/meta/soldiers/widgets/item_ally.h"
#include "game/roster/soldiers/soldier_info_mgr.h"
#include "game/ui/popups/popup.h"

CREATE_MANAGER(ns_party::lineup::lineup_drag_mgr)

namespace ns_party::lineup {

bool lineup_drag_mgr::begin(const lineup_card& in_card, const pointer& in_finger) {
    end();
    // On failure the fields keep the -1 that end() has just set, so no half-started drag remains.
    if (!make_ghost(in_card)) return false;
    soldier_index_ = in_card.soldier_index();
    slot_ = in_card.slot();
    finger_ = in_finger.finger;
    // Keeps the ghost from jumping to the finger. With the ghost at (100, 100) and the press at
    // (110, 95) the offset is (-10, 5), so a finger at (200, 95) puts the ghost at (190, 100).
    pos_grab_offset_ = ghost_->world_position() - in_finger.place_before;  // where it went down
    return true;
}

void lineup_drag_mgr::move(const pointer& in_finger) {
    if (ghost_) ghost_->set_world_position(in_finger.place + pos_grab_offset_);
}

void lineup_drag_mgr::end() {
    dispose(ghost_);
    soldier_index_ = slot_ = finger_ = -1;
}

bool lineup_drag_mgr::is_dragged_by(const pointer& in_finger) const {
    // Without the first check, a finger numbered -1 would match the cleared field.
    return is_drag_ing() && in_finger.finger == finger_;
}

// The layer follows the drags from screen to screen, so that the ghost is never under a hidden one.
node* lineup_drag_mgr::get_layer(const node& in_card) {
    // A popup is preferred to the canvas, so a lineup shown inside one gets its ghost there too.
    const component* screen = in_card.find_above<ns_popup::popup>();
    if (!screen) screen = in_card.find_above<canvas>();
    if (!screen) return nullptr;
    if (layer_) {
        layer_->set_parent(screen->body());
    } else {
        layer_ = screen->body().add_child("lineupDragLayer");
        // Keeps the layer from taking a place in the screen's own arrangement.
        layer_->add<rectangle>().set_ignore_layout(true);
    }
    // Repeated for each drag, as the screen may have gained children since the last one.
    layer_->move_last();
    return layer_.get();
}

bool lineup_drag_mgr::make_ghost(const lineup_card& in_card) {
    const auto* info = ns_unit::soldier::soldier_info_mgr_my::instance().get_item(in_card.soldier_index());
    const prefab* source = prefab::find("party/ghost");
    node* layer = get_layer(in_card.body());
    // The soldier, the prefab and the layer must all be there; otherwise no ghost is made and
    // begin fails.
    auto* ghost = info && source && layer ? source->make<ns_soldier_ui::item_ally>(*layer) : nullptr;
    if (!ghost) return false;
    ghost->set_info(*info);
    ghost->set_visible_equip(false);
    if (ns_scene::scene_mgr::instance().is_current_scene_pvp()) ghost->hide_what_rests_in_arena();

    // Measured on the card's own node: its face may be scaled up by the hold that began the drag.
    const node& card = in_card.body();
    // How large one unit of the card is in the layer. Subtracting the two points cancels the
    // card's position: a card shown at 0.8 of the layer's scale gives (0.8, 0.8), which is then
    // multiplied by GHOST_SCALE.
    const vec2 unit_in_layer =
        layer->to_local(card.to_world({1, 1})) - layer->to_local(card.world_position());
    const rectangle& face = *in_card.face().body().rect();
    ghost_ = &ghost->body();
    ghost_->rect()->set_size(face.size());
    ghost_->set_scale(unit_in_layer * GHOST_SCALE);
    // begin reads this position for its grab offset, so the ghost has to be in place before
    // make_ghost returns.
    ghost_->set_world_position(face.world_center());
    return true;
}

}  // namespace ns_party::lineup
