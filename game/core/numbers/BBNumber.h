#pragma once
#include <compare>
#include <concepts>
#include <string>
#include <string_view>

class archive;

// A big number for every amount that can grow without bound: attack, HP, gold, costs. It keeps about ten
// digits in two doubles.
//
//     BBNumber hp = 1500;      hp * 1.5f == 2250;      hp.ToString() == "1.5K";      BBNumber("1.5K") == hp;
//
// Numbers that agree in nine digits are equal. Undefined results, such as a division by zero, are zero.
class BBNumber {
  public:
    double significand = 0;  // magnitude in [1, 10), or 0
    double exponent = 0;     // an integer power of ten

    constexpr BBNumber() = default;
    BBNumber(double in_value);
    template <std::integral T>
    BBNumber(T in_value) : BBNumber(static_cast<double>(in_value)) {}
    // The explicit constructor rounds a float to its displayed value: 1.1, not 1.10000002. Implicit
    // conversion doesn't.
    explicit BBNumber(float in_value);
    BBNumber(double in_significand, double in_exponent);
    // Parses the output of ToString in any language, and "1.5E10". Anything else is zero, including a signed
    // number with a letter suffix.
    explicit BBNumber(std::string_view in_text);

    static const BBNumber Zero, One, MinusOne;
    static const BBNumber Epsilon;  // the smallest magnitude; smaller results become zero
    static const BBNumber MAX_INT, MIN_INT, MAX_LONG, MIN_LONG, MAX_FLOAT, MIN_FLOAT, MAX_DOUBLE, MIN_DOUBLE;
    static constexpr int ROUND_SIG_DIGITS = 8;  // decimals of the significand that comparisons use

    bool IsZero() const { return significand == 0; }
    bool IsZeroOrBelow() const { return significand <= 0; }
    static bool IsNaN(BBNumber in_value);
    static bool IsInfinity(BBNumber in_value);

    int CompareTo(BBNumber in_other) const;  // -1, 0 or 1
    friend bool operator==(BBNumber a, BBNumber b) { return a.CompareTo(b) == 0; }
    friend std::weak_ordering operator<=>(BBNumber a, BBNumber b) { return a.CompareTo(b) <=> 0; }

    BBNumber operator+() const { return *this; }
    BBNumber operator-() const { return raw(-significand, exponent); }
    // An operand more than nine orders of magnitude smaller has no effect.
    friend BBNumber operator+(BBNumber a, BBNumber b);
    friend BBNumber operator-(BBNumber a, BBNumber b);
    friend BBNumber operator*(BBNumber a, BBNumber b);
    friend BBNumber operator/(BBNumber a, BBNumber b);
    BBNumber& operator+=(BBNumber in_other) { return *this = *this + in_other; }
    BBNumber& operator-=(BBNumber in_other) { return *this = *this - in_other; }
    BBNumber& operator*=(BBNumber in_other) { return *this = *this * in_other; }
    BBNumber& operator/=(BBNumber in_other) { return *this = *this / in_other; }

    static BBNumber Pow(BBNumber in_value, double in_power);
    static BBNumber Log10(BBNumber in_value);
    static BBNumber Log(BBNumber in_base, BBNumber in_value);
    static BBNumber Max(BBNumber a, BBNumber b) { return a >= b ? a : b; }
    static BBNumber Min(BBNumber a, BBNumber b) { return a >= b ? b : a; }
    static BBNumber Clamp(BBNumber in_value, BBNumber in_min, BBNumber in_max);  // in_max wins
    static BBNumber Abs(BBNumber in_value);
    static BBNumber Rebalance(BBNumber in_value);  // normalises after the fields were set directly

    // These leave values from 1e9 on unchanged.
    static BBNumber Round(BBNumber in_value, int in_decimals = 0);  // half away from zero
    static BBNumber Ceiling(BBNumber in_value);                     // ignores noise after the eighth decimal
    static BBNumber Floor(BBNumber in_value);
    static BBNumber RoundUp(BBNumber in_value, int in_decimals = 0);
    static BBNumber RoundDown(BBNumber in_value, int in_decimals = 0);

    // Truncate towards zero and saturate.
    explicit operator int() const;
    explicit operator int64_t() const;
    explicit operator float() const;
    explicit operator double() const;

    // "999", "1.23K", "100T", "1a": up to three digits and two decimals, with the language's decimal mark and
    // the suffixes K, M, B, T, a to z, aa and so on. Below 1 it has all decimals, and always a point.
    // Server copies use this form; local files keep all digits.
    std::string ToString() const;
    std::string str_debug() const;
    void value(archive& a);

  private:
    // Without normalising.
    static constexpr BBNumber raw(double in_significand, double in_exponent) {
        BBNumber made;
        made.significand = in_significand;
        made.exponent = in_exponent;
        return made;
    }
};

inline constexpr BBNumber BBNumber::Zero = raw(0, 0);
inline constexpr BBNumber BBNumber::One = raw(1, 0);
inline constexpr BBNumber BBNumber::MinusOne = raw(-1, 0);
inline constexpr BBNumber BBNumber::Epsilon = raw(1, -323);
inline constexpr BBNumber BBNumber::MAX_INT = raw(2.147483647, 9);
inline constexpr BBNumber BBNumber::MIN_INT = raw(-2.147483648, 9);
inline constexpr BBNumber BBNumber::MAX_LONG = raw(9.223372036854775807, 18);
inline constexpr BBNumber BBNumber::MIN_LONG = raw(-9.223372036854775808, 18);
inline constexpr BBNumber BBNumber::MAX_FLOAT = raw(3.4028234663852886, 38);
inline constexpr BBNumber BBNumber::MIN_FLOAT = raw(-3.4028234663852886, 38);
inline constexpr BBNumber BBNumber::MAX_DOUBLE = raw(1.7976931348623157, 308);
inline constexpr BBNumber BBNumber::MIN_DOUBLE = raw(-1.7976931348623157, 308);
