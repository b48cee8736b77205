/*
 * Fades a panel in and out as the maze's navigation comes and goes.
 */
#include "game/modes/stage/screens/minimap/navigation_panel.h"

#include "game/modes/stage/maze/maze_mgr.h"
#include "game/ui/effects/tween_mgr.h"

namespace ns_maze {

void navigation_panel::listen() {
    // init() deactivates the body, so the event that shows it again has to arrive while inactive.
    listen_while_inactive();
    on(maze_mgr::instance().event_navigation_visible, [this](bool in_is_visible) {
        ns_tween_lib::tween_mgr::set_visible_with_fade(&body(), in_is_visible, FADE_SEC);
    });
}

}  // namespace ns_maze
