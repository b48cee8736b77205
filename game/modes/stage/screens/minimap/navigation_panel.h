#pragma once
#include "engine/scene/component.h"

namespace ns_maze {

// Base of the panels that come and go with a maze's navigation: hidden before the shop, during battles and
// while a reward shows. Overridden init() and listen() must call this base.
class navigation_panel : public component {
  public:
    static constexpr float FADE_SEC = 0.2f;

    void init() override { set_visible(false, true); }  // the scene's states decide
    void listen() override;

  private:
    void set_visible(bool in_is_visible, bool in_is_immediate);
};

}  // namespace ns_maze
