#pragma once
#include <string>

struct sprite;

namespace ns_loading {

// The tips and silhouettes of the stage loading cover. Chapters below 1 use the common ones.
class util_loading_flavor {
  public:
    static constexpr int COUNT_PER_CHAPTER = 3;

    const std::string& make_text(int in_chapter);  // avoids repeating the last one
    static const sprite* find_silhouette(int in_chapter);

  private:
    std::string str_prev_;
};

}  // namespace ns_loading
