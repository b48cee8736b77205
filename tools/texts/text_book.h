#pragma once
#include <filesystem>
#include <map>
#include <string>
#include <vector>

// The source texts of one language: a folder with one file per subject and one line per text.
//
//     # When the merchant has nothing left
//     SHOP_EMPTY = Sold out.\nEven the shelf is gone.
class text_book {
  public:
    struct entry {
        std::string key, text;
        std::string subject;  // the file's name
        std::string place;    // file and line
    };

    explicit text_book(const std::filesystem::path& in_folder);

    const std::vector<entry>& entries() const { return entries_; }
    const entry* find(const std::string& in_key) const;
    static std::string as_written(const std::string& in_text);          // in one line
    const std::vector<std::string>& errors() const { return errors_; }  // with their file and line

  private:
    void read(const std::filesystem::path& in_file);

    std::vector<entry> entries_;
    std::map<std::string, size_t> places_;
    std::vector<std::string> errors_;
};
