#pragma once
#include "engine/base/event.h"
#include "engine/scene/component.h"
#include "game/battle/flow/team_enum.h"

class label;
namespace ns_unit::soldier {
class soldier_info;
}

namespace ns_soldier_ui {

class item_ally;

// The badge with a lineup slot's number, which counts from 1.
class obj_equipped : public component {
  public:
    void bind(binder& b) override;
    bool set_info(int in_slot);  // false below 0

  private:
    ref<label> txt_slot_;
};

// A cell that is empty or holds a soldier card (the template soldier/deck_cell). With use_equipped="true" it
// also shows the soldier's slot in the player's lineup.
class soldier_item_deck : public component {
  public:
    event<int> event_click;  // the soldier; -1 for an empty cell

    void bind(binder& b) override;
    void init() override { reset(); }

    // Both empty the cell when there is nothing to show.
    bool set_info(const ns_unit::soldier::soldier_info* in_info);
    bool set_info(int in_soldier_index);  // the portrait alone
    void reset();
    int soldier_index() const { return soldier_index_; }

  private:
    void onClick() { event_click.raise(soldier_index_); }

    ref<item_ally> item_ally_;
    ref<obj_equipped> obj_equipped_;
    bool use_equipped_ = false;
    int soldier_index_ = -1;
};

// A row of cells that follows one team's current lineup:  <use template="soldier/deck" team="0"/>
class soldier_list_deck : public component {
  public:
    void bind(binder& b) override;
    void listen() override;
    void became_active() override { make_items(); }

    void make_items();

  private:
    ns_team::team_enum::team_type team_ = ns_team::team_enum::team_type::NONE;
    std::vector<ref<soldier_item_deck>> items_;  // in slot order
};

}  // namespace ns_soldier_ui
