/*
 * Plays one reserved story and then leaves for the next scene. started() takes the index from
 * story_mgr and opens the viewer, whose event_end leads to onStoryEnd(). If the viewer doesn't
 * open, onStoryEnd() is called directly, so the player isn't left in an empty scene.
 */
#include "engine/scene/component_kind.h"
#include "game/app/scenes/loading_helper.h"
#include "game/app/scenes/scene_abstract.h"
#include "game/app/scenes/scene_index.h"
#include "game/app/scenes/scene_mgr.h"
#include "game/scenes/front/story/story_info_mgr.h"
#include "game/scenes/front/story/story_mgr.h"

namespace ns_scene_story {

using ns_story::story_enum;
using ns_story::story_mgr;

// Shows the reserved picture story, marks it as seen, and changes to the scene that follows it.
class scene_story : public ns_scene::scene_abstract {
  public:
    void listen() override {
        scene_abstract::listen();
        on(story_mgr::instance().event_end, &scene_story::onStoryEnd);
    }

    void started() override {
        constexpr float UNCOVER_SEC = 3;
        // Taking the index also clears the reservation, so a later visit doesn't replay this
        // story.
        story_index_ = std::exchange(story_mgr::instance().reserved_story_index, story_enum::index::NONE);
        check_exception();
        if (story_mgr::instance().show_viewer(story_enum::type::GIANT, story_index_))
            ns_loading::loading_helper::instance().hide_loading_tween(ns_scene::scene_enum::index::NONE,
                                                                      UNCOVER_SEC);
        else
            onStoryEnd();
    }

  private:
    void onStoryEnd() {
        // The end can be reported more than once, but the scene change must be requested only
        // once.
        if (std::exchange(did_action_, true)) return;
        // A story_index_ of NONE is turned down by push_data(), and the change then leads to GAME.
        ns_story::story_info_mgr::instance().push_data(story_index_, true);
        ns_scene::scene_mgr::instance().change_scene(story_mgr::get_next_scene_index(story_index_),
                                                     {.shows_gauge = false});
    }

    story_enum::index story_index_ = story_enum::index::NONE;
    bool did_action_ = false;
};
REGISTER_COMPONENT(ns_scene_story::scene_story);

}  // namespace ns_scene_story
