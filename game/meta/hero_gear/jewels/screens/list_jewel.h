#pragma once
#include "engine/scene/component.h"

class label;
class picture;

namespace ns_jewel {

// A jewel tile: the template jewel/tile, which reward tiles and draw results stretch over themselves.
// to be built with game/meta/hero_gear: the tier frame, the part icon and the lock
class list_jewel : public component {
  public:
    void bind(binder& b) override;
    bool set_info_using_reward_index(int in_reward_index, int in_count);

  private:
    ref<picture> img_pic_;
    ref<label> txt_count_;
};

}  // namespace ns_jewel
