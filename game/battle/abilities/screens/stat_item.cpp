/*
 * Fills rows that show one stat: bind fetches the template's parts by name, and set_info then
 * writes icon, name and value into them. The variants reuse that row, one binding a further text,
 * the other recolouring or outlining the inherited ones.
 */
#include "game/battle/abilities/screens/stat_item.h"

#include "engine/render/picture.h"
#include "engine/scene/binder.h"
#include "engine/text/label.h"
#include "game/battle/units/stat_mgr.h"
#include "game/core/node_helpers.h"

REGISTER_COMPONENT(ns_stat::stat_symbol);
REGISTER_COMPONENT(ns_stat::stat_item);
REGISTER_COMPONENT(ns_stat::stat_item_diff);
REGISTER_COMPONENT(ns_stat::stat_item_minmax);

namespace ns_stat {

void stat_symbol::bind(binder& b) { b.part("img", img_); }

void stat_symbol::set_info(ns_unit::stat_enum::index in_stat) {
    set_img(img_, ns_unit::stat_mgr::get_stat_icon(in_stat));
}

void stat_item::bind(binder& b) {
    b.part("symbol", symbol_);
    b.part("txt_name", txt_name_);
    b.part("txt_value", txt_value_);
}

void stat_item::set_info(ns_unit::stat_enum::index in_stat, std::string_view in_value) {
    // The symbol may be null; name and value are set regardless.
    if (symbol_) symbol_->set_info(in_stat);
    set_text(txt_name_, ns_unit::stat_mgr::str_name(in_stat));
    set_text(txt_value_, in_value);
}

void stat_item_diff::bind(binder& b) {
    stat_item::bind(b);
    b.part("txt_diff", txt_diff_);
}

void stat_item_minmax::set_value_color(color in_color) { set_text_color(txt_value_, in_color); }

bool stat_item_minmax::set_outline(const ref<label>& in_text, bool in_is_add) {
    constexpr float OUTLINE_WIDTH = 0.22f;  // of the text size, as in the kit's styles
    // A width is set only when the text has none, so an existing outline keeps its own. Removing
    // one leaves the style alone.
    if (in_text && in_is_add && in_text->style().outline <= 0) {
        text_style style = in_text->style();
        style.outline = OUTLINE_WIDTH;
        in_text->set_style(style);
    }
    return set_visible_outline(in_text, in_is_add);
}

}  // namespace ns_stat
