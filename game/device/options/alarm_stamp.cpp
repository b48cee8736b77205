/*
 * Reports a REWARD alarm as long as ad_mgr says that the stamp reward can be taken, and NONE
 * otherwise, and refreshes the dot each time event_stamp_refresh fires.
 */
#include "engine/scene/component_kind.h"
#include "game/commerce/ads/ad_mgr.h"
#include "game/ui/alarms/alarm.h"

namespace ns_option {

// The red dot for a full ad stamp card.
class alarm_stamp : public ns_alarm::alarm {
    void listen() override {
        on(ns_ad::ad_mgr::instance().event_stamp_refresh, [this] { refresh(); });
    }
    ns_alarm::alarm_enum::type alarm_type() const override {
        using ns_alarm::alarm_enum;
        return ns_ad::ad_mgr::instance().is_stamp_reward_take_enable() ? alarm_enum::type::REWARD
                                                                       : alarm_enum::type::NONE;
    }
};

REGISTER_COMPONENT(ns_option::alarm_stamp);

}  // namespace ns_option
