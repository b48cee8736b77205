#include "game/scenes/front/story/story_mgr.h"
#include "tests/given/given.h"

// story: reserves the picture story of chapter 1 for `scene story`, since nothing in the game does
GIVEN(story) {
    ns_story::story_mgr::instance().reserved_story_index = ns_story::story_enum::index::CHAPTER_1;
    return true;
}
