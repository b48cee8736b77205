#pragma once
#include <string>
#include <vector>

#include "engine/base/block_pool.h"
#include "engine/base/event.h"
#include "game/app/game_enum.h"
#include "game/battle/flow/team_enum.h"
#include "game/battle/units/hits/unit_hurt_data.h"
#include "game/core/manager.h"

struct sprite;

namespace ns_unit {

struct unit_local_data;

// One use of an attack skill.
struct skill_use {
    ns_skill::skill_enum::index skill_index = ns_skill::skill_enum::NONE;
    float ratio = 0;  // multiplies the attack
    bool is_shield_double = false;
    float critical_prob_add = 0;
    bool is_retrigger = false;  // an ability repeats the skill
    bool is_penetration = false;
    hit_debuff debuff;
    hit_debuff debuff_2;
    bool is_area_override = false;  // counts as an area attack even with one target
};

// What the rest of the game asks about units: lookups in the running battle, skill use, and the texts,
// pictures and asset paths of unit kinds. Figures for screens come from util_unit_ui.
class unit_mgr : public manager<unit_mgr> {
  public:
    using team_type = ns_team::team_enum::team_type;
    using unit_type = unit_enum::unit_type;

    event<unit_type, bool> event_stat_show;  // kind, is shown
    event<bool> event_stat_showing;
    event<unit_type, int, int> event_talk_icon_show;  // kind, table index, talk type
    event<> event_talk_icon_hide;
    event<> event_talk_icon_dispose;
    bool need_check_tuto_after_attack = false;

    // ---- units of the running battle; null when there is none
    static unit* get_hero(team_type in_team);  // while it lives
    static unit* get_hero(unit& in_unit);      // the unit itself, or its team's hero
    static bool is_hero_exist(team_type in_team);
    static unit* get_soldier(team_type in_team, int in_soldier_index);  // while it lives
    static unit* get_soldier(int in_soldier_index, unit& in_unit);
    static unit* find_unit(team_type in_team, unit_type in_type, int in_unit_index);  // in any state
    static int find_unit_id(team_type in_team, unit_type in_type, int in_unit_index);
    static unit* get_maker(const unit& in_unit);  // the unit that summoned it
    static BBNumber get_hero_attack(team_type in_team);
    static BBNumber get_hero_attack(const unit& in_unit);
    static bool is_unit_attack_ani_ing(team_type in_team);
    static bool is_soldier_attack_state_ready(team_type in_team);

    // Starts the skill on the targets, runs the after-skill abilities and marks the attack as delivered.
    static bool use_skill(unit& in_unit, const pooled_vector<unit*>& in_targets, const skill_use& in_use);
    // Has the hero and one soldier of a team (-1: all of them) recompute their stats in battle.
    static bool dispatch_stat_reset_ingame(team_type in_team, int in_soldier_index = -1);
    static void reset_did_refresh_stat();  // the player's hero and soldier records recompute their stats

    // ---- classification
    static bool is_bomb_attack(unit_enum::attack_type in_type);
    static bool is_bomb_attack(unit_enum::damage_type in_type);
    static bool is_skill_attack(unit_enum::attack_type in_type, bool in_is_dps_include);
    static bool is_hp_using(unit_type in_type);
    static team_type get_opponent_team(team_type in_team);
    static game_enum::dir get_opponent_dir(game_enum::dir in_dir);
    static game_enum::dir convert_to_target_dir(game_enum::dir in_dir);
    static float calc_hp_ratio(BBNumber in_hp, BBNumber in_hp_max);  // 0 to 1

    // ---- unit kinds; null or empty when there is nothing to show
    static const unit_local_data* get_unit_local_data(unit_type in_type, int in_unit_index);
    static int get_name_sub_type(unit_type in_type, int in_unit_index);  // monsters only
    static std::string str_unit_name(unit_type in_type, int in_unit_index);
    static std::string str_unit_name_with_job(unit_type in_type, int in_unit_index);
    static std::string str_unit_type(unit_type in_type);
    static std::string str_lv(int64_t in_lv);   // empty below 1
    static std::string str_lv2(int64_t in_lv);  // the short form, which also shows 0
    static std::string str_value_max(int64_t in_lv);
    static std::string str_lv_max(int64_t in_lv);
    static std::string str_awakening(int in_lv);
    static std::string str_reinforcement(int64_t in_lv);
    static std::string str_reinforcement_long(int64_t in_lv);
    static std::string str_count(int in_count);
    static std::string str_formation_type(unit_enum::formation_type in_type);
    static std::string str_faction(unit_enum::faction in_faction);
    static std::string_view str_team_type_for_log(team_type in_team);
    static std::string_view str_unit_type_for_log(unit_type in_type);

    static std::string get_file_path(unit_type in_type, int in_unit_index);  // of the model's template
    static std::string get_file_path(unit_type in_type, std::string_view in_filename,
                                     std::string_view in_str_type);
    static const sprite* get_pic(unit_type in_type, int in_unit_index);
    static const sprite* get_pic_talk(unit_type in_type, int in_unit_index);
    static const sprite* get_pic_faction(unit_enum::faction in_faction);
};

}  // namespace ns_unit
