#pragma once

#include <string>
#include <string_view>
#include <vector>

// The words of one line of a play file, read from left to right. Quotes keep blanks inside a word. Reading a
// word that is missing or malformed marks the line as invalid.
class play_words {
  public:
    explicit play_words(std::string_view in_line);

    bool is_at_end() const { return next_ == words_.size(); }
    bool is_valid() const { return is_valid_; }
    void invalidate() { is_valid_ = false; }

    std::string_view peek() const;        // empty at the end
    bool skip(std::string_view in_word);  // true if that word came next
    void require(std::string_view in_word);
    std::string word();  // with its quotes, as live_path reads it
    std::string text();  // without the quotes around it
    double number();
    std::string rest();  // all remaining words, without quotes around them

  private:
    std::vector<std::string> words_;
    size_t next_ = 0;
    bool is_valid_ = true;
};
