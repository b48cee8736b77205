#pragma once
#include "engine/scene/component.h"

class label;
class picture;

namespace ns_reward {
class list_reward;
}

namespace ns_dungeon_mimic {

// Today's faction, hidden while the weekday is unknown. With the part "txt_ratio" it also shows what the
// lineup earns from it. It follows the weekday and the lineup by itself, also while that is being edited.
class obj_bonus : public component {
  public:
    void bind(binder& b) override;
    void init() override { refresh(); }
    void listen() override;

  private:
    void refresh();

    ref<picture> img_pic_;
    ref<label> txt_bonus_, txt_ratio_;
};

// What one chest and one mimic of the current floor give, with today's bonus.
class obj_reward_info : public component {
  public:
    void bind(binder& b) override;
    void refresh();

  private:
    ref<label> txt_title_;
    ref<ns_reward::list_reward> reward_chest_, reward_mimic_;
};

}  // namespace ns_dungeon_mimic
