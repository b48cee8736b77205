/*
 * Turns a finger or the mouse on a backpack item into a tap, a drag, a rotation or a sale. On an
 * editable item press merely arms it; update then polls the finger, and a long enough hold, a far
 * enough move or a request to rotate lifts the item through do_mouse_down, which claims the drag
 * state shared by the items. release ends this as a drop, a return or a tap. Drops and returns of
 * a held item both go through end_hold, which undoes the held look before the item is placed.
 * Outside the edit type, an item answers taps alone.
 */
#include "game/backpack/screens/items/inven_equipment_obj_normal.h"

#include "engine/base/clocks.h"
#include "engine/render/canvas.h"
#include "engine/render/drawable.h"
#include "engine/scene/component_kind.h"
#include "engine/ui/pointers.h"
#include "game/backpack/model/equipment_mgr.h"
#include "game/backpack/model/inventory_mgr.h"
#include "game/backpack/model/items/equipment_info_mgr.h"
#include "game/backpack/screens/grid/action_areas.h"
#include "game/backpack/screens/grid/equipment_list.h"
#include "game/backpack/screens/grid/inven_abstract.h"
#include "game/backpack/screens/grid/util_rune_link.h"
#include "game/backpack/screens/inven_arrange_abstract.h"
#include "game/backpack/screens/items/star_list.h"
#include "game/device/input/util_input.h"
#include "game/device/sound/sound_helper.h"
#include "game/liveops/quest/quest_info_mgr.h"
#include "game/tutorial/tutorial_mgr.h"
#include "game/ui/player_control.h"

REGISTER_COMPONENT(ns_inventory::inven_equipment_obj_normal);

namespace ns_inventory {

namespace {

constexpr int HELD_ITEM_DRAW_ORDER = 10;                  // above the cell highlights and the action areas
constexpr std::string_view HELD_ITEM_LAYER = "tutorial";  // a lesson's mask doesn't darken it

void report_rotation_guide_step(ns_quest::quest_enum::step in_step) {
    ns_quest::quest_info_mgr::instance().set_step(ns_quest::quest_enum::guide::EQUIPMENT_ROTATION, in_step);
}

}  // namespace

bool inven_equipment_obj_normal::set_info(const ns_equipment::equipment_info& in_item, int in_rot_index,
                                          inven_type in_type, inven_abstract& in_grid) {
    inventory_ = &in_grid;
    inventory_index_ = in_item.inventory_index();
    inven_type_ = in_type;
    body().set_name(format_text("item_{0}", inventory_index_));
    return in_item.equipment_data() &&
           set_info(*in_item.equipment_data(), in_item.compose_lv(), in_rot_index);
}

// Looked up on each call instead of being kept, because a merge or a sale can remove the item
// while its view still exists. Callers must expect null.
const ns_equipment::equipment_info* inven_equipment_obj_normal::equipment_info() const {
    return inventory_ ? ns_equipment::equipment_info_mgr::get_info(inventory_->team(), inventory_index_)
                      : nullptr;
}

// ---- the finger

void inven_equipment_obj_normal::press(const pointer& in_finger) {
    if (!equipment_info() || !is_player_in_control(*this)) return;
    if (inven_type_ != inven_type::EDIT) {
        // These items can't be lifted, so the tap is handled here without waiting for a release.
        if (in_finger.may_click) do_action_after_just_mouse_up();
        return;
    }
    const inventory_mgr& hub = inventory_mgr::instance();
    // One item is handled at a time: a press is ignored while this one is already pressed, another
    // is dragged or the automatic pick is playing.
    if (current_mouse_state_ != mouse_state::NONE || hub.drag.is_drag_ing() ||
        hub.current_pick_auto_state() == inventory_enum::pick_auto_state::PLAYING)
        return;

    // The move is finished at its target, so that a tap works out the stars for the cell where the
    // item belongs and not for one on the way.
    tween_move_stop(true);
    current_mouse_state_ = mouse_state::DOWN_READY;
    finger_ = in_finger.finger;
    mouse_pos_screen_press_ = mouse_pos_screen_last_ = in_finger.position;
    press_time_ = clocks::real_time();
    is_moved_ = false;
}

// The finger is polled, because a held item follows even the moves that are too small to start a drag.
void inven_equipment_obj_normal::update() {
    if (current_mouse_state_ == mouse_state::NONE) return;
    const auto finger = std::ranges::find(input::touches(), finger_, &touch::finger);
    // A finger that vanished without a release, or a loss of control, returns a held item to its
    // place.
    if (finger == input::touches().end() || !is_player_in_control(*this)) return cancel_drag();

    move_finger(finger->position);
    const double now = clocks::real_time();
    // do_mouse_down returns true just for the call that lifts the item, so this places it under a
    // resting finger once. Later moves go through move_finger.
    if (now - press_time_ >= HOLD_TO_PICK_UP_SEC && do_mouse_down()) follow_finger();
    // The delay keeps one gesture from turning the item repeatedly. A pressed item is lifted
    // before it is turned, and if the lift is refused, do_rotation does nothing.
    if (now - touch_multi_time_last_ >= TOUCH_MULTI_DELAY && is_rotation_requested()) {
        touch_multi_time_last_ = now;
        do_mouse_down();
        do_rotation();
    }
}

void inven_equipment_obj_normal::move_finger(vec2 in_screen) {
    if (std::exchange(mouse_pos_screen_last_, in_screen) == in_screen) return;
    // The distance is measured from the point of the press and not from the last frame, so a slow
    // drag adds up. is_moved_ stays set even if the finger comes back.
    if ((in_screen - mouse_pos_screen_press_).length() > LIFT_BEGINS * canvas::pixels_per_unit()) {
        is_moved_ = true;
        do_mouse_down();
    }
    if (is_held()) follow_finger();
}

bool inven_equipment_obj_normal::is_rotation_requested() const {
    const auto is_second_finger = [this](const touch& each) {
        return each.finger != finger_ && each.state == touch::phase::BEGAN;
    };
    // A second finger counts in the frame in which it touches down, and only if it is the sole new
    // touch, so two fingers landing together don't turn the item.
    return util_input::is_mouse_right_press() ||
           (util_input::touch_count_began() == 1 && std::ranges::any_of(input::touches(), is_second_finger));
}

void inven_equipment_obj_normal::release(const pointer& in_finger) {
    if (current_mouse_state_ == mouse_state::NONE || in_finger.finger != finger_) return;
    // The last position is applied before the outcome is chosen, so a quick swipe that ends
    // between two updates can still count as a drag.
    move_finger(in_finger.position);
    // An item that was lifted by holding and never moved goes back to its place. A rotation sets
    // is_moved_, so an item turned on the spot is dropped instead.
    if (in_finger.is_canceled || (is_held() && !is_moved_) || !is_player_in_control(*this)) {
        cancel_drag();
    } else if (is_held()) {
        do_mouse_up();
    } else if (std::exchange(current_mouse_state_, mouse_state::NONE) == mouse_state::DOWN_READY &&
               !inventory_mgr::instance().drag.is_drag_ing() && in_finger.may_click) {
        do_action_after_just_mouse_up();
    }
    report_rotation_guide_step(ns_quest::quest_enum::step::EQUIPMENT_ROTATION_INVEN);
}

// ---- holding

bool inven_equipment_obj_normal::do_mouse_down() {
    // Safe to call repeatedly: nothing happens unless the item is pressed and not yet lifted.
    if (current_mouse_state_ != mouse_state::DOWN_READY) return false;
    drag_state& drag = inventory_mgr::instance().drag;
    if (drag.is_drag_ing() || !equipment_info()) {  // another finger was quicker
        current_mouse_state_ = mouse_state::NONE;
        return false;
    }
    current_mouse_state_ = mouse_state::DOWN;
    // Claimed first, because the other items check is_drag_ing before they accept a press or lift.
    drag.set_inventory_index_drag(inventory_index_);
    inventory_->check_enter(*this);

    body().move_last();
    if (auto* root = body().get<drawable>()) {
        root->set_order(HELD_ITEM_DRAW_ORDER);
        root->set_layer(HELD_ITEM_LAYER);
    }
    set_alpha(HELD_ALPHA);
    set_blocks_visible(false);
    refresh_vfx_rune({});
    ani_play(ANI_NAME_HOLD);
    if (auto* host = body().find_above<arrange::inven_arrange_abstract>())
        host->set_rect_action_visible(true);
    ns_sound::sound_helper::instance().play_effect_hero_levelup();  // also for a lifted item
    report_rotation_guide_step(ns_quest::quest_enum::step::EQUIPMENT_ROTATION_BTN);
    return true;
}

// A finger stays at the middle of the item's lower edge, so that it never hides the cells. A mouse hides
// nothing, and holds the item by its middle.
void inven_equipment_obj_normal::follow_finger() {
    if (!inventory_) return;
    const bool is_mouse = util_input::is_mouse(finger_);
    const node& parent = *body().parent();
    // set_pos takes local positions, so the finger is converted into the parent's space first.
    const vec2 finger = parent.to_local(pointers::place_for(body(), mouse_pos_screen_last_));
    // With a footprint 200 high, the item's centre sits 100 above a finger and exactly on a mouse
    // pointer.
    set_pos(finger + vec2{0, is_mouse ? 0 : footprint().size().y / 2});
    if (!is_moved_) return;  // the preview stays at the place to which a release returns it
    // The item is already at its new position here, which the stars need, as their base slot is
    // found from its top-left cell.
    inventory_->refresh_slot(*this);
    inventory_->refresh_rune_target_highlight_all();
    refresh_star_list_on_off();
    if (auto* host = body().find_above<arrange::inven_arrange_abstract>())
        host->probe_action_areas(
            parent.to_world(finger + vec2{0, is_mouse ? 0 : action_abstract::PROBE_OFFSET_Y}));
}

// The box is cut by half a slot at the left, right and top, so it runs between the centres of the
// outer cells: 200 wide with slots of 100 becomes 100 wide. For a finger it still reaches down to
// the item's lower edge, where the finger is. With a mouse, a single cell shrinks to a point.
area inven_equipment_obj_normal::world_aim() const {
    const vec2 whole = footprint().size() / 2, inner = whole - SLOT_SIZE / 2;
    const float below = util_input::is_mouse(finger_) ? inner.y : whole.y;
    return area::from_corners(body().to_world({-inner.x, -below}), body().to_world(inner));
}

void inven_equipment_obj_normal::do_rotation() {
    if (!is_held()) return;
    is_moved_ = true;
    // The last rotation wraps round to 0.
    set_rot_index((rot_index() + 1) % (equipment_enum::ROT_INDEX_MAX + 1));
    ns_sound::sound_helper::instance().play_effect_equipment_rotation();
    // Turning changes the height and with it the distance to the finger: a shape that goes from
    // 300 to 100 high moves from 150 to 50 above it. The slot preview is refreshed for the new
    // cells too.
    follow_finger();
    inventory_mgr::instance().notify_rotation_done();
}

void inven_equipment_obj_normal::do_mouse_up() {
    inventory_mgr& hub = inventory_mgr::instance();
    // Read before end_hold, which resets the drag state.
    const bool is_sale = hub.drag.is_remove_reserved_using_drag;
    end_hold();
    if (!inventory_) return;

    if (is_sale) {
        auto* host = body().find_above<arrange::inven_arrange_abstract>();
        // A refused sale returns the item to its place.
        if (host && !host->sell(inventory_index_, pos_center_item())) inventory_->put_back(*this);
    } else {
        inventory_->check_exit(*this);
    }
    // Raised once the grid has taken the drop or the sale, so that listeners see the result.
    hub.event_entry_pos_refresh.raise();
    hub.event_info_refresh.raise();
    inventory_->refresh_rune_target_highlight_all();
    if (!equipment_info()) body().set_active(false);  // merged or sold; its list removes it in the next frame
}

// Leaves the item lying where the finger let go. The caller must then place it, sell it or put it
// back.
void inven_equipment_obj_normal::end_hold() {
    current_mouse_state_ = mouse_state::NONE;
    inventory_mgr::instance().drag.reset_drag();
    if (auto* root = body().get<drawable>()) {
        root->set_order(0);
        root->set_layer({});
    }
    set_alpha(1);
    set_blocks_visible(true);
    hide_star_list();
    ani_play(ANI_NAME_ENTRY);
    if (inventory_) inventory_->reset_slot();
    if (auto* host = body().find_above<arrange::inven_arrange_abstract>())
        host->set_rect_action_visible(false);
}

void inven_equipment_obj_normal::cancel_drag() {
    // An item that was pressed but not lifted has changed nothing yet, so forgetting the press is
    // enough.
    if (is_held()) {
        end_hold();
        if (inventory_) inventory_->put_back(*this);
        inventory_mgr::instance().event_entry_pos_refresh.raise();
    }
    current_mouse_state_ = mouse_state::NONE;
}

// ---- tapping

void inven_equipment_obj_normal::do_action_after_just_mouse_up() {
    const ns_equipment::equipment_info* item = equipment_info();
    if (!item) return;
    body().move_last();
    // The stars come before the check for the shop lesson, so a tap during it still shows them,
    // without the detail.
    refresh_star_list_on_off();
    if (ns_tutorial::tutorial_mgr::instance().is_playing_shop()) return;
    // Closing the detail hides the stars, so they can't stay in a scene that refuses it.
    if (!inventory_mgr::instance().show_detail(*equipment_data(), item, item->compose_lv(), &body()))
        hide_star_list();
}

void inven_equipment_obj_normal::refresh_star_list_on_off() {
    auto* stars = body().get<star_list>();
    const ns_equipment::equipment_info* item = equipment_info();
    // A found item also means that inventory_ is set, which the call below relies on.
    if (!stars || !item) return;
    // The links are worked out for the slot now under the item and its present rotation, so during
    // a drag they preview the place of the drop.
    stars->show(footprint(), util_rune_link::make_stars(*item, rot_index(),
                                                        inventory_->find_slot_base(pos_left_top_center())));
}

void inven_equipment_obj_normal::hide_star_list() {
    if (auto* stars = body().get<star_list>()) stars->hide();
}

}  // namespace ns_inventory
