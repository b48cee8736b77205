#pragma once
#include <cstdint>
#include <string>

// Times the frames of a play for --profile, by the main thread's processor time, and prints the slow ones.
// The game's time includes loading textures; the rasterizer's draw calls are counted apart.
class frame_profile {
  public:
    static constexpr double BUDGET_MS = 16;

    struct options {
        int pixels_every = 1;  // frames; the others paint their quads, but render nothing
        bool (*is_loading)() = nullptr;
    };

    explicit frame_profile(options in_options) : options_(in_options) {}

    void step();  // runs and times one frame
    void print_summary() const;

    std::string place;  // of the play's current step

  private:
    struct totals {
        int64_t frames = 0, slow_frames = 0;
        double slowest_ms = 0;

        void add(double in_ms);
        void print(const char* in_title) const;
    };

    options options_;
    totals playing_, loading_, drawing_;
};
