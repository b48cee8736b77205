/*
 * Loads, measures, hit-tests and paints one sprite. painted_area gives the box in the node's
 * space; paint turns it into one quad for each tile, or into one sliced picture, and paint_tile
 * cuts each quad to the filled part. The setters that change what is seen end in a repaint.
 */
#include "engine/render/picture.h"

#include "engine/render/painter.h"
#include "engine/scene/binder.h"
#include "engine/scene/rectangle.h"

REGISTER_COMPONENT(picture);
REGISTER_ELEMENT("picture", "rectangle picture");

void picture::bind(binder& b) {
    drawable::bind(b);
    b.asset("sprite", sprite_);
    color baked_tint;
    std::vector<const sprite*> baked_over;
    b.assets("baked_over", baked_over);
    // Dropped before the baking below, which takes over this list as it is. The sprite must be
    // bound by then too, since the baked one replaces it.
    std::erase(baked_over, nullptr);
    if (b.value("baked_tint", baked_tint) && sprite_) sprite_ = sprite_->baked(baked_tint, baked_over);
    b.value("fill_amount", fill_amount_);
    b.value("fill_kind", fill_kind_);
    b.value("sliced", is_sliced_);
    b.value("keep_ratio", keeps_ratio_);
}

area picture::painted_area() const {
    vec2 drawn = sprite_ ? sprite_->size : vec2{};
    if (!body().rect())
        return {-drawn.x / CANVAS_UNITS_OF_WORLD / 2, -drawn.y / CANVAS_UNITS_OF_WORLD / 2,
                drawn.x / CANVAS_UNITS_OF_WORLD, drawn.y / CANVAS_UNITS_OF_WORLD};
    area box = body().rect()->local_area();
    if (!keeps_ratio_ || drawn.x <= 0 || drawn.y <= 0) return box;
    // The smaller ratio fits both sides. A sprite of 200 by 100 in a box of 100 by 100 is scaled
    // by 0.5 to 100 by 50, and centring leaves 25 above and below.
    vec2 size = drawn * std::min(box.width / drawn.x, box.height / drawn.y);
    vec2 low = box.center() - size / 2;
    return {low.x, low.y, size.x, size.y};
}

bool picture::contains(vec2 in_world) const {
    if (!sprite_) return false;
    if (body().rect()) return drawable::contains(in_world);
    // A node scaled to nothing has no inverse, so the determinant is tested before the point is
    // taken into its space.
    return body().world().determinant() != 0 && painted_area().contains(body().to_local(in_world));
}

void picture::paint(painter& p) {
    if (!sprite_ || fill_amount_ <= 0) return;
    area box = painted_area();
    // Leaves before the tiles, so a sliced picture is drawn whole at any fill amount above 0.
    if (is_sliced_) return p.sliced_picture(*sprite_, box);
    for (const sprite& tile : sprite_->tiles()) paint_tile(p, painter::tile_quad(tile, box), box);
}

void picture::paint_tile(painter& p, quad whole, const area& box) const {
    if (fill_amount_ < 1 && fill_kind_ != filling::WHOLE) {
        if (fill_kind_ == filling::ROUND) {
            whole.amount = fill_amount_;
        } else {
            // The cut is made on the whole box, so that tiles fill as one picture. Leftwards at
            // 0.25 in a box from 0 to 100 shows 75 to 100.
            area shown = box;
            bool is_across = fill_kind_ == filling::RIGHTWARDS || fill_kind_ == filling::LEFTWARDS;
            (is_across ? shown.width : shown.height) *= fill_amount_;
            if (fill_kind_ == filling::LEFTWARDS) shown.x = box.right() - shown.width;
            if (fill_kind_ == filling::DOWNWARDS) shown.y = box.top() - shown.height;
            area left = shown.common(whole.box);
            if (left.width <= 0 || left.height <= 0) return;
            vec2 texels = whole.uv.size() * vec2{1 / whole.box.width, 1 / whole.box.height};
            // uv runs down from the top while the box runs up, so the rows cut off at the top are
            // skipped. Upwards at 0.25 skips three quarters of the uv height.
            whole.uv = {whole.uv.x + (left.x - whole.box.x) * texels.x,
                        whole.uv.y + (whole.box.top() - left.top()) * texels.y, left.width * texels.x,
                        left.height * texels.y};
            whole.box = left;
        }
    }
    p.add(whole);
}

void picture::set_sprite(const sprite* in_sprite) {
    if (in_sprite == sprite_) return;
    sprite_ = in_sprite;
    repaint();
    body().notify_measure_changed();
}

float picture::preferred_width() const { return sprite_ && !is_sliced_ ? sprite_->size.x : 0; }

float picture::preferred_height(float in_width) const {
    float drawn = preferred_width();
    // Never enlarges: a 200 by 100 sprite is 25 high in a width of 50, and 100 high in a width of
    // 400.
    return drawn > 0 ? sprite_->size.y * std::min(in_width / drawn, 1.0f) : 0;
}

void picture::set_native_size() {
    if (sprite_ && body().rect()) body().rect()->set_size(sprite_->size);
}

void picture::set_fill_amount(float in_amount) {
    if (in_amount == fill_amount_) return;
    fill_amount_ = in_amount;
    repaint();
}

void picture::set_fill_kind(filling in_kind) {
    fill_kind_ = in_kind;
    repaint();
}
