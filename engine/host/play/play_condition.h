#pragma once

#include <map>
#include <optional>
#include <string>
#include <vector>

class play_words;

// What `expect`, `until`, `if` and `repeat until` test on the screen: checks joined by `and` and `or`.
class play_condition {
  public:
    using variables = std::map<std::string, std::string, std::less<>>;  // set by `remember`

    explicit play_condition(play_words& inout_words);

    // If it doesn't hold, out_seen says what the screen shows instead.
    bool holds(const variables& in_variables, std::string& out_seen) const;

    // The first number in a text as a player reads it: "Lv 12" is 12, "1,200" and "1.2K" are 1200.
    static std::optional<double> number_in(std::string_view in_text);

  private:
    enum class kind { SHOWN, GONE, READY, IS, IS_NOT, HAS, NUMBER, COUNT };
    struct check {
        std::string path;
        kind what = kind::SHOWN;
        std::string comparison = "==";
        std::string value;  // or "$name"

        bool holds(const variables& in_variables, std::string& out_seen) const;
    };

    static check parse_check(play_words& inout_words);

    std::vector<std::vector<check>> alternatives_;  // one of them, with all of its checks
};
