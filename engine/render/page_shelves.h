#pragma once
#include <cstddef>
#include <vector>

// A shelf packer that places rectangles on pages of one size.
class page_shelves {
  public:
    struct place {
        size_t page;
        int x, y;  // of the upper left corner
    };

    page_shelves(int in_width, int in_height) : width_(in_width), height_(in_height) {}

    place add(int in_width, int in_height);  // must fit a page; starts a new page when needed
    size_t pages() const { return tops_.size(); }
    void clear();

  private:
    struct shelf {
        size_t page;
        int top, height, end;
    };
    int width_, height_;
    std::vector<shelf> shelves_;
    std::vector<int> tops_;  // for each page, the y of its next shelf
};
