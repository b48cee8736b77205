/*
 * Simulates a particle emitter and paints each live particle as a picture or a soft dot.
 * Activation or play resets the clock, and update then moves the particles, drops the expired ones
 * and emits new ones through advance. The public controls walk the node's subtree, so that an
 * effect of several emitters acts as one. With stays set, particles live in world space from
 * emission on, and paint brings them back into the node's space.
 */
#include "engine/render/particles.h"

#include "engine/base/clocks.h"
#include "engine/render/painter.h"
#include "engine/scene/binder.h"

REGISTER_COMPONENT(particles);
REGISTER_ELEMENT("particles", "particles");

namespace {
constexpr float DEGREES = 3.14159265f / 180;

// Interpolates a list of values that is spread evenly over a particle's life.
template <class T, class Mix>
T value_over_life(const std::vector<T>& in_values, float in_part, T in_none, Mix in_mix) {
    if (in_values.empty()) return in_none;
    // With three values and a quarter of the life gone, this is 0.5: halfway between the first and
    // the second. At the very end both indices are clamped to the last value.
    float at = in_part * static_cast<float>(in_values.size() - 1);
    auto before = std::min(static_cast<size_t>(at), in_values.size() - 1);
    auto after = std::min(before + 1, in_values.size() - 1);
    return in_mix(in_values[before], in_values[after], at - static_cast<float>(before));
}

void for_all_below(const node& in_node, auto in_call) {
    if (auto* own = in_node.get<particles>()) in_call(*own);
    for (const node* child : in_node.children()) for_all_below(*child, in_call);
}
}  // namespace

void particles::bind(binder& b) {
    drawable::bind(b);
    b.assets("sprites", source_.sprites);
    b.value("burst", source_.burst);
    b.value("rate", source_.rate);
    b.value("duration", source_.duration);
    b.value("loops", source_.loops);
    b.value("delay", source_.delay);
    b.value("box", source_.box);
    b.value("life", source_.life);
    b.value("speed", source_.speed);
    b.value("direction", source_.direction);
    b.value("diameter", source_.diameter);
    b.value("turn", source_.turn);
    b.value("spin", source_.spin);
    b.value("gravity", source_.gravity);
    b.value("drag", source_.drag);
    b.value("real_time", source_.real_time);
    b.value("stays", source_.stays);
    b.value("colors", source_.colors);
    b.value("growth", source_.growth);
    b.value("softness", source_.softness);
    b.value("light", source_.light);
}

void particles::became_active() { start_own(); }
// Live particles are dropped too, unlike in stop.
void particles::became_inactive() {
    is_playing_ = false;
    flying_.clear();
}

void particles::play() {
    for_all_below(body(), [](particles& each) {
        // Sleeping emitters are skipped. They start by themselves when activated.
        if (each.is_awake()) each.start_own();
    });
}

void particles::stop() {
    for_all_below(body(), [](particles& each) { each.is_playing_ = false; });
}

void particles::clear() {
    for_all_below(body(), [](particles& each) {
        each.is_playing_ = false;
        each.flying_.clear();
        each.repaint();
    });
}

bool particles::is_alive() const {
    bool is_any = false;
    for_all_below(body(), [&](particles& each) { is_any |= each.is_playing_ || !each.flying_.empty(); });
    return is_any;
}

void particles::set_speed(float in_speed) {
    for_all_below(body(), [=](particles& each) { each.speed_ = in_speed; });
}

void particles::start_own() {
    flying_.clear();
    // A negative time counts the delay down to 0.
    time_ = -source_.delay;
    owed_ = 0;
    is_playing_ = true;
    is_in_round_ = false;
    // Must follow the resets. Without a delay, this emits the burst at once instead of a frame
    // later.
    advance(0);
    repaint();
}

// Uses its own RNG, so that particles never affect gameplay.
float particles::pick(vec2 in_range) {
    rng_state_ = rng_state_ * 1664525 + 1013904223;
    // Takes the upper 24 bits, which a float holds exactly, as a fraction from 0 to just below 1.
    return in_range.x + (in_range.y - in_range.x) * static_cast<float>(rng_state_ >> 8) / (1 << 24);
}

void particles::emit(int in_count, vec2 in_place) {
    for (int i = 0; i < in_count; ++i) {
        particle made;
        vec2 half = source_.box / 2;
        made.place = in_place + vec2{pick({-half.x, half.x}), pick({-half.y, half.y})};
        float direction = pick(source_.direction) * DEGREES;
        made.speed = vec2{std::cos(direction), std::sin(direction)} * pick(source_.speed);
        made.age = 0;
        // The minimum keeps age / life in paint from dividing by zero.
        made.life = std::max(pick(source_.life), 0.01f);
        made.diameter = pick(source_.diameter);
        made.turn = pick(source_.turn);
        made.spin = pick(source_.spin);
        // The upper limit below 1 keeps the index in range: with 3 sprites the product stays under
        // 2.997, so the index is at most 2.
        made.which = source_.sprites.empty()
                         ? 0
                         : static_cast<int>(pick({0, 0.999f}) * static_cast<float>(source_.sprites.size()));
        // Converts once, at birth, so that later movement of the node doesn't carry the particle
        // along. Its diameter follows the vertical scale of that moment.
        if (source_.stays) {
            const transform& world = body().world();
            made.place = world(made.place);
            made.speed = world.direction(made.speed);
            made.diameter *= world.scale().y;
        }
        flying_.push_back(made);
    }
}

void particles::advance(float in_seconds) {
    // Must be in the same space as the speeds.
    vec2 gravity = source_.stays ? body().world().direction(source_.gravity) : source_.gravity;
    // Exponential decay makes the drag independent of the frame rate: two steps of half the length
    // keep as much speed as one.
    float kept_speed = std::exp(-source_.drag * in_seconds);
    for (auto& each : flying_) {
        each.age += in_seconds;
        each.speed = (each.speed + gravity * in_seconds) * kept_speed;
        each.place += each.speed * in_seconds;
        each.turn += each.spin * in_seconds;
    }
    // Comes before emission, so that new particles start at age 0 and aren't moved in their first
    // step.
    std::erase_if(flying_, [](const particle& each) { return each.age >= each.life; });

    if (!is_playing_) return;
    time_ += in_seconds;
    if (time_ < 0) return;
    // The flag is set on the first step of a loop, so the burst comes once for each.
    if (!std::exchange(is_in_round_, true)) emit(source_.burst, {});
    // In the frame that ends the delay, only the time after it counts. From -0.01, a step of 0.03
    // earns 0.02 seconds of emission.
    owed_ += source_.rate * std::min(in_seconds, time_);
    auto due = std::floor(owed_);
    // Keeps the fraction, so that low rates still emit. At 0.8 particles a frame, the first frame
    // emits none and keeps 0.8; the second reaches 1.6, emits one and keeps 0.6.
    owed_ -= due;
    emit(static_cast<int>(due), {});
    if (time_ < source_.duration) return;
    // A looping emitter goes on from time 0, not from the negative delay, so the delay applies
    // only to the first loop. Clearing the flag lets the next step emit the burst again.
    is_playing_ = source_.loops;
    is_in_round_ = false;
    time_ = 0;
}

void particles::update() {
    if (!is_playing_ && flying_.empty()) return;
    // The speed factor applies to game time alone, so real-time emitters ignore set_speed.
    float passed = source_.real_time ? clocks::real_frame_time() : clocks::frame_time() * speed_;
    // When no time has passed, nothing moves and no repaint is needed.
    if (passed <= 0) return;
    advance(passed);
    repaint();
}

void particles::paint(painter& p) {
    // Undoes the node's world transform for particles kept in world space, because quads are given
    // in the node's space.
    transform to_own = source_.stays ? body().world().inverse() : transform{};
    for (auto& each : flying_) {
        float part = each.age / each.life;
        auto mix = [](auto a, auto b, float k) {
            if constexpr (std::is_same_v<decltype(a), color>)
                return a.mixed(b, k);
            else
                return a + (b - a) * k;
        };
        float diameter = each.diameter * value_over_life(source_.growth, part, 1.0f, mix);
        // Growth may shrink a particle to nothing before its life ends.
        if (diameter <= 0) continue;
        quad seen{.place = to_own * transform::made(each.place, {0, 0, each.turn}, {1, 1}),
                  .fill = value_over_life(source_.colors, part, color{}, mix),
                  .light = source_.light};
        vec2 size{diameter, diameter};
        const sprite* shown =
            source_.sprites.empty() ? nullptr : source_.sprites[static_cast<size_t>(each.which)];
        if (shown) {
            // Scales the longer side to the diameter and keeps the proportions: a sprite of 64 by
            // 32 with diameter 16 becomes 16 by 8. The 1 guards against an empty sprite.
            size = shown->size * (diameter / std::max({shown->size.x, shown->size.y, 1.0f}));
            seen.what = quad::kind::PICTURE;
            seen.shown = shown->pixels;
        } else {
            // Half the diameter as radius makes the square box a round dot.
            seen.radius = diameter / 2;
            seen.softness = diameter / 2 * source_.softness;
        }
        seen.box = {-size.x / 2, -size.y / 2, size.x, size.y};
        if (shown) seen.box = shown->place_in(seen.box);
        p.add(seen);
    }
}
