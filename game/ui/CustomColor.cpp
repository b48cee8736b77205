/*
 * Looks up colours and sprites by index in two separate lists, so one may be longer than the
 * other. Members check the index against their own list; the static overloads check the table
 * reference first and then forward to them.
 */
#include "game/ui/CustomColor.h"

#include "engine/render/sprite.h"
#include "engine/scene/binder.h"

REGISTER_COMPONENT(CustomColor);

void CustomColor::bind(binder& b) {
    b.assets("sprites", sprites_);
    b.value("colors", colors_);
}

color CustomColor::get_color(int in_index) const {
    return in_index >= 0 && in_index < std::ssize(colors_) ? colors_[static_cast<size_t>(in_index)] : color();
}

std::string CustomColor::get_color_str(int in_index) const {
    // Only a negative index gives an empty string. With two colours, index 5 passes this test and
    // yields the text of the default colour.
    return in_index < 0 ? std::string() : get_color(in_index).text();
}

const sprite* CustomColor::get_sprite(int in_index) const {
    return in_index >= 0 && in_index < std::ssize(sprites_) ? sprites_[static_cast<size_t>(in_index)]
                                                            : nullptr;
}

color CustomColor::get_color(const ref<CustomColor>& in_table, int in_index) {
    return in_table ? in_table->get_color(in_index) : color();
}
std::string CustomColor::get_color_str(const ref<CustomColor>& in_table, int in_index) {
    return in_table ? in_table->get_color_str(in_index) : std::string();
}
const sprite* CustomColor::get_sprite(const ref<CustomColor>& in_table, int in_index) {
    return in_table ? in_table->get_sprite(in_index) : nullptr;
}
