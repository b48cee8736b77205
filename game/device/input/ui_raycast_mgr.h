#pragma once
#include "engine/base/vec.h"
#include "game/core/manager.h"

class canvas;

namespace ns_raycast {

// Knows whether a touch is for the screens or for the world behind them. It is for a popup, and for whatever
// carries a ui_raycast_obj (as the parts of the lobby's menu do), with all that stands on it. Other things on
// a screen let it through.
class ui_raycast_mgr : public manager<ui_raycast_mgr> {
  public:
    bool is_collision_current_pos() const;
    bool check_collision(const canvas& in_canvas) const;  // the same, but only by what is drawn above it
    // Whether the pointer reaches this thing of a screen, past all that stands on it; and where.
    bool compute_raycast(const node& in_object, const canvas& in_canvas, vec2& out_position) const;
};

}  // namespace ns_raycast
