/*
 * Connects tower and shop events to the state changes of one try. Entering the game leads from the
 * lobby to the shop, hiding the shop leads on to team making, and the outcome of the battle
 * arrives through set_clear and set_fail. A new season requests the battle scene again.
 */
#include "game/modes/dungeons/scenes/tower/controller.h"

#include "game/app/game_info_mgr.h"
#include "game/backpack/model/shop/shop_equipment_mgr.h"
#include "game/battle/flow/battle_mgr.h"
#include "game/device/lang/lang_mgr.h"
#include "game/modes/dungeons/scenes/tower/scene_dungeon_vell.h"
#include "game/modes/dungeons/tower/dungeon_vell_mgr.h"
#include "game/ui/popups/popup_index.h"

namespace ns_scene_dungeon_vell {

controller::controller(scene_dungeon_vell& in_scene)
    : controller_dungeon(in_scene, ns_popup::popup_enum::index::DUNGEON_VELL_RESULT),
      scene_concrete_(in_scene) {
    auto& tower = ns_dungeon_vell::dungeon_vell_mgr::instance();
    on(tower.event_enter_game, &controller::onDungeonVellEnterGame);
    on(tower.event_floor_refresh, &controller::onSeasonReset);
    // SHOP_EQUIPMENT is given as the state to leave from, since that state's own exit hides the
    // shop too.
    on(ns_shop_equipment::shop_equipment_mgr::instance().event_shop_hide,
       [this] { scene_concrete_.change_state(state_type::MAKE_MY_TEAM, state_type::SHOP_EQUIPMENT); });
}

bool controller::set_clear() { return scene_concrete_.change_state(state_type::CLEAR); }

bool controller::set_fail() { return scene_concrete_.change_state(state_type::FAIL); }

std::string controller::str_exit_desc() const {
    return lang_mgr::instance().get_text("DUNGEON_VELL_EXIT_DESC");
}

void controller::onDungeonVellEnterGame() {
    game_info_mgr::instance().set_is_pause(false);
    scene_concrete_.change_state(state_type::SHOP_EQUIPMENT, state_type::LOBBY);
}

// The monster behind the lobby was made for last week's floor.
void controller::onSeasonReset() {
    // Limited to an idle lobby, so a try already under way goes on with the monster it has.
    if (is_lobby_idle())
        ns_battle::battle_mgr::instance().next_battle_scene(ns_dungeon_vell::dungeon_vell_mgr::SCENE_INDEX);
}

}  // namespace ns_scene_dungeon_vell
