#include "engine/scene/binder.h"
#include "game/app/game_mgr.h"
#include "game/app/scenes/scene_mgr.h"
#include "game/modes/stage/stage_info_mgr.h"
#include "game/ui/popups/popup_mgr.h"

namespace ns_scene_login {

// Stands in for the last step of the login: it offers an unfinished run, or opens the lobby.
// to be built with game/scenes/front
class btn_enter_game : public component {
  public:
    void bind(binder& b) override { b.action("onClick", &btn_enter_game::onClick); }

  private:
    void onClick() {
        game_mgr::instance().check_exception_before_game_enter();
        if (ns_stage::stage_info_mgr::instance().has_stage_active())
            ns_popup::popup_mgr::instance().show(ns_popup::popup_enum::index::STAGE_CONTINUE_CONFIRM);
        else
            ns_scene::scene_mgr::instance().change_scene(ns_scene::scene_enum::index::LOBBY, true, true, true,
                                                         true);
    }
};
REGISTER_COMPONENT(ns_scene_login::btn_enter_game);

}  // namespace ns_scene_login
