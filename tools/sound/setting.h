#pragma once
#include <string>
#include <string_view>
#include <vector>

// One line of an instrument or score file: a keyword, positional values and named values.
//
//     noise 2400 width=0.3 rise=0.002
class setting {
  public:
    setting(std::string in_location, std::string_view in_line);  // a comment or an empty line has no keyword

    const std::string& word() const { return word_; }
    const std::vector<std::string>& values() const { return values_; }
    std::string text(size_t in_position) const;  // empty for none
    double number(size_t in_position, double in_default = 0);
    double number(std::string_view in_name, double in_default);
    double pitch(std::string_view in_name, double in_default);

    bool fail(std::string_view in_message);  // reports the line and returns false
    bool check();                            // false if a value was malformed or never read

  private:
    struct named {
        std::string name, value;
        bool is_used = false;
    };

    const std::string* find(std::string_view in_name);
    double read(const std::string& in_text);

    std::string location_, word_;
    std::vector<std::string> values_;
    std::vector<named> named_;
    bool is_valid_ = true;
};

// Parses "a4", "f#5" or "bb2" to a MIDI pitch (69 is a4). Negative if it isn't a note.
double read_pitch(std::string_view in_text);
