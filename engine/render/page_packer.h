#pragma once
#include <cstddef>
#include <vector>

// A guillotine packer for square pages. Sprites come in any order and in very different sizes, where shelves
// would leave half of each page empty.
class page_packer {
  public:
    struct place {
        size_t page;
        int x, y;  // of the upper left corner
    };

    explicit page_packer(int in_side) : side_(in_side) {}

    place add(int in_width, int in_height);  // must fit a page; starts a new page when needed
    size_t pages() const { return page_count_; }
    void clear();

  private:
    struct gap {
        size_t page;
        int x, y, width, height;
        int size() const { return width * height; }
    };

    gap take_smallest_gap(int in_width, int in_height);
    void keep(const gap& in_gap);

    int side_;
    size_t page_count_ = 0;
    std::vector<gap> gaps_;
};
