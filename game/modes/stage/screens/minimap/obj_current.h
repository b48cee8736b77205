#pragma once
#include "engine/motion/tween.h"
#include "engine/scene/component.h"

namespace ns_stage::minimap {

// The party's marker on a map: the figure in the part "unit", and optionally one "arrow" part per direction,
// in the order of game_enum::dir. The arrows stay hidden until refresh_arrow() is called.
class obj_current : public component {
  public:
    static constexpr float MOVE_SEC = 0.5f;

    void bind(binder& b) override;
    void became_active() override { reset_arrow(); }

    void place(vec2 in_position);    // relative to its parent
    void move_to(vec2 in_position);  // and turns the figure that way; a vertical move keeps its facing
    void set_unit_flip(bool in_is_flip);
    void reset_arrow();
    void refresh_arrow();

  private:
    ref<node> transform_unit_;
    std::vector<ref<node>> arrows_;
    tween moving_;
};

}  // namespace ns_stage::minimap
