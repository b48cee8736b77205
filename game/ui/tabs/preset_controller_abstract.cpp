/*
 * Answers which preset is active, viewed or reserved, and stores the last two, with -1 for none.
 */
#include "game/ui/tabs/preset_controller_abstract.h"

#include "game/app/scenes/scene_mgr.h"

namespace ns_preset {

// If 0 is active and 2 is viewed during a stage run, SELECT gives 2; in another scene, or for
// another team, it gives the default.
int preset_controller_abstract::get_preset(type in_type, team_type in_team, bool in_is_convert_error) const {
    bool may_differ = in_team == team_type::MY_TEAM && in_type != type::REAL &&
                      ns_scene::scene_mgr::instance().is_current_scene_game();
    int own = in_type == type::SELECT ? preset_value_select_ : preset_value_reserved_;
    if (may_differ && (own >= 0 || !in_is_convert_error)) return own;
    return get_preset_default(in_team);
}

// Compares with the stored value, not the active preset, so after a reset even choosing the active
// one counts as a change.
bool preset_controller_abstract::do_preset_select(int in_preset, bool in_is_dispatch) {
    if (in_preset < 0 || in_preset == preset_value_select_) return false;
    preset_value_select_ = in_preset;
    if (in_is_dispatch) dispatch_select(in_preset);
    return true;
}

bool preset_controller_abstract::do_preset_reserved(int in_preset) {
    if (in_preset < 0 || in_preset == preset_value_reserved_) return false;
    preset_value_reserved_ = in_preset;
    return true;
}

// Without a reservation preset_reserved() falls back to the active preset, so the two are equal
// and the result is false.
bool preset_controller_abstract::check_preset_reserved() const {
    return ns_scene::scene_mgr::instance().is_current_scene_game() && preset_reserved() >= 0 &&
           preset_reserved() != preset_real();
}

}  // namespace ns_preset
