/*
 * Plays the cut-in for a card that attacks and reports when its skill takes effect. A start event
 * stores the soldier's index, prepares the figure and plays the clip; the clip's calls, or a
 * failure on the way, lead to onSkillUse, which raises the event that reaches the card through its
 * list. The node is active only during a cut-in, and switching it off also takes back the count in
 * battle_info_mgr.
 */
#include "game/battle/scene_objects/soldiers/soldier_obj_skill_use.h"

#include "engine/motion/animator.h"
#include "engine/motion/skeleton.h"
#include "engine/scene/binder.h"
#include "engine/scene/component_kind.h"
#include "engine/scene/prefab.h"
#include "game/battle/flow/battle_info_mgr.h"
#include "game/battle/scene_objects/soldiers/soldier_obj.h"
#include "game/core/node_helpers.h"
#include "game/device/sound/sound_helper.h"
#include "game/roster/soldiers/soldier_mgr.h"
#include "game/ui/effects/util_ani.h"

REGISTER_COMPONENT(ns_unit_obj::soldier_obj::soldier_obj_skill_use);

using ns_unit::soldier::soldier_mgr;

namespace ns_unit_obj::soldier_obj {

namespace {
constexpr std::string_view CUT_IN_CLIP = "skill";
}

void soldier_obj_skill_use::bind(binder& b) {
    b.part("unit_pos", transform_unit_pos_);
    b.part("unit_parent", transform_unit_parent_);
    b.action("onSkillUse", &soldier_obj_skill_use::onSkillUse);
    b.action("onAniEnd", &soldier_obj_skill_use::onAniEnd);
}

void soldier_obj_skill_use::init() {
    animator_ = body().get<animator>();
    body().set_active(false);
}

void soldier_obj_skill_use::listen() {
    // The node is inactive between cut-ins, which is when the start event arrives.
    listen_while_inactive();
    on(soldier_mgr::instance().event_skill_use_start, &soldier_obj_skill_use::onSkillUseStart);
}

void soldier_obj_skill_use::became_inactive() {
    // Tied to deactivation and not to onAniEnd, so that the count is also taken back if something
    // else hides the node. The flag keeps each add to one subtraction.
    if (std::exchange(is_cutin_counted_, false)) ns_battle::battle_info_mgr::instance().sub_skill_cutin();
}

void soldier_obj_skill_use::onSkillUseStart(soldier_obj& in_card) {
    // Must come before the new index is stored, or the previous soldier's skill would be lost.
    onAniEnd();  // of a cut-in that still shows
    soldier_index_waiting_ = in_card.soldier_index();
    body().set_active(true);
    // The index is already stored, so a failure at any of these steps still delivers the skill
    // through onAniEnd. is_awake is asked after activation, since an inactive parent can keep the
    // node asleep.
    if (!is_awake() || !set_info(in_card) || !util_ani::ani_play(animator_, CUT_IN_CLIP)) return onAniEnd();

    is_cutin_counted_ = true;
    ns_battle::battle_info_mgr::instance().add_skill_cutin();
    ns_sound::sound_helper::instance().play_effect_voice_skill_use(ns_unit::unit_enum::unit_type::SOLDIER,
                                                                   in_card.soldier_index());
}

void soldier_obj_skill_use::onSkillUse() {
    // The index is cleared before the event goes out, so the later call from onAniEnd finds -1 and
    // raises nothing.
    if (const int index = std::exchange(soldier_index_waiting_, -1); index != -1)
        soldier_mgr::instance().event_skill_use.raise(index);
}

void soldier_obj_skill_use::onAniEnd() {
    body().set_active(false);
    onSkillUse();
}

bool soldier_obj_skill_use::set_info(const soldier_obj& in_card) {
    node* figure = transform_unit_pos_ ? load_unit(in_card.soldier_index()) : nullptr;
    if (!figure) return false;
    for (const auto& each : figures_) set_visible_obj(each.figure, each.figure == figure);

    // Takes the card's x but keeps its own height.
    transform_unit_pos_->set_world_position({in_card.hurt_pos().x, transform_unit_pos_->world_position().y});
    if (auto* soldier = figure->find_below<skeleton>()) {
        // At x = 120 the figure is flipped, at x = -120 it is not.
        soldier->set_flipped(transform_unit_pos_->position().x > 0);  // to look inwards
        soldier->play(CUT_IN_CLIP, false, 0);
    }
    return true;
}

node* soldier_obj_skill_use::load_unit(int in_soldier_index) {
    for (const auto& each : figures_) {
        if (each.soldier_index == in_soldier_index) return each.figure.get();
    }
    const auto* row = soldier_mgr::instance().get_data(in_soldier_index);
    const prefab* source = row ? prefab::find("unit/soldier/battle/" + row->filename) : nullptr;
    node* made = source && transform_unit_parent_ ? source->make(*transform_unit_parent_) : nullptr;
    // A failed load is stored as well, as a null figure, so the next cut-in of this soldier does
    // not search for it again.
    figures_.push_back({in_soldier_index, made});
    return made;
}

}  // namespace ns_unit_obj::soldier_obj
