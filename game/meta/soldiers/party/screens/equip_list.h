#pragma once
#include "game/meta/soldiers/party/screens/lineup_card.h"

namespace ns_party {
class party_info;
class slot_ally_lineup;
}  // namespace ns_party

namespace ns_party::lineup {

// The lineup editor's four slots: what a tap on one does, and which one lies under a dragged card.
class equip_list : public component {
  public:
    static constexpr float DROP_PADDING_RATIO = 0.25f;  // of a slot's size, on each side

    event<lineup_card&, drag_phase, const pointer&> event_drag;

    void bind(binder& b) override;
    void listen() override;

    void make_items(int in_preset);  // from the edit copy in edit mode, else from the saved lineup
    int get_slot_at(const pointer& in_finger) const;  // the nearest in reach; -1 for none
    void set_highlight(int in_slot);                  // -1 for none
    void set_slot_drag(int in_slot);                  // hides that slot's card; -1 for none
    void set_arrow_visible(bool in_is_visible);

  private:
    void onItemClick(const slot_ally_lineup& in_item);
    void click_in_normal_mode(const slot_ally_lineup& in_item);
    void click_in_edit_mode(const slot_ally_lineup& in_item, party_info& inout_copy);
    node* find_empty_slot() const;

    std::vector<ref<slot_ally_lineup>> items_;
    int preset_ = -1;
};

}  // namespace ns_party::lineup
