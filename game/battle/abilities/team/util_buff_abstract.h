#pragma once
#include <string_view>
#include <vector>

#include "engine/base/owner.h"
#include "game/app/scenes/scene_enum.h"
#include "game/battle/abilities/team/global_buff_data.h"

namespace lib_util_buff {

// Base of the refresher that each source of team-wide abilities owns (`util_global_buff` of its manager). It
// folds the requests of one frame into one rebuild and does the bookkeeping around it, so a source only says
// where it applies and what it grants.
class util_buff_abstract : public owner {
  public:
    using scene_index = ns_scene::scene_enum::index;
    using team_type = ns_team::team_enum::team_type;
    using part = ns_global_buff::global_buff_enum::part;

    bool refresh(scene_index in_scene, team_type in_team, ns_global_buff::refresh_options in_options = {});
    bool did_refresh(scene_index in_scene) const;

  protected:
    // in_timer_id names the delayed rebuild ("global_buff_refresh_soldier"); in_parts are the parts it fills.
    util_buff_abstract(std::string_view in_timer_id, std::vector<part> in_parts);

    // False leaves the source's parts as they are.
    virtual bool is_enable(scene_index in_scene, team_type in_team) const = 0;
    // Hands everything that the source grants now to global_buff_mgr::add. Its parts have just been emptied.
    virtual void add_abilities(scene_index in_scene, team_type in_team, bool in_use_unit_id) = 0;

  private:
    void rebuild(scene_index in_scene, team_type in_team, ns_global_buff::refresh_options in_options);
    bool check_refresh(scene_index in_scene, bool in_is_force);
    void refresh_after(scene_index in_scene, team_type in_team);

    std::string_view timer_id_;
    std::vector<part> parts_;
    std::vector<scene_index> refreshed_scenes_;
};

}  // namespace lib_util_buff
