#include "engine/host/play/text_check.h"

#include <algorithm>

#include "engine/base/format_text.h"
#include "engine/host/live_path.h"
#include "engine/render/canvas.h"
#include "engine/render/group.h"
#include "engine/render/mask.h"
#include "engine/render/shape.h"
#include "engine/scene/node.h"
#include "engine/scene/rectangle.h"
#include "engine/scene/scenes.h"
#include "engine/text/label.h"
#include "engine/ui/scroll_view.h"

namespace {

constexpr float TOLERANCE = 2;       // canvas units
constexpr int NEIGHBOUR_LEVELS = 2;  // labels that share an ancestor this near must not overlap

struct shown_label {
    const label* text;
    area ink;  // in its canvas's units

    const node& body() const { return text->body(); }
};

area area_in(const node& in_space, const node& in_node, const area& in_local) {
    const vec2 a = in_space.to_local(in_node.to_world(in_local.low()));
    const vec2 b = in_space.to_local(in_node.to_world(in_local.high()));
    return area::from_corners({std::min(a.x, b.x), std::min(a.y, b.y)},
                              {std::max(a.x, b.x), std::max(a.y, b.y)});
}

// From the first line's capital height down to the last line's baseline.
area ink_of(const text_layout& in_layout) {
    const auto& lines = in_layout.lines();
    vec2 low{lines.front().start.x, lines.back().start.y};
    vec2 high{low.x, lines.front().start.y + font::CAPITALS * lines.front().scale * in_layout.size()};
    for (auto& each : lines) {
        low.x = std::min(low.x, each.start.x);
        high.x = std::max(high.x, each.start.x + each.width);
    }
    return area::from_corners(low, high);
}

bool is_opaque_enough(const label& in_label) {
    float alpha = in_label.tint().a;
    for (const node* each = &in_label.body(); each; each = each->parent()) {
        if (auto* faded = each->get<group>()) alpha *= faded->alpha();
    }
    return alpha > 0.9f;  // what fades in or out is still on its way
}

std::vector<shown_label> shown_labels() {
    std::vector<shown_label> shown;
    for (node* top : {&scenes::root(), &scenes::forever()}) {
        for (const label* each : top->all_below<label>()) {
            const node& body = each->body();
            const auto* sheet = body.find_above<canvas>();
            if (!sheet || !body.is_active() || !body.rect() || each->characters() == 0) continue;
            if (is_opaque_enough(*each))
                shown.push_back({each, area_in(sheet->body(), body, ink_of(each->placed()))});
        }
    }
    return shown;
}

bool looks_like_a_key(std::string_view in_text) {
    const bool is_upper = in_text.find_first_not_of("ABCDEFGHIJKLMNOPQRSTUVWXYZ0123456789_@") == in_text.npos;
    return is_upper && in_text.size() > 2 && in_text.find_first_of("_@") != in_text.npos;
}

bool has_placeholder(std::string_view in_text) {
    for (size_t i = 0; i + 2 < in_text.size(); ++i) {
        if (in_text[i] == '{' && std::isdigit(static_cast<unsigned char>(in_text[i + 1]))) return true;
    }
    return false;
}

// The nearest panel on which the label stands, or else the screen; null for a marquee or inside a sideways
// list.
const node* frame_of(const shown_label& in_label, const node& in_canvas) {
    if (const node* above = in_label.body().parent(); above->get<mask>() && !above->get<shape>())
        return nullptr;
    for (const node* each = in_label.body().parent(); each != &in_canvas; each = each->parent()) {
        if (auto* list = each->get<scroll_view>(); list && list->is_horizontal()) return nullptr;
        auto* panel = each->get<shape>();
        if (panel && panel->form().fill.a > 0.5f && each->rect() &&
            area_in(in_canvas, *each, each->rect()->local_area()).contains(in_label.ink.center()))
            return each;
    }
    return &in_canvas;
}

std::string problem_of(const shown_label& in_label) {
    const label& text = *in_label.text;
    const text_layout& layout = text.placed();
    const bool is_players = text.style().is_plain;  // typed text may be anything, and may be truncated
    const std::string words = text.readable_text();
    if (!is_players && looks_like_a_key(words)) return "shows a key";
    if (!is_players && has_placeholder(words)) return "shows a placeholder";
    if (layout.size() < text_check::SMALLEST_SIZE) return format_text("has size {}", layout.size());
    if (layout.overflows() && !is_players)
        return text.style().ends_in_dots ? "is cut off" : "overflows its box";

    const node& sheet = in_label.body().find_above<canvas>()->body();
    const node* frame = frame_of(in_label, sheet);
    if (!frame || is_players) return {};
    const area room = area_in(sheet, *frame, frame->rect()->local_area()).grown(TOLERANCE);
    const area& ink = in_label.ink;
    if (!room.contains(ink.center())) return {};  // parked off the screen
    if (ink.x < room.x || ink.right() > room.right())
        return frame == &sheet ? "sticks out of the screen" : "sticks out of its panel";
    return {};
}

bool are_neighbours(const node& in_a, const node& in_b) {
    const node* above_a = &in_a;
    for (int i = 0; i < NEIGHBOUR_LEVELS && (above_a = above_a->parent()); ++i) {
        const node* above_b = &in_b;
        for (int j = 0; j < NEIGHBOUR_LEVELS && (above_b = above_b->parent()); ++j) {
            if (above_a == above_b) return true;
        }
    }
    return false;
}

}  // namespace

std::vector<std::string> text_check::problems() {
    std::vector<std::string> found;
    auto report = [&](const shown_label& in_label, std::string_view in_problem) {
        found.push_back(format_text("\"{}\" {} ({})", in_label.text->readable_text(), in_problem,
                                    live_path::path_of(in_label.body())));
    };
    const auto labels = shown_labels();
    for (auto each = labels.begin(); each != labels.end(); ++each) {
        if (auto problem = problem_of(*each); !problem.empty()) report(*each, problem);
        for (auto other = labels.begin(); other != each; ++other) {
            if (each->ink.grown(-TOLERANCE).overlaps(other->ink) &&
                are_neighbours(each->body(), other->body()))
                report(*each, format_text("runs into \"{}\"", other->text->readable_text()));
        }
    }
    return found;
}
