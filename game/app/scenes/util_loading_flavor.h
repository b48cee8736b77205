#pragma once
#include <string>

struct sprite;

namespace ns_loading {

// What there is to read and to see while a stage loads. Chapters below 1 have nothing of their own.
class util_loading_flavor {
  public:
    static constexpr int COUNT_PER_CHAPTER = 3;

    const std::string& make_text(int in_chapter);  // not the last one again, if there is another
    static const sprite* find_silhouette(int in_chapter);

  private:
    std::string str_prev_;
};

}  // namespace ns_loading
