/*
 * Finds texts on the screen that a player could not read properly: too small, cut off,
 * unformatted, or running into something. Labels are gathered from the scene tree and filtered to
 * those that are shown. The area their letters cover is converted to the units of their canvas,
 * where it is compared with panels, buttons, icons and other labels. Each finding becomes one line
 * with the text, the problem and the label's path. The box checks need no position, so they also
 * work for some hidden labels.
 */
#include "engine/host/play/text_check.h"

#include <algorithm>
#include <cmath>

#include "engine/base/format_text.h"
#include "engine/base/texts.h"
#include "engine/host/live_path.h"
#include "engine/render/canvas.h"
#include "engine/render/group.h"
#include "engine/render/mask.h"
#include "engine/render/picture.h"
#include "engine/render/shape.h"
#include "engine/scene/node.h"
#include "engine/scene/rectangle.h"
#include "engine/scene/scenes.h"
#include "engine/text/label.h"
#include "engine/ui/arranger.h"
#include "engine/ui/button.h"
#include "engine/ui/scroll_view.h"

namespace {

constexpr float TOLERANCE = 2;  // canvas units
constexpr float SIZE_TOLERANCE = 0.01f;
constexpr float BUTTON_MARGIN = 8;   // canvas units between a button's caption and its edge
constexpr float ICON_MARGIN = 8;     // canvas units; pictures have transparent edges
constexpr float LARGEST_ICON = 120;  // canvas units; a higher picture is scenery
constexpr int NEIGHBOUR_LEVELS = 2;  // labels that share an ancestor this near must not overlap

// Points into the scene without owning anything, so it must not outlive the check that made it.
struct shown_label {
    const label* text;
    area ink;  // in its canvas's units

    const node& body() const { return text->body(); }
};

// Goes through world space, so the two nodes need not be related. The corners are sorted because a
// mirrored node swaps them, and an area needs its low corner first.
area area_in(const node& in_space, const node& in_node, const area& in_local) {
    const vec2 a = in_space.to_local(in_node.to_world(in_local.low()));
    const vec2 b = in_space.to_local(in_node.to_world(in_local.high()));
    return area::from_corners({std::min(a.x, b.x), std::min(a.y, b.y)},
                              {std::max(a.x, b.x), std::max(a.y, b.y)});
}

// From the first line's capital height down to the last line's baseline.
area ink_of(const text_layout& in_layout) {
    // Needs at least one line, so callers have to rule out empty labels first. Y grows upwards:
    // the first line gives the top, the last line the bottom.
    const auto& lines = in_layout.lines();
    vec2 low{lines.front().start.x, lines.back().start.y};
    vec2 high{low.x, lines.front().start.y + font::CAPITALS * lines.front().scale * in_layout.size()};
    for (auto& each : lines) {
        low.x = std::min(low.x, each.start.x);
        high.x = std::max(high.x, each.start.x + each.width);
    }
    return area::from_corners(low, high);
}

// Multiplies the label's own alpha by that of the groups above it. A label with alpha 1 under
// groups of 0.95 and 0.9 has 0.855 and is left out.
bool is_opaque_enough(const label& in_label) {
    float alpha = in_label.tint().a;
    for (const node* each = &in_label.body(); each; each = each->parent()) {
        if (auto* faded = each->get<group>()) alpha *= faded->alpha();
    }
    return alpha > 0.9f;  // a fading label may still be moving
}

// Also the inactive ones.
std::vector<const label*> all_labels() {
    std::vector<const label*> labels;
    for (node* top : {&scenes::root(), &scenes::forever()}) {
        for (const label* each : top->all_below<label>()) {
            // A label without a rectangle has no box to check, and later code reads the rectangle
            // without testing it.
            if (each->body().rect()) labels.push_back(each);
        }
    }
    return labels;
}

std::vector<shown_label> shown_labels() {
    std::vector<shown_label> shown;
    for (const label* each : all_labels()) {
        const node& body = each->body();
        const auto* screen = body.find_above<canvas>();
        // The order matters: ink_of() reads the first line, so the test for characters has to come
        // before it.
        if (screen && body.is_active() && each->characters() > 0 && is_opaque_enough(*each))
            shown.push_back({each, area_in(screen->body(), body, ink_of(each->placed()))});
    }
    return shown;
}

// Needs more than two characters and an underscore or @, so SHOP_TITLE counts but OK and SALE
// don't. One small letter or blank is enough to clear a text.
bool looks_like_a_key(std::string_view in_text) {
    const bool is_upper = in_text.find_first_not_of("ABCDEFGHIJKLMNOPQRSTUVWXYZ0123456789_@") == in_text.npos;
    return is_upper && in_text.size() > 2 && in_text.find_first_of("_@") != in_text.npos;
}

bool has_placeholder(std::string_view in_text) {
    // Looks for a brace and a digit with at least one more character after them: "{0}" counts,
    // "{name}" doesn't.
    for (size_t i = 0; i + 2 < in_text.size(); ++i) {
        if (in_text[i] == '{' && std::isdigit(static_cast<unsigned char>(in_text[i + 1]))) return true;
    }
    return false;
}

// A large float that nobody formatted: "1.017672E+07".
bool has_exponent(std::string_view in_text) {
    // A mark that isn't found is npos, the largest value, so the minimum picks the one that is
    // there. In the example above it is 8, and the digit before it settles the matter. The test
    // against 0 protects the index below it.
    const size_t mark = std::min(in_text.find("E+"), in_text.find("E-"));
    return mark != 0 && mark < in_text.size() && std::isdigit(static_cast<unsigned char>(in_text[mark - 1]));
}

// The nearest panel under the label, or else the screen; null for a marquee or inside a sideways
// list.
const node* frame_of(const shown_label& in_label, const node& in_canvas) {
    // A mask without a shape of its own clips text that is meant to run past it.
    if (const node* above = in_label.body().parent(); above->get<mask>() && !above->get<shape>())
        return nullptr;
    for (const node* each = in_label.body().parent(); each != &in_canvas; each = each->parent()) {
        if (auto* list = each->get<scroll_view>(); list && list->is_horizontal()) return nullptr;
        auto* panel = each->get<shape>();
        // A panel counts if its fill is more than half opaque and it lies under the middle of the
        // text. A label that is merely parented to a panel but drawn elsewhere is measured against
        // something further up.
        if (panel && panel->form().fill.a > 0.5f && each->rect() &&
            area_in(in_canvas, *each, each->rect()->local_area()).contains(in_label.ink.center()))
            return each;
    }
    return &in_canvas;
}

// Markup can make a part of the text smaller.
float smallest_size_of(const text_layout& in_layout) {
    // Starts at 1, so enlarged letters don't raise the result. At size 30 with some letters at
    // scale 0.5 the result is 15.
    float scale = 1;
    for (auto& each : in_layout.letters()) {
        if (!each.is_space) scale = std::min(scale, each.scale);
    }
    return scale * in_layout.size();
}

// The small tolerance keeps rounding from failing a text of exactly the smallest size.
bool is_too_small(float in_size) { return in_size < text_check::SMALLEST_SIZE - SIZE_TOLERANCE; }

// What is wrong with a label regardless of its position.
std::string box_problem_of(const label& in_label) {
    const text_layout& layout = in_label.placed();
    // Comes before the test for plain text, so typed text has to be large enough too.
    if (const float size = smallest_size_of(layout); is_too_small(size))
        return format_text("has size {}", size);
    if (in_label.style().is_plain) return {};  // typed text may be anything, and may be truncated
    const std::string words = in_label.readable_text();
    if (looks_like_a_key(words)) return "shows a key";
    if (has_placeholder(words)) return "shows a placeholder";
    if (has_exponent(words)) return "shows an exponent";
    if (!layout.overflows()) return {};
    const vec2 box = in_label.body().rect()->local_area().size();
    return format_text("{} {} x {} at size {}", in_label.style().ends_in_dots ? "is cut off in" : "overflows",
                       std::lround(box.x), std::lround(box.y), layout.size());
}

// Compares the ink with the screen first and then with its frame, both grown by TOLERANCE, and
// returns the first problem found.
std::string place_problem_of(const shown_label& in_label) {
    const node& screen = in_label.body().find_above<canvas>()->body();
    const node* frame = frame_of(in_label, screen);
    if (!frame || in_label.text->style().is_plain) return {};
    const area whole = screen.rect()->local_area().grown(TOLERANCE);
    const area bounds = area_in(screen, *frame, frame->rect()->local_area()).grown(TOLERANCE);
    const area& ink = in_label.ink;
    if (!whole.contains(ink.center()) || !bounds.contains(ink.center())) return {};  // parked off the screen
    if (ink.x < whole.x || ink.right() > whole.right()) return "sticks out of the screen";
    // A caption of one line may sit on its panel's edge.
    const bool is_too_high = in_label.text->placed().lines().size() > 1 &&
                             !in_label.body().find_above<scroll_view>() &&
                             (ink.y < bounds.y || ink.top() > bounds.top());
    if (ink.x < bounds.x || ink.right() > bounds.right() || is_too_high)
        return frame == &screen ? "sticks out of the screen" : "sticks out of its panel";
    // The shape that serves as the frame may be the button itself or a child of it.
    const bool is_button = frame->get<button>() || frame->parent()->get<button>();
    const bool is_caption = is_button && ink.width > bounds.width / 2;  // not a count in a corner
    // The bounds were grown by TOLERANCE, which is taken off again here. With a button's edge at 0
    // and ink from 5, the room is 5 - (-2) - 2 = 5, less than the margin of 8.
    const float room = std::min(ink.x - bounds.x, bounds.right() - ink.right()) - TOLERANCE;
    if (is_caption && room < BUTTON_MARGIN - SIZE_TOLERANCE) return "touches its button's edge";
    return {};
}

// A neighbouring button or icon that the start or the end of the text reaches into.
const node* obstacle_of(const shown_label& in_label) {
    const node& screen = in_label.body().find_above<canvas>()->body();
    const area& ink = in_label.ink;
    const node* own = &in_label.body();
    // Looks at the label's siblings, then at its parent's siblings, and doesn't climb past the
    // canvas.
    for (int level = 0; level < NEIGHBOUR_LEVELS && own != &screen; ++level, own = own->parent()) {
        for (const node* each : own->parent()->children()) {
            if (each == own || !each->is_active() || !each->rect()) continue;
            const auto* icon = each->get<picture>();
            if (!icon && !(each->get<button>() && each->get<shape>())) continue;
            // A picture is measured by what it paints, a button by its whole rectangle.
            const area box = area_in(screen, *each, icon ? icon->painted_area() : each->rect()->local_area());
            const area common = box.common(ink);
            // Something under the middle of the text is its background, not a neighbour.
            const bool is_backdrop = box.contains(ink.center()) || box.height > LARGEST_ICON;
            // Ink 30 high beside an icon 60 high has to share more than 8 units of width and more
            // than 15 of height. Slight contact is thus not reported.
            if (!is_backdrop && common.width > ICON_MARGIN &&
                common.height > std::min(ink.height, box.height) / 2)
                return each;
        }
    }
    return nullptr;
}

// The box of a hidden label is known unless a layout, which skips hidden nodes, sets it.
bool has_known_box(const label& in_label) {
    // Climbs to the first active node. The box is unknown if a hidden node on the way arranges its
    // children or is arranged by its parent, or if no active node is found.
    for (const node* each = &in_label.body(); !each->is_active(); each = each->parent()) {
        if (!each->parent() || each->get<arranger>() || each->parent()->get<arranger>()) return false;
    }
    return true;
}

std::string described(const label& in_label, std::string_view in_problem) {
    // Line breaks are written as \n, so a report stays on one line.
    return format_text("\"{}\" {} ({})", replaced(in_label.readable_text(), "\n", "\\n"), in_problem,
                       live_path::path_of(in_label.body()));
}

// Compares the two nearest ancestors of each. Labels with the same parent or grandparent are
// neighbours; the labels themselves are not compared.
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
        if (!in_problem.empty()) found.push_back(described(*in_label.text, in_problem));
    };
    const auto labels = shown_labels();
    for (auto each = labels.begin(); each != labels.end(); ++each) {
        const std::string box_problem = box_problem_of(*each->text);
        // The place is looked at only if the box is fine, so these two checks give at most one
        // report for a label. Obstacles and overlaps are reported in addition.
        report(*each, box_problem.empty() ? place_problem_of(*each) : box_problem);
        if (const node* obstacle = obstacle_of(*each))
            report(*each,
                   format_text("runs into the {} beside it", obstacle->get<picture>() ? "icon" : "button"));
        // Goes only through the labels before this one, so a pair is reported once and no label is
        // compared with itself.
        for (auto other = labels.begin(); other != each; ++other) {
            // One ink is shrunk by TOLERANCE, so texts that barely touch pass.
            if (each->ink.grown(-TOLERANCE).overlaps(other->ink) &&
                are_neighbours(each->body(), other->body()))
                report(*each, format_text("runs into \"{}\"", other->text->readable_text()));
        }
    }
    return found;
}

// Separate from problems(): it takes the scale of the nodes between label and canvas into account.
// A text of size 20 under a node scaled to 0.5 counts as 10, although its own layout says 20.
std::vector<std::string> text_check::scale_problems() {
    std::vector<std::string> found;
    for (const shown_label& each : shown_labels()) {
        const node& screen = each.body().find_above<canvas>()->body();
        // Dividing by the canvas's own scale leaves just what the nodes below it add.
        const float scale = each.body().world().scale().y / screen.world().scale().y;
        const float size = smallest_size_of(each.text->placed()) * scale;
        if (is_too_small(size))
            found.push_back(described(*each.text, format_text("is scaled to size {}", size)));
    }
    return found;
}

std::string text_check::box_problem(const label& in_label) {
    const std::string problem = box_problem_of(in_label);
    return problem.empty() ? problem : described(in_label, problem);
}

std::vector<std::string> text_check::box_problems() {
    std::vector<std::string> found;
    for (const label* each : all_labels()) {
        // A hidden label is checked only if its text starts with @ and its box is known; an active
        // one always is, even when faded or outside a canvas.
        const bool is_checked =
            each->body().is_active() || (each->text().starts_with('@') && has_known_box(*each));
        if (!is_checked || each->characters() == 0) continue;
        if (auto problem = box_problem(*each); !problem.empty()) found.push_back(problem);
    }
    return found;
}
