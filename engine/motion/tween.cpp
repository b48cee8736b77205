/*
 * Runs property animations, and sequences of them, from one shared pool of items. A handle holds a
 * slot and an id, and each option finds its item through get() and changes it there. Once a frame,
 * update() advances the lone tweens and the sequences with put(), which calls begin() at the
 * start, picks the loop, then shows a value or passes the time on to the steps. Ending takes two
 * stages: finish() marks an item as over and calls on_stop, and update() releases it later, so
 * that a callback can stop a tween that is still on the call stack.
 */
#include "engine/motion/tween.h"

#include <algorithm>
#include <deque>
#include <limits>

#include "engine/base/block_pool.h"
#include "engine/base/clocks.h"
#include "engine/base/log.h"
#include "engine/motion/movable.h"
#include "engine/scene/rectangle.h"

struct tween::item {
    // PAUSE shows nothing and only takes up time; call() uses it as a step of zero length that
    // carries an on_end.
    enum class kind : uint8_t { PAUSE, VALUE, NUMBER, PATH, PUNCH, SHAKE, SEQUENCE };

    struct handler {
        ref<owner> owned_by;
        std::function<void()> call;

        // True once a callback is set but its owner is gone. is_alive() then reports the whole
        // tween as dead.
        bool is_orphan() const { return call && !owned_by; }
    };
    struct path_point {
        vec2 place;
        float way;  // path length up to this point
    };

    int64_t id = 0;
    int place = -1;  // in the pool
    kind what = kind::PAUSE;
    bool is_over = false;
    item* parent = nullptr;  // the sequence that drives it; null if it runs alone

    // ---- target
    ref<referable> given, carrier;
    ref<node> body;
    const movable* value = nullptr;
    // The two ends for VALUE and NUMBER. For PUNCH and SHAKE, `to` holds the strength of the swing
    // instead.
    float from[4] = {}, to[4] = {};
    // One bit for each component; 15 is all four. Newer tweens clear bits here, so this can drop
    // to 0 while the tween still runs for its callbacks.
    int axes = 15;
    bool is_short_way = false;
    std::function<void(float)> set;
    std::vector<path_point> path;
    rested swinging;
    float vibrato = 10, elasticity = 1, randomness = 90;
    bool is_steady = false;

    // ---- when
    double seconds = 0;  // of one loop; a double, so that the steps of a sequence add up to its end
    float delay = 0;
    int times = 1;
    bool turns_back = false;
    ::ease way = ease::OUT_QUAD;
    float overshoot = EASE_OVERSHOOT;
    float speed = 1;
    bool is_real_time = false;
    int64_t born = 0;        // the frame
    double time = -1;        // since its start, including the delay
    bool has_from = false;   // the start value has been captured
    bool has_begun = false;  // in this loop of its sequence
    bool is_completing = false;
    int64_t round = 0;

    // ---- of a sequence
    pooled_vector<item*> steps;  // sorted by start time
    double start = 0;            // of a step, in its sequence
    double at = -1;              // the sequence's time within its loop

    handler on_start, on_step, on_end, on_stop;

    // Zero seconds forever doesn't count as endless, so such a tween ends right after its delay.
    bool is_endless() const { return times == FOREVER && seconds > 0; }
    double length() const {
        // The delay counts once, not in each loop: a delay of 0.1 and 3 loops of 0.2 seconds give
        // 0.7. repeat(0) still plays once.
        return is_endless() ? std::numeric_limits<double>::infinity() : delay + seconds * std::max(times, 1);
    }

    bool is_alive() const;
    bool is_of(const tween_target& in_what) const;  // true for it or one of its steps
    tween handle() const;
    void notify(handler& in_handler);

    void put(double in_time);
    void begin();
    void supersede_earlier();
    void show(float in_part);
    void show_swing(float in_part);
    void lay_path();
    void put_steps(double in_at);
    void rewind();
    void finish();
};

struct tween::state {
    std::deque<item> pool;  // a deque, so that callbacks can start tweens without moving this one
    std::vector<int> free;
    std::vector<item*> running;  // without the steps of sequences, in the order of their start
    int64_t last_id = 0;
    bool is_updating = false;
};

// Allocated once and never deleted, so that code that runs during program exit can still reach it.
tween::state& tween::all() {
    static auto& one = *new state;
    return one;
}

tween tween::item::handle() const {
    tween made;
    made.place_ = place;
    made.id_ = id;
    return made;
}

// ---- starting

tween tween::start(tween_target in_what, float in_seconds) {
    // Takes a free slot or grows the pool by one. Ids count up from 1 and aren't reused with the
    // slot, which is how get() tells a new item from the one that an old handle meant.
    auto& now = all();
    if (now.free.empty()) {
        now.free.push_back(static_cast<int>(now.pool.size()));
        now.pool.emplace_back();
    }
    int place = now.free.back();
    now.free.pop_back();
    item& made = now.pool[static_cast<size_t>(place)];
    made.id = ++now.last_id;
    made.place = place;
    made.given = in_what.given_;
    made.body = in_what.node_;
    made.seconds = std::max(in_seconds, 0.0f);
    made.born = clocks::frame();
    now.running.push_back(&made);
    return made.handle();
}

tween tween::start(tween_target in_what, const movable& in_value, std::initializer_list<float> in_to,
                   float in_seconds) {
    referable* carrier = in_what.node_ ? in_value.carrier(*in_what.node_, in_what.component_) : nullptr;
    // Without a carrier nothing starts and the handle is empty. Options on an empty handle do
    // nothing, so callers can chain them without a check.
    if (!carrier) return {};
    tween started = start(in_what, in_seconds);
    item& made = *started.get();
    made.what = item::kind::VALUE;
    made.value = &in_value;
    made.carrier = carrier;
    std::copy(in_to.begin(), in_to.end(), made.to);
    return started;
}

tween tween::move(tween_target in_what, vec2 in_to, float in_seconds) {
    // A rectangle moves relative to its anchors, so that a resize of its parent takes the path along.
    if (const node* moved = in_what.node_; moved && moved->rect()) {
        // With a position of 300 and an anchored position of 50 the anchor is at 250, so a move to
        // 400 becomes an anchored move to 150.
        const vec2 anchor = moved->position() - moved->rect()->anchored_position();
        return move_anchored(in_what, in_to - anchor, in_seconds);
    }
    return start(in_what, movable::POSITION, {in_to.x, in_to.y}, in_seconds);
}
tween tween::move_world(tween_target in_what, vec2 in_to, float in_seconds) {
    return start(in_what, movable::WORLD_POSITION, {in_to.x, in_to.y}, in_seconds);
}
tween tween::move_anchored(tween_target in_what, vec2 in_to, float in_seconds) {
    return start(in_what, movable::ANCHORED_POSITION, {in_to.x, in_to.y}, in_seconds);
}
tween tween::path(tween_target in_what, std::vector<vec2> in_points, float in_seconds) {
    // Starts as a plain value tween to find the carrier, then changes its kind. The lengths stay 0
    // until lay_path() measures the curve from where the target is when the tween begins.
    tween started = start(in_what, movable::WORLD_POSITION, {}, in_seconds);
    if (item* made = started.get()) {
        made->what = item::kind::PATH;
        for (vec2 each : in_points) made->path.push_back({each, 0});
    }
    return started;
}
tween tween::scale(tween_target in_what, vec2 in_to, float in_seconds) {
    return start(in_what, movable::SCALE, {in_to.x, in_to.y}, in_seconds);
}
tween tween::scale(tween_target in_what, float in_to, float in_seconds) {
    return scale(in_what, vec2{in_to, in_to}, in_seconds);
}
tween tween::turn(tween_target in_what, float in_degrees, float in_seconds) {
    return start(in_what, movable::ANGLE, {in_degrees}, in_seconds);
}
tween tween::turn(tween_target in_what, vec3 in_degrees, float in_seconds) {
    return start(in_what, movable::ANGLES, {in_degrees.x, in_degrees.y, in_degrees.z}, in_seconds);
}
tween tween::fade(tween_target in_what, float in_alpha, float in_seconds) {
    return start(in_what, movable::ALPHA, {in_alpha}, in_seconds);
}
tween tween::alpha(tween_target in_what, float in_alpha, float in_seconds) {
    return start(in_what, movable::TINT_ALPHA, {in_alpha}, in_seconds);
}
tween tween::tint(tween_target in_what, color in_to, float in_seconds) {
    return start(in_what, movable::TINT, {in_to.r, in_to.g, in_to.b, in_to.a}, in_seconds);
}
tween tween::value(tween_target in_what, std::string_view in_name, float in_to, float in_seconds) {
    const movable* found = movable::find(in_name);
    // Fills all four components, as the size of the property isn't looked at here; show() uses
    // only as many as it has.
    if (found) return start(in_what, *found, {in_to, in_to, in_to, in_to}, in_seconds);
    log_error("tween", "unknown property '{}'", in_name);
    return {};
}

tween tween::number(tween_target in_owner, float in_from, float in_to, float in_seconds,
                    std::function<void(float)> in_set) {
    if (!in_owner.given_ || !in_set) return {};
    tween started = start(in_owner, in_seconds);
    item& made = *started.get();
    made.what = item::kind::NUMBER;
    made.from[0] = in_from;
    made.to[0] = in_to;
    made.set = std::move(in_set);
    return started;
}

tween tween::punch(tween_target in_what, vec2 in_scale, float in_seconds) {
    tween started = start(in_what, movable::SCALE, {in_scale.x, in_scale.y}, in_seconds);
    if (item* made = started.get()) made->what = item::kind::PUNCH;
    return started;
}
tween tween::punch(tween_target in_what, float in_scale, float in_seconds) {
    return punch(in_what, vec2{in_scale, in_scale}, in_seconds);
}
tween tween::shake(tween_target in_what, vec2 in_strength, float in_seconds) {
    tween started = start(in_what, movable::POSITION, {in_strength.x, in_strength.y}, in_seconds);
    if (item* made = started.get()) made->what = item::kind::SHAKE;
    return started;
}
tween tween::shake(tween_target in_what, float in_strength, float in_seconds) {
    return shake(in_what, vec2{in_strength, in_strength}, in_seconds);
}
tween tween::shake_angle(tween_target in_what, float in_degrees, float in_seconds) {
    tween started = start(in_what, movable::ANGLE, {in_degrees}, in_seconds);
    if (item* made = started.get()) made->what = item::kind::SHAKE;
    return started;
}

// ---- sequences

tween tween::sequence() {
    // A sequence has no target of its own: is_alive() and is_of() judge it by its steps.
    tween started = start(static_cast<node*>(nullptr), 0);
    started.get()->what = item::kind::SEQUENCE;
    return started;
}

tween tween::append(tween in_step) const {
    item* parent = get();
    item* step = in_step.get();
    // A step for a sequence that is gone is stopped; otherwise it would run on its own.
    if (!parent) in_step.stop();
    if (!parent || !step || parent == step) return *this;
    step->parent = parent;
    step->start = parent->seconds;
    parent->steps.push_back(step);
    // The length is taken now, so a delay or repeat set on the step afterwards doesn't move the
    // steps behind it. An endless step counts as its delay and one loop. The step's speed and
    // real_time have no effect, because the sequence sets its time.
    parent->seconds += step->is_endless() ? step->delay + step->seconds : step->length();
    return *this;
}

tween tween::join(tween in_step) const {
    item* parent = get();
    if (!parent || parent->steps.empty()) return append(in_step);
    // Moves the end back to the start of the last step, so that append() places the new one there.
    // If the last step runs from 0.5 to 0.7, a joined step of 0.1 starts at 0.5 and leaves the end
    // at 0.6, which the maximum puts back to 0.7. This also restores the end when append() adds
    // nothing. Starts never decrease, which keeps the steps sorted for put_steps().
    double end = std::exchange(parent->seconds, parent->steps.back()->start);
    append(in_step);
    parent->seconds = std::max(parent->seconds, end);
    return *this;
}

tween tween::wait(float in_seconds) const {
    if (item* parent = get()) parent->seconds += std::max(in_seconds, 0.0f);
    return *this;
}

tween tween::call(owner& in_owner, std::function<void()> in_call) const {
    // put() reaches the end of a zero-length step as soon as it starts it, so the call runs when
    // the sequence gets here.
    return append(start(&in_owner, 0).on_end(in_owner, std::move(in_call)));
}

// ---- options

tween::item* tween::get() const {
    // An empty handle has place -1, which becomes the largest size_t and fails this test too.
    if (static_cast<size_t>(place_) >= all().pool.size()) return nullptr;  // none, or from before clear()
    item& found = all().pool[static_cast<size_t>(place_)];
    return found.id == id_ && !found.is_over ? &found : nullptr;
}

tween tween::ease(::ease in_ease, float in_overshoot) const {
    if (item* it = get()) it->way = in_ease, it->overshoot = in_overshoot;
    return *this;
}
tween tween::delay(float in_seconds) const {
    if (item* it = get()) it->delay = std::max(in_seconds, 0.0f);
    return *this;
}
tween tween::repeat(int in_times) const {
    if (item* it = get()) it->times = in_times;
    return *this;
}
tween tween::back_and_forth() const {
    if (item* it = get()) it->turns_back = true;
    return *this;
}
tween tween::real_time() const {
    if (item* it = get()) it->is_real_time = true;
    return *this;
}
tween tween::speed(float in_factor) const {
    if (item* it = get()) it->speed = std::max(in_factor, 0.0f);
    return *this;
}
tween tween::only(int in_axes) const {
    if (item* it = get()) it->axes = in_axes;
    return *this;
}
tween tween::short_way() const {
    if (item* it = get()) it->is_short_way = true;
    return *this;
}
tween tween::vibrato(float in_a_second) const {
    if (item* it = get()) it->vibrato = in_a_second;
    return *this;
}
tween tween::elasticity(float in_part) const {
    if (item* it = get()) it->elasticity = in_part;
    return *this;
}
tween tween::randomness(float in_degrees) const {
    if (item* it = get()) it->randomness = in_degrees;
    return *this;
}
tween tween::steady() const {
    if (item* it = get()) it->is_steady = true;
    return *this;
}
tween tween::on_start(owner& in_owner, std::function<void()> in_call) const {
    if (item* it = get()) it->on_start = {&in_owner, std::move(in_call)};
    return *this;
}
tween tween::on_step(owner& in_owner, std::function<void()> in_call) const {
    if (item* it = get()) it->on_step = {&in_owner, std::move(in_call)};
    return *this;
}
tween tween::on_end(owner& in_owner, std::function<void()> in_call) const {
    if (item* it = get()) it->on_end = {&in_owner, std::move(in_call)};
    return *this;
}
tween tween::on_stop(owner& in_owner, std::function<void()> in_call) const {
    if (item* it = get()) it->on_stop = {&in_owner, std::move(in_call)};
    return *this;
}

// ---- updating

bool tween::item::is_alive() const {
    if (on_start.is_orphan() || on_step.is_orphan() || on_end.is_orphan() || on_stop.is_orphan())
        return false;
    // An empty sequence counts as alive. One with steps lives as long as one of them does; put()
    // skips the dead ones.
    if (what == kind::SEQUENCE) {
        return steps.empty() ||
               std::any_of(steps.begin(), steps.end(), [](item* each) { return each->is_alive(); });
    }
    return given && (!value || carrier);
}

bool tween::item::is_of(const tween_target& in_what) const {
    // Sequences have a null `given`, so a null target must be turned away before the comparison
    // below.
    if (is_over || !in_what.given_) return false;
    // A node also matches the tweens of its components through `body`, but a component matches
    // only its own.
    bool is_whole_node = !in_what.component_ && in_what.node_;
    return given == in_what.given_ || (is_whole_node && body == in_what.node_) ||
           std::any_of(steps.begin(), steps.end(), [&](item* each) { return each->is_of(in_what); });
}

void tween::item::notify(handler& in_handler) {
    if (in_handler.call && in_handler.owned_by) in_handler.call();
}

// Seeks to a time, also backwards as a step of a yoyo sequence. Any callback may stop the tween.
void tween::item::put(double in_time) {
    // An unchanged time returns here, so on_step isn't called while the clock stands still.
    if (in_time == time || is_over || !is_alive()) return;
    bool is_forward = in_time > time;
    time = in_time;
    double run = time - delay;
    // Still in the delay: the start value must not be captured yet.
    if (run < 0 && !has_begun) return;
    if (!has_begun) {
        has_begun = true;
        begin();
        if (is_over || !is_alive()) return;
    }

    run = std::max(run, 0.0);
    // Finds the loop and the time within it. With loops of 0.5, a delay of 0.2 and a time of 1.0,
    // the run is 0.8: loop 1, at 0.3. If it turns back, the odd loop 1 plays in reverse, at 0.2.
    int64_t now = seconds > 0 ? static_cast<int64_t>(run / seconds) : 0;
    // At the exact end the division gives one loop too many, so the last loop is kept and shown at
    // its full length.
    if (!is_endless()) now = std::min<int64_t>(now, std::max(times, 1) - 1);
    double within = std::min(run - static_cast<double>(now) * seconds, seconds);
    auto place_in_round = [&](double in_at) {
        return turns_back && round % 2 == 1 ? seconds - in_at : in_at;
    };
    // A long frame can skip whole loops. A sequence still plays each of them to its end, so that
    // no callback of its steps is lost; other kinds just jump to the current loop.
    for (; round < now && !is_over; ++round) {
        if (what != kind::SEQUENCE) continue;
        put_steps(place_in_round(seconds));
        // A sequence that turns back needs no rewind, because its next loop starts where this one
        // ended.
        if (!turns_back) rewind();
    }
    round = now;
    double at_now = place_in_round(within);
    if (what == kind::SEQUENCE)
        put_steps(at_now);
    else
        show(seconds > 0 ? static_cast<float>(at_now / seconds) : 1);

    // Lets begin() run again on the next pass, with on_start, while has_from keeps the first start
    // value.
    if (time < delay) has_begun = false;  // rewound past its start
    if (!is_over) notify(on_step);
    if (!is_over && is_forward && time >= length()) notify(on_end);
}

void tween::item::begin() {
    // Captured once, so that the loops of a sequence replay from the same values.
    if (!std::exchange(has_from, true)) {
        if (what == kind::PATH) lay_path();
        if (what == kind::VALUE) value->read(*carrier, from);
        for (int i = 0; is_short_way && value && i < value->size; ++i)
            to[i] = from[i] + std::remainder(to[i] - from[i], 360.0f);
    }
    supersede_earlier();
    // Comes after supersede_earlier(), which would otherwise drop this swing along with the older
    // ones.
    if (what == kind::PUNCH || what == kind::SHAKE) swinging = {*value, *carrier};
    notify(on_start);
}

// Earlier tweens of the same property stop writing it; their time and callbacks continue.
void tween::item::supersede_earlier() {
    if (!value) return;
    auto& pool = all().pool;
    // Steps of one sequence must not disable each other, since it replays them in later loops;
    // hence the comparison of the outermost parents.
    auto top = [](const item* in_step) {
        while (in_step->parent) in_step = in_step->parent;
        return in_step;
    };
    bool is_swing = what == kind::PUNCH || what == kind::SHAKE;
    for (size_t i = 0, end = pool.size(); i < end; ++i) {
        item& each = pool[i];
        bool swings_it = each.swinging.is_of(*value, carrier.get());
        // A new swing ends the older swings of the property, but plain tweens and swings leave
        // each other alone.
        if (is_swing) {
            if (swings_it) each.swinging.leave(), each.swinging = {}, each.axes = 0;
        } else if (!swings_it && each.has_begun && each.value == value && each.carrier == carrier &&
                   top(&each) != top(this)) {
            // Takes away only the shared components: a newer only(Y) turns 15 into 13, and the
            // older tween keeps moving X. Tweens that haven't begun are spared, as they will be
            // the later ones when they begin.
            each.axes &= ~axes;
        }
    }
}

void tween::item::show(float in_part) {
    // A shake isn't eased as a whole; show_swing() eases between its turning points.
    float part = what == kind::SHAKE ? in_part : eased(way, in_part, overshoot);
    switch (what) {
        case kind::VALUE: {
            float now[4];
            // Reads the current value first, so that components outside `axes` are written back as
            // other code left them.
            value->read(*carrier, now);
            for (int i = 0; i < value->size; ++i) {
                // Uses `to` itself at the end, so that rounding can't leave the value slightly
                // off.
                if (axes & 1 << i) now[i] = part == 1 ? to[i] : from[i] + (to[i] - from[i]) * part;
            }
            value->write(*carrier, now);
            break;
        }
        case kind::NUMBER: set(part == 1 ? to[0] : from[0] + (to[0] - from[0]) * part); break;
        case kind::PATH: {
            // Looks the place up by distance, which gives constant speed along the curve before
            // easing. An ease that overshoots continues the first or last segment in a straight
            // line.
            float way_done = part * path.back().way;
            size_t next = 1;
            while (next + 1 < path.size() && path[next].way < way_done) ++next;
            const path_point &a = path[next - 1], &b = path[next];
            float between = b.way > a.way ? (way_done - a.way) / (b.way - a.way) : 1;
            vec2 place = a.place + (b.place - a.place) * between;
            float now[] = {place.x, place.y};
            if (axes) value->write(*carrier, now);
            break;
        }
        case kind::PUNCH:
        case kind::SHAKE: show_swing(part); break;
        default: break;
    }
}

// Samples a smooth curve through the points into segments, so that it can be measured.
void tween::item::lay_path() {
    constexpr int PIECES = 10;
    float here[2];
    value->read(*carrier, here);
    std::vector<vec2> through{{here[0], here[1]}};
    for (auto& each : path) through.push_back(each.place);

    path.assign(1, {through[0], 0});
    for (size_t i = 0; i + 1 < through.size(); ++i) {
        vec2 a = through[i], b = through[i + 1];
        // The curve is a Catmull-Rom spline, which needs a neighbour on both sides of each
        // segment. At the two ends the missing one is mirrored: for a at 0 and b at 10 it lies at
        // -10.
        vec2 before = i > 0 ? through[i - 1] : a * 2 - b;
        vec2 after = i + 2 < through.size() ? through[i + 2] : b * 2 - a;
        for (int piece = 1; piece <= PIECES; ++piece) {
            float t = static_cast<float>(piece) / PIECES;
            vec2 place = (a * 2 + (b - before) * t + (before * 2 - a * 5 + b * 4 - after) * (t * t) +
                          (a * 3 - before - b * 3 + after) * (t * t * t)) *
                         0.5f;
            path.push_back({place, path.back().way + (place - path.back().place).length()});
        }
    }
    // show() needs at least two points, so a path without points gets its start twice and stays
    // there.
    if (path.size() == 1) path.push_back(path[0]);
}

namespace {
// Deterministic noise from -1 to 1 that doesn't use the game's RNG.
float tween_noise(int64_t in_id, int64_t in_swing) {
    auto mixed = static_cast<uint64_t>(in_id * 1'000'003 + in_swing) * 0x9E3779B97F4A7C15u;
    mixed = (mixed ^ mixed >> 30) * 0xBF58476D1CE4E5B9u;
    // The shift leaves 24 bits, so the division gives 0 to just under 2.
    return static_cast<float>((mixed ^ mixed >> 31) >> 40) / static_cast<float>(1 << 23) - 1;
}
}  // namespace

void tween::item::show_swing(float in_part) {
    if (!swinging.is_of(*value, carrier.get())) return;  // replaced by a newer tween
    // At least two swings, so that even a very short shake has a turning point between its resting
    // ends. A vibrato of 10 over 0.5 seconds gives 5.
    float swings = std::max(2.0f, std::round(vibrato * static_cast<float>(seconds)));
    float swing = in_part * swings;
    float within = swing - std::floor(swing);
    auto number = static_cast<int64_t>(swing);
    constexpr float PI = 3.14159265f;

    float by[4] = {};
    if (what == kind::PUNCH) {
        // Each swing is half a sine wave, weaker than the one before; the odd ones go the other
        // way, scaled by elasticity. With 5 swings and a part of 0.3 this is the middle of swing
        // 1: 0.8 * 1 * -1. A strength of 0.2 then gives a factor of 0.84.
        float part =
            (1 - std::floor(swing) / swings) * std::sin(within * PI) * (number % 2 == 0 ? 1 : -elasticity);
        for (int i = 0; i < value->size; ++i) by[i] = 1 + to[i] * (in_part < 1 ? part : 0);
    } else {
        // Swings between turning points on alternating sides.
        auto turning_point = [&](int64_t in_number) {
            auto left = static_cast<float>(in_number) / swings;
            // The first and last points are at rest, so the shake starts and ends without a jump.
            if (in_number == 0 || left >= 1) return vec2{};
            // A property with several components shakes along a line picked from the tween's id; a
            // single one, such as an angle, uses just x. The loop number enters the noise below so
            // that loops differ.
            float line = value->size > 1 ? tween_noise(id, -1) * PI : 0;
            float angle = line + (in_number % 2 == 0 ? PI : 0) +
                          tween_noise(id, in_number + round * 1000) * randomness * PI / 180;
            return vec2{std::cos(angle), std::sin(angle)} * (is_steady ? 1 : 1 - left);
        };
        // With 4 swings, no randomness and a part of 0.375, this is halfway between 0.75 on one
        // side and 0.5 on the other, so 0.125 of the strength.
        vec2 a = turning_point(number), b = turning_point(number + 1);
        vec2 now = a + (b - a) * eased(ease::IN_OUT_SINE, within);
        by[0] = now.x * to[0];
        by[1] = now.y * to[1];
    }
    swinging.put(by);
}

void tween::item::put_steps(double in_at) {
    bool is_forward = in_at > at;
    at = in_at;
    if (is_forward) {
        // Calls every step that has started, each up to its own end; finished ones return at once
        // in put() because their time is unchanged. is_over is tested each time, as a callback may
        // stop the sequence.
        for (size_t i = 0; i < steps.size() && !is_over && steps[i]->start <= in_at; ++i) {
            steps[i]->put(std::min(in_at - steps[i]->start, steps[i]->length()));
        }
    } else {
        // Goes from the last step to the first, so that where steps share a property the earliest
        // one writes last.
        for (size_t i = steps.size(); i-- > 0 && !is_over;) {
            item& each = *steps[i];
            const double within = std::max(in_at - each.start, 0.0);
            // Skips steps that haven't started and those whose end still lies before this time.
            if (each.time < 0 || (within > 0 && within >= each.length())) continue;
            each.put(within);
            // Marks the step as not started, so that it plays again on the way forward. A call
            // step gets here without running its function, which thus fires only going forward.
            if (within == 0) each.time = -1, each.has_begun = false;
        }
    }
}

// Restores the start values in reverse order, for the next loop.
void tween::item::rewind() {
    // After moves from 0 to 100 and on to 200, the second step restores 100 and then the first
    // restores 0; the other order would leave 100.
    for (size_t i = steps.size(); i-- > 0 && !is_over;) {
        item& each = *steps[i];
        if (each.time < 0) continue;
        if (each.what == kind::SEQUENCE)
            each.rewind();
        else if (each.has_begun && each.is_alive())
            each.show(0);
        // Without this reset the steps would count as finished and stay still in the next loop.
        each.time = -1;
        each.has_begun = false;
        each.round = 0;
    }
    at = -1;
}

void tween::item::finish() {
    if (is_over) return;
    // Set before the callbacks, so that a stop() from within them does nothing and on_stop runs
    // once. Steps get their on_stop before the sequence, even those that never started.
    is_over = true;
    swinging.leave();
    for (item* each : steps) each->finish();
    notify(on_stop);
}

bool tween::is_running() const { return get(); }

void tween::stop() const {
    if (item* it = get()) it->finish();
}

void tween::complete() const {
    item* it = get();
    // on_end runs inside put() and may call complete() again; the flag stops that recursion.
    if (!it || std::exchange(it->is_completing, true)) return;
    // Makes the length finite: in round 2 of 0.5 second loops `times` becomes 3, and the tween
    // jumps to 1.5 plus its delay.
    if (it->is_endless()) it->times = static_cast<int>(it->round) + 1;
    it->put(it->length());
    it->finish();
}

struct ::wait tween::operator co_await() const {
    // The condition captures a copy of the handle, so the tween may be released meanwhile. An
    // empty handle counts as finished.
    return until([self = *this] { return !self.is_running(); });
}

// Stopping a step's target stops its whole sequence.

void tween::stop(tween_target in_what) {
    auto& running = all().running;
    // Loops by index up to a fixed end, because callbacks may start tweens, which can reallocate
    // the vector. New tweens aren't affected.
    for (size_t i = 0, end = running.size(); i < end; ++i) {
        if (!running[i]->parent && running[i]->is_of(in_what)) running[i]->finish();
    }
}

void tween::complete(tween_target in_what) {
    auto& running = all().running;
    for (size_t i = 0, end = running.size(); i < end; ++i) {
        if (!running[i]->parent && running[i]->is_of(in_what)) running[i]->handle().complete();
    }
}

void tween::update() {
    auto& now = all();
    // A nested update would release items that the outer loop is still using.
    if (now.is_updating) return;
    now.is_updating = true;
    size_t end = now.running.size();
    for (size_t i = 0; i < end; ++i) {
        item& each = *now.running[i];
        // A step stays in `running` until the end of the first update after it was appended, so it
        // has to be skipped here.
        if (each.is_over || each.parent) continue;
        // A finite tween with no components left runs on for its callbacks, but an endless one
        // would never end.
        bool is_idle = each.is_endless() && each.axes == 0;  // replaced by newer tweens
        if (is_idle || !each.is_alive()) {
            // This still calls on_stop, if the owner of that callback exists.
            each.finish();
            continue;
        }
        float passed = each.is_real_time ? clocks::real_frame_time() : clocks::frame_time();
        // In its first frame a tween without a delay is put at time 0, which captures and shows
        // its start.
        if (each.born == clocks::frame()) passed = 0;
        each.put(std::min(std::max(each.time, 0.0) + passed * each.speed, each.length()));
        if (each.time >= each.length()) each.finish();
    }
    // Has to come before the release below. A sequence releases its own steps, and a finished step
    // still listed here would be released twice, giving its slot to two tweens.
    std::erase_if(now.running, [](item* each) { return each->parent != nullptr; });
    std::erase_if(now.running, [](item* each) { return each->is_over && (release(*each), true); });
    now.is_updating = false;
}

void tween::release(item& in_item) {
    for (item* step : in_item.steps) release(*step);
    // Saved first, because the reset clears it. The reset also sets the id to 0, which makes old
    // handles invalid, and drops the callbacks with what they captured.
    int place = in_item.place;
    in_item = {};
    all().free.push_back(place);
}

void tween::clear() {
    int64_t last_id = all().last_id;
    // Drops everything without calling on_stop. It must not run inside a tween's callback, since
    // put() would go on with an item that no longer exists.
    all() = {};
    all().last_id = last_id;  // invalidates old handles
}
