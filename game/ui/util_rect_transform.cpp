/*
 * Places a box beside a target by working in the coordinates of the box's parent.
 */
#include "game/ui/util_rect_transform.h"

#include <algorithm>

#include "engine/scene/node.h"
#include "engine/scene/rectangle.h"
#include "engine/ui/layouts.h"

namespace util_rect_transform {

bool set_pos_contents(const ref<rectangle>& in_from, const ref<rectangle>& in_box, float in_offset_y) {
    constexpr float SIDE = 10;  // kept free
    const node* parent = in_box ? in_box->body().parent() : nullptr;
    if (!in_from || !parent || !parent->rect() || in_offset_y < 0) return false;
    // Must come before size() is read below, or the old size would be used.
    layouts::rebuild(in_box->body());  // its texts have usually just changed

    auto corners = in_from->world_corners();
    for (vec2& each : corners) each = parent->to_local(each);
    auto [bottom, top] = std::ranges::minmax(corners, {}, &vec2::y);
    area around = parent->rect()->local_area();
    vec2 size = in_box->size() * in_box->body().scale();

    // The lower left corner, centred on the target. With a target from 100 to 140, an offset of 10
    // and a box 80 high, it starts at 150 and ends at 230; if the parent's top is 200, it moves to
    // 100 - 10 - 80 = 10.
    vec2 low{(corners[0].x + corners[2].x - size.x) / 2, top.y + in_offset_y};
    if (low.y + size.y > around.top()) low.y = bottom.y - in_offset_y - size.y;
    // The left limit is applied last, so it wins when the box is too wide for both.
    low.x = std::max(std::min(low.x, around.right() - SIDE - size.x), around.x + SIDE);
    // A position refers to the pivot, so the pivot's share of the size is added.
    in_box->body().set_position(low + size * in_box->pivot());
    return true;
}

}  // namespace util_rect_transform
