/*
 * Fills a relic card from the relic table and shows its place in a choice. set_info looks up the
 * row and keeps the id, the tier and the tap callback. set_held goes through set_info first and
 * then writes the face again with the held relic's own text. set_select depends on the tier kept
 * by set_info, and a tap hands the kept id to the callback.
 */
#include "game/modes/maze_events/relics/screens/item_card.h"

#include "engine/render/group.h"
#include "engine/render/picture.h"
#include "engine/scene/binder.h"
#include "game/core/node_helpers.h"
#include "game/modes/maze_events/relics/adventure_item_mgr.h"

namespace ns_maze_obj::adventure_item::select {

REGISTER_COMPONENT(ns_maze_obj::adventure_item::select::item_card);

void item_card::bind(binder& b) {
    item_card_ani_abstract::bind(b);
    b.part("bg_slot", img_slot_);
}

bool item_card::set_info(int in_id, std::function<void(int in_id)> in_on_click) {
    const auto& relics = adventure_item_mgr::instance();
    const adventure_item_data* row = relics.get_data(in_id);
    if (!row) return false;

    item_id_ = in_id;
    tier_ = row->tier;
    on_click_ = std::move(in_on_click);
    set_face(relics.get_pic(in_id), row->name(),
             relics.str_ability_with_condition_preview(*row->ability_stat_data));
    set_frame_color(relics.get_color_tier(tier_));
    set_img(img_slot_, relics.get_pic_slot_tier(tier_));
    return true;
}

bool item_card::set_held(const adventure_item_info& in_relic) {
    // Passes no callback, so a tap on a held relic's card does nothing. An id without a row ends
    // here with the card unchanged.
    if (!set_info(in_relic.id)) return false;
    const auto& relics = adventure_item_mgr::instance();
    set_face(relics.get_pic(in_relic.id), in_relic.data()->name(),
             relics.str_ability_with_condition(in_relic));
    return true;
}

void item_card::set_select(bool in_is_select, bool in_is_select_mode) {
    constexpr float ALPHA_NOT_SELECT = 0.35f;
    constexpr color COLOR_SELECT{1, 0.85f, 0.3f, 1};
    reset_ani();
    set_alpha(graphic_glow_, in_is_select ? 1 : 0);
    // The tier colour has to be set again on deselection, as the highlight overwrote the frame.
    set_frame_color(in_is_select ? COLOR_SELECT : adventure_item_mgr::get_color_tier(tier_));
    group::of(body()).set_alpha(in_is_select_mode && !in_is_select ? ALPHA_NOT_SELECT : 1);
}

void item_card::onClick() {
    if (on_click_) on_click_(item_id_);
}

}  // namespace ns_maze_obj::adventure_item::select
