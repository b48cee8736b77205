#pragma once
#include <array>
#include <string_view>

#include "engine/base/ref.h"

class component;
class node;

// A value of a node, or of a component on it, that motion can change. Tweens and clips share them.
struct movable {
    // What the value of a clip does to the one that the thing has at rest.
    enum class mode : int { ADDED, TIMES, SET };

    std::string_view name;  // in clips; empty for what only tweens use
    int size;               // how many numbers it has, 4 at most
    mode about_rest;
    // What carries it: the given component where that has it, else the node or the first fitting one on it.
    referable* (*carrier)(node& in_node, component* in_given);
    void (*read)(const referable& in_carrier, float* out);
    void (*write)(referable& in_carrier, const float* in_value);

    static const movable* find(std::string_view in_name);  // null for none
    static const movable POSITION, WORLD_POSITION, ANCHORED_POSITION, SCALE, ANGLE, ANGLES, ALPHA, TINT,
        TINT_ALPHA;
};

// One value of one thing that is moved about its rest: the place, size or colour that others gave it, also
// while it moves.
class rested {
  public:
    rested() = default;
    rested(const movable& in_what, referable& in_carrier) : what_(&in_what), carrier_(&in_carrier) {}

    bool is_of(const movable& in_what, const referable* in_carrier) const;
    void put(const float* in_value);
    void leave();  // back to rest

  private:
    std::array<float, 4> origin() const;
    void read(float* out) const;
    void write(const float* in_value);
    bool is_as_put(const float* in_now) const;

    const movable* what_ = nullptr;
    ref<referable> carrier_;
    bool is_moved_ = false;
    float rest_[4] = {};
    float put_[4] = {};  // as the thing holds it
};
