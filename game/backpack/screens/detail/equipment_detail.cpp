/*
 * Fills and places the popup that explains one item, with a button for each of its merge levels.
 * set_info checks the arguments, writes the texts worked out by item_description and rebuilds the
 * level buttons. A click on another level calls show_detail again without a tapped node, so the
 * card stays beside the node remembered from before. A completed hide is announced through
 * inventory_mgr.
 */
#include "game/backpack/screens/detail/equipment_detail.h"

#include "engine/render/picture.h"
#include "engine/scene/binder.h"
#include "engine/scene/rectangle.h"
#include "engine/text/label.h"
#include "game/backpack/model/equipment_mgr.h"
#include "game/backpack/model/inventory_mgr.h"
#include "game/backpack/model/items/equipment_data.h"
#include "game/backpack/model/items/util_pic.h"
#include "game/backpack/screens/detail/item_description.h"
#include "game/battle/units/unit_mgr.h"
#include "game/core/containers/args.h"
#include "game/core/node_helpers.h"
#include "game/ui/util_rect_transform.h"

REGISTER_COMPONENT(ns_equipment::slot_equipment_brief);
REGISTER_COMPONENT(ns_equipment::slot_equipment_brief_list);
REGISTER_COMPONENT(ns_equipment::detail::equipment_detail);

namespace ns_equipment {

void slot_equipment_brief::bind(binder& b) {
    b.part("select", game_obj_select_);
    b.part("img_slot", img_slot_);
    b.part("img_pic", img_pic_);
    b.part("txt_lv", txt_lv_);
    b.action("onClick", &slot_equipment_brief::onClick);
}

void slot_equipment_brief::set_info(const equipment_data& in_row,
                                    const std::optional<equipment_info>& in_item, int in_lv,
                                    bool in_is_select) {
    // Only the address of the row is kept, so the row must outlive the button; the item is copied.
    equipment_data_ = &in_row;
    item_ = in_item;
    // The copy is moved to this button's level because equipment_detail::set_info turns down an
    // item whose merge level differs from the requested one.
    if (item_) item_->set_compose_lv(in_lv);
    lv_ = in_lv;
    is_select_ = in_is_select;
    set_visible_obj(game_obj_select_, is_select_);
    set_img(img_slot_, util_pic::get_pic_tier_slot(in_row.tier, lv_));
    set_img(img_pic_, util_pic::get_pic(&in_row, lv_));
    // Levels count from 0 in the data and from 1 on screen, so level 0 is shown as 1.
    set_text(txt_lv_, ns_unit::unit_mgr::str_lv(lv_ + 1));
}

void slot_equipment_brief::onClick() {
    // The selected level is the one already on display, so clicking it does nothing.
    if (equipment_data_ && !is_select_)
        ns_inventory::inventory_mgr::instance().show_detail(*equipment_data_, item_ ? &*item_ : nullptr, lv_,
                                                            nullptr);
}

void slot_equipment_brief_list::bind(binder& b) { b.rows("level", template_item_); }

bool slot_equipment_brief_list::make_items(const equipment_data& in_row,
                                           const std::optional<equipment_info>& in_item, int in_lv_select) {
    // The old buttons go first, otherwise each call would add another set beside them.
    dispose_game_obj_list(items_);
    for (int lv = 0; lv <= equipment_enum::COMPOSE_LV_MAX; ++lv) {
        auto* made = template_item_.make<slot_equipment_brief>();
        // A failure ends the loop, and the caller then hides the whole list. Buttons made so far
        // stay in items_ and are disposed of by the next call.
        if (!made) return false;
        made->set_info(in_row, in_item, lv, lv == in_lv_select);
        items_.emplace_back(made);
    }
    return true;
}

namespace detail {

namespace {

// A tall card may fit neither above nor below its item.
void lift_onto_screen(rectangle& inout_card) {
    node& card = inout_card.body();
    // How far the card's lower edge lies below that of its parent. If the parent's area starts at
    // -640, and the card stands at -500 with its area starting at -200, then -640 - (-700) = 60
    // and the card rises by 60.
    const float overhang =
        card.parent()->rect()->local_area().y - (card.position().y + inout_card.local_area().y);
    if (overhang > 0) card.set_position(card.position() + vec2{0, overhang});
}

}  // namespace

void equipment_detail::bind(binder& b) {
    popup::bind(b);
    b.part("card", rect_transform_contents_);
    b.part("img_item", img_pic_);
    b.part("txt_title", txt_title_);
    b.part("txt_tier", txt_tier_);
    b.part("txt_ratio", txt_ratio_);
    b.part("txt_cooltime", txt_cooltime_);
    b.part("txt_target", txt_target_);
    b.part("txt_condition", txt_condition_);
    b.part("txt_growth", txt_growth_);
    b.part("levels", slot_equipment_brief_list_);
}

bool equipment_detail::set_info(const args& in_args) {
    // The arguments are, in order, the item index, the owned item if there is one, the merge level
    // and the tapped node.
    const equipment_data* row = equipment_mgr::instance().get_data(convert_to_type(in_args, 0, -1));
    const auto item = convert_to_type<std::optional<equipment_info>>(in_args, 1);
    const int lv = convert_to_type(in_args, 2, 0);
    const auto tapped = convert_to_type<ref<node>>(in_args, 3);
    if (in_args.count() < 4 || !row) return false;
    // An owned item must agree with the index and level given beside it. Both refusals come before
    // any label or picture is changed.
    if (item && (item->equipment_index() != row->index || item->compose_lv() != lv)) return false;

    const item_description texts(*row, item ? &*item : nullptr, lv);
    const auto show = [](const ref<label>& in_label, const std::string& in_text) {
        set_text(in_label, in_text);
        // An empty text hides its label. A rune, for example, fills only title and ratio, so the
        // other five lines disappear.
        set_visible_obj(in_label, !in_text.empty());
    };
    show(txt_title_, texts.title);
    show(txt_tier_, texts.tier);
    show(txt_ratio_, texts.ratio);
    show(txt_cooltime_, texts.cooltime);
    show(txt_target_, texts.target);
    show(txt_condition_, texts.condition);
    show(txt_growth_, texts.growth);
    set_img(img_pic_, util_pic::get_pic(row, lv));
    // The order of the tests matters: a rune stops at the first one, so no level buttons are made
    // for it. A missing list or a failed make_items hides the list as well.
    set_visible_obj(slot_equipment_brief_list_, !row->is_rune() && slot_equipment_brief_list_ &&
                                                    slot_equipment_brief_list_->make_items(*row, item, lv));
    if (tapped) tapped_ = tapped;  // another level of the item keeps the place
    place();
    return true;
}

void equipment_detail::place() {
    // Without a tapped node the card stays where it is. The lift is tried only after the card has
    // been placed successfully.
    if (tapped_ &&
        util_rect_transform::set_pos_contents(tapped_->rect(), rect_transform_contents_, ANCHOR_DISTANCE))
        lift_onto_screen(*rect_transform_contents_);
}

bool equipment_detail::hide(bool in_use_tween, bool in_use_esc) {
    // If the base class refuses to hide, the popup is still open, so the event must not be raised.
    if (!popup::hide(in_use_tween, in_use_esc)) return false;
    ns_inventory::inventory_mgr::instance().event_detail_popup_hided.raise();
    return true;
}

}  // namespace detail
}  // namespace ns_equipment
