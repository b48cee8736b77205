#pragma once

#include <string>
#include <string_view>
#include <vector>

// Test-only set-up, for play files (`given soldier 202 lv 10`) and for tests (`given("soldier 202 lv 10")`).
// Each feature registers its own in a file of this folder, which the shipped game does not link:
//
//     GIVEN(soldier) {  // soldier INDEX [lv N]
//         return add_soldier(in_words.integer(0), in_words.integer("lv", 1));
//     }
//
// Returning false, a missing word and a word that nothing read all fail the play. So a few set-ups, such as
// `counted` and `mailed`, only assert state that no screen shows.
bool given(std::string_view in_line);

// The words after a set-up's name: first those found by position, then pairs of a name and a value.
class given_words {
  public:
    explicit given_words(std::vector<std::string> in_words);

    int count() const { return static_cast<int>(words_.size()); }
    std::string text(int in_position);
    int integer(int in_position);
    std::string text(std::string_view in_name, std::string_view in_default);
    int integer(std::string_view in_name, int in_default);
    bool has(std::string_view in_flag);
    // True for the first of two alternatives, as in `on|off`. Any third word is an error.
    bool is_first_of(int in_position, std::string_view in_first, std::string_view in_second);

    bool is_valid() const;  // nothing was missing, unreadable or left unread

  private:
    int position_of(std::string_view in_word);  // -1 if it is not there

    std::vector<std::string> words_;
    std::vector<bool> is_read_;
    bool has_error_ = false;
};

struct given_registration {
    given_registration(std::string_view in_name, bool (*in_set_up)(given_words&));
};

#define GIVEN(name)                                                                 \
    static bool given_##name(given_words& in_words);                                \
    static const given_registration given_registration_##name(#name, given_##name); \
    static bool given_##name([[maybe_unused]] given_words& in_words)
