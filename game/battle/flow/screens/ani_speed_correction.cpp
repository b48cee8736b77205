// Components that cancel the game speed for the animated parts on their node and its active children, so that
// these keep their pace at any battle speed. Slow motion and pause still apply.
//
//     <node component="animator ani_speed_correction_animator" clips="..." real_speed="1"/>
#include "engine/motion/animator.h"
#include "engine/motion/mover.h"
#include "engine/motion/skeleton.h"
#include "engine/motion/timeline.h"
#include "engine/render/particles.h"
#include "engine/scene/binder.h"
#include "game/app/game_event_mgr.h"
#include "game/app/game_info_mgr.h"

namespace {

template <class Part>
class ani_speed_correction : public component {
  public:
    void bind(binder& b) override { b.value("real_speed", speed_); }
    void listen() override {
        on(game_event_mgr::instance().event_game_speed_refresh, &ani_speed_correction::refresh);
    }
    // Children become active after their parent, and may start their motion then, so this waits for them.
    void became_active() override { is_due_ = true; }
    void update() override {
        if (std::exchange(is_due_, false)) refresh();
    }

  private:
    void refresh() { apply(body(), game_info_mgr::instance().convert_game_speed(speed_)); }

    static void apply(const node& in_node, float in_speed) {
        if (Part* part = in_node.get<Part>()) set_speed(*part, in_speed);
        for (const node* child : in_node.children()) {
            if (child->is_active_self()) apply(*child, in_speed);
        }
    }

    static void set_speed(Part& inout_part, float in_speed) {
        if constexpr (std::is_same_v<Part, skeleton>) {
            if (inout_part.state()) inout_part.state()->set_speed(in_speed);
        } else {
            inout_part.set_speed(in_speed);
        }
    }

    float speed_ = 1;  // in real time
    bool is_due_ = false;
};

using ani_speed_correction_animator = ani_speed_correction<animator>;
using ani_speed_correction_particle = ani_speed_correction<particles>;
using ani_speed_correction_skel = ani_speed_correction<skeleton>;  // in the world and on a canvas
using ani_speed_correction_timeline = ani_speed_correction<timeline>;
using ani_speed_correction_tween = ani_speed_correction<mover>;

}  // namespace

REGISTER_COMPONENT(ani_speed_correction_animator);
REGISTER_COMPONENT(ani_speed_correction_particle);
REGISTER_COMPONENT(ani_speed_correction_skel);
REGISTER_COMPONENT(ani_speed_correction_timeline);
REGISTER_COMPONENT(ani_speed_correction_tween);
