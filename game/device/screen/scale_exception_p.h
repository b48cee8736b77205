#pragma once
#include "game/device/screen/screen_fitter.h"

namespace lib_resolution_checker {

// Scales a world object so that extra screen height doesn't enlarge it.
class scale_exception_p : public screen_fitter {
    void fit() override;
};

}  // namespace lib_resolution_checker
