#pragma once
#include "engine/scene/component.h"
#include "game/roster/soldiers/soldier_enum.h"

class custom_color_img;
class label;

namespace ns_soldier_ui {

// The badge with a soldier's grade letter:  <use template="soldier/grade" part="grade"/>
class obj_grade : public component {
  public:
    void bind(binder& b) override;

    // NONE is refused. A grade without a letter shows nothing.
    bool set_info(ns_unit::soldier::soldier_enum::grade in_grade);

  private:
    ref<custom_color_img> custom_color_bg_;
    ref<label> txt_;
};

}  // namespace ns_soldier_ui
