#pragma once
#include "engine/scene/component.h"
#include "game/ui/alarms/alarm_enum.h"

namespace ns_alarm {

// A red dot that its owner sets directly, as a mail row does. See alarm for self-updating ones.
//
//     <alarm part="alarm" component="ns_alarm::alarm_icon"/>     with the parts "normal" and "reward"
class alarm_icon : public component {
  public:
    void bind(binder& b) override;
    void init() override { set_info(alarm_enum::type::NONE); }

    bool set_info(alarm_enum::type in_type);  // false if it shows nothing

  private:
    ref<node> normal_, reward_;
};

}  // namespace ns_alarm
