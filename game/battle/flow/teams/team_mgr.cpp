/*
 * Offers small services for both sides, reaching the current battle through battle_mgr and the
 * team window through popup_mgr, and holds no team itself.
 */
#include "game/battle/flow/teams/team_mgr.h"

#include "game/battle/flow/battle_mgr.h"
#include "game/battle/flow/teams/util_team_abstract.h"
#include "game/ui/popups/popup_index.h"
#include "game/ui/popups/popup_mgr.h"

CREATE_MANAGER(ns_team::team_mgr)

namespace ns_team {

std::string_view team_mgr::str_team_for_name(team_type in_team) {
    if (in_team == team_type::MY_TEAM) return "m";
    return in_team == team_type::ENEMY_TEAM ? "e" : "n";
}

void team_mgr::reset_attack_none_time() {
    reset_attack_none_time(team_type::MY_TEAM);
    reset_attack_none_time(team_type::ENEMY_TEAM);
}

bool team_mgr::reset_attack_none_time(team_type in_team) {
    auto* side = ns_battle::battle_mgr::instance().get_util_team(in_team);
    if (side) side->attack_none_time = 0;
    // The pointer becomes the result: false means that battle_mgr has no helper for this type, and
    // nothing was reset.
    return side;
}

bool team_mgr::show_info_popup() {
    return ns_popup::popup_mgr::instance().show(ns_popup::popup_enum::index::TEAM_INFO);
}

}  // namespace ns_team
