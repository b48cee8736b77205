#include "engine/scene/binder.h"
#include "engine/scene/scenes.h"
#include "game/app/game_info_mgr.h"
#include "game/app/game_mgr.h"
#include "game/app/scenes/loading_helper.h"
#include "game/app/scenes/scene_abstract.h"
#include "game/app/scenes/scene_index.h"
#include "game/app/scenes/scene_mgr.h"
#include "game/device/lang/lang_mgr.h"

using ns_scene::scene_enum;
using ns_scene::scene_mgr;

namespace ns_scene_test {

// The scene component of test scenes. A button named after a scene changes to it, or restarts the
// current one; any other name loads that file of content/scenes/.
class scene_test : public ns_scene::scene_abstract {
  public:
    void bind(binder& b) override { b.action("onSceneClick", &scene_test::onSceneClick); }
    void init() override;
    void became_active() override { start(set_up()); }

  private:
    routine set_up();
    void onSceneClick(const action_call& in_call);
};
REGISTER_COMPONENT(ns_scene_test::scene_test);

// Reloads the texts if the player's language has changed.
void scene_test::init() {
    scene_abstract::init();
    auto& texts = lang_mgr::instance();
    if (texts.init_base(false, game_info_mgr::instance().lang_type()))
        texts.init_asset_using_resource(texts.current_lang_type());
}

routine scene_test::set_up() {
    auto& changes = scene_mgr::instance();
    float wait = changes.is_current_scene_battle() ? changes.wait_delay() : 0;
    if (wait > 0) co_await real_seconds(wait);
    co_await next_frame();
    game_mgr::instance().reset_after_scene_init();
    check_exception();
    ns_loading::loading_helper::instance().hide_when_ready();
}

void scene_test::onSceneClick(const action_call& in_call) {
    auto& changes = scene_mgr::instance();
    auto to = scene_enum::index::NONE;
    if (!read_name(in_call.sender->name(), to)) {
        scenes::load(in_call.sender->name());
    } else if (to == scene_enum::index::LOGIN) {
        game_mgr::instance().relogin();
    } else if (to == changes.current_scene_index()) {
        changes.set_scene_index_reserved(to);
        changes.change_scene(scene_enum::index::BATTLE_DELAY, {.uses_loading_scene = false});
    } else {
        changes.change_scene(to);
    }
}

}  // namespace ns_scene_test
