/*
 * Does the arithmetic, comparison, rounding and conversion of numbers kept as a significand and a
 * power of ten. Operators work on the two fields directly, bring the significand back to a
 * magnitude in [1, 10) and pass the result through bb_settled(), so that zero has a single form.
 * Comparison tolerates differences after the eighth decimal of the significand. Rounding and
 * conversion go through a plain double, which is why they check the exponent or the limits first
 * and snap tiny errors to the nearest whole number.
 */
#include "game/core/numbers/BBNumber.h"

#include <algorithm>
#include <cmath>
#include <limits>

#include "engine/base/numbers.h"

namespace {

// With exponents ten or more apart, the smaller operand changes the larger significand by less
// than 1e-9, below the eight decimals that comparisons use.
constexpr double BB_FARTHEST_APART = BBNumber::ROUND_SIG_DIGITS + 1;

bool bb_is_same(double a, double b) {
    // Values that round to the same eight decimals differ by at most about 1e-8, so the cheap
    // first test skips the rounding for all others. The test for equality also covers two equal
    // infinities, whose difference is NaN.
    return a == b || (std::abs(a - b) < 2e-8 && rounded_away(a, 8) == rounded_away(b, 8));
}

// Scaling and subtraction can turn 3 into 2.9999999999999996; this snaps it back.
double bb_without_noise(double in_value, double in_least_noise) {
    // The tolerance grows with the value, as the error of a double does: 0.002 at 1e12. The cap of
    // 0.05 keeps real fractions of huge values from being swallowed.
    double whole = std::round(in_value), noise = std::clamp(std::abs(in_value) * 2e-15, in_least_noise, 0.05);
    return std::abs(in_value - whole) <= noise ? whole : in_value;
}

// Ten to a whole power. Looked up for the exponents of everyday amounts, because pow() is slow.
double bb_power_of_ten(double in_exponent) {
    constexpr double POWERS[] = {1, 1e1, 1e2, 1e3, 1e4, 1e5, 1e6, 1e7, 1e8, 1e9, 1e10, 1e11, 1e12};
    return in_exponent >= 0 && in_exponent < std::size(POWERS) ? POWERS[static_cast<int>(in_exponent)]
                                                               : std::pow(10, in_exponent);
}

// Overflows to infinity for exponents beyond a double's, so callers limit the value first.
double bb_plain(BBNumber in_value) { return in_value.significand * bb_power_of_ten(in_value.exponent); }

// Turns NaN, a zero significand with a stray exponent, and anything below Epsilon into the one
// Zero.
BBNumber bb_settled(BBNumber in_value) {
    bool is_number = !BBNumber::IsNaN(in_value) && in_value.exponent >= BBNumber::Epsilon.exponent;
    return is_number && !in_value.IsZero() ? in_value : BBNumber::Zero;
}

// A significand that rounds to 10 is the 1 of the next exponent.
BBNumber bb_carried(BBNumber in_value) {
    // 9.999999999e2 becomes 0.9999999999e3 and so equals 1e3. The result may lie just below 1, so
    // it serves for comparison only.
    if (bb_is_same(std::abs(in_value.significand), 10)) {
        in_value.significand /= 10;
        in_value.exponent += 1;
    }
    return in_value;
}

// The difference of two whole numbers is whole: drop the noise that subtracting their significands magnifies.
bool bb_is_small_integer(BBNumber in_value) {
    // Up to exponent 12 a double holds whole numbers exactly, and the power comes from the table.
    if (in_value.exponent < 0 || in_value.exponent > BB_FARTHEST_APART + 3) return false;
    double plain = bb_without_noise(bb_plain(in_value), 0);
    return plain == std::round(plain);
}

// One normalisation step is enough after a product or a quotient.
BBNumber bb_rebalanced(BBNumber in_value) {
    // Two significands in [1, 10) have a product below 100 and a quotient above 0.1. So 5 * 4 = 20
    // becomes 2 with one more in the exponent, and 2 / 8 = 0.25 becomes 2.5 with one less.
    if (std::abs(in_value.significand) >= 10) {
        in_value.significand *= 0.1;
        in_value.exponent += 1;
    } else if (std::abs(in_value.significand) < 1) {
        in_value.significand *= 10;
        in_value.exponent -= 1;
    }
    return bb_settled(in_value);
}

template <class T>
T bb_whole(BBNumber in_value, BBNumber in_least, BBNumber in_most) {
    // The limits come first because casting a double outside the range of T is undefined. The
    // tolerance below makes 2.9999999 a 3, while 2.9999 still truncates to 2.
    if (in_value >= in_most) return std::numeric_limits<T>::max();
    if (in_value <= in_least) return std::numeric_limits<T>::min();
    return static_cast<T>(bb_without_noise(bb_plain(in_value), 1e-6));
}

}  // namespace

// The double 0.1 is slightly above a tenth, so scaled integers never fall just below their value and truncate
// correctly.
BBNumber::BBNumber(double in_value) {
    // The logarithm of zero is minus infinity, so zero keeps the default fields.
    if (in_value == 0) return;
    // For 1500 the logarithm is about 3.18, which gives exponent 3 and significand 1.5.
    exponent = std::floor(std::log10(std::abs(in_value)));
    significand = in_value * std::pow(0.1, exponent);
}

BBNumber::BBNumber(float in_value) : BBNumber(static_cast<double>(in_value)) {
    significand = rounded_even(significand, 7);
}

BBNumber::BBNumber(double in_significand, double in_exponent) {
    if (in_significand == 0) return;
    // Adding logarithms avoids forming the full value, which may not fit a double. 1500 with
    // exponent 6 gives about 9.18, hence exponent 9 and significand 1.5.
    double log = std::log10(std::abs(in_significand));
    exponent = std::floor(log + in_exponent);
    // Without an extra exponent a direct division avoids the rounding errors of the logarithm.
    if (in_significand < 1e6 && in_exponent == 0)
        significand = in_significand / std::pow(10, exponent);
    else
        significand = std::copysign(std::pow(10, log + in_exponent - exponent), in_significand);
    if (exponent < Epsilon.exponent) *this = Zero;
}

bool BBNumber::IsNaN(BBNumber in_value) {
    return std::isnan(in_value.significand) || std::isnan(in_value.exponent);
}

bool BBNumber::IsInfinity(BBNumber in_value) {
    return std::isinf(in_value.significand) || std::isinf(in_value.exponent);
}

int BBNumber::CompareTo(BBNumber in_other) const {
    auto sign_of = [](double in_value) { return (in_value > 0) - (in_value < 0); };
    int sign = sign_of(significand), other_sign = sign_of(in_other.significand);
    // Signs decide first, because exponents only order magnitudes.
    if (sign != other_sign) return sign > other_sign ? 1 : -1;
    if (sign == 0) return 0;
    const BBNumber a = bb_carried(*this), b = bb_carried(in_other);
    // Among negative numbers the larger exponent is the smaller number: -5e3 is below -2e2, so the
    // result takes the sign.
    if (!bb_is_same(a.exponent, b.exponent)) return a.exponent > b.exponent ? sign : -sign;
    if (bb_is_same(a.significand, b.significand)) return 0;
    return a.significand > b.significand ? 1 : -1;
}

BBNumber operator+(BBNumber a, BBNumber b) {
    if (a.IsZero()) return b;
    if (b.IsZero()) return a;
    // Puts the larger exponent in a, so b is always the one scaled down. For 950 + 70 the sum is
    // 9.5 + 0.7 = 10.2, growth is 1 and the result is 1.02e3.
    if (a.exponent < b.exponent) std::swap(a, b);
    if (a.exponent - b.exponent > BB_FARTHEST_APART) return a;
    double sum = a.significand + b.significand * std::pow(0.1, a.exponent - b.exponent);
    // Must come before the logarithm, which has no finite value for zero.
    if (sum == 0) return BBNumber::Zero;
    double growth = std::floor(std::log10(std::abs(sum)));
    return bb_settled(BBNumber::raw(sum * std::pow(0.1, growth), a.exponent + growth));
}

BBNumber operator-(BBNumber a, BBNumber b) {
    if (b.IsZero()) return a;
    if (a.IsZero()) return -b;
    if (a.exponent - b.exponent > BB_FARTHEST_APART) return a;
    if (b.exponent - a.exponent > BB_FARTHEST_APART) return -b;
    double exponent = std::max(a.exponent, b.exponent);
    double rest = a.significand * std::pow(0.1, exponent - a.exponent) -
                  b.significand * std::pow(0.1, exponent - b.exponent);
    // A rest this small is taken as rounding noise of two equal numbers. The bound also ends the
    // loop below after about ten steps.
    if (std::abs(rest) < 1e-10) return BBNumber::Zero;
    // For 1000001 - 1000000 the significands leave about 0.000001 with visible noise, while the
    // plain integers give exactly 1.
    if (std::abs(rest) < 1 && bb_is_small_integer(a) && bb_is_small_integer(b))
        return std::round(bb_plain(a)) - std::round(bb_plain(b));
    if (std::abs(rest) >= 10) return bb_settled(BBNumber::raw(rest * 0.1, exponent + 1));
    double power = 1;
    // Shifts the first remaining digit before the point: a rest of 0.05 gets power 100 and an
    // exponent lower by 2.
    for (; std::abs(rest) * power < 1; power *= 10) exponent -= 1;
    return bb_settled(BBNumber::raw(rest * power, exponent));
}

BBNumber operator*(BBNumber a, BBNumber b) {
    if (a.IsZero() || b.IsZero()) return BBNumber::Zero;
    return bb_rebalanced(BBNumber::raw(a.significand * b.significand, a.exponent + b.exponent));
}

BBNumber operator/(BBNumber a, BBNumber b) {
    if (b.IsZero()) return BBNumber::Zero;
    // A divisor equal to one within the compared digits returns a with its digits unchanged.
    if (b == BBNumber::One) return a;
    if (b == BBNumber::MinusOne) return -a;
    return bb_rebalanced(BBNumber::raw(a.significand / b.significand, a.exponent - b.exponent));
}

BBNumber BBNumber::Pow(BBNumber in_value, double in_power) {
    if (in_power == 0) return One;
    if (in_value.IsZero()) return Zero;
    // A negative base with a fractional power has no real result. NaN is passed on here, not
    // turned into zero.
    if (std::isnan(std::pow(in_value.significand, in_power))) return BBNumber(std::nan(""));
    // For 200 squared this is 2.301 * 2 = 4.602, so the exponent is 4 and the significand
    // 10^0.602, about 4.
    double log = (in_value.exponent + std::log10(std::abs(in_value.significand))) * in_power;
    double exponent = std::floor(log);
    double significand = std::copysign(std::pow(10, log - exponent), in_value.significand);
    return exponent < Epsilon.exponent ? Zero : raw(significand, exponent);
}

BBNumber BBNumber::Log10(BBNumber in_value) { return in_value.exponent + std::log10(in_value.significand); }

// Base 1 has the logarithm 0, and the division then gives zero.
BBNumber BBNumber::Log(BBNumber in_base, BBNumber in_value) { return Log10(in_value) / Log10(in_base); }

BBNumber BBNumber::Clamp(BBNumber in_value, BBNumber in_min, BBNumber in_max) {
    return Min(Max(in_value, in_min), in_max);
}

BBNumber BBNumber::Abs(BBNumber in_value) { return raw(std::abs(in_value.significand), in_value.exponent); }

BBNumber BBNumber::Rebalance(BBNumber in_value) {
    // Negative significands also take the constructor path. 1500 with exponent 2 becomes 1.5 with
    // exponent 5.
    bool is_normal = in_value.significand >= 1 && in_value.significand < 10;
    return is_normal ? in_value : BBNumber(in_value.significand, in_value.exponent);
}

BBNumber BBNumber::Round(BBNumber in_value, int in_decimals) {
    if (in_decimals < 0 || in_value.exponent > ROUND_SIG_DIGITS) return in_value;
    return rounded_away(bb_plain(in_value), in_decimals);
}

BBNumber BBNumber::Ceiling(BBNumber in_value) {
    if (in_value.exponent > ROUND_SIG_DIGITS) return in_value;
    // Without the snap, 3.000000001 would go up to 4.
    return std::ceil(bb_without_noise(bb_plain(in_value), 5e-9));
}

BBNumber BBNumber::Floor(BBNumber in_value) {
    if (in_value.exponent > ROUND_SIG_DIGITS) return in_value;
    // Without the snap, 2.999999999 would drop to 2.
    return std::floor(bb_without_noise(bb_plain(in_value), 5e-9));
}

BBNumber BBNumber::RoundUp(BBNumber in_value, int in_decimals) {
    if (in_decimals < 0 || in_value.IsZero() || in_value.exponent > ROUND_SIG_DIGITS) return in_value;
    BBNumber power = Pow(10, in_decimals);
    // 1.234 with two decimals goes through 123.4 and 124 to 1.24. Negative values move towards
    // zero, -1.239 to -1.23. A product from 1e9 on passes Ceiling() unchanged.
    return Ceiling(in_value * power) / power;
}

BBNumber BBNumber::RoundDown(BBNumber in_value, int in_decimals) {
    if (in_decimals < 0 || in_value.IsZero() || in_value.exponent > ROUND_SIG_DIGITS) return in_value;
    BBNumber power = Pow(10, in_decimals);
    return Floor(in_value * power) / power;
}

BBNumber::operator int() const { return bb_whole<int>(*this, MIN_INT, MAX_INT); }
BBNumber::operator int64_t() const { return bb_whole<int64_t>(*this, MIN_LONG, MAX_LONG); }

BBNumber::operator float() const {
    if (*this >= MAX_FLOAT) return std::numeric_limits<float>::max();
    if (*this <= MIN_FLOAT) return std::numeric_limits<float>::lowest();
    return static_cast<float>(bb_plain(*this));
}

BBNumber::operator double() const {
    if (*this >= MAX_DOUBLE) return std::numeric_limits<double>::max();
    if (*this <= MIN_DOUBLE) return std::numeric_limits<double>::lowest();
    return bb_plain(*this);
}
