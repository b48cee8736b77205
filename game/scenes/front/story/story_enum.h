#pragma once

namespace ns_story {

struct story_enum {
    enum class type : int { GIANT };
    enum class index : int { NONE = -1, CHAPTER_1, END };  // saves hold the numbers
};

}  // namespace ns_story
