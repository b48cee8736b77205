#include "game/modes/stage/screens/minimap/navigation_panel.h"

#include "game/backpack/model/shop/shop_equipment_mgr.h"
#include "game/battle/flow/battle_info_mgr.h"
#include "game/modes/stage/maze/maze_common_mgr.h"
#include "game/modes/stage/maze/maze_mgr.h"
#include "game/ui/effects/tween_mgr.h"

namespace ns_maze {

void navigation_panel::listen() {
    listen_while_inactive();
    auto& maze = maze_mgr::instance();
    on(maze.event_navigation_visible, [this](bool in_is_visible) { set_visible(in_is_visible, false); });
    on(maze.event_maze_obj_appear_inven_shop, [this] {
        if (!maze_common_mgr::instance().did_use_shop()) set_visible(false, true);
    });
    on(ns_shop_equipment::shop_equipment_mgr::instance().event_shop_hide,
       [this] { set_visible(true, false); });
}

void navigation_panel::set_visible(bool in_is_visible, bool in_is_immediate) {
    const bool is_covered = ns_battle::battle_info_mgr::instance().is_battle_ing() ||
                            maze_mgr::instance().is_reward_battle_showing();
    ns_tween_lib::tween_mgr::set_visible_with_fade(&body(), in_is_visible && !is_covered,
                                                   in_is_immediate ? 0 : FADE_SEC);
}

}  // namespace ns_maze
