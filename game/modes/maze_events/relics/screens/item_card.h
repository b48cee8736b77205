#pragma once
#include "game/modes/maze_events/cards/item_card_ani_abstract.h"
#include "game/modes/maze_events/relics/adventure_item_info.h"

namespace ns_maze_obj::adventure_item::select {

// The card of one relic, with the values of its table row, or of a held one with how far it has grown.
class item_card : public item_card_ani_abstract {
  public:
    void bind(binder& b) override;

    bool set_info(int in_id, std::function<void(int in_id)> in_on_click = {});  // false for an unknown relic
    bool set_held(const adventure_item_info& in_relic);
    // In select mode the selected card is highlighted and any other is dimmed.
    void set_select(bool in_is_select, bool in_is_select_mode);
    int item_id() const { return item_id_; }

  private:
    void onClick() override;

    ref<picture> img_slot_;
    std::function<void(int in_id)> on_click_;
    int item_id_ = -1;
    int tier_ = -1;
};

}  // namespace ns_maze_obj::adventure_item::select
