#pragma once
#include "engine/base/event.h"
#include "engine/scene/component.h"
#include "engine/scene/rows.h"
#include "game/meta/hero_gear/jewels/jewel_info.h"

namespace ns_jewel {

class socket_hole;

// The seven sockets of one gear part in the current preset as round holes in a row: filled, empty or locked.
// A tap selects one. Its template is jewel/socket_holes.
class socket_holes : public component {
  public:
    event<> event_select;  // by the player

    void bind(binder& b) override;
    void init() override;
    void listen() override;

    void make_items(gear_part in_part);
    void select(int in_slot);  // -1: none
    int selected() const { return selected_; }
    void show_replace_btn(std::optional<int> in_jewel_id = {});  // it raises event_replace_select

  private:
    void onHoleClick(int in_slot);

    row_maker row_;
    std::vector<ref<socket_hole>> items_;
    int selected_ = -1;
};

}  // namespace ns_jewel
