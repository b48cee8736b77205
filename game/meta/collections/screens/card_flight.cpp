/*
 * Builds a half-second tween that carries a card to a target rectangle, with one track for the
 * position and one for the scale.
 */
#include "game/meta/collections/screens/card_flight.h"

#include "engine/scene/node.h"
#include "engine/scene/rectangle.h"

namespace ns_collection {

tween fly_card(node& inout_card, rectangle& in_target) {
    constexpr float FLY_SEC = 0.5f;
    const auto world_width = [](const node& in_node) {
        return in_node.to_world({1, 0}).x - in_node.world_position().x;
    };
    const float parent_width = world_width(*inout_card.parent());
    // Scale is relative to the parent: a target at world scale 0.6 under a parent at 1.2 needs
    // 0.5. A parent of zero width would divide by zero, so it gives 1.
    const float end_scale = parent_width != 0 ? world_width(in_target.body()) / parent_width : 1;

    const auto move = [card = &inout_card, from = inout_card.world_position(),
                       target = ref<rectangle>(&in_target)](float in_part) {
        // The centre is read again at each step; once the target is gone, the card stops moving.
        if (target) card->set_world_position(from + (target->world_center() - from) * in_part);
    };
    return tween::sequence()
        .append(tween::number(inout_card, 0, 1, FLY_SEC, move).ease(ease::IN_BACK))
        .join(tween::scale(inout_card, end_scale, FLY_SEC).ease(ease::IN_QUAD))
        .real_time();
}

}  // namespace ns_collection
