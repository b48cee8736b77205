#pragma once
#include <vector>

#include "game/ui/alarms/alarm.h"

namespace ns_alarm {

class alarm_checker_abstract;

// A red dot driven by its "checker" parts. A waiting reward takes precedence.
//
//     <alarm component="ns_alarm::alarm_using_checker">
//         <node part="checker" component="ns_mission::alarm_checker_daily"/>
//     </alarm>
class alarm_using_checker : public alarm {
  public:
    void bind(binder& b) override;
    void listen() override;

    alarm_enum::type alarm_type() const override;
    bool is_alarm_exist(alarm_enum::type in_type) const;

  private:
    std::vector<ref<alarm_checker_abstract>> items_;
};

}  // namespace ns_alarm
