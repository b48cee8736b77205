/*
 * Keeps one view per item in line with the model's placements for the grid's team and preset.
 * set_grid() must come first; make_list() then reuses views by inventory index, disposes the rest,
 * calls the virtual lay_out() and lets the grid redraw the rune links. The editable lists also
 * sort views under two parents and line up unplaced items on a table, and the shop list adds a
 * flight for a bought item. The battle list updates cooldowns between rebuilds.
 */
#include "game/backpack/screens/grid/equipment_list.h"

#include "engine/scene/binder.h"
#include "engine/scene/rectangle.h"
#include "game/backpack/model/battle/equipment_battle_data.h"
#include "game/backpack/model/equipment_mgr.h"
#include "game/backpack/model/grid/equipment_equip_info_mgr.h"
#include "game/backpack/model/inventory_mgr.h"
#include "game/backpack/screens/grid/inven_abstract.h"
#include "game/backpack/screens/grid/table_layout.h"
#include "game/backpack/screens/items/inven_equipment_obj_normal.h"
#include "game/battle/flow/battle_mgr.h"
#include "game/battle/flow/teams/team_abstract.h"
#include "game/core/node_helpers.h"

REGISTER_COMPONENT(ns_inventory::equipment_list_view);
REGISTER_COMPONENT(ns_inventory::equipment_list_hud);
REGISTER_COMPONENT(ns_inventory::arrange::equipment_list);
REGISTER_COMPONENT(ns_inventory::arrange_shop::equipment_list_shop);

namespace ns_inventory {

using ns_equipment::equipment_mgr;
using item_view = inven_equipment_obj_normal;

void equipment_list_abstract::bind(binder& b) { b.rows("item", template_item_); }

void equipment_list_abstract::listen() {
    on(inventory_mgr::instance().event_detail_popup_hided, &equipment_list_abstract::hide_star_list);
}

// Links both ways: the list asks the grid for team, preset and positions, and the grid reaches the
// views through the list while dragging.
void equipment_list_abstract::set_grid(inven_abstract& in_grid) {
    inventory_ = &in_grid;
    in_grid.set_list(*this);
}

inven_abstract* equipment_list_abstract::grid() const { return inventory_.get(); }

void equipment_list_abstract::make_list() {
    const auto* placements = inventory_ ? ns_equipment_equip::equipment_equip_info_mgr::get_item(
                                              inventory_->team(), inventory_->preset())
                                        : nullptr;
    // Without a grid or placements the current views stay as they are.
    if (!placements) return;
    const auto find_items = [&](bool in_is_placed) {
        return equipment_mgr::instance().make_equipment_list(in_is_placed, equipment_enum::main_type::NONE,
                                                             inventory_->team(), inventory_->preset());
    };
    equipment_mgr::item_list owned = find_items(true);
    // Appended after the placed items, which gives items() its order and makes searches that take
    // the first hit prefer the grid to the table.
    if (inven_type_ == inventory_enum::inven_type::EDIT)
        std::ranges::copy(find_items(false), std::back_inserter(owned));

    std::vector<ref<item_view>> kept;
    for (const ns_equipment::equipment_info* item : owned) {
        // items_ still holds the previous views here, so this finds the one to reuse. A new view
        // is made only for an index that had none.
        item_view* view = get_obj(item->inventory_index());
        if (!view) view = template_item_.make<item_view>();
        if (!view) continue;
        // A held item may have been turned in the hand and is out of the model's grid, so its
        // view's own rotation counts. For the others the model decides, and a negative answer
        // becomes 0.
        const int rot_index = view->is_held()
                                  ? view->rot_index()
                                  : std::max(0, placements->get_rot_index(item->inventory_index()));
        view->set_info(*item, rot_index, inven_type_, *inventory_);
        kept.emplace_back(view);
    }
    // kept is copied into items_, not moved, because the search below still needs it. With old
    // views 3 and 5 and owned items 5 and 8, view 5 survives, 8 is new and 3 is disposed.
    for (const auto& old : std::exchange(items_, kept)) {
        if (std::ranges::find(kept, old) == kept.end()) dispose(old);
    }
    // Needs the new items_, and must run before the rune links, which are drawn between view
    // positions.
    lay_out();
    inventory_->refresh_rune_target_highlight_all();
}

void equipment_list_abstract::lay_out() {
    for (const auto& view : items_) {
        // set_obj_pos() returns false for an item that is not placed and leaves its view where it
        // is.
        if (view) inventory_->set_obj_pos(*view);
    }
}

void equipment_list_abstract::dispose_items() { dispose_game_obj_list(items_); }

item_view* equipment_list_abstract::get_obj(int in_inventory_index) const {
    for (const auto& view : items_) {
        if (view && view->inventory_index() == in_inventory_index) return view.get();
    }
    return nullptr;
}

item_view* equipment_list_abstract::find_held() const {
    item_view* view = get_obj(inventory_mgr::instance().drag.inventory_index_drag());
    // The drag state's index alone is not enough: the view must also say that it is held.
    return view && view->is_held() ? view : nullptr;
}

void equipment_list_abstract::hide_star_list() {
    for (const auto& view : items_) {
        if (view) view->hide_star_list();
    }
}

item_view* equipment_list_abstract::find_equipment_obj_compose(const item_view& in_dragged,
                                                               const area& in_aim) const {
    for (const auto& view : items_) {
        if (view && view->world_area().overlaps(in_aim) &&
            equipment_mgr::is_compose_enable(in_dragged.equipment_info(), view->equipment_info()))
            return view.get();
    }
    return nullptr;
}

void equipment_list_abstract::refresh_tween_rot(const item_view& in_dragged, int in_merge_target,
                                                std::span<const int> in_displaced) {
    using enum inventory_enum::obj_tween_state;
    // Grows only after a view that shakes, so the shakes follow each other without gaps: for a
    // partner, an idle view and a displaced one the delays are 0, one step and one step.
    float delay = 0;
    for (const auto& view : items_) {
        if (!view) continue;
        auto shake = std::ranges::count(in_displaced, view->inventory_index()) > 0 ? POSITION : NONE;
        // Comes after the displaced test and overrides it: a twin under the dragged item shakes as
        // a merge partner, not as an item pushed out.
        if (equipment_mgr::is_compose_enable(in_dragged.equipment_info(), view->equipment_info()))
            shake = view->inventory_index() == in_merge_target ? POSITION_AND_ROTATION : ROTATION;
        // Called with NONE too, which ends the shake of a view that no longer qualifies.
        view->tween_shake(shake, delay);
        if (shake != NONE) delay += inventory_enum::DELAY_TWEEN_SHAKE;
    }
}

void equipment_list_abstract::tween_stop() {
    for (const auto& view : items_) {
        if (view) view->tween_shake(inventory_enum::obj_tween_state::NONE);
    }
}

// ---- in battle

void equipment_list_hud::refresh_cooltime() {
    const auto* team = grid() ? ns_battle::battle_mgr::instance().get_team(grid()->team()) : nullptr;
    if (!team) return;
    for (const auto& view : items()) {
        const auto* entry = view ? team->get_equipment_battle_data(view->inventory_index()) : nullptr;
        // While the action runs the view is left alone; do_action_end() sets it back when the
        // action ends normally.
        if (!entry || entry->is_action_ing()) continue;
        view->set_alpha(1);  // an action that was cut off raises no end event
        view->update_cooltime(entry->cooltime(), entry->cooltime_max());
    }
}

void equipment_list_hud::do_action_end(int in_inventory_index) {
    item_view* view = get_obj(in_inventory_index);
    if (!view) return;
    view->set_alpha(1);
    view->ani_play(item_view::ANI_NAME_WAIT);
    view->set_cooltime(1);
}

// ---- on the backpack screens

void arrange::equipment_list::bind(binder& b) {
    equipment_list_abstract::bind(b);
    b.part("packed", transform_packed_);
    b.part("loose", transform_loose_);
    b.part("table", transform_table_);
}

void arrange::equipment_list::lay_out() {
    // Replaces the base layout, so nothing is laid out until all three parts are bound.
    if (!transform_packed_ || !transform_loose_ || !transform_table_) return;
    std::vector<item_view*> waiting;
    for (const auto& view : items()) {
        // A held view keeps its parent and position, or a rebuild during a drag would pull it out
        // of the hand.
        if (!view || view->is_held()) continue;
        const bool is_placed = grid()->is_in_inven(*view);
        node& parent = is_placed ? *transform_packed_ : *transform_loose_;
        // The parent must be right before positioning, because set_obj_pos() converts into the
        // parent's local space.
        if (view->body().parent() != &parent) view->body().set_parent(parent);
        if (is_placed)
            grid()->set_obj_pos(*view);
        else
            waiting.push_back(view.get());
    }
    // The waiting views are placed together, since the table's scale and centers depend on all
    // their sizes.
    set_pos_entry(waiting);
}

void arrange::equipment_list::set_pos_entry(std::span<item_view* const> in_views) {
    std::vector<vec2> sizes;
    for (const item_view* view : in_views) sizes.push_back(view->footprint().size());
    const table_layout layout(sizes, transform_table_->size());

    float delay = 0;
    for (size_t i = 0; i < in_views.size(); ++i) {
        // The layout's centers are offsets from the middle of the table. They pass through world
        // space because the views hang below the "loose" node, not below the table.
        const vec2 world =
            transform_table_->body().to_world(transform_table_->local_area().center() + layout.centers[i]);
        // The delay grows only when tween_move() returns true. If the second of three views
        // returns false, the third still starts one stagger after the first.
        if (in_views[i]->tween_move(transform_loose_->to_local(world), layout.scale,
                                    inventory_enum::ENTRY_POS_TWEEN_DURATION, delay))
            delay += inventory_enum::ENTRY_POS_TWEEN_DELAY_STAGGER;
    }
}

void arrange_shop::equipment_list_shop::lay_out() {
    // Must run first: it gives the bought view the resting place that the flight ends in.
    equipment_list::lay_out();
    play_tween_buy();
}

void arrange_shop::equipment_list_shop::play_tween_buy() {
    const auto bought = inventory_mgr::instance().pop_buy_tween();
    item_view* view = bought ? get_obj(bought->inventory_index) : nullptr;
    // An item that is in the hand or already on the grid does not fly in.
    if (!view || view->is_held() || grid()->is_in_inven(*view)) return;
    // Ends the move that lay_out() may have started, before the resting position and scale are
    // read. Both must be read before set_pos() puts the view on the offer, or the flight would
    // have no way back.
    view->tween_move_stop(true);
    const vec2 rest = view->body().position();
    const float scale = view->body().scale().x;
    view->set_pos(view->body().parent()->to_local(bought->pos_world));
    view->tween_move(rest, scale, inventory_enum::BUY_POS_TWEEN_DURATION);
}

}  // namespace ns_inventory
