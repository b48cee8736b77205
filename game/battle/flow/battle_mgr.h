#pragma once
#include "game/app/scenes/scene_enum.h"
#include "game/battle/flow/battle_enum.h"
#include "game/battle/flow/team_enum.h"
#include "game/battle/flow/util_battle_skip.h"
#include "game/core/manager.h"

namespace ns_team {
class team_abstract;
class util_team_abstract;
}  // namespace ns_team
namespace ns_unit::hero {
class hero_info_mgr;
}

namespace ns_battle {

// Owns the two teams of a battle scene and readies, starts and ends each battle. It does not decide who
// wins: the scene's controller does, from the death events.
class battle_mgr : public manager<battle_mgr> {
  public:
    using team_type = ns_team::team_enum::team_type;

    battle_mgr();
    ~battle_mgr() override;
    void update();  // once a frame: the time limits of shots and skills that wait for a view

    // ---- teams. Lookups return null outside battle scenes; every value but MY_TEAM means the enemy.
    bool init_team();  // false when they exist already
    void dispose_team();
    bool is_team_enable_scene() const;
    ns_team::team_abstract* get_team(team_type in_team) const;
    ns_team::team_abstract* team_my() const { return get_team(team_type::MY_TEAM); }
    ns_team::team_abstract* team_enemy() const { return get_team(team_type::ENEMY_TEAM); }
    ns_team::team_abstract* get_opponent_team(team_type in_team) const;
    ns_team::util_team_abstract* get_util_team(team_type in_team) const;
    ns_team::util_team_abstract* get_opponent_util_team(team_type in_team) const;
    static team_type get_opponent_team_type(team_type in_team);
    static bool is_cpu(team_type in_team) { return in_team == team_type::ENEMY_TEAM; }
    ns_unit::hero::hero_info_mgr* get_hero_info_mgr(team_type in_team) const;
    void reset_state_units(team_type in_team);  // to idle; NONE for both teams
    void set_basic_state_units();

    // ---- one battle
    void set_battle_ready(bool in_is_reset_stat = false);
    bool battle_start();  // false after a fatal error
    void battle_end();    // only for game_info_mgr::battle_end, which is what scenes call

    // ---- skipping (switched off)
    bool do_battle_skip(bool in_is_force) { return util_battle_skip_.do_skip(in_is_force); }
    bool update_battle_skip() { return util_battle_skip_.update_skip(); }
    float consume_battle_skip_time() { return util_battle_skip_.consume_time_elapsed_sim(); }
    void reset_battle_skip() { util_battle_skip_.reset(); }

    // ---- scene changes
    bool next_battle_scene(ns_scene::scene_enum::index in_index);
    bool go_lobby();
    void reset();              // the scene is gone: drops its links, shots, skills and the battle state
    void refresh_transform();  // finds the tagged nodes of the new scene

    // ---- nodes of the battle scene; null without one
    node* transform_root() const { return links_.root.get(); }
    node* transform_contents() const { return links_.contents.get(); }  // parent of shots and effects
    node* transform_img_root() const { return links_.img_root.get(); }
    node* transform_team_enemy() const { return links_.team_enemy.get(); }
    node* transform_icon_gold() const { return links_.icon_gold.get(); }  // where rewards fly to
    void set_transform_icon_gold(node* in_node) { links_.icon_gold = in_node; }
    node* transform_icon_food() const { return links_.icon_food.get(); }
    void set_transform_icon_food(node* in_node) { links_.icon_food = in_node; }

    // ---- display
    bool is_sleep_ing() const;  // the screen saver covers the battle
    bool is_effect_enable() const;
    bool is_damage_enable() const;
    static std::string str_result(battle_enum::result in_result);

  private:
    bool is_battle_visible() const;

    std::unique_ptr<ns_team::team_abstract> team_my_, team_enemy_;
    util_battle_skip util_battle_skip_;
    struct {
        ref<node> root, contents, img_root, team_enemy, icon_gold, icon_food;
    } links_;
};

}  // namespace ns_battle
