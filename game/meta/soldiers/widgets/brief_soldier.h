#pragma once
#include "engine/scene/component.h"

class label;
namespace ns_unit::soldier {
class soldier_info;
struct soldier_data;
}  // namespace ns_unit::soldier

namespace ns_soldier_ui {

class item_ally;
class obj_grade;
class obj_piece;

// A header with one soldier's card, name, job, faction, weapon, grade and pieces (the template
// soldier/brief).
class brief_soldier : public component {
  public:
    void bind(binder& b) override;

    bool set_info(int in_soldier_index);  // from the player's record, or else from the table
    bool set_info(const ns_unit::soldier::soldier_info& in_info);
    void set_info(const ns_unit::soldier::soldier_data& in_row);  // in full colour, without pieces

  private:
    ref<item_ally> item_ally_;
    ref<label> txt_name_, txt_job_, txt_faction_, txt_weapon_;
    ref<obj_grade> obj_grade_;
    ref<obj_piece> obj_piece_;
};

}  // namespace ns_soldier_ui
