#pragma once
#include "engine/scene/component.h"

namespace ns_maze {

// Base of the panels that come and go with a maze's navigation (maze_mgr::is_navigation_visible). Overridden
// init() and listen() must call this base.
class navigation_panel : public component {
  public:
    static constexpr float FADE_SEC = 0.2f;

    void init() override { body().set_active(false); }
    void listen() override;
};

}  // namespace ns_maze
