#pragma once
#include <optional>

#include "engine/scene/component.h"

namespace ns_unit::soldier {
class soldier_info;
struct soldier_data;
struct soldier_data_ability;
struct soldier_data_skill;
}  // namespace ns_unit::soldier

namespace ns_soldier_ui {

class list_ally_skill;

// A soldier's active skill and passives as a row of icons:  <use template="soldier/skill_icons"
// part="skills"/>
class soldier_skill_icon_list : public component {
  public:
    void bind(binder& b) override;
    void init() override { reset(); }

    void set_info(const ns_unit::soldier::soldier_info& in_info);  // locked as its transcendence says
    void set_info(const ns_unit::soldier::soldier_data& in_row, bool in_is_view);  // all unlocked, or none
    void reset();

  private:
    void place(const std::optional<ns_unit::soldier::soldier_data_skill>& in_skill,
               const std::vector<ns_unit::soldier::soldier_data_ability>& in_passives);

    std::vector<ref<list_ally_skill>> items_;
};

}  // namespace ns_soldier_ui
