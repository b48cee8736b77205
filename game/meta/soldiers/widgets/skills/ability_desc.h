#pragma once
#include <span>

#include "engine/scene/component.h"

namespace ns_ability {
struct ability_stat_data;
}

namespace ns_ability_ui {

// Writes ability descriptions into the label on its own node.
class ability_desc : public component {
  public:
    void init() override { set_info(std::string_view()); }

    void set_info(std::string_view in_text);
    void set_info(const ns_ability::ability_stat_data& in_ability, bool in_is_ratio_percent);
    // One line for each; false for none.
    bool set_info(std::span<const ns_ability::ability_stat_data> in_abilities, bool in_is_ratio_percent);
};

}  // namespace ns_ability_ui
