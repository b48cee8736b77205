#pragma once
#include <string>
#include <string_view>

// A number with just the decimals that somebody wrote, for prices and the like: 0.1 is 0.1, and "1.50" stays
// "1.50". Amounts of the game are BBNumbers.
class decimal {
  public:
    // Commas among the whole digits say nothing, and the sign may stand at either end. False for what is no
    // such number or has more than 28 digits, and the value stays.
    static bool read(std::string_view in_text, decimal& inout_number);

    std::string text() const;
    decimal rounded(int in_decimals) const;  // a half to the even neighbour; no zeros at the end

  private:
    __int128 digits_ = 0;
    int decimals_ = 0;  // how many of them
};
