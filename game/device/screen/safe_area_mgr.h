#pragma once

namespace lib_safe_area {

// The safe-area insets at the top and bottom, in canvas units, as offsets of 0 or less. To just stay clear of
// them, use the engine's <safe_area>.
class safe_area_mgr {
  public:
    static float offset_top();
    static float offset_btm();
    static float offset_ratio_btm();  // the bottom inset as a share of the screen's height, 0 or more
    // Whether the bottom bar overlaps layouts on this device.
    static bool is_enable_bottom();
};

}  // namespace lib_safe_area
