#pragma once
#include "engine/base/color.h"
#include "engine/scene/component.h"

class custom_color_img;
class drawable;
class label;
class picture;
struct sprite;

namespace ns_damage_meter {

// One soldier or item in the damage meter: icon, name, value and a bar of up to two segments.
class damage_meter_row : public component {
  public:
    struct segment {
        color fill;
        float ratio = 0;  // of the whole bar
    };

    void bind(binder& b) override;

    void set_info(const sprite* in_icon, int in_tier, std::string_view in_name, color in_name_color,
                  std::string_view in_value);
    void set_fill(segment in_first, segment in_second);

    // Stretches a bar over that part of its parent's width, or hides it when the part is empty.
    static void set_fill_ratio(const ref<drawable>& in_bar, float in_from, float in_to);

  private:
    ref<custom_color_img> img_icon_bg_;
    ref<picture> img_icon_;
    ref<label> txt_name_, txt_value_;
    ref<drawable> img_fill_first_, img_fill_second_;
};

}  // namespace ns_damage_meter
