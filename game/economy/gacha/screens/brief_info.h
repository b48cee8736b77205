#pragma once
#include "engine/scene/component.h"

class label;
namespace ns_soldier_ui {
class obj_grade;
class soldier_skill_icon_list;
}  // namespace ns_soldier_ui
namespace ns_unit::soldier {
struct soldier_data;
}

namespace ns_pick::page {

// The card that introduces a soldier (the template pick/brief_info).
class brief_info : public component {
  public:
    void bind(binder& b) override;
    void set_info(const ns_unit::soldier::soldier_data& in_row, bool in_is_new);

  private:
    ref<label> txt_job_, txt_name_, txt_stat_atk_, txt_stat_hp_, txt_desc_;
    ref<ns_soldier_ui::obj_grade> obj_grade_;
    ref<ns_soldier_ui::soldier_skill_icon_list> skill_list_;
    ref<node> game_obj_new_;
};

}  // namespace ns_pick::page
