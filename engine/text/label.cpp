/*
 * Shows a text: its setters mark what is out of date, and the work waits until a measurement or a
 * paint asks for it. written() shapes the text, placed() fits it to the node's rectangle, and
 * paint() then sends one quad per visible glyph to the painter, in up to three passes. The quads
 * point into the shared glyph cache, so the cache is emptied only at a frame's end, followed by a
 * repaint of the labels.
 */
#include "engine/text/label.h"

#include "engine/base/texts.h"
#include "engine/render/painter.h"
#include "engine/scene/binder.h"
#include "engine/scene/rectangle.h"
#include "engine/scene/scenes.h"
#include "engine/text/glyph_cache.h"
#include "engine/text/markup.h"

REGISTER_COMPONENT(label);
REGISTER_ELEMENT("text", "rectangle label");

namespace {

float brightness_of(color in_color) { return 0.3f * in_color.r + 0.59f * in_color.g + 0.11f * in_color.b; }

// Ink is dark text on paper. An error's red is as dark, but stands on a dark background.
bool is_ink(color in_fill) { return std::max({in_fill.r, in_fill.g, in_fill.b}) < 0.75f; }

// Markup colours are chosen for dark backgrounds. Ink without an outline stands on a light one, so there a
// light colour becomes its deep shade; yellow leans to amber, since dark yellow looks olive.
color markup_color(color in_color, const text_style& in_style) {
    constexpr float DARK = 0.35f, LIGHT = 0.5f;
    if (in_style.outline > 0 || !is_ink(in_style.fill) || brightness_of(in_color) < LIGHT) return in_color;
    // The fourth power pulls the channels apart, 0.8 to 0.41 but 0.5 to 0.06, so the hue survives
    // the darkening. Yellow (1, 1, 0) becomes (1, 0.55, 0) with brightness 0.62, and is scaled by
    // 0.56 to about (0.56, 0.31, 0).
    auto saturated = [](float in_part) { return in_part * in_part * in_part * in_part; };
    color deep{saturated(in_color.r), saturated(in_color.g), saturated(in_color.b)};
    deep.g *= 1 - 0.45f * std::max(0.0f, deep.r - deep.b);
    float scale = std::min(1.0f, DARK / std::max(brightness_of(deep), 0.01f));
    return {deep.r * scale, deep.g * scale, deep.b * scale};
}
constexpr float LEAST_OUTLINE = 4;  // thinner ones vanish

std::function<std::optional<std::string>(std::string_view)>& text_source() {
    static std::function<std::optional<std::string>(std::string_view)> source;
    return source;
}

std::function<std::optional<std::string>(std::string_view)>& text_rule() {
    static std::function<std::optional<std::string>(std::string_view)> rule;
    return rule;
}

template <class Call>
void for_all_labels(Call in_call) {
    for (node* top : {&scenes::root(), &scenes::forever()}) {
        for (label* each : top->all_below<label>()) in_call(*each);
    }
}

// Lives for one label::paint call, as it only refers to the label's layout and style.
struct glyph_painter {
    painter& out;
    const text_layout& text;
    const text_style& style;
    float unit;   // one text unit, in the node's space
    int visible;  // characters

    // Without an override, each glyph has its own colour.
    void paint(float in_outline, const color* in_color, vec2 in_shift = {}) const {
        // Counts grapheme clusters, not glyphs: an accent that isn't first in its cluster is drawn
        // with its letter at no cost. When the count runs out, the dots are left out as well.
        int still = visible;
        for (auto& line : text.lines()) {
            vec2 pen = line.start + in_shift;
            // The dots take the look of the line's last letter, or look 0 on an empty line.
            int look = 0;
            for (int i = line.first; i < line.last; ++i) {
                auto& each = text.letters()[static_cast<size_t>(i)];
                if (each.is_first && still-- <= 0) return;
                paint(each, look = each.look, pen, in_outline, in_color);
                pen.x += each.advance * text.size();
            }
            for (size_t i = 0; line.ends_in_dots && i < text.dots().size(); ++i)
                paint(text.dots()[i], look, pen, in_outline, in_color);
        }
    }

    void paint(const text_layout::letter& in_letter, int in_look, vec2 in_pen, float in_outline,
               const color* in_color) const {
        if (!in_letter.face || in_letter.is_space) return;
        float pixels = out.pixels() * unit;  // per text unit
        float size = text.size() * in_letter.scale * pixels;
        float drawn_size = std::min(size, glyph_cache::LARGEST);
        // Glyphs above the largest cached size are drawn at that size and enlarged: 200 pixels are
        // drawn at 160 and stretched by 1.25. The outline is divided by the same factor, since it
        // is enlarged along with the glyph.
        float stretch = size / drawn_size;
        float outline = in_outline > 0 ? std::max(in_outline * size, LEAST_OUTLINE * pixels) / stretch : 0;

        // Snaps to whole pixels for sharpness. Small glyphs use subpixel variants horizontally, for even
        // spacing.
        vec2 at = (in_pen + vec2{in_letter.x, in_letter.y} * text.size()) * pixels;
        // At size 20, an x of 10.3 snaps to 10.25, which is whole pixel 10 and variant 1; at size
        // 40 it snaps to 10.5, variant 2. From 60 on there is just one variant, which keeps large
        // pictures few.
        int parts = size < 30 ? 4 : size < 60 ? 2 : 1;
        float x = std::floor(at.x * static_cast<float>(parts) + 0.5f) / static_cast<float>(parts);
        vec2 corner{std::floor(x), std::floor(at.y + 0.5f)};
        auto& picture = glyph_cache::find(
            {in_letter.face, in_letter.id, drawn_size, outline, static_cast<int>((x - corner.x) * 4)});
        if (picture.pixels.width == 0) return;

        auto& own = text.looks()[static_cast<size_t>(in_look)];
        // A tag's colour is multiplied by the style's alpha, so that fading the label also fades
        // its coloured parts.
        color fill =
            own.is_colored ? markup_color(own.fill, style).with_alpha(own.fill.a * style.fill.a) : style.fill;
        quad shown;
        shown.what = quad::kind::GLYPH;
        // The picture is in pixels, so its box is stretched about the snapped corner and then
        // divided back into the node's space.
        shown.box = area::from_corners((corner + picture.box.low() * stretch) / out.pixels(),
                                       (corner + picture.box.high() * stretch) / out.pixels());
        // Shadow and outline fade with the glyph: an outline of alpha 0.5 on a fill of alpha 0.5
        // is drawn at 0.25.
        shown.fill = in_color ? in_color->with_alpha(in_color->a * fill.a) : fill;
        // Only a pointer is stored, so the cached picture has to outlive the quad.
        shown.shown = &picture.pixels;
        out.add(shown);
    }
};

// The glyph cache can only be cleared between frames, after which every label repaints.
class glyph_cache_keeper : public owner {
  public:
    static void look_after() {
        static auto& only = *new glyph_cache_keeper;
        // Every painted label comes by here, so a clearing that already waits for the frame's end
        // must not be started again.
        if (glyph_cache::is_crowded() && !only.emptying_.is_running())
            only.emptying_ = only.start(only.empty());
    }

  private:
    routine empty() {
        co_await frame_end();
        glyph_cache::empty();
        // Quads painted earlier still point at the pictures just dropped, so this must directly
        // follow the clearing.
        for_all_labels([](label& each) { each.repaint(); });
    }
    routine_handle emptying_;
};
}  // namespace

void label::bind(binder& b) {
    drawable::bind(b);
    // Turns a backslash followed by an n, as typed in an attribute, into a real line break.
    if (b.value("text", text_)) text_ = replaced(text_, "\\n", "\n");
    std::string family = "normal";
    auto weight = font::weight::REGULAR;
    b.value("font", family);
    b.value("weight", weight);
    style_.letters = font::find(format_text("{}/{}", family, name_of(weight)));
    b.value("text_size", style_.size);
    b.value("text_color", style_.fill);
    b.value("align", style_.align);
    b.value("wrap", style_.wraps);
    b.value("fit", style_.smallest);
    b.value("dots", style_.ends_in_dots);
    b.value("plain", style_.is_plain);
    b.value("line_spacing", style_.line_spacing);
    b.value("text_padding", style_.padding);
    b.value("outline", style_.outline);
    b.value("outline_color", style_.outline_color);
    b.value("text_shadow", style_.shadow);
    b.value("text_shadow_color", style_.shadow_color);
}

std::string label::translated(const std::string& in_text) {
    if (!in_text.starts_with('@')) return in_text;
    std::string_view key = std::string_view(in_text).substr(1);
    // An unknown key keeps its @, so "@SHOP" stays "@SHOP". Without any lookup set, the bare key
    // "SHOP" is shown.
    return text_source() ? text_source()(key).value_or(in_text) : std::string(key);
}
std::string label::shown() const { return style_.is_plain ? text_ : translated(text_); }

std::string label::readable_text() const {
    return style_.is_plain ? text_ : marked_text::read(shown(), 1).letters;
}
std::string label::plain(std::string_view in_text) { return marked_text::escaped(in_text); }

void label::invalidate_layout() {
    // Nothing is shaped here, so several changes in a row cost one layout.
    is_written_ = false;
    repaint();
    body().notify_measure_changed();
}

void label::set_text(std::string_view in_text) {
    if (in_text == text_) return;
    text_ = in_text;
    invalidate_layout();
}

void label::set_style(const text_style& in_style) {
    if (in_style == style_) return;
    style_ = in_style;
    invalidate_layout();
}

void label::set_text_color(color in_color) {
    if (in_color == style_.fill) return;
    // Colours are read from the style while painting, so the layout stays valid.
    style_.fill = in_color;
    repaint();
}

void label::set_visible_characters(int in_count) {
    if (std::exchange(visible_, in_count) != in_count) repaint();
}

const text_layout& label::written() const {
    if (!std::exchange(is_written_, true)) {
        if (text_.starts_with('@'))
            layout_.write(shown(), style_);
        else
            layout_.write(text_, style_);  // without a copy
        // The new lines have no position yet. Forgetting the old room makes placed() place them
        // even if the rectangle is unchanged.
        placed_in_.reset();
    }
    return layout_;
}

const text_layout& label::placed() const {
    written();
    area room = body().rect() ? body().rect()->local_area() : area{};
    // An empty placed_in_ differs from any area, so the first call after shaping always places,
    // also without a rectangle.
    if (placed_in_ != room) layout_.place(*(placed_in_ = room));
    return layout_;
}

// Measuring uses written() and not placed(), so it doesn't depend on the rectangle, which may
// itself follow from the measurement.
float label::preferred_width() const { return written().measure().x; }
float label::preferred_height(float in_width) const { return written().measure(in_width).y; }
int label::characters() const { return written().characters(); }
bool label::is_space(int in_character) const { return written().is_space(in_character); }
area label::caret(size_t in_byte) const { return placed().caret(in_byte); }
size_t label::byte_at(vec2 in_local) const { return placed().byte_at(in_local); }
size_t label::byte_beside(size_t in_byte, int in_steps) const {
    return written().byte_beside(in_byte, in_steps);
}

void label::paint(painter& p) {
    const text_layout& text = placed();
    glyph_painter letters{p, text, style_, body().rect() ? 1 : 1 / CANVAS_UNITS_OF_WORLD,
                          visible_ < 0 ? text.characters() : visible_};
    // Draws in passes, so that no glyph is covered by the next one's outline.
    if (style_.shadow != vec2{} && style_.shadow_color.a > 0)
        letters.paint(style_.outline, &style_.shadow_color, style_.shadow);
    if (style_.outline > 0) letters.paint(style_.outline, &style_.outline_color);
    letters.paint(0, nullptr);
    glyph_cache_keeper::look_after();
}

void label::set_text_source(std::function<std::optional<std::string>(std::string_view)> in_source) {
    // Labels that are already shaped keep their old text until refresh_all().
    text_source() = std::move(in_source);
}

void label::set_text_rule(std::function<std::optional<std::string>(std::string_view)> in_rule) {
    text_rule() = std::move(in_rule);
}

void label::refresh_all() {
    for_all_labels([](label& each) { each.invalidate_layout(); });
}

bool set_text(const ref<label>& in_label, std::string_view in_text, std::string_view in_else) {
    if (!in_label) return false;
    // The rule sees the text before translation, so a key arrives as "@SHOP". Its result is kept
    // in a local because set_text() gets only a view of it. The fallback is shown without the
    // rule, and label::set_text() itself bypasses it.
    auto ruled = text_rule() ? text_rule()(in_text) : std::nullopt;
    in_label->set_text(in_text.empty() ? in_else : ruled ? *ruled : in_text);
    return true;
}

bool set_text_color(const ref<label>& in_label, color in_color) {
    if (in_label) in_label->set_text_color(in_color);
    return bool(in_label);
}
