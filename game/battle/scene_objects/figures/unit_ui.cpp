/*
 * Gives every screen figure one set of controls over one or two bodies, with a skeleton or an
 * animator doing the actual motion. The shared base hands looks, colours and flips to both bodies
 * and leaves playing, stopping and speed to the two registered kinds. Speed arrives by two routes,
 * a game speed event and the figure becoming active, and both end in the virtual set_speed. A tap
 * raises event_click and then plays the attack, which the skeleton kind follows with idle once the
 * clip completes.
 */
#include "game/battle/scene_objects/figures/unit_ui.h"

#include "engine/motion/animator.h"
#include "engine/scene/binder.h"
#include "engine/scene/component_kind.h"
#include "engine/scene/rectangle.h"
#include "game/app/game_event_mgr.h"
#include "game/app/game_info_mgr.h"
#include "game/battle/scene_objects/models/model_skel.h"
#include "game/core/node_helpers.h"
#include "game/economy/gacha/pick_mgr.h"
#include "game/ui/effects/util_ani.h"

namespace ns_unit {

void unit_ui::bind(binder& b) {
    b.part("body", model_obj_);
    b.optional_part("body_sub", model_obj_sub_);
    b.optional_part("btn", btn_);
    b.optional_part("rect", rect_transform_);
    b.action("onClick", &unit_ui::onClick);
}

void unit_ui::listen() { on(game_event_mgr::instance().event_game_speed_refresh, &unit_ui::refresh_speed); }

void unit_ui::refresh_speed() { set_speed(game_info_mgr::instance().convert_game_speed(1)); }

void unit_ui::onClick() {
    event_click.raise(*this);
    ani_attack();
}

// The result speaks for the main body alone: a figure without "body_sub" still returns true.
bool unit_ui::set_material(const material& in_look) {
    for (const auto& each : {model_obj_, model_obj_sub_}) {
        if (each) each->set_look(in_look);
    }
    return bool(model_obj_);
}

void unit_ui::set_color(color in_color) {
    for (const auto& each : {model_obj_, model_obj_sub_}) set_color_material(each, in_color);
}

void unit_ui::set_alpha(float in_alpha) {
    for (const auto& each : {model_obj_, model_obj_sub_}) ::set_alpha(each, in_alpha);
}

// Only the sign of x is written, so repeated calls don't toggle and the size survives: -0.8 stays
// -0.8 for true and becomes 0.8 for false.
void unit_ui::set_flip(bool in_is_flip) {
    for (const auto& each : {model_obj_, model_obj_sub_}) {
        if (!each) continue;
        const vec2 scale = each->body().scale();
        each->body().set_scale(vec2{std::copysign(scale.x, in_is_flip ? -1.0f : 1.0f), scale.y});
    }
}

// Shows or hides the whole button node, so a figure that can't be tapped has no "btn" on screen.
void unit_ui::set_btn_interactable(bool in_is) { set_visible_obj(btn_, in_is); }

// The offset to the frame is measured inside the figure, so it grows with the figure's scale. With
// the figure at (100, 50) and scale 2, a frame at (10, 0) whose area is centred on x 0 and has y
// -30 gives (100 + 20, 50 - 60) = (120, -10). Without a frame the figure's own position is the
// answer.
vec2 unit_ui::unit_pos() const {
    const vec2 place = body().rect()->anchored_position();
    if (!rect_transform_) return place;
    const area frame = rect_transform_->local_area();
    return place + (rect_transform_->body().position() + vec2{frame.center().x, frame.y}) * body().scale();
}

// A figure whose bodies are skeletons. The animator on its node plays the reveal, "pick_show", which calls
// onAniPickShowEnd.
class unit_ui_skel : public unit_ui {
  public:
    void bind(binder& b) override {
        unit_ui::bind(b);
        b.action("onAniPickShowEnd", &unit_ui_skel::onAniPickShowEnd);
    }

    void init() override {
        animator_pick_ = body().get<animator>();
        // The cast gives null for a body that isn't a skeleton, and for the optional second body
        // when it is absent.
        model_.init(dynamic_cast<skeleton*>(model_obj_.get()));
        model_sub_.init(dynamic_cast<skeleton*>(model_obj_sub_.get()));
    }

    void listen() override {
        unit_ui::listen();
        on(model_.event_complete, [this](std::string_view in_name, bool) {
            // The attack is played without looping, so something has to follow it; other clips
            // that complete are left alone.
            if (in_name == ANI_NAME_ATTACK) ani_idle();
        });
    }

    bool ani_play(std::string_view in_name, bool in_is_loop) override {
        // ani_stop leaves the model paused, so it is resumed before the new clip is asked for.
        model_.resume();
        return model_.play(in_name, in_is_loop);
    }
    // Frozen, because a cleared skeleton starts its first clip again whenever it is shown.
    bool ani_stop() override { return model_.pause(); }

    bool ani_pick_idle() override { return util_ani::ani_play(animator_pick_, "idle"); }
    bool ani_pick_show() override { return util_ani::ani_play(animator_pick_, "pick_show"); }
    bool ani_pick_show_skip() override { return ani_pick_idle(); }

  protected:
    void set_speed(float in_speed) override {
        // Read before the new speed is set, which would overwrite the 0 that marks a stopped
        // figure. Pausing again afterwards keeps a frozen figure frozen through a change of game
        // speed.
        const bool is_stopped = model_.speed() == 0;
        model_.set_speed_unclamped(in_speed);
        model_sub_.set_speed_unclamped(in_speed);
        if (is_stopped) model_.pause();
    }

  private:
    void onAniPickShowEnd() {
        // Only soldiers are announced, by their index; a hero's reveal ends without an event.
        if (unit_type == unit_enum::unit_type::SOLDIER)
            ns_pick::pick_mgr::instance().event_soldier_ani_pick_show_end.raise(unit_index);
    }

    ns_model::model_skel_ui model_, model_sub_;
    ref<animator> animator_pick_;
};

// A figure whose body is a picture, moved by the animator on its node.
class unit_ui_sprite : public unit_ui {
  public:
    void init() override { animator_ = body().get<animator>(); }

    // The loop flag is ignored here, so looping is not something a caller can choose for a
    // picture.
    bool ani_play(std::string_view in_name, bool) override {
        return util_ani::ani_play_origin(animator_, in_name);
    }
    bool ani_stop() override { return util_ani::set_speed(animator_, 0); }

  protected:
    void set_speed(float in_speed) override { util_ani::set_speed(animator_, in_speed); }

  private:
    ref<animator> animator_;
};

}  // namespace ns_unit

REGISTER_COMPONENT(ns_unit::unit_ui_skel);
REGISTER_COMPONENT(ns_unit::unit_ui_sprite);
