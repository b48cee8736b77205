#pragma once
#include <span>

#include "game/app/scenes/scene_enum.h"
#include "game/backpack/model/equipment_enum.h"
#include "game/save/logs/ftue_enum.h"
#include "game/scenes/front/intro/scene_story_ingame_abstract.h"

namespace ns_scene_intro {

struct enums {
    enum class state_type : int {
        NONE = -1,
        IDLE,
        MAKE_MY_TEAM,
        MAKE_ENEMY_TEAM,
        MAKE_ETC,
        READY,
        BATTLE,
        SETTING,
        END
    };
};
using state_type = enums::state_type;

// One item of a fixed backpack, placed from the base grid's top-left cell.
struct intro_piece {
    ns_equipment::equipment_enum::type type;
    int row, col;
    int rot_index = 0;
};

// What the two intro scenes differ in.
struct intro_setup {
    ns_scene::scene_enum::index scene;
    ns_bg::bg_enum::index background;
    ns_tutorial::tutorial_enum::index opening;  // the fight begins when this tutorial ends
    ns_log::ftue_enum::step fight_step;
    int generation, tier, compose_lv;  // of every piece
    std::span<const intro_piece> pieces;
};

// Base of the two scripted fights of a new player. It sets up a fixed backpack and fixed teams, and hands
// over to the tutorials, which also change the scene:
//
//     SETTING > MAKE_MY_TEAM > MAKE_ENEMY_TEAM > MAKE_ETC > READY > BATTLE
class scene_intro_abstract : public ns_scene_story_ingame::scene_story_ingame_abstract {
  public:
    explicit scene_intro_abstract(const intro_setup& in_setup) : setup(in_setup) {}

    bool change_state(state_type in_type, state_type in_required = state_type::NONE);
    state_type current_state_type() const;
    virtual bool is_first_of_intro() const = 0;  // in this player's A/B arm
    virtual void update_fight(float /*in_time_elapsed*/) {}

    const intro_setup setup;

  protected:
    bool init_internal() override;
    bool set_state_after_reset(bool) override;
};

}  // namespace ns_scene_intro
