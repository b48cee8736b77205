/*
 * Fades tutorial characters in and out and switches their talk bubbles. Tutorial events drive it:
 * hero_tuto handles its own bubble, while soldier_tuto_list receives the events for its soldiers
 * and finds the right one by soldier index. A fade works on the tint of the skeletons below the
 * figure, and the node is switched off once a fade-out has ended.
 */
#include "game/battle/scene_objects/figures/unit_tuto.h"

#include "engine/motion/skeleton.h"
#include "engine/scene/binder.h"
#include "engine/scene/component_kind.h"
#include "game/battle/units/unit_mgr.h"
#include "game/core/node_helpers.h"
#include "game/tutorial/tutorial_mgr.h"

REGISTER_COMPONENT(ns_unit::hero::hero_tuto);
REGISTER_COMPONENT(ns_unit::soldier::soldier_tuto);
REGISTER_COMPONENT(ns_unit::soldier::soldier_tuto_list);

using ns_tutorial::tutorial_enum;
using ns_tutorial::tutorial_mgr;

namespace ns_unit {

void unit_tuto::bind(binder& b) { b.optional_part("bubble", game_obj_bubble_); }

void unit_tuto::init() {
    for (auto* each : body().all_below<skeleton>()) skeleton_list_.push_back(each);
    set_visible_bubble(false);
}

void unit_tuto::set_visible(bool in_is_visible, bool in_is_immediate) {
    const float target = in_is_visible ? 1 : 0;
    // Stopping the old fade first keeps its end handler from switching off a figure that is being
    // shown again.
    visible_tweener_.stop();
    // Without skeletons there is nothing to fade, so the node is switched at once.
    if (in_is_immediate || skeleton_list_.empty()) {
        set_alpha(target);
        return body().set_active(in_is_visible);
    }
    if (in_is_visible) body().set_active(true);
    // Nothing to do when already opaque, or already off. Otherwise the fade starts from the
    // present alpha: showing again at 0.4 runs from 0.4 to 1, still over the full FADE_DURATION.
    if (in_is_visible ? alpha() == target : !body().is_active_self()) return;
    visible_tweener_ =
        tween::number(this, alpha(), target, FADE_DURATION, [this](float in_now) { set_alpha(in_now); });
    if (!in_is_visible) visible_tweener_.on_end(*this, [this] { body().set_active(false); });
}

void unit_tuto::set_visible_bubble(bool in_is_visible) { set_visible_obj(game_obj_bubble_, in_is_visible); }

// The first skeleton speaks for the rest, since set_alpha gives them the same value. Without one,
// the node's active flag counts as 1 or 0.
float unit_tuto::alpha() const {
    if (!skeleton_list_.empty() && skeleton_list_.front()) return skeleton_list_.front()->tint().a;
    return body().is_active_self() ? 1 : 0;
}

void unit_tuto::set_alpha(float in_alpha) {
    for (const auto& each : skeleton_list_) ::set_alpha(each, in_alpha);
}

void hero::hero_tuto::listen() {
    on(tutorial_mgr::instance().event_state_change,
       [this](tutorial_enum::state in_state, const args& in_args) {
           // A missing argument counts as false and hides the bubble.
           if (in_state == tutorial_enum::state::HERO_TALK_VISIBLE)
               set_visible_bubble(convert_to_type(in_args, 0, false));
       });
}

namespace soldier {

void soldier_tuto::bind(binder& b) {
    unit_tuto::bind(b);
    b.value("soldier_index", soldier_index_);
}

void soldier_tuto_list::init() {
    for (auto* each : body().all_below<soldier_tuto>()) {
        each->set_visible(false, true);
        items_.push_back(each);
    }
}

void soldier_tuto_list::listen() {
    auto& tutorials = tutorial_mgr::instance();
    on(tutorials.event_state_change, [this](tutorial_enum::state in_state, const args& in_args) {
        // A tutorial that asks for a soldier with no figure here is ended instead of going on
        // without it. A missing argument becomes -1, the index of a figure whose soldier_index was
        // not set.
        if (in_state == tutorial_enum::state::SOLDIER_SHOW && !show_item(convert_to_type(in_args, 0, -1)))
            tutorial_mgr::instance().end(false);
    });
    on(tutorials.event_talk_show, [this](const ns_tutorial::talk_line& in_line) {
        // Lines of other unit types are ignored here, as are soldiers without a figure.
        auto* speaker =
            in_line.unit_type == unit_enum::unit_type::SOLDIER ? get_item(in_line.unit_index) : nullptr;
        if (speaker) speaker->set_visible_bubble(true);
    });
    on(tutorials.event_end, &soldier_tuto_list::reset_items);
    on(unit_mgr::instance().event_talk_icon_hide, &soldier_tuto_list::reset_talk_bubble);
}

// If two figures share an index, the first one gathered is returned.
soldier_tuto* soldier_tuto_list::get_item(int in_soldier_index) const {
    for (const auto& each : items_) {
        if (each && each->soldier_index() == in_soldier_index) return each.get();
    }
    return nullptr;
}

// The result tells whether the figure exists; one that is already fully visible also gives true.
bool soldier_tuto_list::show_item(int in_soldier_index) {
    auto* item = get_item(in_soldier_index);
    if (item) item->set_visible(true, false);
    return item;
}

void soldier_tuto_list::reset_items() {
    // Figures that are already off are left alone by set_visible, so this can be called at any
    // point after init.
    for (const auto& each : items_) {
        if (each) each->set_visible(false, false);
    }
}

void soldier_tuto_list::reset_talk_bubble() {
    for (const auto& each : items_) {
        if (each) each->set_visible_bubble(false);
    }
}

}  // namespace soldier
}  // namespace ns_unit
