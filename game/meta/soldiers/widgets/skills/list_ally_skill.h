#pragma once
#include <string>

#include "engine/scene/component.h"

class picture;
namespace ns_ability {
struct ability_stat_data;
}
namespace ns_unit::soldier {
struct soldier_data_ability;
struct soldier_data_skill;
}  // namespace ns_unit::soldier

namespace ns_soldier_ui {

// The icon of a skill or an ability (the template soldier/skill_icon). A tap shows its description.
class list_ally_skill : public component {
  public:
    void bind(binder& b) override;

    void set_info(const ns_unit::soldier::soldier_data_skill& in_skill);
    void set_info(const ns_unit::soldier::soldier_data_ability& in_ability);
    void set_info(const ns_ability::ability_stat_data& in_ability);  // keeps the template's icon

  private:
    void set_info_common(std::string_view in_id, bool in_is_lock, std::string in_tooltip);
    void onClick();

    ref<picture> img_icon_;
    ref<node> game_obj_lock_;
    std::string str_tooltip_;
};

}  // namespace ns_soldier_ui
