#pragma once
#include <functional>
#include <string_view>
#include <vector>

#include "engine/base/color.h"
#include "engine/motion/ease.h"
#include "engine/scene/component.h"
#include "engine/scene/node.h"

struct movable;

// The owner of a tween: a node, a component (which also stands for its node) or another owner. Converts from
// `card_`, `*card_` or `this`. A null or destroyed target is ignored.
class tween_target {
  public:
    tween_target(node* in_node) : given_(in_node), node_(in_node) {}
    tween_target(component* in_component)
        : given_(in_component),
          node_(in_component ? &in_component->body() : nullptr),
          component_(in_component) {}
    tween_target(owner* in_owner) : given_(in_owner) {}
    template <class T>
    tween_target(const ref<T>& in_target) : tween_target(in_target.get()) {}
    template <class T>
    requires std::is_base_of_v<referable, T>
    tween_target(T& in_target) : tween_target(&in_target) {}

  private:
    friend class tween;
    referable* given_;
    node* node_ = nullptr;
    component* component_ = nullptr;
};

// A fire-and-forget animation of one property, or a sequence of them:
//
//     tween::scale(card_, 1.2f, 0.15f).ease(ease::OUT_BACK).on_end(*this, [this] { open(); });
//     co_await tween::move_world(card_, slot, 0.5f);      // in a routine
//     tween::sequence()
//         .append(tween::move(coin, high, 0.2f))
//         .join(tween::turn(coin, 720, 0.2f))             // beside the step before
//         .wait(0.3f)
//         .append(tween::fade(coin, 0, 0.1f))
//         .call(*this, [this] { count(); });
//
// It captures its start value after its delay, runs in game time, and first advances in the next frame. Of
// two tweens on one property the later wins. It ends without callbacks when its target or a callback's owner
// is destroyed; a sequence when all of its steps have. The returned handle may be dropped.
class tween {
  public:
    static constexpr int FOREVER = -1;
    static constexpr int X = 1, Y = 2, Z = 4, RGB = 7;

    static tween move(tween_target in_what, vec2 in_to, float in_seconds);  // relative to its parent
    static tween move_world(tween_target in_what, vec2 in_to, float in_seconds);
    static tween move_anchored(tween_target in_what, vec2 in_to, float in_seconds);
    // Moves through world points at constant speed.
    static tween path(tween_target in_what, std::vector<vec2> in_points, float in_seconds);
    static tween scale(tween_target in_what, vec2 in_to, float in_seconds);
    static tween scale(tween_target in_what, float in_to, float in_seconds);
    static tween turn(tween_target in_what, float in_degrees, float in_seconds);  // may exceed 360 degrees
    static tween turn(tween_target in_what, vec3 in_degrees, float in_seconds);
    static tween fade(tween_target in_what, float in_alpha, float in_seconds);   // the whole subtree
    static tween alpha(tween_target in_what, float in_alpha, float in_seconds);  // one drawable only
    static tween tint(tween_target in_what, color in_to, float in_seconds);
    // Any property that clips can animate, by name: "gray", "fill".
    static tween value(tween_target in_what, std::string_view in_name, float in_to, float in_seconds);
    static tween number(tween_target in_owner, float in_from, float in_to, float in_seconds,
                        std::function<void(float)> in_set);

    // These oscillate around the current position, scale or angle, even if other code changes that meanwhile,
    // and end there. A new one replaces the last.
    static tween punch(tween_target in_what, vec2 in_scale, float in_seconds);  // scales up and back
    static tween punch(tween_target in_what, float in_scale, float in_seconds);
    static tween shake(tween_target in_what, vec2 in_strength, float in_seconds);
    static tween shake(tween_target in_what, float in_strength, float in_seconds);
    static tween shake_angle(tween_target in_what, float in_degrees, float in_seconds);

    static tween sequence();
    tween append(tween in_step) const;  // the sequence takes ownership and drives its time
    tween join(tween in_step) const;
    tween wait(float in_seconds) const;
    tween call(owner& in_owner, std::function<void()> in_call) const;

    // ---- how
    tween ease(::ease in_ease, float in_overshoot = EASE_OVERSHOOT) const;  // OUT_QUAD by default
    tween delay(float in_seconds) const;
    tween repeat(int in_times = FOREVER) const;
    tween back_and_forth() const;              // yoyo: there and back is two repeats
    tween real_time() const;                   // ignores time scale and pause
    tween speed(float in_factor) const;        // also while it runs
    tween only(int in_axes) const;             // animates only these components: only(Y), only(RGB)
    tween short_way() const;                   // rotates by at most 180 degrees
    tween vibrato(float in_a_second) const;    // oscillations a second; 10 by default
    tween elasticity(float in_part) const;     // of a punch: how far it swings back
    tween randomness(float in_degrees) const;  // of a shake: how much its direction varies
    tween steady() const;                      // a shake that doesn't fade out

    // ---- callbacks
    tween on_start(owner& in_owner, std::function<void()> in_call) const;
    tween on_step(owner& in_owner, std::function<void()> in_call) const;
    tween on_end(owner& in_owner, std::function<void()> in_call) const;
    tween on_stop(owner& in_owner, std::function<void()> in_call) const;  // called once, however it ended

    bool is_running() const;
    void stop() const;      // keeps the current value; on_end is not called
    void complete() const;  // jumps to the end; an endless one finishes its current loop
    struct ::wait operator co_await() const;

    // For all tweens of this target; for a node, also those of its components. A sequence matches through any
    // of its steps.
    static void stop(tween_target in_what);
    static void complete(tween_target in_what);

  private:
    friend class motion;
    struct item;
    struct state;

    static state& all();
    static tween start(tween_target in_what, float in_seconds);
    static tween start(tween_target in_what, const movable& in_value, std::initializer_list<float> in_to,
                       float in_seconds);
    static void update();
    static void clear();
    static void release(item& in_item);
    item* get() const;

    int place_ = -1;
    int64_t id_ = 0;
};
