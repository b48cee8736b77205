#pragma once
#include <vector>

#include "engine/scene/component.h"
#include "game/battle/flow/team_enum.h"

namespace ns_unit_obj::soldier_obj {

class soldier_obj;

// One team's cards, in slot order. It binds them when soldier_mgr announces that team's units;
// is_enemy="true" makes it the arena opponent's.
class soldier_obj_list : public component {
  public:
    void bind(binder& b) override;
    void init() override;
    void listen() override;

    bool make_items();
    void reset_items();
    soldier_obj* get_item_using_soldier_index(int in_soldier_index) const;
    soldier_obj* get_item(int in_slot) const;
    ns_team::team_enum::team_type team() const;

  private:
    void onObjMake(ns_team::team_enum::team_type in_team);

    std::vector<ref<soldier_obj>> items_;
    ref<node> game_obj_vacant_;  // the frames of empty places, hidden until a team is there
    bool is_enemy_ = false;
};

}  // namespace ns_unit_obj::soldier_obj
