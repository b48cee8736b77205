/*
 * Shows, hides, recolours, fades and destroys template parts that may already be gone. A helper
 * that takes a part tests its reference before using it, and a missing one gives false. The
 * component overloads for visibility and disposal get the node through part_node() and pass it to
 * the node overload. Both alpha helpers for whole nodes share change_drawn(), and the label
 * helpers copy the style, edit the copy and set it back.
 */
#include "game/core/node_helpers.h"

#include "engine/render/picture.h"
#include "engine/text/label.h"

namespace {
ref<node> part_node(const ref<component>& in_component) {
    return in_component ? &in_component->body() : nullptr;
}

// Returns false if it has no drawable.
template <class Change>
bool change_drawn(const ref<node>& in_node, bool in_include_children, Change in_change) {
    if (!in_node) return false;
    // Without children the list holds one entry, which is null if the node has no drawable. The
    // erase below removes it, so in_change always gets a real object.
    auto drawn = in_include_children ? in_node->all_below<drawable>() : std::vector{in_node->get<drawable>()};
    std::erase(drawn, nullptr);
    for (drawable* each : drawn) in_change(*each);
    return !drawn.empty();
}
}  // namespace

bool set_visible_obj(const ref<node>& in_node, bool in_is_visible) {
    if (in_node) in_node->set_active(in_is_visible);
    return bool(in_node);
}
bool set_visible_obj(const ref<component>& in_component, bool in_is_visible) {
    return set_visible_obj(part_node(in_component), in_is_visible);
}

bool is_visible(const ref<node>& in_node, bool in_with_parents) {
    return in_node && (in_with_parents ? in_node->is_active() : in_node->is_active_self());
}
bool is_visible(const ref<component>& in_component, bool in_with_parents) {
    return is_visible(part_node(in_component), in_with_parents);
}

bool is_active(const ref<component>& in_component) {
    return in_component && in_component->is_enabled() && in_component->body().is_active();
}

bool set_img(const ref<picture>& in_picture, const sprite* in_sprite) {
    if (!in_picture) return false;
    if (in_sprite) in_picture->set_sprite(in_sprite);
    // Without a sprite the old one stays in the picture and only the node is switched off.
    in_picture->body().set_active(in_sprite);
    return in_sprite;
}

color convert_color_using_string(std::string_view in_color, color in_default) {
    // in_default is a copy that also receives the result, so the caller's colour is untouched.
    color::read(in_color, in_default);
    return in_default;
}

bool set_color(const ref<drawable>& in_drawable, color in_color) {
    // A label takes the colour as its text colour, any other drawable as its tint. The cast of a
    // null pointer gives null, so a missing drawable passes both branches.
    if (auto* text = dynamic_cast<label*>(in_drawable.get()))
        text->set_text_color(in_color);
    else if (in_drawable)
        in_drawable->set_tint(in_color);
    return bool(in_drawable);
}
bool set_color(const ref<drawable>& in_drawable, std::string_view in_color) {
    // An empty text leaves the old colour in place and returns false, while an unreadable one
    // still sets a colour.
    return !in_color.empty() && set_color(in_drawable, convert_color_using_string(in_color, {}));
}

bool set_color_material(const ref<drawable>& in_drawable, color in_color) {
    if (in_drawable) in_drawable->set_tint(in_color);
    return bool(in_drawable);
}

bool set_alpha(const ref<drawable>& in_drawable, float in_alpha) {
    if (in_drawable) in_drawable->set_alpha(in_alpha);
    return bool(in_drawable);
}
bool set_alpha_ui(const ref<node>& in_node, float in_alpha, bool in_include_children) {
    return change_drawn(in_node, in_include_children, [=](drawable& each) { each.set_alpha(in_alpha); });
}
bool set_alpha_ui_renderer(const ref<node>& in_node, float in_alpha, bool in_include_children) {
    return change_drawn(in_node, in_include_children, [=](drawable& each) { each.set_fade(in_alpha); });
}

bool set_font_serif(const ref<label>& in_label, bool in_use_serif) {
    if (!in_label) return false;
    text_style style = in_label->style();
    // A style may have no font of its own; the normal font then serves as the start for the family
    // lookup.
    const font* letters = style.letters ? style.letters : font::find("normal");
    style.letters = letters->in_family(in_use_serif ? "serif" : "normal");
    in_label->set_style(style);
    return true;
}

bool set_visible_outline(const ref<label>& in_label, bool in_is_visible) {
    if (!in_label || in_label->style().outline <= 0) return false;
    text_style style = in_label->style();
    // The flag becomes an alpha of 1 or 0. The outline width stays, so a hidden outline still
    // passes the check above and can be shown again.
    style.outline_color.a = in_is_visible;
    in_label->set_style(style);
    return true;
}

bool dispose(const ref<node>& in_node, float in_delay) {
    if (!in_node) return false;
    // A zero or negative delay destroys the node without waiting.
    if (in_delay > 0)
        in_node->destroy_after(in_delay);
    else
        in_node->destroy();
    return true;
}
bool dispose(const ref<component>& in_component, float in_delay) {
    return dispose(part_node(in_component), in_delay);
}
