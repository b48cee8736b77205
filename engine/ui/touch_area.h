#pragma once
#include "engine/render/drawable.h"

// Takes touches where nothing is seen: around something small, or in front of a whole screen.
class touch_area : public drawable {
  public:
    void paint(painter&) override {}
};
