/*
 * Reduces each overlap test to a point against a simpler shape. Two circles become a point and a
 * circle with both radii added, a rectangle is replaced by its point nearest to the circle, and a
 * sector is tried at its tip, then its inside, then its edges. The point test is strict, so
 * circles that only touch don't overlap.
 */
#include "game/core/numbers/util_collision.h"

#include <algorithm>

namespace util_collision {

using lib_area::circle;

namespace {
float dot(vec2 a, vec2 b) { return a.x * b.x + a.y * b.y; }
// Positive when b lies counter-clockwise from a, by less than a half turn.
float cross(vec2 a, vec2 b) { return a.x * b.y - a.y * b.x; }
}  // namespace

bool is_collision_for_attack(const area& in_rect, const circle& in_circle, bool in_check_x) {
    if (in_circle.radius <= 0) return false;
    area reach = in_rect.grown(in_circle.radius);
    // Without the check, x is set to the rectangle's own left edge, which always passes, so height
    // alone decides.
    return is_inside({in_check_x ? in_circle.pos.x : reach.x, in_circle.pos.y}, reach);
}

bool is_collision(vec2 in_point, const circle& in_circle) {
    vec2 off = in_point - in_circle.pos;
    return in_circle.radius > 0 && dot(off, off) < in_circle.radius * in_circle.radius;
}

bool is_collision(const circle& a, const circle& b) {
    return a.radius > 0 && b.radius > 0 && is_collision(a.pos, {b.pos, a.radius + b.radius});
}

bool is_collision(const area& in_rect, const circle& in_circle) {
    // A centre within the rectangle is its own nearest point, so the offset is zero and any
    // positive radius hits.
    vec2 nearest = {std::clamp(in_circle.pos.x, in_rect.x, in_rect.right()),
                    std::clamp(in_circle.pos.y, in_rect.y, in_rect.top())};
    vec2 off = in_circle.pos - nearest;
    // Touching an edge counts; touching a corner doesn't.
    bool touches_edge = off.x * off.y == 0 && off.length() == in_circle.radius;
    return in_circle.radius > 0 && (touches_edge || is_collision(nearest, in_circle));
}

bool is_collision(const circle& in_circle, const lib_area::circular_sector& in_sector) {
    if (in_circle.radius <= 0 || in_sector.radius <= 0) return false;
    if (is_collision(in_sector.pos, in_circle)) return true;
    if (cross(in_sector.v1, in_sector.v2) <= 0) return false;
    vec2 center = in_circle.pos - in_sector.pos;
    // Between the two edges only the arc limits the reach, so comparing distances is enough.
    if (cross(in_sector.v1, center) >= 0 && cross(center, in_sector.v2) >= 0)
        return center.length() <= in_circle.radius + in_sector.radius;
    // Outside the sector, only its two edges can be hit.
    for (vec2 edge : {in_sector.v1, in_sector.v2}) {
        // Finds the point of the edge nearest to the circle. For edge (4, 0) and centre (6, 1) the
        // ratio 24 / 16 is clamped to 1, the far end.
        float at = std::clamp(dot(center, edge) / dot(edge, edge), 0.0f, 1.0f);
        if (is_collision(edge * at, circle{center, in_circle.radius})) return true;
    }
    return false;
}

}  // namespace util_collision
