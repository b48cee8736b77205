#pragma once
#include <memory>
#include <optional>

#include "engine/base/event.h"
#include "game/app/guarded_event.h"
#include "game/battle/flow/team_enum.h"
#include "game/core/containers/sort_mgr.h"
#include "game/roster/soldiers/tables/soldier_data.h"

struct sprite;
namespace lib_util_buff {
class util_buff_abstract;
}
namespace ns_unit_obj::soldier_obj {
class soldier_obj;
}

namespace ns_unit::soldier {

class soldier_info;

// Soldier rows, pictures, popups and events. The rules are plain functions, called directly:
//   growth/   util_levelup, util_transcendence, util_awakening, util_unlock, util_sell, util_select_ticket
//   battle/   util_stat, util_growth_mul (with util_power and util_score)
//   here      util_skill (with the ability lists), util_str, util_sort, soldier_stat_display
class soldier_mgr : public manager<soldier_mgr> {
  public:
    using team_type = ns_team::team_enum::team_type;
    using grade = soldier_enum::grade;

    soldier_mgr();
    ~soldier_mgr() override;

    // ---- events. An int is a soldier index unless noted.
    folded_event<int> event_select;
    folded_event<int> event_refresh;  // -1: all soldiers. Raise it through refresh_soldier.
    event<int> event_levelup_succ;
    event<int> event_transcendence_succ;
    event<int> event_awakening_succ;
    event<ns_sort::sort_enum::type> event_sort;
    guarded_event<int> event_piece_select{[](int in_index) { return in_index != -1; }};
    // A slot for pieces was tapped (grade, slot), and filled with those of a soldier (slot, soldier).
    guarded_event<grade, int> event_piece_slot_click{
        [](grade in_grade, int in_slot) { return in_grade != grade::NONE && in_slot >= 0; }};
    guarded_event<int, int> event_piece_select_succ{[](int in_slot, int) { return in_slot >= 0; }};
    folded_event<team_type> event_obj_make;  // the team's units exist: build their scene objects
    event<ns_unit_obj::soldier_obj::soldier_obj&> event_skill_use_start;
    guarded_event<int> event_skill_use{[](int in_index) { return in_index != -1; }};
    guarded_event<int, std::string_view> event_talk_show{
        [](int in_index, std::string_view in_text) { return in_index != -1 && !in_text.empty(); }};
    event<team_type, int, bool> event_stat_reset_ingame;  // first for the unit (true), then for its views

    // Raises event_stat_reset_ingame in the next frame; -1 is every soldier. False when that unit doesn't
    // exist.
    bool dispatch_stat_reset_ingame(team_type in_team, int in_index);

    // ---- table lookups: null, NONE, -1 or empty for an unknown soldier
    const soldier_data* get_data(int in_index) const {
        return local_data::instance().get_data_using_soldier_index(in_index);
    }
    grade get_grade(int in_index) const;
    unit_enum::faction get_faction(int in_index) const;
    unit_enum::role get_role(int in_index) const;
    std::string get_filename(int in_index) const;
    std::string str_name(int in_index) const;
    int lv_max() const;
    int get_soul_stone_count(int in_index) const { return get_soul_stone_count(get_grade(in_index)); }
    int get_soul_stone_count(grade in_grade) const;   // pieces that a duplicate turns into
    int get_soul_powder_count(grade in_grade) const;  // powder that one piece sells for

    static std::string_view get_grade_color(grade in_grade);
    static unit_enum::formation_type get_formation_type(int in_slot);
    static soldier_info* get_soldier_info(const unit& in_unit);  // null for any other kind of unit

    // ---- pictures and figure templates
    const sprite* get_pic(int in_index) const;
    const sprite* get_pic_soul(int in_index) const;
    const sprite* get_pic_skill(std::string_view in_active_id) const;
    const sprite* get_pic_grade_mark(grade in_grade) const;
    const sprite* get_pic_equipment_slot(grade in_grade) const;
    static std::string get_ui_path(std::string_view in_filename, unit_enum::model_type in_type);
    std::string get_ui_path(int in_index, unit_enum::model_type in_type) const;

    // ---- popups. SOLDIER_DETAIL takes the soldier index, the preset, the flag and the indices to page
    // through.
    bool show_detail(int in_index, int in_preset = -1, bool in_is_equip_enable = false,
                     std::vector<int> in_soldier_list = {});
    bool show_mini_info(int in_index, team_type in_team);
    bool show_transcendence(int in_index);
    bool show_awakening(int in_index);
    bool show_piece_select(grade in_grade, int in_slot_index, int in_count_need,
                           std::vector<int> in_except_list);
    bool show_piece_sell();
    bool show_party_manage();
    bool show_manage(int in_index);

    // ---- team-wide abilities that come from soldiers
    lib_util_buff::util_buff_abstract& util_global_buff() { return *util_global_buff_; }
    void refresh_global_buff(bool in_is_direct = false);
    void refresh_soldier(int in_index);  // raises event_refresh, for each soldier that changed in a frame

    // ---- the run backup of the player's soldiers; both save
    void set_play_stat_backup();  // after a battle, and after anything that changes HP between battles
    void reset_backup();

  private:
    std::unique_ptr<lib_util_buff::util_buff_abstract> util_global_buff_;
};

}  // namespace ns_unit::soldier
