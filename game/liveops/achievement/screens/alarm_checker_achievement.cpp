/*
 * Drives the achievement alarm: each stored change of a record raises event_refresh, on which the
 * checker looks again for a waiting reward.
 */
#include "engine/scene/binder.h"
#include "game/liveops/achievement/achievement_info_mgr.h"
#include "game/liveops/achievement/achievement_mgr.h"
#include "game/ui/alarms/alarm_checker_abstract.h"

namespace ns_achievement {

// A red dot while a level of any achievement can be taken.
class alarm_checker_achievement : public ns_alarm::alarm_checker_abstract {
  public:
    // The event comes for a new level as well as for new progress, so taking the last waiting
    // reward can clear the dot.
    void listen() override { refresh_on(achievement_mgr::instance().event_refresh); }

    ns_alarm::alarm_enum::type alarm_type() const override {
        const bool is_waiting = achievement_info_mgr::instance().take_enable_count() > 0;
        return is_waiting ? ns_alarm::alarm_enum::type::REWARD : ns_alarm::alarm_enum::type::NONE;
    }
};

}  // namespace ns_achievement

REGISTER_COMPONENT(ns_achievement::alarm_checker_achievement);
