/*
 * Describes animatable properties as sets of function pointers and animates them relative to a
 * rest value. A movable finds the object that carries its property, then reads or writes it as up
 * to four floats. rested ties one movable to one such object: put() learns the rest value,
 * combines it with the animated one, writes the result and remembers what reads back. Comparing
 * that with the next reading shows whether other code has changed the property since. leave()
 * writes the rest value back.
 */
#include "engine/motion/movable.h"

#include <algorithm>

#include "engine/render/drawable.h"
#include "engine/render/group.h"
#include "engine/render/picture.h"
#include "engine/scene/rectangle.h"

namespace {

using mode = movable::mode;

// The cast isn't checked: the read and write functions of a movable must name the type that its
// carrier function returns.
template <class T>
const T& carried(const referable& in_carrier) {
    return static_cast<const T&>(in_carrier);
}
template <class T>
T& carried(referable& in_carrier) {
    return static_cast<T&>(in_carrier);
}
void write_numbers(vec2 in_value, float* out) { out[0] = in_value.x, out[1] = in_value.y; }
void write_numbers(vec3 in_value, float* out) {
    out[0] = in_value.x, out[1] = in_value.y, out[2] = in_value.z;
}
void write_numbers(const color& in_value, float* out) {
    out[0] = in_value.r, out[1] = in_value.g, out[2] = in_value.b, out[3] = in_value.a;
}

// ---- property targets

referable* moved_node(node& in_node, component*) { return &in_node; }

// A given component of another type is passed over, and the node is asked for its own T.
template <class T>
referable* moved_component(node& in_node, component* in_given) {
    if (auto* given = dynamic_cast<T*>(in_given)) return given;
    return in_node.get<T>();
}

// A fade applies to the node's whole subtree.
referable* faded_group(node& in_node, component*) { return &group::of(in_node); }

// ---- material properties

template <float material::* FIELD>
constexpr movable movable_look(std::string_view in_name) {
    return {in_name,
            1,
            mode::SET,
            moved_component<drawable>,
            [](const referable& c, float* out) { *out = carried<drawable>(c).look().*FIELD; },
            [](referable& c, const float* in) {
                // The look is set as a whole, so the other fields have to be copied along.
                material changed = carried<drawable>(c).look();
                changed.*FIELD = *in;
                carried<drawable>(c).set_look(changed);
            }};
}

}  // namespace

constinit const movable movable::POSITION{
    "position",
    2,
    mode::ADDED,
    moved_node,
    [](const referable& c, float* out) { write_numbers(carried<node>(c).position(), out); },
    [](referable& c, const float* in) { carried<node>(c).set_position({in[0], in[1]}); }};

// Has no name and isn't among the entries that find() searches, so clips can't reach it.
constinit const movable movable::WORLD_POSITION{
    "",
    2,
    mode::SET,
    moved_node,
    [](const referable& c, float* out) { write_numbers(carried<node>(c).world_position(), out); },
    [](referable& c, const float* in) { carried<node>(c).set_world_position({in[0], in[1]}); }};

// Already relative to the anchors, so origin() adds nothing for it.
constinit const movable movable::ANCHORED_POSITION{
    "",
    2,
    mode::ADDED,
    moved_component<rectangle>,
    [](const referable& c, float* out) { write_numbers(carried<rectangle>(c).anchored_position(), out); },
    [](referable& c, const float* in) { carried<rectangle>(c).set_anchored_position({in[0], in[1]}); }};

constinit const movable movable::SCALE{
    "scale",
    2,
    mode::TIMES,
    moved_node,
    [](const referable& c, float* out) { write_numbers(carried<node>(c).scale(), out); },
    [](referable& c, const float* in) { carried<node>(c).set_scale(vec2{in[0], in[1]}); }};

constinit const movable movable::ANGLE{
    "angle",
    1,
    mode::ADDED,
    moved_node,
    [](const referable& c, float* out) { *out = carried<node>(c).angles().z; },
    [](referable& c, const float* in) { carried<node>(c).set_angle(*in); }};

constinit const movable movable::ANGLES{
    "angles",
    3,
    mode::ADDED,
    moved_node,
    [](const referable& c, float* out) { write_numbers(carried<node>(c).angles(), out); },
    [](referable& c, const float* in) { carried<node>(c).set_angles({in[0], in[1], in[2]}); }};

constinit const movable movable::ALPHA{
    "alpha",
    1,
    mode::SET,
    faded_group,
    [](const referable& c, float* out) { *out = carried<group>(c).alpha(); },
    [](referable& c, const float* in) { carried<group>(c).set_alpha(*in); }};

constinit const movable movable::TINT{
    "tint",
    4,
    mode::SET,
    moved_component<drawable>,
    [](const referable& c, float* out) { write_numbers(carried<drawable>(c).tint(), out); },
    [](referable& c, const float* in) { carried<drawable>(c).set_tint({in[0], in[1], in[2], in[3]}); }};

constinit const movable movable::TINT_ALPHA{
    "",
    1,
    mode::SET,
    moved_component<drawable>,
    [](const referable& c, float* out) { *out = carried<drawable>(c).tint().a; },
    [](referable& c, const float* in) { carried<drawable>(c).set_alpha(*in); }};

namespace {

constinit const movable CLIP_MOVABLES[] = {
    movable_look<&material::gray>("gray"),
    movable_look<&material::whiten>("whiten"),
    movable_look<&material::glow>("glow"),
    movable_look<&material::fade>("fade"),
    movable_look<&material::shine>("shine"),
    {"x", 1, mode::ADDED, moved_node,
     [](const referable& c, float* out) { *out = carried<node>(c).position().x; },
     [](referable& c, const float* in) {
         // The other coordinate is read at the moment of writing, so that separate curves for x
         // and y don't undo each other.
         carried<node>(c).set_position({*in, carried<node>(c).position().y});
     }},
    {"y", 1, mode::ADDED, moved_node,
     [](const referable& c, float* out) { *out = carried<node>(c).position().y; },
     [](referable& c, const float* in) {
         carried<node>(c).set_position({carried<node>(c).position().x, *in});
     }},
    {"scale_x", 1, mode::TIMES, moved_node,
     [](const referable& c, float* out) { *out = carried<node>(c).scale().x; },
     [](referable& c, const float* in) {
         carried<node>(c).set_scale(vec2{*in, carried<node>(c).scale().y});
     }},
    {"scale_y", 1, mode::TIMES, moved_node,
     [](const referable& c, float* out) { *out = carried<node>(c).scale().y; },
     [](referable& c, const float* in) {
         carried<node>(c).set_scale(vec2{carried<node>(c).scale().x, *in});
     }},
    {"active", 1, mode::SET, moved_node,
     [](const referable& c, float* out) { *out = carried<node>(c).is_active_self() ? 1.0f : 0.0f; },
     [](referable& c, const float* in) { carried<node>(c).set_active(*in > 0.5f); }},
    {"fill", 1, mode::SET, moved_component<picture>,
     [](const referable& c, float* out) { *out = carried<picture>(c).fill_amount(); },
     [](referable& c, const float* in) { carried<picture>(c).set_fill_amount(*in); }},
};

}  // namespace

// Gives the address of a static entry, which identifies the property in rested::is_of().
const movable* movable::find(std::string_view in_name) {
    for (auto* each : {&POSITION, &SCALE, &ANGLE, &ANGLES, &ALPHA, &TINT}) {
        if (each->name == in_name) return each;
    }
    for (auto& each : CLIP_MOVABLES) {
        if (each.name == in_name) return &each;
    }
    return nullptr;
}

// ---- rest

bool rested::is_of(const movable& in_what, const referable* in_carrier) const {
    // Compares addresses, so "x" and "position" of one node count as different properties.
    return what_ == &in_what && carrier_.get() == in_carrier;
}

// A rectangle's place is kept relative to its anchors, so that it survives a resize of the parent.
std::array<float, 4> rested::origin() const {
    // A node at x 110 with an anchored x of 10 has its anchor at 100. Other properties, and nodes
    // without a rectangle, have an origin of 0. For "y" only the first number is used, as its size
    // is 1.
    const bool is_y = what_->name == "y";
    if (!is_y && what_->name != "x" && what_ != &movable::POSITION) return {};
    const node& moved = carried<node>(*carrier_);
    vec2 anchor = moved.rect() ? moved.position() - moved.rect()->anchored_position() : vec2{};
    return {is_y ? anchor.y : anchor.x, anchor.y};
}

// Needs a carrier, which put() and leave() check for.
void rested::read(float* out) const {
    what_->read(*carrier_, out);
    auto from = origin();
    for (int i = 0; i < what_->size; ++i) out[i] -= from[i];
}

void rested::write(const float* in_value) {
    // The origin is taken afresh: a kept x of 10 is written as 110, or as 160 once the anchor has
    // moved from 100 to 150.
    auto value = origin();
    for (int i = 0; i < what_->size; ++i) value[i] += in_value[i];
    what_->write(*carrier_, value.data());
}

// Each number counts for itself: other code may change x and leave y displaced.
void rested::find_rest() {
    constexpr float ROUNDING = 5e-4f;  // of the conversion to and from the anchors
    float now[4];
    read(now);
    for (int i = 0; i < what_->size; ++i) {
        // With a rest of 10 and 25 put last, reading 25 keeps the rest at 10, but reading 40 makes
        // it 40. Before the first put(), the current value is the rest.
        if (!is_moved_ || std::abs(now[i] - put_[i]) >= ROUNDING) rest_[i] = now[i];
    }
}

void rested::put(const float* in_value) {
    if (!carrier_) return;
    // Must come before the write, which would hide a change made by other code.
    find_rest();
    float now[4] = {};
    for (int i = 0; i < what_->size; ++i)
        now[i] = movable::combined(what_->about_rest, rest_[i], in_value[i]);
    write(now);
    // Writing may run code that destroys the carrier, so it is checked again. The value is read
    // back because it can differ from the one written: 0.3 for "active" reads as 0, and keeping
    // 0.3 would make the next find_rest() see a change by other code.
    if (carrier_) read(put_);
    is_moved_ = true;
}

void rested::leave() {
    // A change made by other code since the last put() becomes the rest value first, so it
    // survives.
    if (carrier_ && is_moved_) find_rest(), write(rest_);
    // A second leave() then does nothing, and the next put() learns the rest value anew.
    is_moved_ = false;
}
