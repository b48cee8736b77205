/*
 * Rebuilds one source's parts, either at once or through a one-frame timer. A rebuild passes its
 * checks, empties the source's parts, lets the subclass add its current abilities and then has the
 * player's units take up the result. The scenes already built are remembered, and building one of
 * them again takes is_force.
 */
#include "game/battle/abilities/team/util_buff_abstract.h"

#include <algorithm>

#include "game/app/scenes/scene_index.h"
#include "game/app/scenes/scene_mgr.h"
#include "game/battle/abilities/team/global_buff_mgr.h"
#include "game/battle/units/unit_mgr.h"
#include "game/core/time/delay_timer_helper.h"

namespace lib_util_buff {

using ns_global_buff::global_buff_mgr;
using ns_global_buff::refresh_options;

util_buff_abstract::util_buff_abstract(std::string_view in_timer_id, std::vector<part> in_parts)
    : timer_id_(in_timer_id), parts_(std::move(in_parts)) {}

bool util_buff_abstract::refresh(scene_index in_scene, team_type in_team, refresh_options in_options) {
    if (in_options.is_direct) {
        rebuild(in_scene, in_team, in_options);
        // Says that rebuild was called, not that anything changed: its checks may have turned the
        // request down.
        return true;
    }
    return ns_delay_timer::delay_timer_helper::instance().start_using_frame(
        timer_id_, 1, *this, [=, this] { rebuild(in_scene, in_team, in_options); });
}

bool util_buff_abstract::did_refresh(scene_index in_scene) const {
    return std::ranges::find(refreshed_scenes_, in_scene) != refreshed_scenes_.end();
}

void util_buff_abstract::rebuild(scene_index in_scene, team_type in_team, refresh_options in_options) {
    if (in_scene == scene_index::NONE || in_team == team_type::NONE || !is_enable(in_scene, in_team)) return;
    // Comes after the enable test because it records the scene. Otherwise a source that isn't
    // enabled yet would use up its first rebuild and later need is_force.
    if (!check_refresh(in_scene, in_options.is_force)) return;
    auto& store = global_buff_mgr::instance();
    // Emptying first drops grants that the source no longer gives.
    for (part each : parts_) store.reset_part(in_team, in_scene, each);
    store.event_refresh_end.raise();
    add_abilities(in_scene, in_team, in_options.use_unit_id);
    refresh_after(in_scene, in_team);
}

bool util_buff_abstract::check_refresh(scene_index in_scene, bool in_is_force) {
    if (did_refresh(in_scene)) return in_is_force;
    refreshed_scenes_.push_back(in_scene);
    return true;
}

// The player's units in the scene on screen take up the new ratios at once.
void util_buff_abstract::refresh_after(scene_index in_scene, team_type in_team) {
    if (in_team != team_type::MY_TEAM) return;
    if (in_scene != ns_scene::scene_mgr::instance().get_current_battle_scene_index()) return;
    global_buff_mgr::instance().need_refresh = true;
    ns_unit::unit_mgr::reset_did_refresh_stat();
    ns_unit::unit_mgr::dispatch_stat_reset_ingame(in_team);
}

}  // namespace lib_util_buff
