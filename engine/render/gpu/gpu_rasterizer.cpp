/*
 * Draws planned frames with OpenGL by passing quads, masks and views on to shader_, with screen_
 * as the target. A context must be current throughout, from make() to the destructor. Within a
 * frame, begin_frame() sets the views and the target, draw() issues the batches region by region,
 * and copy_screen() keeps the picture so far in copy_. A batch with texture 0 samples copy_
 * instead.
 */
#include "engine/render/gpu/gpu_rasterizer.h"

#include <GLES3/gl3.h>
#include <glob.h>

#include <algorithm>
#include <cctype>
#include <cstdlib>
#include <cstring>
#include <string>

#include "engine/render/frame/frame_plan.h"

namespace {
struct texel_format {
    GLenum stored, uploaded;
};
const texel_format& texel_format_of(image::format in_kind) {
    static constexpr texel_format FORMATS[] = {{GL_RGBA8, GL_RGBA}, {GL_R8, GL_RED}};
    return FORMATS[static_cast<size_t>(in_kind)];
}
}  // namespace

bool gpu_rasterizer::has_device() {
    const char* wants_software = std::getenv("LIBGL_ALWAYS_SOFTWARE");
    // strchr() also finds the terminating zero, so without the last test an empty value would
    // count as a match.
    if (wants_software && std::strchr("1tTyY", *wants_software) && *wants_software) return false;
    glob_t found{};
    const bool has_any = glob("{/dev/dri/renderD*,/dev/nvidia0,/dev/dxg}", GLOB_BRACE, nullptr, &found) == 0;
    globfree(&found);
    return has_any;
}

bool gpu_rasterizer::is_accelerated() {
    const auto* reported = reinterpret_cast<const char*>(glGetString(GL_RENDERER));
    if (!reported) return false;  // a broken driver
    std::string name = reported;
    std::ranges::transform(name, name.begin(), [](unsigned char each) { return std::tolower(each); });
    constexpr std::string_view SOFTWARE[] = {"llvmpipe", "softpipe", "swrast", "software", "swiftshader"};
    return std::ranges::none_of(SOFTWARE, [&](auto each) { return name.find(each) != name.npos; });
}

std::unique_ptr<gpu_rasterizer> gpu_rasterizer::make() {
    auto made = std::make_unique<gpu_rasterizer>();
    if (!made->shader_.start()) return nullptr;
    // draw() may ask for copy_.texture() before any copy_screen(), so copy_ is set up here.
    made->copy_.bind({1, 1});
    return made;
}

gpu_rasterizer::~gpu_rasterizer() {
    shader_.stop();
    screen_.release();
    copy_.release();
    glDeleteTextures(static_cast<GLsizei>(textures_.size()), textures_.data());
}

uint32_t gpu_rasterizer::add_texture(image::format in_kind, int in_width, int in_height) {
    GLuint& name = textures_.emplace_back();
    glGenTextures(1, &name);
    glBindTexture(GL_TEXTURE_2D, name);
    // The storage is immutable: upload() can replace texels, but another size needs a new texture.
    glTexStorage2D(GL_TEXTURE_2D, 1, texel_format_of(in_kind).stored, in_width, in_height);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_LINEAR);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, GL_LINEAR);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE);
    return name;
}

void gpu_rasterizer::upload(uint32_t in_texture, const patch& in_patch) {
    const auto& [kind, x, y, width, height, texels] = in_patch;
    glBindTexture(GL_TEXTURE_2D, in_texture);
    // Rows are packed without padding; at OpenGL's default of 4, a row of 5 one-byte texels would
    // be read as 8 bytes.
    glPixelStorei(GL_UNPACK_ALIGNMENT, 1);
    glTexSubImage2D(GL_TEXTURE_2D, 0, x, y, width, height, texel_format_of(kind).uploaded, GL_UNSIGNED_BYTE,
                    texels);
}

bool gpu_rasterizer::begin_frame(const std::vector<view>& in_views, vec2 in_screen) {
    shader_.set_views(in_views, in_screen);
    return screen_.bind(in_screen);
}

void gpu_rasterizer::draw(const frame_plan& in_plan, bool in_clears) {
    shader_.set_quads(in_plan.quads());
    glClearColor(0, 0, 0, 1);
    glEnable(GL_SCISSOR_TEST);
    // Each region draws its batches from first up to, but without, end. At a screen height of 100,
    // a box with bottom 20 and top 50 becomes a scissor box at y 50, 30 high, which also limits
    // the clear.
    for (auto& [box, first, end] : in_plan.regions()) {
        // The buffer's rows are from the top.
        glScissor(box.left, screen_.height() - box.top, box.right - box.left, box.top - box.bottom);
        if (in_clears) glClear(GL_COLOR_BUFFER_BIT);
        for (auto& each : std::span(in_plan.batches()).subspan(first, end - first)) {
            const auto [pictures, glyphs] = each.sampled;
            shader_.draw(each.variant,
                         {pictures ? pictures : copy_.texture(), glyphs ? glyphs : copy_.texture()},
                         each.first, each.count);
        }
    }
    // Blits and clears obey the scissor box too, so leaving it on would cut later copies between
    // frame buffers.
    glDisable(GL_SCISSOR_TEST);
}

void gpu_rasterizer::copy_screen() { screen_.copy_to(copy_); }
void gpu_rasterizer::finish() { glFinish(); }
