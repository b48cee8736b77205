/*
 * Fills the small views of items and item types: picture, icon, name, tier label and miniature
 * shape. Each component gets its data through set_info or make_items, looks up the drawing, text
 * or cells in the model's helpers and writes them to bound parts or to its own node. The boolean
 * result tells the caller whether there was something to show.
 */
#include "game/backpack/screens/items/obj_equipment.h"

#include "engine/render/picture.h"
#include "engine/scene/binder.h"
#include "engine/scene/rectangle.h"
#include "engine/text/label.h"
#include "game/backpack/model/grid/util_appear_data.h"
#include "game/backpack/model/items/equipment_data.h"
#include "game/backpack/model/items/util_pic.h"
#include "game/backpack/model/items/util_str.h"
#include "game/core/node_helpers.h"

REGISTER_COMPONENT(ns_equipment::obj_equipment);
REGISTER_COMPONENT(ns_equipment::obj_icon);
REGISTER_COMPONENT(ns_equipment::obj_equipment_brief);
REGISTER_COMPONENT(ns_equipment::slot_grade);
REGISTER_COMPONENT(ns_equipment::slot_appear_list);

namespace ns_equipment {

void obj_equipment::bind(binder& b) {
    b.value("tier_glows", tier_glows_);
    b.value("on_card", is_on_card_);
}

bool obj_equipment::set_info(const equipment_data& in_row, int in_compose_lv) {
    const ref<picture> pic = body().get<picture>();
    const sprite* drawing = is_on_card_ ? util_pic::get_pic_card(&in_row, in_compose_lv)
                                        : util_pic::get_pic(&in_row, in_compose_lv);
    if (!set_img(pic, drawing)) return false;
    // A tier outside the list gets glow 0: with three entries, tiers 0 to 2 have their own value
    // and tier 3 has none.
    const bool has_glow = in_row.tier >= 0 && in_row.tier < std::ssize(tier_glows_);
    pic->set_look({.glow = has_glow ? tier_glows_[in_row.tier] : 0});
    return true;
}

bool obj_icon::set_info(equipment_enum::type in_type) {
    return set_img(body().get<picture>(), util_pic::get_pic_icon(in_type));
}

void obj_equipment_brief::bind(binder& b) {
    b.part("glow", game_obj_glow_);
    b.part("img_pic", img_pic_);
    b.part("txt_name", txt_name_);
}

bool obj_equipment_brief::set_info(equipment_enum::type in_type) {
    if (in_type == equipment_enum::type::NONE) return false;
    // The glow follows the icon's result, but the return value doesn't: a type without an icon
    // still shows its name.
    set_visible_obj(game_obj_glow_, set_img(img_pic_, util_pic::get_pic_icon(in_type)));
    set_text(txt_name_, util_str::str_type(in_type));
    return true;
}

bool slot_grade::set_info(int in_tier) {
    return in_tier >= 0 && set_text(ref<label>(body().get<label>()), util_str::str_tier(in_tier, false));
}

void slot_appear_list::bind(binder& b) {
    b.rows("cell", template_item_);
    b.value("item_size", item_size_);
}

bool slot_appear_list::make_items(equipment_enum::appearance_type in_shape) {
    // The cells of the previous shape go first, or repeated calls would pile them up.
    dispose_game_obj_list(items_);
    for (const row_col_data cell :
         ns_inventory::util_appear_data::get_offsets(in_shape, equipment_enum::ROT_INDEX_BASE)) {
        node* made = template_item_.make();
        if (!made) return false;
        made->rect()->set_size(item_size_);
        // Rows run downwards, hence the minus: with the default size of 20, row 1, column 2 lands
        // at (40, -20).
        made->rect()->set_anchored_position({item_size_.x * cell.col, -item_size_.y * cell.row});
        items_.emplace_back(made);
    }
    return !items_.empty();
}

}  // namespace ns_equipment
