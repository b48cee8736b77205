#pragma once
#include "game/app/state_helper.h"
#include "game/scenes/battle/brain_abstract.h"
#include "game/scenes/battle/controller_abstract.h"
#include "game/scenes/battle/scene_ingame_abstract.h"

namespace ns_scene_story_ingame {

// A battle scene that plays a script: no stage follows it.
class scene_story_ingame_abstract : public ns_scene_ingame::scene_ingame_abstract {
  public:
    bool next_stage(bool, bool) override { return false; }
};

// In a scripted battle nobody wins, loses or earns anything, and the back key offers to skip the whole intro.
class controller_story_ingame : public ns_scene_ingame::controller_abstract {
  public:
    using controller_abstract::controller_abstract;

    bool refresh_global_buff(bool) override { return true; }
    bool set_clear() override { return false; }
    bool set_fail() override { return false; }

  protected:
    void onBattleReady() override {}
    void onGameStart() override {}
    void onGiveup(bool) override {}
    void onExitYes() override;
    void enemy_unit_dead(const ns_unit::unit_dead_data&) override {}
    bool is_clear() const override { return false; }
    bool is_failed() const override { return false; }
    bool is_result_mode() const override { return false; }
    std::string str_exit_title() const override;
    std::string str_exit_desc() const override;
};

template <class Scene, class Type>
class story_brain : public ns_scene_ingame::brain_abstract, public state_helper<Scene, Type> {
  public:
    explicit story_brain(Scene& in_scene) : state_helper<Scene, Type>(in_scene) {}

    void update_state(float in_time_elapsed) override { this->update(in_time_elapsed); }
    bool is_battle_mode() const override { return false; }
    bool is_result_mode() const override { return false; }
};

}  // namespace ns_scene_story_ingame
