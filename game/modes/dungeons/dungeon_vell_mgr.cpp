/*
 * Passes the question whether the tower is unlocked, with the wish for a notice, to the unlock
 * manager under the tower's own index.
 */
#include "game/modes/dungeons/dungeon_vell_mgr.h"

#include "game/liveops/unlock/contents_unlock_mgr.h"

namespace ns_dungeon_vell {

bool dungeon_vell_mgr::check_unlock(bool in_need_notice) const {
    using ns_contents_unlock::contents_unlock_mgr;
    return contents_unlock_mgr::instance().check_use_enable(contents_unlock_mgr::index::DUNGEON_VELL,
                                                            in_need_notice);
}

}  // namespace ns_dungeon_vell
