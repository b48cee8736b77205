#pragma once
#include <array>
#include <string_view>

#include "engine/base/ref.h"

class component;
class node;

// An animatable property of a node or a component, shared by tweens and clips.
struct movable {
    // How a clip's value combines with the rest value.
    enum class mode : int { ADDED, TIMES, SET };
    static constexpr float combined(mode in_mode, float in_rest, float in_value) {
        return in_mode == mode::ADDED   ? in_rest + in_value
               : in_mode == mode::TIMES ? in_rest * in_value
                                        : in_value;
    }

    std::string_view name;  // in clips; empty for what only tweens use
    int size;               // number of components, at most 4
    mode about_rest;
    // Finds the object that has the property: the given component, the node, or its first suitable component.
    referable* (*carrier)(node& in_node, component* in_given);
    void (*read)(const referable& in_carrier, float* out);
    void (*write)(referable& in_carrier, const float* in_value);

    static const movable* find(std::string_view in_name);  // null for none
    static const movable POSITION, WORLD_POSITION, ANCHORED_POSITION, SCALE, ANGLE, ANGLES, ALPHA, TINT,
        TINT_ALPHA;
};

// One property of one object, animated relative to its rest value. If other code changes the property during
// the animation, that becomes the new rest value. So two of these on one property would drift away together:
// give one of them a parent node to move.
class rested {
  public:
    rested() = default;
    rested(const movable& in_what, referable& in_carrier) : what_(&in_what), carrier_(&in_carrier) {}

    bool is_of(const movable& in_what, const referable* in_carrier) const;
    void put(const float* in_value);
    void leave();  // back to rest

  private:
    void find_rest();
    std::array<float, 4> origin() const;
    void read(float* out) const;
    void write(const float* in_value);

    const movable* what_ = nullptr;
    ref<referable> carrier_;
    bool is_moved_ = false;
    float rest_[4] = {};
    float put_[4] = {};  // the last value written, as read back
};
