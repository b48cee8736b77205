/*
 * Connects one kind of run item to the global buff manager. The source names what a refresh
 * request is for, while the part marks the abilities that are added.
 */
#include "game/modes/maze_events/run_item_buffs.h"

#include "game/app/scenes/scene_mgr.h"
#include "game/battle/abilities/team/global_buff_mgr.h"

namespace ns_maze_obj {

run_item_buffs::run_item_buffs(std::string_view in_timer_id, source in_source, part in_part,
                               ability_list (*in_collect)())
    : util_buff_abstract(in_timer_id, {in_part}), source_(in_source), part_(in_part), collect_(in_collect) {}

bool run_item_buffs::request_refresh(bool in_is_direct) {
    return ns_global_buff::global_buff_mgr::instance().refresh(source_, {.is_direct = in_is_direct});
}

bool run_item_buffs::is_enable(scene_index, team_type) const {
    // The scene and team passed in play no role; the current scene alone decides.
    return ns_scene::scene_mgr::instance().is_current_scene_game();
}

void run_item_buffs::add_abilities(scene_index in_scene, team_type in_team, bool) {
    // Collects at the moment of adding, so the list matches what the run holds then.
    ns_global_buff::global_buff_mgr::instance().add(in_scene, part_, collect_(), in_team);
}

}  // namespace ns_maze_obj
