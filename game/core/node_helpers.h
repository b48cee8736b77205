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

// Null-safe helpers for template parts: for a missing or destroyed one they do nothing and return false.
// set_text and set_value are declared with the label, button, text field and gauge.
//
// Drawables inherit layer, order and camera, so drawable::set_order moves a whole subtree. Find nodes with
// node::child and scenes::find_by_tag.

// A component stands for its node.
bool set_visible_obj(const ref<node>& in_node, bool in_is_visible);
bool set_visible_obj(const ref<component>& in_component, bool in_is_visible);
bool is_visible(const ref<node>& in_node, bool in_with_parents);
bool is_visible(const ref<component>& in_component, bool in_with_parents);
bool is_active(const ref<component>& in_component);  // active in the hierarchy and enabled

// A null sprite hides the picture and returns false. For a downloaded image see sprite::add.
bool set_img(const ref<picture>& in_picture, const sprite* in_sprite);

color convert_color_using_string(std::string_view in_color, color in_default);                 // "#FFF999"
constexpr color convert_to_color(uint32_t in_rrggbb) { return color::from_bytes(in_rrggbb); }  // 0xFFF999
bool set_color(const ref<drawable>& in_drawable, color in_color);
bool set_color(const ref<drawable>& in_drawable, std::string_view in_color);  // white if it can't be parsed
// Multiplies its colours; a label keeps its text colour.
bool set_color_material(const ref<drawable>& in_drawable, color in_color);
bool set_alpha(const ref<drawable>& in_drawable, float in_alpha);
// Applies to the node's drawables, and with in_include_children to its whole subtree, including inactive
// nodes.
bool set_alpha_ui(const ref<node>& in_node, float in_alpha, bool in_include_children);
// Sets the separate fade alpha.
bool set_alpha_ui_renderer(const ref<node>& in_node, float in_alpha, bool in_include_children);

bool set_font_serif(const ref<label>& in_label, bool in_use_serif);
bool set_visible_outline(const ref<label>& in_label, bool in_is_visible);  // false if it has no outline

bool dispose(const ref<node>& in_node, float in_delay = 0);
bool dispose(const ref<component>& in_component, float in_delay = 0);  // with its node
template <class T>
void dispose_game_obj_list(std::vector<ref<T>>& inout_list) {
    for (auto& each : inout_list) dispose(each);
    inout_list.clear();
}
