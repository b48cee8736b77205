#pragma once
#include "game/device/screen/screen_fitter.h"

namespace lib_resolution_checker {

// Scales a thing of the world so that the screen's height beyond the layout doesn't make it larger.
class scale_exception_p : public screen_fitter {
    void fit() override;
};

}  // namespace lib_resolution_checker
