/*
 * Splits a path into steps and narrows a list of nodes step by step, starting from the two scene
 * roots. Each step searches below the nodes that the step before it found. Touch checks go on from
 * there: they take a node's centre on the screen and ask the pointers what a finger there would
 * hit. The tree is read afresh on each call and nothing is cached, so a returned pointer is good
 * only while its node lives.
 */
#include "engine/host/live_path.h"

#include <charconv>

#include "engine/base/format_text.h"
#include "engine/render/camera.h"
#include "engine/render/canvas.h"
#include "engine/render/group.h"
#include "engine/render/renderer.h"
#include "engine/scene/node.h"
#include "engine/scene/rectangle.h"
#include "engine/scene/scenes.h"
#include "engine/ui/pointers.h"
#include "engine/ui/press_target.h"

namespace {

struct path_step {
    std::string name;
    int which = -1;  // -1: all of them
    bool is_text = false;
};

// Cuts one step off the front in each round. For row#2/"Level up" the first round takes "row",
// reads 2 after the # and drops the slash; the second takes the quoted text. Between quotes, / and
// # are ordinary characters. The std::min calls turn "not found" into the rest of the path, so a
// missing closing quote ends at the end.
std::vector<path_step> steps_of(std::string_view in_path) {
    std::vector<path_step> steps;
    while (!in_path.empty()) {
        path_step step;
        step.is_text = in_path[0] == '"';
        if (step.is_text) in_path.remove_prefix(1);
        size_t end = std::min(in_path.find_first_of(step.is_text ? "\"" : "/#"), in_path.size());
        step.name = in_path.substr(0, end);
        in_path.remove_prefix(std::min(end + (step.is_text ? 1 : 0), in_path.size()));
        // If no number follows the #, which stays -1 and the step keeps all its matches.
        if (in_path.starts_with('#'))
            std::from_chars(in_path.data() + 1, in_path.data() + in_path.size(), step.which);
        in_path.remove_prefix(std::min(in_path.find('/'), in_path.size()));
        if (in_path.starts_with('/')) in_path.remove_prefix(1);
        steps.push_back(std::move(step));
    }
    return steps;
}

bool has_own_text(const node& in_node, std::string_view in_text) {
    return std::any_of(in_node.components().begin(), in_node.components().end(),
                       [&](component* each) { return each->readable_text() == in_text; });
}

// Tests the nodes below in_top, not in_top itself, parents before their children. An inactive node
// hides its whole subtree. A match is searched further too, so nested nodes of one name are all
// found; "*" stays on the first level.
void collect(const node& in_top, const path_step& in_step, std::vector<node*>& out) {
    for (node* each : in_top.children()) {
        if (!each->is_active()) continue;
        if (in_step.name == "*" ||
            (in_step.is_text ? has_own_text(*each, in_step.name) : each->name() == in_step.name))
            out.push_back(each);
        if (in_step.name != "*") collect(*each, in_step, out);
    }
}

// The node itself or the nearest one above it with a press_target; null if there is none.
const node* pressed_by_touch_on(const node* in_node) {
    while (in_node && !in_node->get<press_target>()) in_node = in_node->parent();
    return in_node;
}

// Empty if nothing keeps a touch at that point from the node.
std::string touch_obstacle(const node& in_node, vec2 in_position) {
    if (!area::from_corners({}, renderer::screen()).contains(in_position)) return "it is off the screen";
    auto hits = pointers::under(in_position);
    if (hits.empty()) return "nothing takes touches there";
    const node& top = *hits.front();
    const node* pressed = pressed_by_touch_on(&top);
    // A caption that takes no touches counts as its button, but a button must be hit itself.
    bool is_part_of_hit = pressed == pressed_by_touch_on(&in_node) && (pressed || in_node.is_below(top));
    // Passes if the hit lies below the node, if both lead to the same press target, or if neither
    // has one and the node is below the hit. A caption on a button passes by the second rule,
    // while another button on top fails.
    if (!top.is_below(in_node) && !is_part_of_hit) return live_path::path_of(top) + " is in the way";
    // Starts at the node that is hit, not the one asked for, so a blocked group anywhere above the
    // hit counts.
    for (const node* each = &top; each; each = each->parent()) {
        if (auto* rules = each->get<group>(); rules && !rules->is_usable()) return "its group is not usable";
    }
    if (pointers::is_ignored(in_position)) return "its screen came up during a series of clicks there";
    return {};
}

}  // namespace

std::vector<node*> live_path::all(std::string_view in_path) {
    // An empty path has no steps and returns these two roots.
    std::vector<node*> found{&scenes::root(), &scenes::forever()};
    for (auto& step : steps_of(in_path)) {
        std::vector<node*> next;
        for (node* each : found) collect(*each, step, next);
        // A node below two matching ancestors would be listed twice.
        std::vector<node*> once;
        for (node* each : next) {
            if (std::find(once.begin(), once.end(), each) == once.end()) once.push_back(each);
        }
        auto which = static_cast<size_t>(step.which);
        if (step.which < 0)
            found = std::move(once);
        else
            found = which < once.size() ? std::vector{once[which]} : std::vector<node*>{};
    }
    return found;
}

node* live_path::first(std::string_view in_path) {
    auto found = all(in_path);
    return found.empty() ? nullptr : found.front();
}

// Nodes without a name are left out, so "b" in a nameless node under "a" ends in "/a/b".
std::string live_path::path_of(const node& in_node) {
    std::string above = in_node.parent() ? path_of(*in_node.parent()) : "";
    return in_node.name().empty() ? above : above + "/" + in_node.name();
}

vec2 live_path::on_screen(const node& in_node) {
    vec2 middle = in_node.rect() ? in_node.rect()->world_center() : in_node.world_position();
    // Nodes under a canvas are placed by the camera of the screens, others by the main camera; the
    // wrong one would give a point elsewhere.
    return camera::to_screen(in_node.find_above<canvas>() ? camera::of_screens() : camera::main(), middle);
}

// A node's own components come before its children, and children are searched depth first. An
// inactive node gives no text, even if something below it has one.
std::string live_path::readable_text(const node& in_node) {
    if (!in_node.is_active()) return {};
    for (component* each : in_node.components()) {
        if (auto text = each->readable_text(); !text.empty()) return text;
    }
    for (node* each : in_node.children()) {
        if (auto text = readable_text(*each); !text.empty()) return text;
    }
    return {};
}

// out_reason means something only when the result is false.
bool live_path::is_touchable(const node& in_node, std::string* out_reason, vec2 in_offset) {
    std::string obstacle = touch_obstacle(in_node, on_screen(in_node) + in_offset);
    if (out_reason) *out_reason = format_text("can't touch {}: {}", path_of(in_node), obstacle);
    return obstacle.empty();
}

node* live_path::first_touchable(std::string_view in_path, std::string* out_reason, vec2 in_offset) {
    // This reason stays if the path matches nothing. Otherwise each failed match overwrites it,
    // and the caller gets that of the last.
    if (out_reason) *out_reason = format_text("{} is not shown", in_path);
    for (node* each : all(in_path)) {
        if (is_touchable(*each, out_reason, in_offset)) return each;
    }
    return nullptr;
}

std::string live_path::outline(const node& in_node, int in_indent) {
    if (!in_node.is_active()) return {};
    std::string line = in_node.name();
    for (component* each : in_node.components()) {
        if (auto text = each->readable_text(); !text.empty()) line += format_text(" \"{}\"", text);
    }
    std::string lines = line.empty() ? "" : std::string(in_indent * 2, ' ') + line + "\n";
    // A node without name and text prints no line, and its children keep its indent, so plain
    // containers don't push the outline to the right.
    for (node* each : in_node.children()) lines += outline(*each, in_indent + !line.empty());
    return lines;
}
