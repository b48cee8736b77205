#pragma once
#include <string>
#include <string_view>

// An exact decimal, for prices: 0.1 is 0.1, and "1.50" stays "1.50". Game amounts use BBNumber.
class decimal {
  public:
    // Accepts thousands separators and a sign at either end. Returns false, leaving the value unchanged, for
    // invalid text or more than 28 digits.
    static bool read(std::string_view in_text, decimal& inout_number);

    std::string text() const;
    decimal rounded(int in_decimals) const;  // half to even; drops trailing zeros

  private:
    __int128 digits_ = 0;
    int decimals_ = 0;  // the number of decimal places
};
