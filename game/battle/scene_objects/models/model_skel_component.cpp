/*
 * Connects skeleton wrappers to scene nodes: bind stores the skeleton part, init hands it to the
 * wrapper, and the canvas component also sets its speed again on activation and whenever the game
 * speed event fires.
 */
#include "game/battle/scene_objects/models/model_skel_component.h"

#include "engine/scene/binder.h"
#include "engine/scene/component_kind.h"
#include "game/app/game_event_mgr.h"
#include "game/app/game_info_mgr.h"

REGISTER_COMPONENT(ns_model::model_skel_ui_component);

namespace ns_model {

void model_skel_component::bind(binder& b) { b.part("model", skeleton_); }

void model_skel_component::init() {
    model_.init(skeleton_.get());
    refresh();
}

void model_skel_ui_component::bind(binder& b) {
    b.optional_part("model", skeleton_);
    b.value("use_speed_origin", use_speed_origin_);
}

void model_skel_ui_component::init() { model_.init(skeleton_ ? skeleton_.get() : body().get<skeleton>()); }

void model_skel_ui_component::listen() {
    on(game_event_mgr::instance().event_game_speed_refresh, &model_skel_ui_component::refresh_speed);
}

void model_skel_ui_component::became_active() { refresh_speed(); }

bool model_skel_ui_component::play_ani(std::string_view in_name, bool in_is_loop, bool in_use_blending) {
    // The wrapper's play passes MIX_DURATION every time, so a start without a cross-fade has to
    // clear the previous clip first.
    if (!in_use_blending) model_.stop_clear();
    return model_.play(in_name, in_is_loop);
}

void model_skel_ui_component::refresh_speed() {
    if (use_speed_origin_) model_.set_speed_unclamped(game_info_mgr::instance().convert_game_speed(1));
}

}  // namespace ns_model
