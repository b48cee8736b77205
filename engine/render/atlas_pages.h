#pragma once
#include <cstdint>
#include <optional>
#include <string_view>
#include <vector>

// The pictures' pixels on their way to the graphics card: the pages on which drawings and letters gather.
// Pages are numbered from 1; 0 stands for none. Whoever fills one says what changed, and the renderer takes
// that over before it draws.
class atlas_pages {
  public:
    enum class format : int {
        COLOR,     // four bytes each: red, green, blue, alpha, the colours already times the alpha
        COVERAGE,  // one byte each
    };
    struct patch {
        int x, y, width, height;
        std::vector<uint8_t> pixels;
    };
    struct page {
        format kind;
        int width, height;
        std::vector<uint8_t> pixels;  // rows from the top; emptied by the renderer where nobody changes it
        int changed_from = 0, changed_to = 0;  // rows to be taken over
        bool is_growing = false;               // letters still gather here
        std::vector<patch> patches;            // to be taken over, of a page whose pixels are nowhere else
    };

    // Of a file; none for anything but a picture. The card keeps all pages in one stack, where a large one
    // would make all of them large: so it comes out smaller.
    static std::optional<page> read_png(std::string_view in_bytes);

    static int add(page in_page);
    static page* get(int in_number);  // null for none
    static int count();
    static void clear();
};
