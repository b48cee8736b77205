#pragma once
#include <cstdint>

// The source of time: the system clock for players, a manual clock for tests and headless runs.
class clock_source {
  public:
    virtual ~clock_source() = default;
    virtual double real_seconds() = 0;  // monotonic, from an arbitrary start
    virtual int64_t utc_ticks() = 0;    // the device's calendar, in 100 ns since the year 1
    virtual int64_t local_offset_ticks() = 0;
};

// A clock that advances only when pass() is called.
class manual_clock : public clock_source {
  public:
    double real_seconds() override { return seconds; }
    int64_t utc_ticks() override { return ticks; }
    int64_t local_offset_ticks() override { return offset; }
    void pass(double in_seconds) {
        seconds += in_seconds;
        ticks += static_cast<int64_t>(in_seconds * 1e7 + 0.5);
    }

    double seconds = 0;
    int64_t ticks = 638'000'000'000'000'000;  // a day in 2022
    int64_t offset = 0;
};

// Frame time, game time and calendar time. Frame times are fixed at the start of a frame, so a new time scale
// takes effect in the next one.
class clocks {
  public:
    static constexpr int64_t TICKS_A_SECOND = 10'000'000;
    static constexpr int64_t TICKS_TO_1970 = 621'355'968'000'000'000;

    static void begin_frame();
    static int64_t frame() { return frame_; }  // frames begun

    static float frame_time() { return frame_time_; }            // scaled; 0 in a pause
    static float real_frame_time() { return real_frame_time_; }  // unscaled, at most a third of a second
    static double game_time() { return game_time_; }             // scaled seconds since the start
    static double real_time();                                   // unscaled seconds since the start

    static float time_scale() { return time_scale_; }
    static void set_time_scale(float in_scale) { time_scale_ = in_scale < 0 ? 0 : in_scale; }
    static int target_frame_rate() { return target_frame_rate_; }
    static void set_target_frame_rate(int in_rate) { target_frame_rate_ = in_rate; }

    // The device's clocks, which the player can set.
    static int64_t utc_ticks();
    static int64_t utc_seconds();  // since 1970
    static int64_t local_ticks();

    // The embedded server reads the true time. Tests skew the device's clock against it, as a player could.
    static int64_t true_utc_seconds();
    static void add_device_skew(int64_t in_ticks) { device_skew_ += in_ticks; }

    // Restarts the clocks on another source; null selects the system clock. The source must outlive its use.
    static void use(clock_source* in_source);

  private:
    static inline clock_source* source_ = nullptr;
    static inline int64_t device_skew_ = 0;  // ticks
    static inline int64_t frame_ = 0;
    static inline float frame_time_ = 0;
    static inline float real_frame_time_ = 0;
    static inline double game_time_ = 0;
    static inline double frame_began_ = 0;
    static inline double start_ = 0;
    static inline float time_scale_ = 1;
    static inline int target_frame_rate_ = 60;
};
