#pragma once

namespace lib_resolution_checker {

// How the screen differs from the 720 x 1280 reference layout. Canvases give a wider screen more units at the
// sides, and a taller one more at the top.
class resolution_setting {
  public:
    static float ratio_default();       // the reference height divided by its width
    static float ratio_current();       // of the screen; 0 while there is none
    static float ui_resolution();       // the canvases' width in units; 0 while there is no screen
    static float ui_resolution_diff();  // the width beyond the reference
    static bool is_resolution_low();    // clearly wider than the reference, like a tablet
    static bool is_resolution_long();
};

}  // namespace lib_resolution_checker
