#pragma once
#include "engine/render/drawable.h"

// An invisible hit area, around something small or in front of a whole screen.
class touch_area : public drawable {
  public:
    void paint(painter&) override {}
};
