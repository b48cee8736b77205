/*
 * Derives frame, game and calendar time from one replaceable source. begin_frame samples it once
 * and its results hold until the next call, while real_time and the calendar functions ask the
 * source each time.
 */
#include "engine/base/clocks.h"

#include <algorithm>
#include <chrono>
#include <ctime>

namespace {
class machine_clock : public clock_source {
  public:
    double real_seconds() override {
        return std::chrono::duration<double>(std::chrono::steady_clock::now().time_since_epoch()).count();
    }
    int64_t utc_ticks() override {
        auto since_1970 = std::chrono::system_clock::now().time_since_epoch();
        return clocks::TICKS_TO_1970 +
               std::chrono::duration_cast<std::chrono::nanoseconds>(since_1970).count() / 100;
    }
    int64_t local_offset_ticks() override {
        std::time_t now = std::time(nullptr);
        std::tm local{};
        localtime_r(&now, &local);
        // tm_gmtoff counts seconds east of UTC, so one hour ahead gives 36'000'000'000 ticks.
        return local.tm_gmtoff * clocks::TICKS_A_SECOND;
    }
};
machine_clock machine;

constexpr double LONGEST_FRAME = 1.0 / 3;  // a longer stall is not caught up
}  // namespace

void clocks::use(clock_source* in_source) {
    // Switching to another given source keeps the skew; null clears it.
    if (!in_source) device_skew_ = 0;
    source_ = in_source ? in_source : &machine;
    // Both marks must come from the new source, since each source counts from its own arbitrary
    // start.
    start_ = frame_began_ = source_->real_seconds();
    frame_ = 0;
    game_time_ = 0;
    frame_time_ = real_frame_time_ = 0;
    time_scale_ = 1;
}

void clocks::begin_frame() {
    if (!source_) use(nullptr);
    double now = source_->real_seconds();
    // A stall of 2 seconds counts as a third of a second, and the rest is dropped because
    // frame_began_ still moves to now. At a time scale of 0.5, game time then gains about 0.167.
    real_frame_time_ = static_cast<float>(std::clamp(now - frame_began_, 0.0, LONGEST_FRAME));
    frame_time_ = real_frame_time_ * time_scale_;
    frame_began_ = now;
    game_time_ += frame_time_;
    ++frame_;
}

double clocks::real_time() {
    if (!source_) use(nullptr);
    return source_->real_seconds() - start_;
}

int64_t clocks::utc_ticks() {
    if (!source_) use(nullptr);
    // The floor applies before the skew, so true_utc_seconds, which takes the skew off again,
    // doesn't go below 0.
    return std::max(source_->utc_ticks(), TICKS_TO_1970) + device_skew_;
}

int64_t clocks::true_utc_seconds() { return (utc_ticks() - device_skew_ - TICKS_TO_1970) / TICKS_A_SECOND; }

int64_t clocks::utc_seconds() { return (utc_ticks() - TICKS_TO_1970) / TICKS_A_SECOND; }

int64_t clocks::local_ticks() { return utc_ticks() + source_->local_offset_ticks(); }
