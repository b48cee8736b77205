/*
 * Remembers how far the full bar sits inside its parent, then shows a ratio through the picture's
 * fill or by moving the right anchor and offset together.
 */
#include "engine/ui/bar_fill.h"

#include "engine/render/picture.h"
#include "engine/scene/rectangle.h"

void bar_fill::init() {
    rectangle* bar = part ? part->rect() : nullptr;
    rectangle* around = bar && part->parent() ? part->parent()->rect() : nullptr;
    if (!around) return;
    area full = bar->local_area(), whole = around->local_area();
    left_ = full.x + part->position().x - whole.x;
    right_ = whole.right() - full.right() - part->position().x;
}

void bar_fill::show(float in_ratio) {
    if (!part) return;
    if (auto* image = part->get<picture>()) {
        image->set_fill_amount(in_ratio);
    } else if (rectangle* bar = part->rect()) {
        bar->set_anchors({0, bar->anchor_min().y}, {in_ratio, bar->anchor_max().y});
        // The right offset blends from left_ at 0, where the bar has no width, to -right_ at 1:
        // insets of 4 and 6 give 2 - 3 = -1 at half.
        bar->set_offsets({left_, bar->offset_min().y},
                         {left_ * (1 - in_ratio) - right_ * in_ratio, bar->offset_max().y});
    }
}
