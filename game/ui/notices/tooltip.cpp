/*
 * Sizes a tooltip to its text and places it beside a target node, with a pointer between the two.
 * set_info stores the target and the text and then calls place(), which computes everything in the
 * local coordinates of the popup's own rectangle. The target is kept because place() runs again
 * when the measure changes.
 */
#include "game/ui/notices/tooltip.h"

#include <algorithm>

#include "engine/scene/binder.h"
#include "engine/scene/rectangle.h"
#include "engine/text/label.h"
#include "engine/ui/layout.h"
#include "game/core/containers/args.h"

namespace ns_notice {

REGISTER_COMPONENT(ns_notice::tooltip);

namespace {
constexpr float TIP = 12;  // the pointer's length
}

void tooltip::bind(binder& b) {
    popup::bind(b);
    b.part("contents", contents_);
    b.part("text", txt_desc_);
    b.part("tip", tip_);
}

bool tooltip::set_info(const args& in_args) {
    target_ = convert_to_type<ref<const node>>(in_args, 1);
    if (!target_) return false;
    set_text(txt_desc_, convert_to_type<std::string>(in_args, 0));
    place();
    return true;
}

// As wide as its text, up to the screen's width; above its target, or below one too near the top.
void tooltip::place() {
    // place() can also run outside set_info, when there may be no target; the layout then stays as
    // it is.
    if (!contents_ || !txt_desc_ || !body().rect() || !target_) return;
    area screen = body().rect()->local_area();
    float padding = contents_->padding().horizontal();
    // On a screen 720 wide the box gets at most 700. The width must be settled first, because the
    // height depends on it.
    float width = std::min(txt_desc_->preferred_width() + padding, screen.width - 2 * BOUND_OFFSET_X);
    vec2 size{width, contents_->preferred_height(width)};
    contents_->body().rect()->fit(size);

    // std::clamp needs low <= high. If the box is too large for the screen the limits cross, and
    // it is centred between them: limits of 400 and 300 give 350.
    auto kept_inside = [](float in_at, float in_low, float in_high) {
        return in_low < in_high ? std::clamp(in_at, in_low, in_high) : (in_low + in_high) / 2;
    };
    const area around = target_->rect()->local_area();
    const auto edge = [&](float in_y) {
        return body().to_local(target_->to_world({around.center().x, in_y}));
    };
    vec2 target = edge(around.top()) + vec2{0, TIP};
    float x = kept_inside(target.x, screen.x + BOUND_OFFSET_X + size.x / 2,
                          screen.right() - BOUND_OFFSET_X - size.x / 2);
    // y is the box's lower edge. With the screen's top at 640 and a box 100 high, highest is 470.
    // A target whose top is at 480 asks for 492, so the box goes below it; with the target's
    // bottom at 440 its lower edge is at 328.
    const float highest = screen.top() - BOUND_OFFSET_Y - size.y;
    const bool is_below = target.y > highest;
    if (is_below) target.y = edge(around.y).y - TIP - size.y;
    float y = kept_inside(target.y, screen.y + BOUND_OFFSET_Y, highest);
    contents_->body().set_position({x, y});
    if (tip_) {
        // The clamp returns a value within the limits unchanged, so equality means that the box
        // wasn't moved vertically. If it was, the pointer would no longer meet the target and is
        // hidden.
        tip_->set_active(y == target.y);
        // The pointer follows the target when the box was pushed sideways, but stays 30 from the
        // box's ends: in a box 200 wide, an offset of -90 becomes -70.
        tip_->set_position(
            {kept_inside(target.x - x, -size.x / 2 + 30, size.x / 2 - 30), is_below ? size.y : 0});
        tip_->set_angle(is_below ? 180 : 0);
    }
}

}  // namespace ns_notice
