/*
 * Decides what the back key and giving up do in a dungeon, by the scene's phase and the state of
 * the result popup. An idle lobby is left directly; in every other case the base controller
 * handles the key.
 */
#include "game/modes/dungeons/scenes/controller_dungeon.h"

#include "game/app/game_event_mgr.h"
#include "game/battle/flow/battle_mgr.h"
#include "game/device/lang/lang_mgr.h"
#include "game/modes/dungeons/scenes/scene_dungeon_abstract.h"
#include "game/ui/popups/popup_mgr.h"

namespace ns_scene_dungeon {

controller_dungeon::controller_dungeon(scene_dungeon_abstract& in_scene,
                                       ns_popup::popup_enum::index in_result_popup)
    : controller_abstract(in_scene), scene_dungeon_(in_scene), result_popup_(in_result_popup) {}

bool controller_dungeon::is_run_ing() const {
    return scene_dungeon_.current_phase() == scene_dungeon_abstract::phase::RUN;
}

bool controller_dungeon::is_lobby_idle() const {
    const auto& popups = ns_popup::popup_mgr::instance();
    // A popup still loading counts as shown, or the back key could leave the lobby just before the
    // result appears.
    return scene_dungeon_.current_phase() == scene_dungeon_abstract::phase::LOBBY &&
           !popups.is_show(result_popup_) && !popups.is_loading(result_popup_);
}

void controller_dungeon::onGiveup(bool) {
    // Giving up outside a run must not cause a fail.
    if (is_run_ing()) set_fail();
}

void controller_dungeon::onTouchBackBtn() {
    if (is_lobby_idle())
        ns_battle::battle_mgr::instance().go_lobby();
    else
        controller_abstract::onTouchBackBtn();
}

void controller_dungeon::onExitYes() { game_event_mgr::instance().event_giveup.raise(true); }

std::string controller_dungeon::str_exit_title() const { return lang_mgr::instance().get_text("GIVE_UP"); }

}  // namespace ns_scene_dungeon
