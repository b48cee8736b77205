#pragma once
#include "game/app/guarded_event.h"
#include "game/battle/flow/team_enum.h"
#include "game/core/manager.h"

namespace ns_team {

// What concerns teams but outlives the two team objects of a scene.
class team_mgr : public manager<team_mgr> {
  public:
    using team_type = team_enum::team_type;

    guarded_event<team_type> event_buff_refresh{[](team_type in_team) { return in_team != team_type::NONE; }};

    // The monster index of the last elite, so that the next one differs. Not saved.
    int elite_index_last_stage = -1;
    int elite_index_last_tower = -1;

    static std::string_view str_team_for_name(team_type in_team);  // "m", "e" or "n"
    void reset_attack_none_time();
    bool reset_attack_none_time(team_type in_team);
    bool update_attack_none_time(float) { return true; }  // a battle never ends for lack of attacks
    bool show_info_popup();
};

}  // namespace ns_team
