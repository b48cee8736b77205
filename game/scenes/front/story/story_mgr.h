#pragma once
#include "game/app/scenes/scene_enum.h"
#include "game/core/manager.h"
#include "game/scenes/front/story/story_enum.h"

namespace ns_story {

// Opens picture stories and knows which scene follows each. Nothing in the game starts one yet.
class story_mgr : public manager<story_mgr> {
  public:
    event<> event_end;  // the viewer closes, for whatever reason

    bool show_viewer(story_enum::type in_type, story_enum::index in_index);
    static std::string_view get_path(story_enum::index in_index);  // of its template; empty for none
    static ns_scene::scene_enum::index get_next_scene_index(story_enum::index in_index);

    story_enum::index reserved_story_index = story_enum::index::NONE;  // the story scene takes it on entry
};

}  // namespace ns_story
