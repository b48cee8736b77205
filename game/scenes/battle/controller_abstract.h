#pragma once
#include <memory>
#include <string>

#include "engine/base/owner.h"
#include "game/battle/flow/team_enum.h"
#include "game/tutorial/tutorial_enum.h"

namespace ns_unit {
struct unit_dead_data;
}

namespace ns_scene_ingame {

class brain_abstract;
class scene_ingame_abstract;
class util_reward_abstract;

// Turns battle and app events into a battle scene's decisions: fail and clear from unit deaths, the exit
// confirmation on the back key, and the rebuild of team-wide buffs. A subclass subscribes to further events
// with on() in its constructor.
class controller_abstract : public owner {
  public:
    static constexpr float REFRESH_GLOBAL_BUFF_TIME_STANDARD = 3;  // real seconds between unforced rebuilds

    explicit controller_abstract(scene_ingame_abstract& in_scene);  // creates both teams if there are none
    ~controller_abstract() override;
    void dispose();  // when the scene ends: disposes both teams

    brain_abstract* brain() const;
    virtual void reset();
    bool reset_team(ns_team::team_enum::team_type in_team);
    virtual bool refresh_global_buff(bool in_is_force);

    // These return true when they ended the battle. With both sides wiped out it is a fail.
    bool check_fail();
    bool check_clear();
    virtual bool set_clear() = 0;  // moves the brain to its clear state
    virtual bool set_fail() = 0;
    static void leave_after_failed_booking();  // without a result popup there would be nothing to tap

    // False for a scene without a reward utility.
    bool reset_complete_reward();
    bool reset_reward();
    bool reset_reward_collect_all();

    float battle_time = 0;  // game seconds of the current battle

  protected:
    virtual void onBattleReady() = 0;
    virtual void onGameStart() = 0;
    virtual void onGiveup(bool in_is_all) = 0;
    virtual void onTouchBackBtn();
    virtual void onExitYes();  // quits the app
    void onExitNo();
    virtual void onTutoEnd(ns_tutorial::tutorial_enum::index, bool /*in_is_skip*/) {}
    virtual void onMonsterObjMakeSucc() {}

    virtual void my_unit_dead(const ns_unit::unit_dead_data& in_data);
    virtual void enemy_unit_dead(const ns_unit::unit_dead_data& in_data);
    virtual void take_dead_reward(const ns_unit::unit_dead_data&) {}  // not for the kill that ends the battle
    virtual bool is_clear() const;
    virtual bool is_failed() const;
    virtual bool is_result_mode() const = 0;  // true: the back key is ignored
    virtual std::string str_exit_title() const;
    virtual std::string str_exit_desc() const;

    scene_ingame_abstract& scene_;
    std::unique_ptr<util_reward_abstract> util_reward_;  // optional; the subclass creates it

  private:
    void onUnitDead(const ns_unit::unit_dead_data& in_data);

    double refresh_global_buff_time_ = -REFRESH_GLOBAL_BUFF_TIME_STANDARD;  // real time of the last rebuild
};

}  // namespace ns_scene_ingame
