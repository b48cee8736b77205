#pragma once
#include "game/core/manager.h"
#include "game/liveops/unlock/contents_unlock_enum.h"
#include "game/modes/stage/stage_data.h"
#include "game/modes/stage/stage_data_result.h"
#include "game/modes/stage/stage_enum.h"
#include "game/tutorial/tutorial_enum.h"

namespace ns_stage {

// The stage run's events, popups, and what is known about stages and chapters. The run's saved state is in
// stage_info_mgr; the operations that change it are in steps/ (util_start, util_rest, util_result, ...).
class stage_mgr : public manager<stage_mgr> {
  public:
    static constexpr int CHAPTER_MAX_BETA = 2;  // the last playable chapter

    event<> event_stage_refresh;
    event<> event_stage_last_refresh;  // the first uncleared stage rose
    event<bool> event_tip_visible;
    event<bool> event_escape_result;
    event<> event_food_refresh;
    folded_event<> event_unit_dead_after_move;

    void init() override;

    // ---- table rows; null or -1 when absent
    const stage_data* get_data(int in_stage) const;
    int get_id(int in_stage) const;
    const stage_data_maze* get_maze_data(int in_stage, int in_floor) const;
    int find_floor_boss(int in_stage) const;
    static float calc_bonus_floor(int in_floor);  // factor on the coins found on that floor

    // ---- chapters
    const stage_data* find_data_stage_last_in_chapter(int in_chapter) const;
    bool is_stage_last_in_chapter(int in_stage) const;
    std::vector<int> make_chapter_list() const;
    bool did_clear_chapter(int in_chapter) const;
    bool did_clear() const;  // every stage of the table
    int get_stage_max() const;
    int get_stage_last_playable() const;
    int clamp_stage_beta(int in_stage) const;

    // ---- texts; empty for an unknown stage, and without the floor when it is below 1
    std::string str_chapter_title(int in_chapter) const;
    std::string str_floor(int in_floor) const;                             // "Floor 3"
    std::string str_chapter_stage_brief(int in_stage) const;               // "1-4"
    std::string str_chapter_stage(int in_stage, int in_floor = -1) const;  // "The Mossy Halls-4 Floor 3"
    std::string str_chapter_stage_lobby(int in_stage, int in_floor = -1) const;  // "The Mossy Halls\n1-4"

    // ---- tutorials
    bool is_stage_1_tuto_ing() const;
    bool is_stage_2_tuto_ing() const;
    bool is_stage_1_tuto_ing_current() const;
    bool is_stage_1_tuto_ing_current(int in_stage) const;
    bool is_stage_1_tuto_ing_1f_current() const;
    bool is_stage_1_tuto_ing_1f_current(int in_stage, int in_floor) const;
    bool is_stage_1_2f_current() const;
    bool is_stage_1_3f_current() const;
    ns_tutorial::tutorial_enum::index find_tuto_index_stage_boss_clear() const;
    ns_tutorial::tutorial_enum::index find_tuto_index_story_after_result(int in_stage) const;
    bool is_newbie() const;

    // ---- which maze objects a stage may have
    bool is_maze_obj_enable_gimmick(ns_contents_unlock::contents_unlock_enum::index in_index,
                                    int in_stage) const;
    bool is_maze_obj_enable_trap(int in_stage) const;
    bool is_maze_obj_enable_mimic(int in_stage, int in_floor) const;
    bool is_maze_obj_enable_shrine(int in_stage, int in_floor) const;
    bool is_maze_obj_enable_blessing(int in_stage) const;
    bool is_maze_obj_enable_fate(int in_stage) const;
    bool is_maze_obj_enable_merchant(int in_stage) const;

    // ---- leaving a floor
    bool do_action_exit_after_battle();  // the stairs if they are open, else the exit's chest
    bool check_go_upstair();             // asks first while rooms are left to visit

    // ---- the ad for food. Each step that eats the last food offers it, and so does a run that is resumed
    // without food, until it was watched on that floor.
    int calc_food_help_value() const;
    bool take_ad_food(int in_value);
    bool need_show_food_help_popup() const;  // false again once there is food
    void set_need_show_food_help_popup(bool in_need) { need_show_food_help_popup_ = in_need; }
    bool is_food_help_due() const;  // needed, and there is an ad to watch for it
    bool check_show_food_help_popup();

    // Enemies at the start of the current battle; the coins for a win depend on it.
    int monster_count_battle() const { return monster_count_battle_; }
    void set_monster_count_battle(int in_count) { monster_count_battle_ = in_count; }

    stage_data_result result_held;       // of a clear that is booked, while a story plays before its popup
    int monster_index_last_victor = -1;  // who ended the last run that was lost in a fight

    // ---- popups
    bool show_select();
    bool show_escape_confirm();
    bool show_result(const stage_data_result& in_result);
    bool show_tip();
    bool show_rest_confirm();
    bool show_go_upstair_popup();
    bool show_story(int in_chapter);

  private:
    bool need_show_food_help_popup_ = false;
    int monster_count_battle_ = 0;
};

}  // namespace ns_stage
