#pragma once
#include <functional>
#include <string_view>
#include <vector>

#include "engine/base/color.h"
#include "engine/motion/ease.h"
#include "engine/scene/component.h"
#include "engine/scene/node.h"

struct movable;

// What a tween belongs to: a node, a component (which also stands for its node), or another owner. Given as
// it comes: `card_`, `*card_`, `this`. Null and gone ones do no harm.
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
    requires std::is_base_of_v<referable, T> tween_target(T& in_target) : tween_target(&in_target) {}

  private:
    friend class tween;
    referable* given_;
    node* node_ = nullptr;
    component* component_ = nullptr;
};

// A motion that is told once and goes on by itself:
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
// It begins from what it finds once its delay is over, on the game's clock, and moves on from the next frame.
// Of two that move the same value, the one that began last has it. With its target, or the owner of one of
// its calls, it ends in silence; a sequence does so with the last of its steps. What it returns is a handle,
// to be kept or dropped.
class tween {
  public:
    static constexpr int FOREVER = -1;
    static constexpr int X = 1, Y = 2, Z = 4, RGB = 7;

    static tween move(tween_target in_what, vec2 in_to, float in_seconds);  // relative to its parent
    static tween move_world(tween_target in_what, vec2 in_to, float in_seconds);
    static tween move_anchored(tween_target in_what, vec2 in_to, float in_seconds);
    // From where it is through points of the world, evenly fast.
    static tween path(tween_target in_what, std::vector<vec2> in_points, float in_seconds);
    static tween scale(tween_target in_what, vec2 in_to, float in_seconds);
    static tween scale(tween_target in_what, float in_to, float in_seconds);
    static tween turn(tween_target in_what, float in_degrees, float in_seconds);  // also by many turns
    static tween turn(tween_target in_what, vec3 in_degrees, float in_seconds);
    static tween fade(tween_target in_what, float in_alpha, float in_seconds);   // with all below it
    static tween alpha(tween_target in_what, float in_alpha, float in_seconds);  // of one drawable alone
    static tween tint(tween_target in_what, color in_to, float in_seconds);
    // Any value that clips know by name: "gray", "fill".
    static tween value(tween_target in_what, std::string_view in_name, float in_to, float in_seconds);
    static tween number(tween_target in_whose, float in_from, float in_to, float in_seconds,
                        std::function<void(float)> in_set);

    // These swing about the place, size or angle that the thing has, wherever others put it meanwhile, and
    // leave it there. A new one takes the place of the last.
    static tween punch(tween_target in_what, vec2 in_scale, float in_seconds);  // beyond its size and back
    static tween punch(tween_target in_what, float in_scale, float in_seconds);
    static tween shake(tween_target in_what, vec2 in_strength, float in_seconds);
    static tween shake(tween_target in_what, float in_strength, float in_seconds);
    static tween shake_angle(tween_target in_what, float in_degrees, float in_seconds);

    static tween sequence();
    tween append(tween in_step) const;  // takes it over; its clock is the sequence's
    tween join(tween in_step) const;
    tween wait(float in_seconds) const;
    tween call(owner& in_whose, std::function<void()> in_call) const;

    // ---- how
    tween ease(::ease in_ease, float in_overshoot = EASE_OVERSHOOT) const;  // OUT_QUAD where nothing is said
    tween delay(float in_seconds) const;
    tween repeat(int in_times = FOREVER) const;
    tween back_and_forth() const;              // every second time backwards: a whole swing repeats twice
    tween real_time() const;                   // goes on in a pause
    tween speed(float in_factor) const;        // also while it runs
    tween only(int in_axes) const;             // leaves the others to others: only(Y), only(RGB)
    tween short_way() const;                   // turns by half a turn at most
    tween vibrato(float in_a_second) const;    // swings a second; 10 where nothing is said
    tween elasticity(float in_part) const;     // of a punch: how far it goes to the other side
    tween randomness(float in_degrees) const;  // of a shake: how far it strays from its line
    tween steady() const;                      // a shake that doesn't fade out

    // ---- and then
    tween on_start(owner& in_whose, std::function<void()> in_call) const;
    tween on_step(owner& in_whose, std::function<void()> in_call) const;
    tween on_end(owner& in_whose, std::function<void()> in_call) const;
    tween on_stop(owner& in_whose, std::function<void()> in_call) const;  // once, however it ended

    bool is_running() const;
    void stop() const;      // where it stands, without its end
    void complete() const;  // at its end; one without end ends with this round
    struct ::wait operator co_await() const;

    // Of all that were started for this target; for a node, also those for its components. Sequences count
    // with each of their steps.
    static bool is_moving(tween_target in_what);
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
    static void give_back(item& in_item);
    item* get() const;

    int place_ = -1;
    int64_t id_ = 0;
};
