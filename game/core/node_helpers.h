#pragma once
#include <string_view>
#include <vector>

#include "engine/base/color.h"
#include "engine/base/ref.h"
#include "engine/scene/component.h"
#include "engine/scene/node.h"

class drawable;
class label;
class picture;
struct sprite;

// Changes to parts that a template may lack: a missing or destroyed one is left alone, and the answer is
// false. set_text and set_value stand beside the label, the button, the text field and the gauge.
//
// What is drawn has its layer, order and camera from what lies above it, so nothing has to be handed down:
// drawable::set_order moves all below it along. Nodes are found by node::child and scenes::find_by_tag.

// Every component counts for its node.
bool set_visible_obj(const ref<node>& in_node, bool in_is_visible);
bool set_visible_obj(const ref<component>& in_component, bool in_is_visible);
bool is_visible(const ref<node>& in_node, bool in_with_parents);
bool is_visible(const ref<component>& in_component, bool in_with_parents);
bool is_active(const ref<component>& in_component);  // shown, with all above it, and enabled

// Without a sprite the picture is hidden, and the answer false. Of a downloaded one sprite::add makes it.
bool set_img(const ref<picture>& in_picture, const sprite* in_sprite);

color convert_color_using_string(std::string_view in_color, color in_default);                 // "#FFF999"
constexpr color convert_to_color(uint32_t in_rrggbb) { return color::from_bytes(in_rrggbb); }  // 0xFFF999
bool set_color(const ref<drawable>& in_drawable, color in_color);
bool set_color(const ref<drawable>& in_drawable, std::string_view in_color);  // white for no colour
// Times all that it shows; a label keeps the colour of its text.
bool set_color_material(const ref<drawable>& in_drawable, color in_color);
bool set_alpha(const ref<drawable>& in_drawable, float in_alpha);
// Of what is drawn on the node, and with in_include_children of all below it, hidden parts too.
bool set_alpha_ui(const ref<node>& in_node, float in_alpha, bool in_include_children);
// The second alpha, of fades, which leaves the first as it was.
bool set_alpha_ui_renderer(const ref<node>& in_node, float in_alpha, bool in_include_children);

bool set_font_serif(const ref<label>& in_label, bool in_use_serif);
bool set_visible_outline(const ref<label>& in_label, bool in_is_visible);  // false for one without

bool dispose(const ref<node>& in_node, float in_delay = 0);
bool dispose(const ref<component>& in_component, float in_delay = 0);  // with its node
template <class T>
void dispose_game_obj_list(std::vector<ref<T>>& inout_list) {
    for (auto& each : inout_list) dispose(each);
    inout_list.clear();
}
