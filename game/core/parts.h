#pragma once
#include <string_view>
#include <vector>

#include "engine/base/color.h"
#include "engine/base/ref.h"
#include "engine/scene/component.h"
#include "engine/scene/node.h"

class drawable;
class picture;
struct sprite;

// Changes to parts that a template may lack: a missing or destroyed one is left alone, and the answer is
// false. set_text and set_value stand beside the label, the button and the gauge.

// Every component counts for its node.
bool set_visible_obj(const ref<node>& in_node, bool in_is_visible);
bool set_visible_obj(const ref<component>& in_component, bool in_is_visible);
bool is_visible(const ref<node>& in_node, bool in_with_parents);
bool is_visible(const ref<component>& in_component, bool in_with_parents);
bool is_active(const ref<component>& in_component);  // shown, with all above it, and enabled

// Without a sprite the picture is hidden, and the answer false.
bool set_img(const ref<picture>& in_picture, const sprite* in_sprite);

color convert_color_using_string(std::string_view in_color, color in_default);  // "#FFF999"
bool set_color(const ref<drawable>& in_drawable, color in_color);
bool set_color(const ref<drawable>& in_drawable, std::string_view in_color);  // white for no colour
bool set_alpha(const ref<drawable>& in_drawable, float in_alpha);
// Of all that is drawn on the node, and with in_include_children below it, hidden parts too.
bool set_alpha_ui(const ref<node>& in_node, float in_alpha, bool in_include_children);

bool dispose(const ref<node>& in_node, float in_delay = 0);
bool dispose(const ref<component>& in_component, float in_delay = 0);  // with its node
template <class T>
void dispose_game_obj_list(std::vector<ref<T>>& inout_list) {
    for (auto& each : inout_list) dispose(each);
    inout_list.clear();
}
