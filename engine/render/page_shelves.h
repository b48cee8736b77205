#pragma once
#include <cstddef>
#include <vector>

// Finds room for pictures of many sizes on pages of one: they stand on shelves of about their height.
class page_shelves {
  public:
    struct place {
        size_t page;
        int x, y;  // of the upper left corner
    };

    page_shelves(int in_width, int in_height) : width_(in_width), height_(in_height) {}

    place add(int in_width, int in_height);  // no larger than a page; begins a new one where need be
    size_t pages() const { return tops_.size(); }
    void clear();

  private:
    struct shelf {
        size_t page;
        int top, height, end;
    };
    int width_, height_;
    std::vector<shelf> shelves_;
    std::vector<int> tops_;  // of each page: where its next shelf would stand
};
