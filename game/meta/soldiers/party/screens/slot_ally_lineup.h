#pragma once
#include "game/meta/soldiers/party/screens/lineup_card.h"

class label;

namespace ns_party {

// One of the lineup editor's four slots:  <use template="party/slot" slot="0"/>
class slot_ally_lineup : public lineup_card {
  public:
    void bind(binder& b) override;
    void init() override;

    int slot() const override { return slot_; }
    void set_info(int in_soldier_index);  // empty for a soldier that the player doesn't hold
    void set_arrow_visible(bool in_is_visible);
    void set_visible_select(bool in_is_visible);  // a dragged card would land here

  private:
    int slot_ = -1;
    ref<label> txt_slot_;
    ref<node> game_obj_arrow_, game_obj_highlight_;
};

}  // namespace ns_party
