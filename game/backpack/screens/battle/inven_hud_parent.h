#pragma once
#include "game/backpack/model/backpack_fwd.h"

class rectangle;

namespace ns_inventory {

class equipment_list_hud;
class inven_abstract;

// The contents of the backpack in battle: the bag, the open cells and the placed items with their cooldowns.
// An item's picture leaves the bag for the length of its action. Parts: "bag", "grid", "items".
class inven_hud_base : public component {
  public:
    static vec2 calc_bag_size(int in_rows, int in_cols);

    void bind(binder& b) override;
    void init() override;
    void listen() override;
    void became_active() override;

    void set_team(team_type in_team);
    vec2 pos_bag_world() const;

  private:
    bool is_addressed(team_type in_team) const;
    void refresh();
    void do_action(const ns_equipment::item_action& in_action, vec2& out_pos_start);

    ref<rectangle> img_bag_;
    ref<inven_abstract> inven_;
    ref<equipment_list_hud> equipment_list_;
};

// One team's backpack panel in a battle scene. It starts hidden, fades in and out when the battle or the maze
// asks, and shrinks as the player's grid grows. Template: backpack/battle_panel; attribute is_enemy.
class inven_hud_parent : public component {
  public:
    static constexpr float ALPHA_TWEEN_DURATION = 0.2f;

    void bind(binder& b) override;
    void init() override;
    void listen() override;
    void became_active() override { refresh_size(); }

    void set_visible(bool in_is_visible, bool in_is_immediate = false);

  private:
    void refresh_size();
    void set_pos_bag();
    void set_over_map(bool in_is);  // in the map's place, with the strengths and a button to close it
    void onToggle();
    void onMazeRefresh();

    ref<inven_hud_base> inven_hud_base_;
    ref<node> game_obj_power_list_, btn_block_;
    team_type team_ = team_type::MY_TEAM;
};

}  // namespace ns_inventory
