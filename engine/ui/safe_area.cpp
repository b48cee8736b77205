/*
 * Fits a node's anchors to the screen's safe area, and sets them again only when that area's
 * fractions of the screen change.
 */
#include "engine/ui/safe_area.h"

#include "engine/render/renderer.h"
#include "engine/scene/component_kind.h"
#include "engine/scene/node.h"
#include "engine/scene/rectangle.h"

REGISTER_COMPONENT(safe_area);
REGISTER_ELEMENT("safe_area", "rectangle safe_area");

void safe_area::late_update() {
    vec2 screen = renderer::screen();
    if (screen.x <= 0 || screen.y <= 0 || !body().rect()) return;
    area clear = renderer::safe_area();
    // On a screen 1000 wide, a clear area from 50 to 950 gives 0.05 and 0.95.
    vec2 low{clear.x / screen.x, clear.y / screen.y}, high{clear.right() / screen.x, clear.top() / screen.y};
    if (low == low_ && high == high_) return;
    low_ = low;
    high_ = high;
    body().rect()->set_anchors(low, high);
}
