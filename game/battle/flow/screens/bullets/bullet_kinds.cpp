// The three kinds of projectile: a flying picture, a particle effect that explodes, and a skeleton that
// strikes where it stands.
#include "engine/base/clocks.h"
#include "engine/render/picture.h"
#include "engine/scene/binder.h"
#include "game/backpack/model/items/util_pic.h"
#include "game/battle/flow/effects/particle_mgr.h"
#include "game/battle/flow/screens/bullets/bullet_abstract.h"
#include "game/battle/flow/screens/bullets/bullet_move.h"
#include "game/battle/scene_objects/models/model_skel.h"
#include "game/core/node_helpers.h"
#include "game/core/numbers/util_math.h"

namespace ns_bullet {

// The art points down. A pointed shot turns along a curve; with `aims` a straight one faces its target too.
class bullet_img : public bullet_abstract {
  public:
    void bind(binder& b) override {
        b.optional_part("pic", pic_);
        b.value("aims", aims_);
    }

    void init() override {
        bullet_abstract::init();
        // The template's own sprite is kept, since a shot without an item picture has to go back
        // to it after one that had one.
        if (pic_) pic_default_ = pic_->shown();
    }

    void update() override {
        elapsed_sec_ += clocks::frame_time();
        // The cap at 1 makes a long frame land exactly on the target instead of past it.
        const float progress = std::min(elapsed_sec_ / move_.time(), 1.0f);
        const vec2 position = move_.position(progress);
        // The direction runs from last frame's position to the new one, so it must be taken before
        // the body moves.
        if (need_rotation_) face(position - body().world_position());
        body().set_world_position(position);
        body().set_scale(scale_rest_ * std::lerp(flight_.scale_start, flight_.scale_end, progress));
        if (progress < 1) return;

        ns_particle::particle_mgr::instance().show_particle_world(ns_particle::particle_enum::type::TOUCH_UI,
                                                                  flight_.to, {1, 1}, 0);
        // This comes last because hiding the body frees it for another shot.
        complete();
    }

  private:
    static constexpr float SCALE_PIC_EQUIPMENT = 0.8f;

    bool do_start(const bullet_obj_data& in_shot, const bullet_data& in_row) override {
        const sprite* item_pic = pic_ && in_shot.is_equipment_obj
                                     ? ns_equipment::util_pic::get_pic_bullet(
                                           in_shot.equipment.equipment_index, in_shot.equipment.equipment_lv)
                                     : nullptr;
        if (pic_) pic_->set_sprite(item_pic ? item_pic : pic_default_);
        // launch() has already set a scale from scale_default_. An item picture rests at 0.8
        // instead, so the starting scale is set again: a start factor of 0.5 gives 0.4.
        scale_rest_ = item_pic ? SCALE_PIC_EQUIPMENT : scale_default_;
        body().set_scale(flight_.scale_start * scale_rest_);

        move_ = {in_row.move_type, flight_.from, flight_.to, flight_.speed};
        // The object is reused between shots, so the time of the last flight must not carry over.
        elapsed_sec_ = 0;
        need_rotation_ =
            in_row.move_type == bullet_enum::move_type::CURVE && in_row.shape != bullet_enum::shape::CIRCLE;
        // A straight shot never turns in update(), so it is aimed once here.
        if (aims_) face(flight_.to - flight_.from);
        return true;
    }

    void face(vec2 in_direction) {
        // A step of no length, as when no time passes, has no direction; the last angle stays.
        if (in_direction == vec2{}) return;
        // The quarter turn suits art that points down: a direction of -90 degrees becomes angle 0.
        body().set_angle(util_math::calc_angle({}, in_direction, true) + 90);
    }

    ref<picture> pic_;
    const sprite* pic_default_ = nullptr;
    bullet_move move_;
    float scale_rest_ = 1, elapsed_sec_ = 0;
    bool aims_ = false, need_rotation_ = false;
};

// Shows the part `projectile` during the flight, then `explosion` for `linger_sec`, while the battle waits.
class bullet_particle : public bullet_abstract {
  public:
    void bind(binder& b) override {
        b.optional_part("projectile", projectile_);
        b.optional_part("explosion", explosion_);
        b.value("linger_sec", linger_sec_);
    }

    void update() override {
        elapsed_sec_ += clocks::frame_time();
        const float progress = std::min(elapsed_sec_ / flight_sec_, 1.0f);
        body().set_world_position(flight_.from + (flight_.to - flight_.from) * progress);
        // The scale ends at the resting one, not at flight_.scale_end, so the explosion shows at
        // its normal size.
        body().set_scale(scale_default_ * std::lerp(flight_.scale_start, 1.0f, progress));
        if (progress < 1) return;

        set_visible_obj(projectile_, false);
        set_visible_obj(explosion_, true);
        // This runs on every frame of the linger, but the base class lets only the first call
        // through.
        do_hurt();
        // The time keeps counting after arrival: with a flight of 0.5 and a linger of 1, the hit
        // comes at 0.5 seconds and the end at 1.5.
        if (elapsed_sec_ >= flight_sec_ + linger_sec_) complete();
    }

  private:
    bool do_start(const bullet_obj_data&, const bullet_data&) override {
        constexpr float FLIGHT_MIN_SEC = 0.01f;
        // The lower bound keeps flight_sec_ above zero, as update() divides by it even when start
        // and target coincide.
        flight_sec_ = util_math::calc_time(flight_.from, flight_.to, flight_.speed > 0 ? flight_.speed : 1,
                                           FLIGHT_MIN_SEC, bullet_enum::MOVE_TIME_MAX);
        elapsed_sec_ = 0;
        set_visible_obj(explosion_, false);
        // The result decides whether launch() succeeds; on false the body is not activated and the
        // shot's cue stays untaken.
        return set_visible_obj(projectile_, true);
    }

    ref<node> projectile_, explosion_;
    float linger_sec_ = 1, flight_sec_ = 1, elapsed_sec_ = 0;
};

// Plays "attack" at the launch point, and hits at the key "attack" or else at the clip's end.
class bullet_skel : public bullet_abstract {
  public:
    void init() override {
        bullet_abstract::init();
        model_.init(body().get<skeleton>());
    }

    void listen() override {
        on(model_.event_event, [this](const clip::call& in_key) {
            if (in_key.name == ATTACK) do_hurt();
        });
        // complete() also calls do_hurt(), which is how a clip without the key still hits.
        on(model_.event_complete, [this](std::string_view in_clip, bool) {
            if (in_clip == ATTACK) complete();
        });
    }

    // launch() activates the body only after do_start() has agreed, so the clip starts here.
    // Without blending, a reused skeleton does not mix in the pose of its last shot.
    void became_active() override { model_.play(ATTACK, {.use_blending = false}); }

  private:
    static constexpr std::string_view ATTACK = "attack";

    // Without the clip no completion would arrive and the cue would never end, so such a shot is
    // refused.
    bool do_start(const bullet_obj_data&, const bullet_data&) override { return model_.has_ani(ATTACK); }

    ns_model::model_skel model_;
};

}  // namespace ns_bullet

REGISTER_COMPONENT(ns_bullet::bullet_img);
REGISTER_COMPONENT(ns_bullet::bullet_particle);
REGISTER_COMPONENT(ns_bullet::bullet_skel);
