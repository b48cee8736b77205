#pragma once

#include <functional>

#include "engine/base/ref.h"
#include "engine/motion/tween.h"

class component;
class node;

// The two tweens that most screens need.
namespace ns_tween_lib::tween_mgr {

// Counts from one number to another, replacing any tween of the target. Chain ease(), real_time() or
// on_end().
tween value_tween(component& in_target, float in_from, float in_to, float in_seconds,
                  std::function<void(float)> in_setter);

// Fades a node in, or out and then deactivates it. With 0 seconds it switches at once. False if there is no
// such node or it is already in that state.
bool set_visible_with_fade(const ref<node>& in_node, bool in_is_visible, float in_seconds,
                           ease in_ease = ease::OUT_QUAD);

}  // namespace ns_tween_lib::tween_mgr
