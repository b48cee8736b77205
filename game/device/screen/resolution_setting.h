#pragma once

namespace lib_resolution_checker {

// How the screen differs from the one that everything is laid out for, 720 x 1280 units. Canvases give a
// wider screen more units at the sides, and a longer one more above; what wants to know asks here.
class resolution_setting {
  public:
    static float ratio_default();       // height by width, as laid out
    static float ratio_current();       // of the screen; 0 while there is none
    static float ui_resolution();       // the canvases' width in units; 0 while there is no screen
    static float ui_resolution_diff();  // how much of it is more than laid out
    static bool is_resolution_low();    // clearly wider than laid out, as tablets are
    static bool is_resolution_long();
};

}  // namespace lib_resolution_checker
