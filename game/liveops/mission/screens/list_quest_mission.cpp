/*
 * Shows one goal of the mission popup from a contents struct that the list page fills in. The row
 * knows neither missions nor achievements: it derives one of three states from the numbers, shows
 * the parts for that state, and passes taps on to the stored callbacks.
 */
#include "game/liveops/mission/screens/list_quest_mission.h"

#include "engine/scene/binder.h"
#include "engine/scene/node.h"
#include "engine/text/label.h"
#include "engine/ui/button.h"
#include "game/core/node_helpers.h"
#include "game/economy/rewards/screens/list_reward.h"
#include "game/liveops/mission/screens/mission_widgets.h"

REGISTER_COMPONENT(ns_mission::list_quest_mission);

namespace ns_mission {

list_quest_mission::state list_quest_mission::contents::look() const {
    // Received wins over progress, so a goal at 3 of 3 that was paid reads RECEIVED and not
    // COMPLETE.
    if (is_received) return state::RECEIVED;
    return progress >= target ? state::COMPLETE : state::ING;
}

void list_quest_mission::bind(binder& b) {
    b.part("txt_title", txt_title_);
    b.part("gauge", gauge_);
    b.part("reward", reward_);
    b.part("btn_take", btn_take_);
    b.part("btn_move", btn_move_);
    b.part("obj_ing", obj_ing_);
    b.part("obj_received", obj_received_);
    b.part("bg_complete", bg_complete_);
    b.action("onTakeClick", &list_quest_mission::onTakeClick);
    b.action("onMoveClick", &list_quest_mission::onMoveClick);
}

void list_quest_mission::set_info(contents in_contents) {
    // The row keeps its own copy, as the callbacks run long after this call; from here on only the
    // member may be read.
    contents_ = std::move(in_contents);
    const state look = contents_.look();
    body().set_name(contents_.id);
    set_text(txt_title_, contents_.title);
    // The pointer must be set, and the list's own answer decides whether it is visible.
    set_visible_obj(reward_, reward_->set_info(*contents_.reward));
    reward_->set_complete(look == state::RECEIVED);

    gauge_->set_info(contents_.progress, contents_.target);

    set_visible_obj(gauge_, look != state::RECEIVED);
    set_visible_obj(btn_take_, look == state::COMPLETE);
    set_visible_obj(bg_complete_, look == state::COMPLETE);
    // An unfinished goal shows either this button or obj_ing, depending on whether a move callback
    // was given.
    set_visible_obj(btn_move_, look == state::ING && contents_.move);
    btn_move_->set_gray(contents_.is_move_locked);
    set_visible_obj(obj_ing_, look == state::ING && !contents_.move);
    set_visible_obj(obj_received_, look == state::RECEIVED);
}

}  // namespace ns_mission
