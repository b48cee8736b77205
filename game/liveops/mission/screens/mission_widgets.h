#pragma once
#include "engine/scene/component.h"

class gauge;
class label;
class picture;

namespace ns_reward {
class reward_data;
}

namespace ns_mission {

// A label for progress: "3 / 7".
class mission_progress : public component {
  public:
    void set_info(int in_current, int in_target);
    void set_receive();  // everything has been collected
};

// A gauge with its numbers: "3/7". The value is shown within the maximum.
class progress_gauge : public component {
  public:
    void set_info(int in_value, int in_max);
};

// The picture and the amount of the reward that a button takes.
class btn_take : public component {
  public:
    void bind(binder& b) override;
    void set_info(const ns_reward::reward_data& in_reward);

  private:
    ref<picture> img_reward_;
    ref<label> txt_value_;
};

}  // namespace ns_mission
