#pragma once
#include <atomic>
#include <deque>
#include <semaphore>
#include <thread>
#include <vector>

#include "engine/render/cpu/bitmap.h"
#include "engine/render/frame/batch_list.h"
#include "engine/render/rasterizer.h"
#include "engine/render/renderer.h"

// Draws with the processor, on one to four threads: as many as the frame has work for.
class cpu_rasterizer : public rasterizer {
  public:
    explicit cpu_rasterizer(renderer::show_function in_show);
    ~cpu_rasterizer() override;

    uint32_t add_texture(image::format in_kind, int in_width, int in_height) override;
    void upload(uint32_t in_texture, const patch& in_patch) override;
    void set_masks(const std::vector<packed_mask>& in_masks) override { masks_ = in_masks; }
    bool begin_frame(const std::vector<view>& in_views, vec2 in_screen) override;
    void draw(const frame_plan& in_plan, bool in_clears) override;
    void copy_screen() override;
    void present(vec2) override { show_(screen_.pixels.get(), screen_.width, screen_.height); }
    void read(int in_x, int in_y, int in_width, int in_height, std::span<uint8_t> out) override;

  private:
    int count_helpers(const frame_plan& in_plan) const;
    void draw_bands();
    void draw_batch(const batch_list::batch& in_batch, const pixel_box& in_part);
    uint32_t* row_from_below(int in_y) {
        return screen_.pixels.get() + (screen_.height - 1 - in_y) * screen_.width;
    }

    renderer::show_function show_;
    bitmap screen_;
    std::vector<bitmap> textures_;  // the first one is the copy of the screen
    std::vector<packed_mask> masks_;
    std::vector<view> views_;

    // For all threads. The helpers end when there is no plan.
    const frame_plan* plan_ = nullptr;
    bool clears_ = false;
    bool copies_ = false;  // each band to the copy of the screen, before it is drawn over
    std::atomic<int> next_row_ = 0;
    // Only one thread waits for each semaphore: with several, libstdc++ 12 wakes them all, and can leave one
    // asleep for ever.
    struct helper {
        std::binary_semaphore has_started{0};
        std::thread thread;
    };
    std::deque<helper> helpers_;
    std::counting_semaphore<> has_ended_{0};
};
