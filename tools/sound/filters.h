#pragma once
#include <algorithm>
#include <cmath>
#include <numbers>

// Lets through what lies below, above or around a frequency, which may move at any time.
class state_filter {
  public:
    void set(double in_frequency, double in_quality, double in_rate) {
        g_ = std::tan(std::numbers::pi * std::min(in_frequency / in_rate, 0.49));
        k_ = 1 / in_quality;
        a_ = 1 / (1 + g_ * (g_ + k_));
    }
    void pass(double in_sample) {
        double left = in_sample - second_;
        band_ = a_ * first_ + g_ * a_ * left;
        low_ = second_ + g_ * band_;
        first_ = 2 * band_ - first_;
        second_ = 2 * low_ - second_;
        high_ = in_sample - k_ * band_ - low_;
    }
    double low() const { return low_; }
    double band() const { return band_ * k_; }  // 1 at its centre
    double high() const { return high_; }

  private:
    double g_ = 0, k_ = 1, a_ = 1;
    double first_ = 0, second_ = 0;
    double low_ = 0, band_ = 0, high_ = 0;
};

inline double gain_of(double in_decibels) { return std::pow(10, in_decibels / 20); }
