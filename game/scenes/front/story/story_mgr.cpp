/*
 * Maps a story's index to its template and to the scene after it, and opens the viewer popup with
 * type and index as arguments.
 */
#include "game/scenes/front/story/story_mgr.h"

#include "game/app/game_info_mgr.h"
#include "game/app/scenes/scene_index.h"
#include "game/ui/popups/popup_index.h"
#include "game/ui/popups/popup_mgr.h"

CREATE_MANAGER(ns_story::story_mgr)

namespace ns_story {

bool story_mgr::show_viewer(story_enum::type in_type, story_enum::index in_index) {
    // Turns down NONE, which is -1. END, which is 1, passes here, but the viewer refuses it
    // because its path is empty.
    return in_index > story_enum::index::NONE &&
           ns_popup::popup_mgr::instance().show(ns_popup::popup_enum::index::STORY_VIEWER,
                                                {in_type, in_index});
}

std::string_view story_mgr::get_path(story_enum::index in_index) {
    return in_index == story_enum::index::CHAPTER_1 ? "story/type/chapter1" : "";
}

ns_scene::scene_enum::index story_mgr::get_next_scene_index(story_enum::index in_index) {
    const bool needs_login =
        in_index == story_enum::index::CHAPTER_1 && game_info_mgr::instance().is_new_user();
    return needs_login ? ns_scene::scene_enum::index::LOGIN : ns_scene::scene_enum::index::GAME;
}

}  // namespace ns_story
