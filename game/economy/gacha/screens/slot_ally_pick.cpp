/*
 * Fills a soldier's card, then looks up the soldier's grade to set the badge and pick one effect.
 * It reports whether the card could be filled, which lets a result cell fall back to its tile.
 */
#include "game/economy/gacha/screens/slot_ally_pick.h"
#include "engine/scene/binder.h"
#include "game/core/node_helpers.h"
#include "game/meta/soldiers/widgets/item_ally.h"
#include "game/meta/soldiers/widgets/obj_grade.h"
#include "game/roster/soldiers/soldier_mgr.h"

REGISTER_COMPONENT(ns_pick::slot_ally_pick);

namespace ns_pick {

void slot_ally_pick::bind(binder& b) {
    b.part("card", card_);
    b.part("grade", obj_grade_);
    b.parts("effect", game_obj_effects_);
}

bool slot_ally_pick::set_info(int in_soldier_index) {
    // On failure the badge and the effects keep their earlier state, so the caller has to hide the
    // slot.
    if (!card_ || !card_->set_info(in_soldier_index, true)) return false;
    const auto grade = ns_unit::soldier::soldier_mgr::instance().get_grade(in_soldier_index);
    set_visible_obj(obj_grade_, obj_grade_ && obj_grade_->set_info(grade));
    // Effects are matched by position: the one whose place in the list equals the grade's number
    // is shown, and the others are hidden. The order of the parts must therefore follow the grade
    // enum.
    for (int i = 0; const auto& effect : game_obj_effects_)
        set_visible_obj(effect, i++ == static_cast<int>(grade));
    return true;
}

}  // namespace ns_pick
