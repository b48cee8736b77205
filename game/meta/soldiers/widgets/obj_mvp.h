#pragma once
#include "engine/scene/component.h"

namespace ns_unit_ui {

class obj_bubble;
class obj_unit;

// A stage's best soldier takes a bow on the result screen, until tapped (the template soldier/mvp).
class obj_mvp : public component {
  public:
    void bind(binder& b) override;
    void init() override { hide(); }

    bool set_info(int in_soldier_index);  // shows the widget; false for a soldier without a figure
    void hide();

  private:
    ref<obj_unit> obj_unit_;
    ref<obj_bubble> obj_bubble_;
};

}  // namespace ns_unit_ui
