#pragma once
#include "engine/base/ref.h"
#include "engine/base/vec.h"
#include "game/core/manager.h"

class node;
struct pointer;
namespace ns_party {
class lineup_card;
}

namespace ns_party::lineup {

// The one drag that runs in a lineup editor, and the ghost card that follows the finger above its screen.
class lineup_drag_mgr : public manager<lineup_drag_mgr> {
  public:
    static constexpr float GHOST_SCALE = 1.1f;

    bool begin(const lineup_card& in_card, const pointer& in_finger);  // ends any earlier drag
    void move(const pointer& in_finger);
    void end();

    bool is_drag_ing() const { return soldier_index_ != -1; }
    bool is_dragged_by(const pointer& in_finger) const;
    int soldier_index() const { return soldier_index_; }
    int slot() const { return slot_; }  // where it started; -1 for the bench

  private:
    node* get_layer(const node& in_card);
    bool make_ghost(const lineup_card& in_card);

    int soldier_index_ = -1, slot_ = -1, finger_ = -1;
    ref<node> layer_, ghost_;
    vec2 pos_grab_offset_;  // from the finger to the ghost, in the world
};

}  // namespace ns_party::lineup
