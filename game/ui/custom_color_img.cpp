/*
 * Looks up a sprite or colour by index and applies it to whatever the node draws with. The free
 * functions add a null test in front of the members.
 */
#include "game/ui/custom_color_img.h"

#include "engine/render/picture.h"
#include "engine/render/shape.h"
#include "engine/scene/component_kind.h"
#include "engine/text/label.h"
#include "game/core/node_helpers.h"

REGISTER_COMPONENT(custom_color_img);

bool custom_color_img::set_img(int in_index) {
    // The :: is needed because the member of the same name hides the free function.
    return ::set_img(ref<picture>(body().get<picture>()), get_sprite(in_index));
}

bool custom_color_img::set_color(int in_index) {
    color wanted = get_color(in_index);
    // A label is tried first, then a shape, and a plain drawable comes last.
    if (auto* text = body().get<label>())
        text->set_text_color(wanted);
    else if (auto* panel = body().get<shape>())
        panel->set_fill(wanted);
    else
        return ::set_color(ref<drawable>(body().get<drawable>()), wanted);
    return true;
}

bool set_img(const ref<custom_color_img>& in_img, int in_index) {
    return in_img && in_img->set_img(in_index);
}
bool set_color(const ref<custom_color_img>& in_img, int in_index) {
    return in_img && in_img->set_color(in_index);
}
