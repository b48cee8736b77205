#pragma once
#include <string>
#include <string_view>
#include <vector>

// A tokenizer for our line-based text formats. Commas are tokens, and "# " starts a comment.
class word_lines {
  public:
    // The text must outlive this; the name is used in error messages.
    word_lines(std::string in_file, std::string_view in_text) : file_(std::move(in_file)), rest_(in_text) {}

    bool next();  // advances to the next non-empty line; false at the end
    size_t count() const { return words_.size(); }
    std::string_view operator[](size_t in_place) const;  // empty beyond the last
    void report_error(std::string_view in_what) const;   // logs an error with file and line

  private:
    std::string file_;
    std::string_view rest_;
    std::vector<std::string_view> words_;
    int line_ = 0;
};
