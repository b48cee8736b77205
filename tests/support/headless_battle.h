#pragma once
#include "engine/base/owner.h"
#include "game/app/scenes/scene_enum.h"
#include "game/app/scenes/scene_index.h"
#include "game/battle/flow/battle_enum.h"
#include "game/battle/flow/teams/team_abstract.h"
#include "game/core/numbers/BBNumber.h"
#include "game/modes/stage/maze/maze_enum.h"
#include "game/roster/monster_enum.h"
#include "game/scenes/battle/util_battle_time.h"
#include "tests/world.h"

// Plays battles with the shipped tables and the real teams, but without a scene or any view. It stands in
// for the scene's battle state: the order of a frame, and the result.
//
//     world w;
//     headless_battle battle(w);
//     battle.add_soldier(202);
//     battle.start({{1101}});
//     EXPECT_EQ(battle.run(), headless_battle::outcome::CLEAR);
class headless_battle : public owner {
  public:
    using outcome = ns_battle::battle_enum::result;
    using team_type = ns_team::team_enum::team_type;
    using scene_index = ns_scene::scene_enum::index;
    using monster_type = ns_unit::monster::monster_enum::type_ingame;

    struct monster {
        int index = -1;
        int lv = 1;
        int row = 1;
        monster_type type = monster_type::NORMAL;
    };

    explicit headless_battle(world& inout_world, scene_index in_scene = scene_index::GAME);

    // ---- set-up. Lineups and backpacks begin empty.
    void clear_stores();
    void add_soldier(int in_index, int in_lv = 1, team_type in_team = team_type::MY_TEAM,
                     int in_transcendence = 0);
    // Opens the whole grid and places an item in its first free cells; false when it fits nowhere.
    bool add_item(int in_equipment_index, int in_compose_lv = 0, team_type in_team = team_type::MY_TEAM);
    // Begins a stage run in which the party stands on such a cell.
    void enter_cell(int in_stage, int in_floor, ns_maze::maze_enum::maze_obj_type in_type);

    // ---- playing. Without monsters, the enemy is the lineup of the scene.
    bool make_teams(const std::vector<monster>& in_monsters = {});
    void start(const std::vector<monster>& in_monsters = {});  // makes the teams first
    void fight();                                              // with the teams as they are
    void frame();
    void seconds(float in_real_sec);
    outcome run();  // until there is a result

    outcome result() const { return result_; }
    bool is_time_over() const { return time_limit_.time() <= 0; }
    ns_team::team_abstract& my_team() const;
    ns_team::team_abstract& enemy_team() const;
    ns_unit::unit& soldier(int in_position) const {
        return *my_team().get_unit_using_list_index(in_position + 1);
    }
    ns_unit::unit& enemy(int in_position) const {
        return *enemy_team().get_unit_using_list_index(in_position);
    }
    // Raises the HP of every unit. By default nobody dies, even after minutes of enrage.
    void make_everybody_sturdy(BBNumber in_extra_hp = BBNumber(1, 16));

    double frame_sec = 1.0 / 60;  // real time
    // Without a view an attack or a death holds the battle for its five-second limit. This ends it in the
    // next frame instead, unless the test has a view of its own.
    bool is_animation_skipped = true;

  private:
    void skip_animations();
    void onUnitDead(team_type in_team);
    void finish(outcome in_result);

    world& world_;
    outcome result_ = outcome::NONE;
    ns_scene_ingame::util_battle_time time_limit_;
    ns_scene_ingame::util_action_end_checker action_end_checker_;
};
