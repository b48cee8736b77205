#pragma once
#include <optional>

#include "engine/scene/rows.h"
#include "game/battle/flow/team_enum.h"
#include "game/ui/popups/popup.h"

class label;
namespace ns_unit::soldier {
struct soldier_data;
}
namespace ns_unit_ui {
class obj_unit;
}
namespace ns_soldier_ui {
class list_ally_skill_info;
class obj_grade;
}  // namespace ns_soldier_ui

namespace ns_soldier_ui::mini_info {

// A soldier at a glance, with its skill and abilities in the order in which they unlock. Opened with the
// soldier index and, optionally, the team.
class soldier_mini_info : public ns_popup::popup {
  public:
    void bind(binder& b) override;
    void listen() override;
    bool set_info(const args& in_args) override;

  protected:
    using team_type = ns_team::team_enum::team_type;

    bool set_soldier(int in_soldier_index, team_type in_team);  // false for an unknown soldier
    int soldier_index() const { return soldier_index_; }
    virtual bool refresh();

  private:
    void make_skill_items(const ns_unit::soldier::soldier_data& in_row, std::optional<int> in_transcendence);
    list_ally_skill_info& add_skill_item();

    ref<ns_unit_ui::obj_unit> obj_unit_;
    ref<label> txt_title_, txt_lv_, txt_atk_, txt_hp_;
    ref<obj_grade> obj_grade_;
    row_maker skill_template_;
    std::vector<ref<list_ally_skill_info>> skill_items_;
    int soldier_index_ = -1;
    team_type team_ = team_type::MY_TEAM;
};

}  // namespace ns_soldier_ui::mini_info
