#include "engine/render/shape.h"

#include "engine/render/painter.h"
#include "engine/scene/binder.h"
#include "engine/scene/rectangle.h"

REGISTER_COMPONENT(shape);
REGISTER_ELEMENT("panel", "rectangle shape");

void shape::bind(binder& b) {
    drawable::bind(b);
    b.value("fill", form_.fill);
    b.value("fill_below", form_.fill_below);
    b.value("radius", form_.radius);
    b.value("radius_below", form_.radius_below);
    b.value("line", form_.line);
    b.value("line_color", form_.line_color);
    b.value("dash", form_.dash);
    b.value("softness", form_.softness);
    b.value("lip", form_.lip);
    b.value("lip_color", form_.lip_color);
    b.value("gloss", form_.gloss);
    b.value("inner_line", form_.inner_line);
    b.value("inner_color", form_.inner_color);
    b.value("inner_gap", form_.inner_gap);
    b.value("shadow", form_.shadow);
    b.value("shadow_color", form_.shadow_color);
}

void shape::paint(painter& p) {
    if (!body().rect()) return;
    const looks& f = form_;
    area box = body().rect()->local_area();
    auto lowered = [&box](float by) { return area{box.x, box.y - by, box.width, box.height}; };
    quad face{.box = lowered(sunk_by()),
              .fill = f.fill,
              .fill_below = f.fill_below,
              .radius = f.radius,
              .radius_below = f.radius_below,
              .line = f.line,
              .line_color = f.line_color,
              .softness = f.softness,
              .dash = f.dash};

    if (f.shadow > 0) {
        quad shadow{.box = lowered(f.lip + f.shadow / 3),
                    .fill = f.shadow_color,
                    .radius = f.radius + f.shadow / 2,
                    .softness = f.shadow};
        p.add(shadow);
    }
    if (f.lip > 0) {
        quad lip = face;
        lip.box = lowered(f.lip);
        // On a tall shape, only the part of the lip below the face is drawn.
        float below = std::max(f.radius_below >= 0 ? f.radius_below : f.radius, f.line);
        if (box.height > 2 * below + f.radius) {
            lip.box.height = f.lip + 2 * below;
            lip.radius = 0, lip.radius_below = below;
        }
        constexpr float SHADE = 0.7f;
        lip.fill = f.lip_color.a >= 0 ? f.lip_color : f.fill * color{SHADE, SHADE, SHADE, 1};
        lip.fill_below.a = -1;
        p.add(lip);
    }
    p.add(face);
    if (f.gloss > 0) {
        float side = f.line + 8, top = f.line + 5, height = face.box.height * 0.3f;
        p.box({face.box.x + side, face.box.top() - top - height, face.box.width - 2 * side, height},
              {1, 1, 1, f.gloss}, height / 2);
    }
    if (f.inner_line > 0) {
        float in = f.line + f.inner_gap;
        p.box(face.box.grown(-in), {0, 0, 0, 0}, std::max(0.0f, f.radius - in), f.inner_line, f.inner_color);
    }
}

void shape::set_fill(color in_fill) {
    if (in_fill == form_.fill) return;
    form_.fill = in_fill;
    repaint();
}

void shape::set_sunk(float in_part) {
    if (in_part == sunk_) return;
    sunk_ = in_part;
    repaint();
}
