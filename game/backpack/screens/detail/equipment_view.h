#pragma once
#include "engine/scene/rows.h"
#include "game/backpack/model/backpack_fwd.h"
#include "game/backpack/model/equipment_enum.h"
#include "game/ui/popups/popup.h"
#include "game/ui/tabs/part_base.h"

class label;

namespace ns_inventory {
class inven_equipment_obj_normal;
}

namespace ns_equipment {

// An item on its blocks with its merge level; one-cell items are enlarged. Parts: "equipment_obj", "txt_lv".
class slot_equipment_brief_obj : public component {
  public:
    static constexpr float SCALE_ONE_CELL = 1.5f;

    void bind(binder& b) override;
    void init() override;
    void set_info(const equipment_data& in_row, int in_lv);

  private:
    ref<ns_inventory::inven_equipment_obj_normal> equipment_obj_;
    ref<label> txt_lv_;
    float equipment_obj_scale_default_ = 1;
};

namespace view {

// One merge level of an item. A tap opens its details.
class item : public component {
  public:
    void bind(binder& b) override;
    void set_info(const equipment_data& in_row, int in_lv);

  private:
    void onDetailClick();

    ref<slot_equipment_brief_obj> equipment_obj_;
    ref<node> game_obj_btn_detail_;
    const equipment_data* equipment_data_ = nullptr;
    int lv_ = -1;
};

// One row of the catalogue: an item with its merge levels side by side. A rune has one.
class item_row : public component {
  public:
    void bind(binder& b) override;
    void set_info(const equipment_data& in_row);

  private:
    ref<label> txt_title_, txt_desc_;
    row_maker template_item_;
};

// The catalogue of all items by type, for checking tables and pictures. No button of the game opens it.
class equipment_view : public ns_popup::popup {
  public:
    void bind(binder& b) override;
    void init() override;
    bool set_info(const args& in_args) override;

  private:
    void set_part(equipment_enum::type in_type);

    ref<node> transform_tab_list_;
    ref<label> txt_type_;
    row_maker template_tab_, template_row_;
    part_base<equipment_enum::type> tabs_;
    std::vector<ref<item_row>> items_;
};

}  // namespace view
}  // namespace ns_equipment
