/*
 * Both helpers stop the target's earlier tweens before they start a new one. The fade works on the
 * node's group, so it covers the whole subtree.
 */
#include "game/ui/effects/tween_mgr.h"

#include "engine/render/group.h"
#include "engine/scene/node.h"

namespace ns_tween_lib::tween_mgr {

tween value_tween(component& in_target, float in_from, float in_to, float in_seconds,
                  std::function<void(float)> in_setter) {
    tween::stop(&in_target);
    return tween::number(&in_target, in_from, in_to, in_seconds, std::move(in_setter));
}

bool set_visible_with_fade(const ref<node>& in_node, bool in_is_visible, float in_seconds, ease in_ease) {
    if (!in_node) return false;
    group& faded = group::of(*in_node);
    const bool was_shown = in_node->is_active_self();
    const float target = in_is_visible ? 1 : 0;
    // Comes before the test below, since a fade-out that hasn't changed the alpha yet would
    // otherwise go on and hide a node reported as shown.
    tween::stop(&faded);
    if (in_is_visible ? was_shown && faded.alpha() == 1 : !was_shown) return false;

    // A node caught in mid-fade keeps its present alpha and continues from there.
    if (in_is_visible && !was_shown) faded.set_alpha(0);
    if (in_is_visible) in_node->set_active(true);
    if (in_seconds <= 0 || !in_node->is_active()) {
        faded.set_alpha(target);
        in_node->set_active(in_is_visible);
        return true;
    }
    tween fade = tween::fade(&faded, target, in_seconds).ease(in_ease);
    if (!in_is_visible) fade.on_end(faded, [&faded] { faded.body().set_active(false); });
    return true;
}

}  // namespace ns_tween_lib::tween_mgr
