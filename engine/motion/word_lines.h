#pragma once
#include <string>
#include <string_view>
#include <vector>

// Reads our plain text formats line by line: words, and commas as words of their own. "# " begins a comment.
class word_lines {
  public:
    // The text must live as long as this; the name is for complaints.
    word_lines(std::string in_file, std::string_view in_text) : file_(std::move(in_file)), rest_(in_text) {}

    bool next();  // to the next line that says something; false at the end
    size_t count() const { return words_.size(); }
    std::string_view operator[](size_t in_place) const;  // empty beyond the last
    void complain(std::string_view in_what) const;       // in the log, with file and line

  private:
    std::string file_;
    std::string_view rest_;
    std::vector<std::string_view> words_;
    int line_ = 0;
};
