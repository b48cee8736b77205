#pragma once
#include <algorithm>

#include "engine/ui/scroll_view.h"

namespace ns_reward {

// Makes a scroll view as high as its content, up to a limit, and scrolls it to the top. One whose content
// fits lets taps through, so that a tap between its tiles closes the popup.
inline void fit_scroll(scroll_view& inout_scroll, float in_height_max) {
    rectangle& view = *inout_scroll.body().rect();
    const float height = inout_scroll.content()->preferred_height(view.size().x);
    view.set_height(std::min(height, in_height_max));
    inout_scroll.set_takes_touches(height > in_height_max);
    inout_scroll.set_position_y(1);
}

}  // namespace ns_reward
