#pragma once
#include "engine/scene/rows.h"
#include "game/meta/soldiers/party/screens/lineup_card.h"

namespace ns_party::lineup {

class entry_item;

// The lineup editor's bench: a card for each owned soldier that is not in the edit copy. A tap chooses a
// soldier for the next tap on a slot.
class entry_list : public component {
  public:
    event<lineup_card&, drag_phase, const pointer&> event_drag;

    void bind(binder& b) override;
    void listen() override;

    bool make_items();                            // false when the bench is empty
    void set_soldier_drag(int in_soldier_index);  // hides that card; -1 for none
    bool is_point_inside(const pointer& in_finger) const;
    static bool is_deploy_enable(int in_soldier_index);  // shows a notice for a soldier who must rest

  private:
    static std::vector<const ns_unit::soldier::soldier_info*> make_soldier_list();
    void onItemClick(int in_soldier_index);
    void refresh_select();
    routine point_tutorial_at_first_card();

    row_maker item_template_;
    std::vector<ref<entry_item>> items_;
};

}  // namespace ns_party::lineup
