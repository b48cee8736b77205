#pragma once
#include "engine/scene/rows.h"
#include "game/backpack/model/backpack_fwd.h"
#include "game/backpack/model/equipment_enum.h"

class label;
class picture;

namespace ns_equipment {

// An item's picture, on the same node. Higher tiers are drawn brighter: the attribute tier_glows holds one
// glow per tier, lowest first. With on_card="true" an item may have a finer drawing.
class obj_equipment : public component {
  public:
    void bind(binder& b) override;
    bool set_info(const equipment_data& in_row, int in_compose_lv);  // false without a picture

  private:
    std::vector<float> tier_glows_;
    bool is_on_card_ = false;
};

// The icon of an item type, on the same node. Runes have none.
class obj_icon : public component {
  public:
    bool set_info(equipment_enum::type in_type);
};

// An item type's icon and name. Parts: "glow" (shown with the icon), "img_pic", "txt_name".
class obj_equipment_brief : public component {
  public:
    void bind(binder& b) override;
    bool set_info(equipment_enum::type in_type);

  private:
    ref<node> game_obj_glow_;
    ref<picture> img_pic_;
    ref<label> txt_name_;
};

// A tier's name, in the label on the same node.
class slot_grade : public component {
  public:
    bool set_info(int in_tier);
};

// The cells of a shape in small, from the node's top-left corner. Rows: "cell". Attribute: item_size.
class slot_appear_list : public component {
  public:
    void bind(binder& b) override;
    bool make_items(equipment_enum::appearance_type in_shape);

  private:
    row_maker template_item_;
    vec2 item_size_{20, 20};
    std::vector<ref<node>> items_;
};

}  // namespace ns_equipment
