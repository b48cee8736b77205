#pragma once
#include <optional>
#include <vector>

// A guillotine packer for one atlas page. Sprites come in any order and in very different sizes, where
// shelves would leave half of the page empty.
class page_packer {
  public:
    struct place {
        int x, y;  // of the upper left corner
    };

    void reset(int in_width, int in_height);                // to an empty page
    std::optional<place> add(int in_width, int in_height);  // nullopt if there is no room

  private:
    struct gap {
        int x, y, width, height;
        int size() const { return width * height; }
    };

    void keep(const gap& in_gap);

    std::vector<gap> gaps_;
};
