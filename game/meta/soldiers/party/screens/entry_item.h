#pragma once
#include "game/meta/soldiers/party/screens/lineup_card.h"

namespace ns_party::lineup {

// A soldier's card on the lineup editor's bench, which scrolls. A quick vertical swipe scrolls the bench; a
// sideways move, or any move after a short hold, drags the card. It grows a little once it is ready for that.
class entry_item : public lineup_card {
  public:
    static constexpr float DRAG_HOLD_DURATION = 0.15f;  // real seconds
    static constexpr float DRAG_READY_SCALE = 1.1f;
    static constexpr float DRAG_READY_DURATION = 0.1f;

    void became_inactive() override { reset_drag_ready(); }

    void set_info(const ns_unit::soldier::soldier_info& in_info);
    static bool is_recover_need(int in_soldier_index);  // must rest before it fights again; only in the tower

    void press(const pointer& in_finger) override;

  private:
    bool is_drag_gesture(const pointer& in_finger) const override;
    bool is_scroll_enable() const;
    void end_hold() override;
    routine get_drag_ready();
    void reset_drag_ready();

    routine_handle drag_ready_wait_;
};

}  // namespace ns_party::lineup
