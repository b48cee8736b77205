#pragma once
#include "engine/scene/component.h"
#include "game/ui/alarms/alarm_enum.h"

namespace ns_alarm {

// A red dot for those who know themselves what it tells, as a row does of its mail. See alarm for the others.
//
//     <alarm part="alarm" component="ns_alarm::alarm_icon"/>     parts "normal" and "reward": one for each
//     type
class alarm_icon : public component {
  public:
    void bind(binder& b) override;
    void init() override { set_info(alarm_enum::type::NONE); }

    bool set_info(alarm_enum::type in_type);  // false when nothing is seen of it

  private:
    ref<node> normal_, reward_;
};

}  // namespace ns_alarm
