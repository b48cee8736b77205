#pragma once
#include <memory>

#include "engine/render/gpu/quad_shader.h"
#include "engine/render/gpu/screen_buffer.h"
#include "engine/render/rasterizer.h"

// Draws with OpenGL ES 3, in the current context.
class gpu_rasterizer : public rasterizer {
  public:
    // Cheap, while asking OpenGL would load a software renderer of 90 MB on a computer without a GPU.
    static bool has_device();
    static bool is_accelerated();  // false: OpenGL draws in software, and slower than cpu_rasterizer

    static std::unique_ptr<gpu_rasterizer> make();  // null, with the reason logged, if the shaders fail
    ~gpu_rasterizer() override;

    uint32_t add_texture(image::format in_kind, int in_width, int in_height) override;
    void upload(uint32_t in_texture, const patch& in_patch) override;
    void set_masks(const std::vector<packed_mask>& in_masks) override { shader_.set_masks(in_masks); }
    bool begin_frame(const std::vector<view>& in_views, vec2 in_screen) override;
    void draw(const frame_plan& in_plan, bool in_clears) override;
    void copy_screen() override;
    void present(vec2 in_window) override { screen_.present(in_window); }
    void read(int in_x, int in_y, int in_width, int in_height, std::span<uint8_t> out) override {
        screen_.read(in_x, in_y, in_width, in_height, out);
    }
    void finish() override;

  private:
    quad_shader shader_;
    screen_buffer screen_;
    screen_buffer copy_;  // also bound where a draw call samples nothing
    std::vector<uint32_t> textures_;
};
