#pragma once
#include <compare>
#include <concepts>
#include <string>
#include <string_view>

class archive;

// Every amount that may grow without bound: attack, HP, gold, costs. It holds ten digits or so of a number of
// any size, and costs no more than two doubles.
//
//     BBNumber hp = 1500;      hp * 1.5f == 2250;      hp.ToString() == "1.5K";      BBNumber("1.5K") == hp;
//
// Numbers that agree in nine digits are equal. What has no sense is zero: a division by zero, for one.
class BBNumber {
  public:
    double significand = 0;  // from 1 to below 10, or as much below zero; 0 for zero
    double exponent = 0;     // of ten, whole

    constexpr BBNumber() = default;
    BBNumber(double in_value);
    template <std::integral T>
    BBNumber(T in_value) : BBNumber(static_cast<double>(in_value)) {}
    // Written out, a float is taken for what it shows: 1.1, not 1.10000002. As an argument it stays as it is.
    explicit BBNumber(float in_value);
    BBNumber(double in_significand, double in_exponent);
    // Reads what ToString writes in any language, and "1.5E10". Zero for anything else, also for a sign
    // before the letter form.
    explicit BBNumber(std::string_view in_text);

    static const BBNumber Zero, One, MinusOne;
    static const BBNumber Epsilon;  // the smallest: what comes out nearer to zero is zero
    static const BBNumber MAX_INT, MIN_INT, MAX_LONG, MIN_LONG, MAX_FLOAT, MIN_FLOAT, MAX_DOUBLE, MIN_DOUBLE;
    static constexpr int ROUND_SIG_DIGITS = 8;  // decimals of the significand that comparisons see

    bool IsZero() const { return significand == 0; }
    bool IsZeroOrBelow() const { return significand <= 0; }
    static bool IsNaN(BBNumber in_value);
    static bool IsInfinity(BBNumber in_value);

    int CompareTo(BBNumber in_other) const;  // -1, 0 or 1
    friend bool operator==(BBNumber a, BBNumber b) { return a.CompareTo(b) == 0; }
    friend std::weak_ordering operator<=>(BBNumber a, BBNumber b) { return a.CompareTo(b) <=> 0; }

    BBNumber operator+() const { return *this; }
    BBNumber operator-() const { return raw(-significand, exponent); }
    // What is more than nine orders of magnitude smaller changes nothing.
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
    static BBNumber Rebalance(BBNumber in_value);  // for one whose fields were set

    // All of these leave a thousand million and more as it is.
    static BBNumber Round(BBNumber in_value, int in_decimals = 0);  // a half goes away from zero
    static BBNumber Ceiling(BBNumber in_value);  // noise behind the eighth decimal doesn't lift it
    static BBNumber Floor(BBNumber in_value);
    static BBNumber RoundUp(BBNumber in_value, int in_decimals = 0);
    static BBNumber RoundDown(BBNumber in_value, int in_decimals = 0);

    // Cut towards zero, and held at the type's ends.
    explicit operator int() const;
    explicit operator int64_t() const;
    explicit operator float() const;
    explicit operator double() const;

    // "999", "1.23K", "100T", "1a": at most three digits, two decimals with the mark of the player's
    // language, and K, M, B, T, a to z, aa and so on for each three more digits. Servers keep it so, too; the
    // player's own files keep all digits.
    std::string ToString() const;
    std::string str_debug() const;
    void value(archive& a);

  private:
    // Takes the fields as they are.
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
