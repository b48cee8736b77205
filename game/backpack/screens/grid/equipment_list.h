#pragma once
#include <span>
#include "engine/scene/rows.h"

#include "game/backpack/model/inventory_enum.h"

class rectangle;

namespace ns_inventory {

class inven_abstract;
class inven_equipment_obj_normal;

// Owns the item views of one grid. make_list() brings them in line with the model and keeps the views that
// are still needed, so nothing flickers and a held item stays in the hand. Rows: "item".
class equipment_list_abstract : public component {
  public:
    using item_view = inven_equipment_obj_normal;

    void bind(binder& b) override;
    void listen() override;
    void set_grid(inven_abstract& in_grid);

    void make_list();  // for the grid's team and preset
    void dispose_items();
    const std::vector<ref<item_view>>& items() const { return items_; }  // placed first, then in store order
    item_view* get_obj(int in_inventory_index) const;
    item_view* find_held() const;
    void hide_star_list();

    // The first view in that part of the screen that the dragged one can merge into, on the grid or on the
    // table.
    item_view* find_equipment_obj_compose(const item_view& in_dragged, const area& in_aim) const;
    // Shakes every merge partner of the dragged item, most of all the one that a drop merges into, and the
    // items that it would push out.
    void refresh_tween_rot(const item_view& in_dragged, int in_merge_target,
                           std::span<const int> in_displaced);
    void tween_stop();

  protected:
    explicit equipment_list_abstract(inventory_enum::inven_type in_type) : inven_type_(in_type) {}
    virtual void lay_out();  // puts the placed items over their cells
    inven_abstract* grid() const;

  private:
    const inventory_enum::inven_type inven_type_;
    row_maker template_item_;
    ref<inven_abstract> inventory_;
    std::vector<ref<item_view>> items_;
};

// The placed items of a read-only grid.
class equipment_list_view final : public equipment_list_abstract {
  public:
    equipment_list_view() : equipment_list_abstract(inventory_enum::inven_type::VIEW) {}
};

// The placed items of a team in battle, with their cooldowns.
class equipment_list_hud final : public equipment_list_abstract {
  public:
    equipment_list_hud() : equipment_list_abstract(inventory_enum::inven_type::HUD) {}
    void refresh_cooltime();
    void do_action_end(int in_inventory_index);
};

namespace arrange {

// The draggable items of a backpack screen: the placed ones below the part "packed", the others below
// "loose", lined up on the part "table".
class equipment_list : public equipment_list_abstract {
  public:
    equipment_list() : equipment_list_abstract(inventory_enum::inven_type::EDIT) {}
    void bind(binder& b) override;

  protected:
    void lay_out() override;

  private:
    void set_pos_entry(std::span<item_view* const> in_views);

    ref<node> transform_packed_, transform_loose_;
    ref<rectangle> transform_table_;
};

}  // namespace arrange

namespace arrange_shop {

// The same in the shop, where a bought item flies in from its offer.
class equipment_list_shop final : public arrange::equipment_list {
  private:
    void lay_out() override;
    void play_tween_buy();
};

}  // namespace arrange_shop

}  // namespace ns_inventory
