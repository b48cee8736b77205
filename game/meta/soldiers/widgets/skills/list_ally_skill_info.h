#pragma once
#include "engine/scene/component.h"

class label;
namespace ns_ability {
struct ability_stat_data;
}
namespace ns_unit::soldier {
struct soldier_data_ability;
struct soldier_data_entry;
struct soldier_data_skill;
}  // namespace ns_unit::soldier

namespace ns_soldier_ui {

class list_ally_skill;

// One row of a skill list: icon, title, description and, while locked, what unlocks it (the template
// soldier/skill_info). The info popups and the growth popups share it.
class list_ally_skill_info : public component {
  public:
    void bind(binder& b) override;

    void set_info_active(const ns_unit::soldier::soldier_data_skill& in_skill);
    void set_info_passive(const ns_unit::soldier::soldier_data_ability& in_ability);
    void set_info_have(const ns_unit::soldier::soldier_data_ability& in_ability);  // without an icon
    void set_info_awakening(int in_awakening, const ns_ability::ability_stat_data& in_ability);
    void set_info_passive(const ns_ability::ability_stat_data& in_ability);  // a monster's: no title or lock
    void set_info_etc(const ns_ability::ability_stat_data& in_ability);      // the description alone
    void ani_succ();

  private:
    void set_texts(const ns_unit::soldier::soldier_data_entry* in_entry, std::string_view in_desc);

    ref<list_ally_skill> list_skill_;
    ref<label> txt_title_, txt_desc_, txt_lock_;
    ref<node> game_obj_lock_;
};

}  // namespace ns_soldier_ui
