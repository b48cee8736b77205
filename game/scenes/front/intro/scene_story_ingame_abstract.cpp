/*
 * Words the dialog with which the back key offers to leave a scripted battle, and lets the
 * tutorial manager choose the next scene once the player agrees.
 */
#include "game/scenes/front/intro/scene_story_ingame_abstract.h"

#include "game/device/lang/lang_mgr.h"
#include "game/tutorial/tutorial_mgr.h"

namespace ns_scene_story_ingame {

void controller_story_ingame::onExitYes() {
    ns_tutorial::tutorial_mgr::instance().next_scene_after_intro_end(true);
}

std::string controller_story_ingame::str_exit_title() const { return lang_mgr::instance().get_text("STORY"); }

std::string controller_story_ingame::str_exit_desc() const {
    return lang_mgr::instance().get_text("SKIP_CONFIRM");
}

}  // namespace ns_scene_story_ingame
