#pragma once
#include "engine/scene/component.h"

class label;
namespace ns_unit_ui {
class obj_unit;
}
namespace ns_soldier_ui {
class btn_soldier;
class obj_grade;
class soldier_skill_icon_list;
}  // namespace ns_soldier_ui

namespace ns_soldier_ui::manage {

// The upper half of the soldier page: the selected soldier's figure, numbers, skills and growth buttons.
class overview : public component {
  public:
    void bind(binder& b) override;

    bool set_info(int in_soldier_index);  // false for an unknown soldier
    void show_effect_levelup();

  private:
    ref<label> txt_job_, txt_name_, txt_etc_, txt_lv_, txt_atk_, txt_hp_;
    ref<obj_grade> obj_grade_;
    ref<ns_unit_ui::obj_unit> obj_unit_;
    ref<soldier_skill_icon_list> skill_list_;
    ref<node> game_obj_effect_levelup_;
    std::vector<ref<btn_soldier>> buttons_;
};

}  // namespace ns_soldier_ui::manage
