#pragma once

namespace lib_safe_area {

// How much of the screen's top and bottom a phone's notch and bars take, in canvas units, never above 0.
// Whatever should only stay clear of them is a <safe_area> of the engine; this is for what moves by them.
class safe_area_mgr {
  public:
    static float offset_top();
    static float offset_btm();
    static float offset_ratio_btm();  // of the screen's height
    // Only there is the bar at the bottom in the way of a layout.
    static bool is_enable_bottom();
};

}  // namespace lib_safe_area
