/*
 * Shows the run's relics in a fixed row of slots and turns a tap into a tooltip or a replacement
 * choice. slot_list makes the slots once and refills them on later calls, passing the same
 * callback to each. A slot stores its index rather than a relic and reads the run's list whenever
 * it needs one, so make_items has to be called again for the pictures to follow a change in that
 * list.
 */
#include "game/modes/maze_events/relics/screens/slot_list.h"

#include "engine/motion/tween.h"
#include "engine/render/picture.h"
#include "engine/scene/binder.h"
#include "game/core/node_helpers.h"
#include "game/modes/maze_events/relics/adventure_item_mgr.h"
#include "game/modes/stage/stage_info_mgr.h"
#include "game/ui/notices/notice_mgr.h"

namespace ns_maze_obj::adventure_item::select {

REGISTER_COMPONENT(ns_maze_obj::adventure_item::select::slot_item);
REGISTER_COMPONENT(ns_maze_obj::adventure_item::select::slot_list);

// ---- slot_item

void slot_item::bind(binder& b) {
    b.part("img_pic", img_pic_);
    b.part("img_slot", img_slot_);
    b.part("empty", game_obj_empty_);
    b.part("replace_target", game_obj_replace_target_);
    b.action("onClick", &slot_item::onClick);
}

// Relics fill the slots from the front: with two held, slots 0 and 1 have one and the others are
// empty. The initial index of -1 counts as empty too.
bool slot_item::has_relic() const {
    return slot_ >= 0 && slot_ < ns_stage::stage_info_mgr::instance().count_adventure_item();
}

void slot_item::set_info(int in_slot, slot_callback in_on_replace) {
    slot_ = in_slot;
    on_replace_ = std::move(in_on_replace);
    const auto* row =
        has_relic() ? ns_stage::stage_info_mgr::instance().items_adventure_item()[slot_].data() : nullptr;
    const auto& relics = adventure_item_mgr::instance();
    set_img(img_pic_, row ? relics.get_pic(row->id) : nullptr);
    set_img(img_slot_, row ? relics.get_pic_slot_tier(row->tier) : nullptr);
    set_visible_obj(game_obj_empty_, !row);
    // Refilling a slot ends replace mode, so a caller that wants it must turn it on after
    // make_items.
    set_replace_mode(false);
}

void slot_item::set_replace_mode(bool in_is_on) {
    is_replace_mode_ = in_is_on;
    // An empty slot keeps the mode but shows no mark, since onClick ignores it as well.
    set_visible_obj(game_obj_replace_target_, in_is_on && has_relic());
}

void slot_item::play_arrive() {
    constexpr float ARRIVE_PUNCH_SCALE = 0.35f, ARRIVE_PUNCH_DURATION = 0.25f;
    tween::punch(img_pic_, ARRIVE_PUNCH_SCALE, ARRIVE_PUNCH_DURATION).vibrato(1).elasticity(0.5f).real_time();
}

void slot_item::onClick() {
    if (!has_relic()) return;
    if (is_replace_mode_) {
        if (on_replace_) on_replace_(slot_);
        // In replace mode a tap never opens the tooltip, even when no callback was given.
        return;
    }
    const auto& relic = ns_stage::stage_info_mgr::instance().items_adventure_item()[slot_];
    ns_notice::notice_mgr::instance().show_tooltip(this,
                                                   adventure_item_mgr::str_ability_with_condition(relic));
}

// ---- slot_list

void slot_list::bind(binder& b) { b.rows("slot", slot_rows_); }

bool slot_list::make_items(const slot_item::slot_callback& in_on_replace) {
    for (int slot = 0; slot < adventure_item_enum::SLOT_MAX; ++slot) {
        // A row is made just when the list has not reached this slot yet; otherwise the existing
        // one is filled again.
        if (slot == std::ssize(items_)) items_.emplace_back(slot_rows_.make<slot_item>());
        if (!items_[slot]) return false;
        items_[slot]->body().set_name(format_text("slot_{0}", slot));
        items_[slot]->set_info(slot, in_on_replace);
    }
    return true;
}

void slot_list::set_replace_mode(bool in_is_on) {
    for (const auto& item : items_) {
        // A row that could not be made stays in the list as null.
        if (item) item->set_replace_mode(in_is_on);
    }
}

slot_item* slot_list::get_item(int in_slot) const {
    return in_slot >= 0 && in_slot < std::ssize(items_) ? items_[in_slot].get() : nullptr;
}

}  // namespace ns_maze_obj::adventure_item::select
