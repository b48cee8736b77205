/*
 * Puts the mission popup behind a lobby button and drives the red dot for daily rewards. The alarm
 * keeps no state of its own: the events it listens to make it ask the managers again.
 */
#include "engine/scene/binder.h"
#include "game/liveops/mission/mission_daily_mgr.h"
#include "game/liveops/mission/mission_mgr.h"
#include "game/liveops/unlock/contents_unlock_mgr.h"
#include "game/ui/alarms/alarm_checker_abstract.h"

namespace ns_mission {

// The lobby's mission button.
class btn_mission : public component {
  public:
    void bind(binder& b) override { b.action("onClick", &btn_mission::onClick); }

  private:
    void onClick() { mission_mgr::show_manage(mission_enum::type::NONE); }
};

// A red dot while a daily mission or a step of the total gauge can be taken.
class alarm_checker_daily : public ns_alarm::alarm_checker_abstract {
  public:
    void listen() override {
        auto& missions = daily::mission_daily_mgr::instance();
        // Unlocks count too, since opening the daily content can make a reward takeable without
        // any change in progress.
        refresh_on(missions.event_refresh, missions.event_refresh_total,
                   ns_contents_unlock::contents_unlock_mgr::instance().event_unlock_succ);
    }

    ns_alarm::alarm_enum::type alarm_type() const override {
        // DAILY is asked for here because is_take_enable_any is satisfied with either tab, and
        // would light the dot while only achievements are open.
        const bool is_waiting = mission_mgr::check_unlock(mission_enum::type::DAILY, false) &&
                                daily::mission_daily_mgr::instance().is_take_enable_any();
        return is_waiting ? ns_alarm::alarm_enum::type::REWARD : ns_alarm::alarm_enum::type::NONE;
    }
};

}  // namespace ns_mission

REGISTER_COMPONENT(ns_mission::btn_mission);
REGISTER_COMPONENT(ns_mission::alarm_checker_daily);
