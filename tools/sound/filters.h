#pragma once
#include <algorithm>
#include <cmath>
#include <cstdint>
#include <numbers>

// Two samples processed as one SIMD value, usually left and right.
using sample_pair = double __attribute__((vector_size(16)));

// A state-variable filter (low, high or band pass) whose frequency may change at any time.
template <class T = double>
class state_filter {
  public:
    void set(double in_frequency, double in_quality, double in_rate) {
        g_ = std::tan(std::numbers::pi * std::min(in_frequency / in_rate, 0.49));
        k_ = 1 / in_quality;
        a_ = 1 / (1 + g_ * (g_ + k_));
    }
    void pass(T in_sample) {
        T left = in_sample - second_;
        band_ = a_ * first_ + g_ * a_ * left;
        low_ = second_ + g_ * band_;
        first_ = 2 * band_ - first_;
        second_ = 2 * low_ - second_;
        high_ = in_sample - k_ * band_ - low_;
    }
    T low() const { return low_; }
    T band() const { return band_ * k_; }  // unity gain at the centre frequency
    T high() const { return high_; }

  private:
    double g_ = 0, k_ = 1, a_ = 1;
    T first_{}, second_{};
    T low_{}, band_{}, high_{};
};

// White noise in [-1, 1], reproducible from its seed on every platform.
class white_noise {
  public:
    explicit white_noise(uint32_t in_seed) : now_(in_seed * 2654435761u + 1) {}
    double operator()() {
        now_ = now_ * 1664525u + 1013904223u;
        return static_cast<int32_t>(now_) / 2147483648.0;
    }

  private:
    uint32_t now_;
};

inline double gain_of(double in_decibels) { return std::pow(10, in_decibels / 20); }
