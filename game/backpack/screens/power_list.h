#pragma once
#include "engine/motion/tween.h"
#include "game/backpack/model/backpack_fwd.h"
#include "game/backpack/model/equipment_enum.h"
#include "game/core/numbers/BBNumber.h"

class label;

namespace ns_inventory {

// One strength number of the backpack. It rolls to each new value, with a second line for the difference that
// a drag would make. Part: "count". Attribute: power_type (atk, shield, armor, potion).
class power_item : public component {
  public:
    static constexpr float DURATION_VALUE_TWEEN = 0.25f;

    static std::string str_value_preview(int in_value, BBNumber in_difference);

    void bind(binder& b) override;
    void became_inactive() override { tween_value_.stop(); }

    void refresh(int in_preset);  // while an item is held: as if it were dropped where it is

  private:
    void set_value_preview(BBNumber in_value, BBNumber in_difference);
    void show(int in_value);
    void onClick();

    equipment_enum::power_type power_type_ = equipment_enum::power_type::ATK;
    ref<label> txt_value_;
    tween tween_value_;
    std::optional<int> value_target_;
    int value_current_display_ = 0;
    BBNumber difference_;
};

// The four strength numbers, following every change of the backpack. Parts: "power".
class power_list : public component {
  public:
    void bind(binder& b) override;
    void listen() override;
    void became_active() override { refresh_default(); }

  private:
    void refresh(int in_preset);
    void refresh_default();

    std::vector<ref<power_item>> items_;
};

}  // namespace ns_inventory
