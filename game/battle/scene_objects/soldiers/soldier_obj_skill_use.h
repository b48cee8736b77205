#pragma once
#include <vector>

#include "engine/scene/component.h"

class animator;

namespace ns_unit_obj::soldier_obj {

class soldier_obj;

// The skill cut-in: the soldier rises above its card, and the battle clock stops meanwhile. Its animator's
// clip calls onSkillUse at the moment of the effect and onAniEnd at its end. The skill takes effect exactly
// once, also when the figure, the clip or the call is missing.
class soldier_obj_skill_use : public component {
  public:
    void bind(binder& b) override;
    void init() override;
    void listen() override;
    void became_inactive() override;

  private:
    struct loaded_figure {
        int soldier_index;
        ref<node> figure;
    };

    void onSkillUseStart(soldier_obj& in_card);
    void onSkillUse();
    void onAniEnd();
    bool set_info(const soldier_obj& in_card);
    node* load_unit(int in_soldier_index);

    ref<animator> animator_;
    ref<node> transform_unit_pos_, transform_unit_parent_;
    std::vector<loaded_figure> figures_;  // kept for the next cut-in
    int soldier_index_waiting_ = -1;      // whose skill has not taken effect yet
    bool is_cutin_counted_ = false;
};

}  // namespace ns_unit_obj::soldier_obj
