#pragma once
#include "game/ui/popups/popup.h"

class picture;
struct sprite;

namespace ns_reward {
class reward_fly_effect;
}

namespace ns_inventory {

class action_abstract;
class equipment_list_abstract;
class inven_abstract;
class obj_notice;

namespace arrange {

// Base of the two screens with an editable backpack, the shop and the arrange screen: the grid, the table of
// unplaced items, the action areas and the opening of bought cells. It keeps no state and redraws from the
// model on its events. Template: backpack/screen.
class inven_arrange_abstract : public ns_popup::popup {
  public:
    void bind(binder& b) override;
    void init() override;
    void listen() override;
    bool set_info(const args& in_args) override;
    bool hide(bool in_use_tween = true, bool in_use_esc = false) override;
    bool is_hud_hide() const override { return true; }

    inven_abstract* inventory() const;
    equipment_list_abstract* equipment_list() const;

    // For the held item. The areas come with a cover, so that a second finger only turns the item.
    void set_rect_action_visible(bool in_is_visible);
    void probe_action_areas(vec2 in_probe_world);
    bool sell(int in_inventory_index, vec2 in_pos_world);  // the coins fly from there to their counter

  protected:
    virtual void on_hide() {}  // the backpack is final, and the battle's records are rebuilt
    virtual bool is_hud_restored() const { return true; }

  private:
    void make_all();
    void make_equipment_list();
    void refresh_bg();
    void refresh_btn_list();
    void onInventoryComposeSucc(int in_source, int in_target);
    void onInventoryDoRotation();
    void onModeSlotAddApplyClick();
    void onModeSlotAddCancelClick();

    ref<inven_abstract> inventory_;
    ref<equipment_list_abstract> equipment_list_;
    ref<node> game_obj_rect_action_, game_obj_btn_list_normal_, game_obj_btn_list_slot_add_;
    std::vector<ref<action_abstract>> action_areas_;
    ref<obj_notice> hint_;
    ref<node> coins_;
    ref<ns_reward::reward_fly_effect> fly_effect_;
    ref<picture> img_bg_;
    const sprite* sprite_bg_default_ = nullptr;
};

// The backpack without the shop, opened from the maze or the tower's lobby.
class inven_arrange final : public inven_arrange_abstract {
  public:
    void onCloseClick() override;  // refused while an item is held
};

}  // namespace arrange
}  // namespace ns_inventory
