#include "engine/scene/binder.h"
#include "game/core/node_helpers.h"

namespace ns_quest {

// An arrow that points the player to the next step:  <use template="quest/arrow"/>
class quest_arrow : public component {
  public:
    void bind(binder& b) override { b.part("touch", touch_); }
    void init() override { set_visible_touch(false); }

    void set_visible_touch(bool in_is_visible) { set_visible_obj(touch_, in_is_visible); }  // its caption

  private:
    ref<node> touch_;
};

}  // namespace ns_quest

REGISTER_COMPONENT(ns_quest::quest_arrow);
