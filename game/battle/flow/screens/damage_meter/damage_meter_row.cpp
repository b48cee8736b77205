/*
 * Writes the caller's data straight into the bound parts and keeps no copy, so set_info and
 * set_fill can be called in either order once bind has run. The two bar segments are placed by
 * anchors alone, end to end, and so follow the width of their parent.
 */
#include "game/battle/flow/screens/damage_meter/damage_meter_row.h"

#include "engine/render/picture.h"
#include "engine/scene/binder.h"
#include "engine/scene/rectangle.h"
#include "engine/text/label.h"
#include "game/core/node_helpers.h"
#include "game/ui/custom_color_img.h"

REGISTER_COMPONENT(ns_damage_meter::damage_meter_row);

namespace ns_damage_meter {

void damage_meter_row::bind(binder& b) {
    b.part("img_icon", img_icon_);
    b.part("txt_name", txt_name_);
    b.part("txt_value", txt_value_);
    b.part("img_fill_first", img_fill_first_);
    b.part("img_fill_second", img_fill_second_);
    b.part("img_icon_bg", img_icon_bg_);
}

void damage_meter_row::set_info(const sprite* in_icon, int in_tier, std::string_view in_name,
                                color in_name_color, std::string_view in_value) {
    set_color(img_icon_bg_, in_tier);
    set_img(img_icon_, in_icon);
    set_text(txt_name_, in_name);
    set_text_color(txt_name_, in_name_color);
    set_text(txt_value_, in_value);
}

void damage_meter_row::set_fill(segment in_first, segment in_second) {
    set_color(img_fill_first_, in_first.fill);
    set_color(img_fill_second_, in_second.fill);
    set_fill_ratio(img_fill_first_, 0, in_first.ratio);
    // The second segment starts where the first ends: ratios 0.5 and 0.3 cover 0 to 0.5 and 0.5 to
    // 0.8. With 0.8 and 0.5 the end of 1.3 is cut to 1.
    set_fill_ratio(img_fill_second_, in_first.ratio, in_first.ratio + in_second.ratio);
}

void damage_meter_row::set_fill_ratio(const ref<drawable>& in_bar, float in_from, float in_to) {
    const float from = std::clamp(in_from, 0.0f, 1.0f), to = std::clamp(in_to, 0.0f, 1.0f);
    set_visible_obj(in_bar, to > from);
    rectangle* rect = in_bar ? in_bar->body().rect() : nullptr;
    // An empty part is already hidden here, so its old anchors can stay until a later call
    // replaces them.
    if (!rect || to <= from) return;
    rect->set_anchors({from, 0}, {to, 1});
    rect->set_offsets({}, {});
}

}  // namespace ns_damage_meter
