#pragma once
#include "engine/scene/component.h"

// The effect that plays when something levels up. It stays hidden until it is shown.
class levelup_effect : public component {
  public:
    void init() override { hide(); }

    void show();  // from its start, also while it is playing
    void hide();
};
