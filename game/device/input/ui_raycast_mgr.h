#pragma once
#include "engine/base/vec.h"
#include "game/core/manager.h"

class canvas;

namespace ns_raycast {

// Decides whether a touch belongs to the UI or to the world behind it. Popups and nodes with a ui_raycast_obj
// block touches, including their descendants; other UI lets them through.
class ui_raycast_mgr : public manager<ui_raycast_mgr> {
  public:
    bool is_collision_current_pos() const;
    bool check_collision(const canvas& in_canvas) const;  // the same, counting only what is drawn above it
    // Whether the pointer hits this node, ignoring its descendants, and where.
    bool compute_raycast(const node& in_object, const canvas& in_canvas, vec2& out_position) const;
};

}  // namespace ns_raycast
