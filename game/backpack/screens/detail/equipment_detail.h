#pragma once
#include "engine/scene/rows.h"
#include "game/backpack/model/items/equipment_info.h"
#include "game/ui/popups/popup.h"

class label;
class picture;
class rectangle;

namespace ns_equipment {

// An item at one merge level, as a button that opens that level's detail.
// Parts: "select", "img_slot", "img_pic", "txt_lv".
class slot_equipment_brief : public component {
  public:
    void bind(binder& b) override;
    void set_info(const equipment_data& in_row, const std::optional<equipment_info>& in_item, int in_lv,
                  bool in_is_select);

  private:
    void onClick();

    ref<node> game_obj_select_;
    ref<picture> img_slot_, img_pic_;
    ref<label> txt_lv_;
    const equipment_data* equipment_data_ = nullptr;
    std::optional<equipment_info> item_;  // the owned item as it would be at this level
    int lv_ = -1;
    bool is_select_ = false;
};

// An item's three merge levels side by side. Rows: "level".
class slot_equipment_brief_list : public component {
  public:
    void bind(binder& b) override;
    bool make_items(const equipment_data& in_row, const std::optional<equipment_info>& in_item,
                    int in_lv_select);

  private:
    row_maker template_item_;
    std::vector<ref<slot_equipment_brief>> items_;
};

namespace detail {

// Explains one item, next to where it was tapped. Opened by inventory_mgr::show_detail.
class equipment_detail : public ns_popup::popup {
  public:
    static constexpr float ANCHOR_DISTANCE = 100;

    void bind(binder& b) override;
    bool set_info(const args& in_args) override;
    bool hide(bool in_use_tween = true, bool in_use_esc = false) override;

  private:
    void place() override;

    ref<node> tapped_;
    ref<rectangle> rect_transform_contents_;
    ref<picture> img_pic_;
    ref<label> txt_title_, txt_tier_, txt_ratio_, txt_cooltime_, txt_target_, txt_condition_, txt_growth_;
    ref<slot_equipment_brief_list> slot_equipment_brief_list_;
};

}  // namespace detail
}  // namespace ns_equipment
