/*
 * Draws packed quads as instances of a four-cornered strip, with one program per variant, all made
 * from the same two shader texts. The vertex shader places the corners, cuts unrotated quads to
 * their clip box and finds up to two nested masks; the fragment shader colours the pixels. start()
 * comes first, then set_quads(), set_masks() and set_views() supply what the following draw()
 * calls use. Views are kept here and reach a program when it next draws.
 */
#include "engine/render/gpu/quad_shader.h"

#include <GLES3/gl3.h>

#include <algorithm>
#include <cstddef>
#include <string>
#include <utility>

#include "engine/base/log.h"

namespace {

// All corners of a quad share its flat values. To spare a software renderer, work is done in the vertex
// shader: it runs every fragment shader line for every pixel, whether a branch is taken or not. Colours are
// premultiplied throughout.
constexpr const char* QUAD_CORNERS = R"(
precision highp float;
layout(location = 0) in vec4 in_axes;
layout(location = 1) in vec4 in_place;      // middle, size
layout(location = 2) in vec4 in_uv;         // left, top, right, bottom; of a shape, in its box
layout(location = 3) in vec4 in_fill;
layout(location = 4) in vec4 in_fill_below;
layout(location = 5) in vec4 in_line_color;
layout(location = 6) in vec4 in_tint;
layout(location = 7) in vec4 in_form;       // radius, radius below, line, softness
layout(location = 8) in vec2 in_light_amount;
layout(location = 9) in vec4 in_looks;      // gray, whiten, fade, a quarter of glow
layout(location = 10) in vec3 in_shine;
layout(location = 11) in uvec3 in_numbers;  // kind, mask, camera
layout(location = 12) in vec4 in_clip;      // lower left and upper right, in pixels

uniform vec4 u_cameras[8];  // scale and offset, from the world to the screen's -1 to 1
uniform vec2 u_half_screen;
uniform highp sampler2D u_masks;  // three texels each

#ifndef GRADIENTS
flat
#endif
out vec4 v_fill;
out vec4 v_at_uv;         // from the middle of the box, in the quad's units; in the texture
out vec4 v_in_masks;      // from the middle of the nearest mask, and of the one around it
out float v_shine;
flat out vec4 v_box;      // half its size, radii
flat out vec4 v_edge;     // line, softness, pixels for one unit
flat out vec4 v_line_color;
flat out vec4 v_change;   // the material's offset and multiplier
flat out vec4 v_looks;    // gray, fade, size of a grain, light
flat out vec3 v_turn;     // direction in which a part of a turn ends, and whether it is the smaller part
flat out vec4 v_openings; // half their sizes
flat out vec4 v_opening_edges;  // radius and pixels for one unit, of both
flat out int v_kind;
flat out float v_dither;

const float TURN = 6.2831853;

vec4 times_alpha(vec4 c) { return vec4(c.rgb * c.a, c.a); }

// Returns the index of the enclosing mask.
int enter_mask(int mask, vec2 world, float pixels, out vec2 at, out vec2 half_size, out vec2 edge) {
    at = vec2(0.0), half_size = vec2(1e6), edge = vec2(0.0, 1.0);
    if (mask < 0) return -1;
    vec4 axes = texelFetch(u_masks, ivec2(0, mask), 0);
    vec4 place = texelFetch(u_masks, ivec2(1, mask), 0);
    vec4 rest = texelFetch(u_masks, ivec2(2, mask), 0);
    at = axes.xy * world.x + axes.zw * world.y + place.xy;
    half_size = place.zw;
    edge = vec2(rest.x, pixels / rest.z);
    return int(rest.y);
}

void main() {
    vec2 corner = vec2(gl_VertexID & 1, gl_VertexID >> 1);
    vec4 camera = u_cameras[in_numbers.z];
    float pixels = camera.y * u_half_screen.y;  // for one unit of the world
    vec2 sharpness = max(vec2(length(in_axes.xy), length(in_axes.zw)) * pixels, vec2(1e-6));
    vec2 size = in_place.zw;
    int kind = int(in_numbers.x);
    vec2 uv = mix(in_uv.xw, in_uv.zy, corner);
    float strength = 1.0;
    if (kind == 2) {
        corner = uv;
        vec2 thin = min(size * sharpness, 1.0);  // what is thinner than a pixel fades
        strength = 4.0 * thin.x * thin.y / ((1.0 + thin.x) * (1.0 + thin.y));
        // Padding for the soft edge, half of which lies outside.
        corner += (step(1.0, corner) - step(corner, vec2(0.0))) * (in_form.w + 1.0 / sharpness) / size;
    }
    vec2 at = (corner - 0.5) * size;
    vec2 world = in_place.xy + in_axes.xy * at.x + in_axes.zw * at.y;
    vec2 on_screen = (world * camera.xy + camera.zw + 1.0) * u_half_screen;
    if (in_axes.yz == vec2(0.0)) {
        vec2 clipped = clamp(on_screen, in_clip.xy, in_clip.zw);
        vec2 moved = (clipped - on_screen) / (camera.xy * u_half_screen);
        on_screen = clipped;
        world += moved;
        moved /= in_axes.xw;
        at += moved;
        corner += moved / size;
        uv += moved / size * (in_uv.zy - in_uv.xw);
    }
    gl_Position = vec4((on_screen / u_half_screen - 1.0) * vec2(1.0, -1.0), 0.0, 1.0);  // rows from the top

    vec4 below = times_alpha(in_fill_below);
    v_fill = (below + (times_alpha(in_fill) - below) * corner.y) * strength;
    v_at_uv = vec4(at, uv);
    v_shine = in_shine.x + dot(in_shine.yz, at);
    v_box = vec4(size * 0.5, in_form.xy);
    v_edge = vec4(in_form.zw, sharpness);
    v_line_color = times_alpha(in_line_color) * strength;
    v_dither = in_fill == in_fill_below ? 0.0 : 1.0 / 255.0;  // hides the steps of a gradient
    v_kind = kind;

    float glow = 1.0 + 4.0 * in_looks.w;
    float stays = 1.0 - in_looks.y;
    v_change = vec4(in_tint.rgb * in_tint.a * stays + in_looks.y, (1.0 - in_tint.a) * stays) * glow;
    v_looks = vec4(in_looks.xz, sharpness.y / 3.0, in_light_amount.x);
    float end = in_light_amount.y * TURN;
    v_turn = in_light_amount.y < 1.0 ? vec3(sin(end), cos(end), in_light_amount.y < 0.5) : vec3(0.0);

    int around = enter_mask(int(in_numbers.y) - 1, world, pixels, v_in_masks.xy, v_openings.xy, v_opening_edges.xy);
    enter_mask(around, world, pixels, v_in_masks.zw, v_openings.zw, v_opening_edges.zw);
}
)";

// The colour starts as v_fill and is multiplied by the picture (kind 0) or the glyph's coverage
// (kind 1); kind 2 is a shape without a texture. A variant for a single kind makes it constant, so
// the compiler can drop the other branches. EDGES works with d, the distance from the outline,
// negative inside: at one pixel per unit and no softness, a d of -0.5, 0 and 0.5 gives coverage 1,
// 0.5 and 0. At the end v_looks.w lowers the alpha alone, so at 1 the colour is added like light
// to what lies behind.
constexpr const char* QUAD_PIXELS = R"(
precision highp float;
precision highp sampler2D;
uniform sampler2D u_pictures;
uniform sampler2D u_glyphs;

#ifndef GRADIENTS
flat
#endif
in vec4 v_fill;
in vec4 v_at_uv;
in vec4 v_in_masks;
in float v_shine;
flat in vec4 v_box;
flat in vec4 v_edge;
flat in vec4 v_line_color;
flat in vec4 v_change;
flat in vec4 v_looks;
flat in vec3 v_turn;
flat in vec4 v_openings;
flat in vec4 v_opening_edges;
flat in int v_kind;
flat in float v_dither;
out vec4 out_color;

// From the edge of a box with round corners; negative inside. `q` is how far a point is beyond its corner's middle.
float edge_distance(vec2 q, float radius) { return min(max(q.x, q.y), 0.0) + length(max(q, 0.0)) - radius; }

float covered(vec2 at, vec2 half_size, vec2 edge) {
    return clamp(0.5 - edge_distance(abs(at) - half_size + edge.x, edge.x) * edge.y, 0.0, 1.0);
}

float noise_at(vec2 place) {
    vec3 p = fract(place.xyx * 0.1031);
    p += dot(p, p.yzx + 33.33);
    return fract((p.x + p.y) * p.z);
}

void main() {
    vec2 at = v_at_uv.xy;
    vec4 c = v_fill;
#if defined(PICTURES) && defined(GLYPHS)
    int kind = v_kind;
#elif defined(PICTURES)
    const int kind = 0;
#elif defined(GLYPHS)
    const int kind = 1;
#else
    const int kind = 2;
#endif
#ifdef GRADIENTS
    if (kind == 2) c.rgb += c.a * (fract(dot(gl_FragCoord.xy, vec2(0.7548777, 0.5698403))) - 0.5) * v_dither;
#endif
    vec2 place = v_at_uv.zw;
    if (kind == 0) c *= texture(u_pictures, place);
    if (kind == 1) c *= texture(u_glyphs, place).r;

#ifdef EDGES
    if (kind == 2 || v_box.z > 0.0) {
        float radius = at.y > 0.0 ? v_box.z : v_box.w;
        vec2 q = abs(at) - v_box.xy + radius;
        float d = edge_distance(q, radius);
        float sharpness = q.x > q.y ? v_edge.z : v_edge.w;
        if (v_edge.x > 0.0) c = mix(c, v_line_color, clamp((d + v_edge.x) * sharpness + 0.5, 0.0, 1.0));
        float inside = clamp(0.5 - d / (2.0 * v_edge.y + 1.0 / sharpness), 0.0, 1.0);
        c *= v_edge.y > 0.0 ? inside * inside * (3.0 - 2.0 * inside) : inside;
    }
#endif
#ifdef EFFECTS
    if (v_turn != vec3(0.0)) {
        // Clockwise from the top: right of the line upwards, and left of the one to the end.
        vec2 sides = vec2(at.x, at.y * v_turn.x - at.x * v_turn.y) * v_edge.z + 0.5;
        c *= clamp(v_turn.z > 0.0 ? min(sides.x, sides.y) : max(sides.x, sides.y), 0.0, 1.0);
    }

    c.rgb = mix(c.rgb, vec3(dot(c.rgb, vec3(0.299, 0.587, 0.114))), v_looks.x) * v_change.a + v_change.rgb * c.a;
    c.rgb += c.a * clamp(0.7 - 6.0 * abs(v_shine), 0.0, 1.0);
    c *= step(v_looks.y, noise_at(floor(at * v_looks.z)));
    c *= covered(v_in_masks.xy, v_openings.xy, v_opening_edges.xy) *
         covered(v_in_masks.zw, v_openings.zw, v_opening_edges.zw);
#endif
    out_color = vec4(c.rgb, c.a * (1.0 - v_looks.w));
}
)";

// Indexed by variant, so the order must follow that enum. Variants may have equal defines, as
// blending is set in draw(). Without GRADIENTS v_fill is flat and comes from the last corner of
// each triangle, numbers 2 and 3, which both lie on the in_fill side; such a variant therefore
// suits quads whose two fills are equal.
constexpr const char* DEFINES[rasterizer::VARIANTS] = {
    "",
    "",
    "#define GRADIENTS\n",
    "#define GRADIENTS\n#define EDGES\n",
    "#define PICTURES\n",
    "#define PICTURES\n",
    "#define GLYPHS\n",
    "#define GRADIENTS\n#define EDGES\n#define PICTURES\n#define GLYPHS\n",
    "#define GRADIENTS\n#define EDGES\n#define PICTURES\n#define GLYPHS\n#define EFFECTS\n",
};

// Returns the shader even when it does not compile; linking then fails, which start() notices for
// the variant it checks. The version has to be the first line, so it precedes the defines.
GLuint compiled_shader(GLenum in_stage, const char* in_defines, const char* in_text) {
    GLuint shader = glCreateShader(in_stage);
    const char* texts[] = {"#version 300 es\n", in_defines, in_text};
    glShaderSource(shader, 3, texts, nullptr);
    glCompileShader(shader);
    GLint is_good = 0;
    glGetShaderiv(shader, GL_COMPILE_STATUS, &is_good);
    if (!is_good) {
        char why[1000] = "";
        glGetShaderInfoLog(shader, sizeof why, nullptr, why);
        log_error("renderer", "the shader does not compile: {}", why);
    }
    return shader;
}

struct shader_input {
    GLuint location;
    GLint count;
    GLenum type;
    size_t offset;
};
// The locations repeat those in QUAD_CORNERS. An input may read on past the field it names:
// location 0 takes four floats from x_axis on, which the shader splits into two axes, so the order
// of packed_quad's fields matters here. Location 11 is left out because it holds integers.
constexpr shader_input SHADER_INPUTS[] = {
    {0, 4, GL_FLOAT, offsetof(packed_quad, x_axis)},
    {1, 4, GL_FLOAT, offsetof(packed_quad, center)},
    {2, 4, GL_UNSIGNED_SHORT, offsetof(packed_quad, uv)},
    {3, 4, GL_UNSIGNED_BYTE, offsetof(packed_quad, fill)},
    {4, 4, GL_UNSIGNED_BYTE, offsetof(packed_quad, fill_below)},
    {5, 4, GL_UNSIGNED_BYTE, offsetof(packed_quad, line_color)},
    {6, 4, GL_UNSIGNED_BYTE, offsetof(packed_quad, tint)},
    {7, 4, GL_FLOAT, offsetof(packed_quad, radius)},
    {8, 2, GL_FLOAT, offsetof(packed_quad, light)},
    {9, 4, GL_UNSIGNED_BYTE, offsetof(packed_quad, looks)},
    {10, 3, GL_FLOAT, offsetof(packed_quad, shine)},
    {12, 4, GL_SHORT, offsetof(packed_quad, clip)},
};
// INPUTS is one more than the highest location, 12.
constexpr GLuint NUMBERS_INPUT = 11, INPUTS = 13;

}  // namespace

// Makes the program on first use, and an id of 0 marks one not made yet. A program that fails to
// link keeps its id, so it is not tried again.
quad_shader::program& quad_shader::program_for(variant in_variant) {
    program& made = programs_[static_cast<size_t>(in_variant)];
    if (made.id != 0) return made;
    made.id = glCreateProgram();
    for (auto [stage, text] :
         {std::pair{GL_VERTEX_SHADER, QUAD_CORNERS}, {GL_FRAGMENT_SHADER, QUAD_PIXELS}}) {
        // Both stages need the same defines: GRADIENTS decides whether v_fill is flat, and a
        // mismatch between the stages would not link.
        GLuint shader =
            compiled_shader(static_cast<GLenum>(stage), DEFINES[static_cast<size_t>(in_variant)], text);
        glAttachShader(made.id, shader);
        // An attached shader is just marked here, and goes away with its program.
        glDeleteShader(shader);
    }
    glLinkProgram(made.id);
    // glUniform1i() acts on the program in use. The numbers are the texture units that draw()
    // binds to; a sampler that a variant lacks has location -1, which OpenGL ignores.
    glUseProgram(made.id);
    glUniform1i(glGetUniformLocation(made.id, "u_pictures"), 0);
    glUniform1i(glGetUniformLocation(made.id, "u_glyphs"), 1);
    glUniform1i(glGetUniformLocation(made.id, "u_masks"), 2);
    made.cameras_place = glGetUniformLocation(made.id, "u_cameras");
    made.half_screen_place = glGetUniformLocation(made.id, "u_half_screen");
    return made;
}

// With the first pixels, so that no later frame waits for a compiler, and its memory can be released.
void quad_shader::compile_all() {
    // The variant made by start() is returned as it is.
    for (size_t i = 0; i < rasterizer::VARIANTS; ++i) program_for(static_cast<variant>(i));
    glReleaseShaderCompiler();
}

// Builds and checks the FULL variant alone; the others wait for compile_all(). On failure there
// are no buffers or textures yet, but stop() is still needed to delete the program.
bool quad_shader::start() {
    GLint is_linked = 0;
    glGetProgramiv(program_for(variant::FULL).id, GL_LINK_STATUS, &is_linked);
    if (!is_linked) {
        log_error("renderer", "the shaders do not link");
        return false;
    }

    glGenVertexArrays(1, &attributes_);
    glGenBuffers(1, &quads_);
    glBindVertexArray(attributes_);
    // A divisor of 1 advances the inputs once per instance, so the four corners of a quad read the
    // same packed_quad. The vertex array remembers this, unlike the addresses, which draw() sets
    // anew.
    for (GLuint location = 0; location < INPUTS; ++location) {
        glEnableVertexAttribArray(location);
        glVertexAttribDivisor(location, 1);
    }

    glGenTextures(1, &masks_);
    glBindTexture(GL_TEXTURE_2D, masks_);
    // OpenGL ES 3 need not filter 32-bit float textures, and the default filter would expect
    // mipmaps. The shader reads single texels anyway.
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_NEAREST);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, GL_NEAREST);
    // One empty mask gives the texture storage before the first real masks arrive. Quads without a
    // mask carry number 0, which the shader turns into -1 and does not look up.
    set_masks({{}});
    return true;
}

// Deleting id 0 does nothing, so variants that were not made need no test. Afterwards the ids are
// cleared, and start() can run again.
void quad_shader::stop() {
    for (auto& each : programs_) glDeleteProgram(each.id);
    glDeleteVertexArrays(1, &attributes_);
    glDeleteBuffers(1, &quads_);
    glDeleteTextures(1, &masks_);
    *this = {};
}

void quad_shader::set_quads(const std::vector<packed_quad>& in_quads) {
    glBindBuffer(GL_ARRAY_BUFFER, quads_);
    auto bytes = [](size_t in_count) { return static_cast<GLsizeiptr>(in_count * sizeof(packed_quad)); };
    if (in_quads.size() > quads_capacity_) {  // a new buffer in every frame would fragment the heap
        // Counted in quads, not bytes. If 100 quads do not fit, room for 200 is made, and frames
        // of up to 200 then reuse it. The old contents may go, since the whole list is written
        // below.
        quads_capacity_ = 2 * in_quads.size();
        glBufferData(GL_ARRAY_BUFFER, bytes(quads_capacity_), nullptr, GL_DYNAMIC_DRAW);
    }
    glBufferSubData(GL_ARRAY_BUFFER, 0, bytes(in_quads.size()), in_quads.data());
}

void quad_shader::set_masks(const std::vector<rasterizer::packed_mask>& in_masks) {
    // A mask is one row of three texels with four floats each, so its fields must stay in the
    // order in which enter_mask() fetches them. A quad with mask number 1 reads row 0.
    static_assert(sizeof(rasterizer::packed_mask) == 3 * 4 * sizeof(float));
    glBindTexture(GL_TEXTURE_2D, masks_);
    glTexImage2D(GL_TEXTURE_2D, 0, GL_RGBA32F, 3, static_cast<GLsizei>(in_masks.size()), 0, GL_RGBA, GL_FLOAT,
                 in_masks.data());
}

void quad_shader::set_views(const std::vector<rasterizer::view>& in_views, vec2 in_screen) {
    auto& cameras = cameras_;
    for (size_t i = 0; i < std::min<size_t>(in_views.size(), rasterizer::MOST_CAMERAS); ++i) {
        const area& seen = in_views[i].seen;
        // Maps the seen area to -1 to 1: for a width of 20 around x = 5, the scale is 0.1 and the
        // offset -0.5, so x = 15 gives 1 and x = -5 gives -1. The area must not be empty, as its
        // sides are divisors.
        vec2 scale{2 / seen.width, 2 / seen.height};
        vec2 offset = -(seen.center() * scale);
        cameras[i][0] = scale.x, cameras[i][1] = scale.y, cameras[i][2] = offset.x, cameras[i][3] = offset.y;
    }
    screen_ = in_screen;
    // Uniforms belong to a program, so each one has to receive the new views before it draws
    // again.
    for (auto& each : programs_) each.has_views = false;
}

void quad_shader::draw(variant in_variant, const batch_list::textures& in_textures, size_t in_first_quad,
                       size_t in_count) {
    // The first draw with a variant not made yet compiles all of them.
    if (programs_[static_cast<size_t>(in_variant)].id == 0) compile_all();
    program& used = program_for(in_variant);
    glUseProgram(used.id);
    // exchange() returns the old flag, so the uniforms are sent once per program after
    // set_views().
    if (!std::exchange(used.has_views, true)) {
        glUniform4fv(used.cameras_place, rasterizer::MOST_CAMERAS, cameras_[0]);
        glUniform2f(used.half_screen_place, screen_.x / 2, screen_.y / 2);
    }
    // The units match the sampler numbers from program_for(). Unit 0 comes last and so stays
    // active, for code that binds textures without choosing a unit.
    glActiveTexture(GL_TEXTURE2);
    glBindTexture(GL_TEXTURE_2D, masks_);
    glActiveTexture(GL_TEXTURE1);
    glBindTexture(GL_TEXTURE_2D, in_textures.glyphs);
    glActiveTexture(GL_TEXTURE0);
    glBindTexture(GL_TEXTURE_2D, in_textures.pictures);
    (in_variant == variant::OPAQUE_PICTURE || in_variant == variant::OPAQUE_FILL ? glDisable
                                                                                 : glEnable)(GL_BLEND);
    // Colours are premultiplied, so the source is added as it is and what lies behind is scaled by
    // 1 - alpha: at alpha 0.25, three quarters of it remain.
    glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
    glBindVertexArray(attributes_);
    glBindBuffer(GL_ARRAY_BUFFER, quads_);
    // OpenGL ES 3.0 cannot start an instanced draw at a later instance, so the addresses are moved
    // instead: for first quad 10, by ten times the size of packed_quad. They refer to the buffer
    // bound at that moment, so quads_ must be bound before.
    auto address = [in_first_quad](size_t in_offset) {
        return reinterpret_cast<const void*>(in_first_quad * sizeof(packed_quad) + in_offset);
    };
    // Unsigned bytes and shorts are scaled to 0 to 1, so a colour byte of 255 arrives as 1.0. The
    // signed shorts of clip keep their values, as the shader takes them as pixels.
    for (auto& each : SHADER_INPUTS)
        glVertexAttribPointer(each.location, each.count, each.type,
                              each.type == GL_UNSIGNED_BYTE || each.type == GL_UNSIGNED_SHORT,
                              sizeof(packed_quad), address(each.offset));
    glVertexAttribIPointer(NUMBERS_INPUT, 3, GL_UNSIGNED_SHORT, sizeof(packed_quad),
                           address(offsetof(packed_quad, kind)));
    // gl_VertexID runs from 0 to 3 and gives the corners (0, 0), (1, 0), (0, 1) and (1, 1), so no
    // vertex buffer for them is needed.
    glDrawArraysInstanced(GL_TRIANGLE_STRIP, 0, 4, static_cast<GLsizei>(in_count));
}
