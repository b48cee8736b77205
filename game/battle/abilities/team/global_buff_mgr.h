#pragma once
#include <memory>

#include "engine/base/event.h"
#include "game/app/scenes/scene_enum.h"
#include "game/battle/abilities/ability_container.h"
#include "game/battle/abilities/ability_list.h"
#include "game/battle/abilities/team/global_buff_data.h"
#include "game/core/manager.h"

namespace lib_util_buff {
class util_buff_abstract;
}

namespace ns_global_buff {

class global_buff_store;

// The abilities that act for a whole team, kept per team, battle scene and source part. A source (soldiers,
// relics, talents ...) rebuilds its part whenever it changes; rules ask for the combined ratio of one kind.
// Queries without a scene read the current battle scene's set, which outside battles is the stage run's.
class global_buff_mgr : public manager<global_buff_mgr> {
  public:
    using team_type = ns_team::team_enum::team_type;
    using scene_index = ns_scene::scene_enum::index;
    using part = global_buff_enum::part;
    using main_type = global_buff_enum::main_type;
    using record = ns_ability::ability_stat_data;

    global_buff_mgr();
    ~global_buff_mgr() override;
    void init() override;

    // False for an invalid record or a kind that is not team-wide. A record with a sub-ratio is kept whole
    // instead (see get_multi_data), until the team's next reset.
    bool add(scene_index in_scene, part in_part, const record& in_record, team_type in_maker_team,
             int in_maker_unit_id = -1);
    bool add(scene_index in_scene, part in_part, std::span<const record> in_records, team_type in_maker_team,
             int in_maker_unit_id = -1);
    // Takes back what a unit granted in that part: everything, or one kind.
    bool remove(scene_index in_scene, part in_part, ns_ability::ability_maker in_maker,
                ability_index in_index = ns_ability::ability_enum::NONE);
    void reset(team_type in_team);  // in every scene
    bool reset_part(team_type in_team, scene_index in_scene, part in_part);

    // Rebuilds one source; the short form for the player's team in the current battle scene.
    bool refresh(main_type in_source, refresh_options in_options = {});
    bool refresh(main_type in_source, scene_index in_scene, team_type in_team,
                 refresh_options in_options = {});
    // Empties the team's stores of every scene and rebuilds this one's sources now. The enemy team has
    // sources only in the arena.
    bool refresh_all(scene_index in_scene, team_type in_team, refresh_options in_options = {});
    void refresh_all_force(scene_index in_scene);  // both teams

    // The combined ratio: a factor (1.2) for MULTIPLY kinds, a fraction (0.2) or plain amount for ADD kinds,
    // and 0 when the team doesn't hold the kind. With the check a PROB kind rolls its probability.
    BBNumber get_team_buff_ratio(ability_index in_index, team_type in_team = team_type::MY_TEAM,
                                 bool in_is_check_enable = true) const;
    BBNumber get_team_buff_ratio(scene_index in_scene, ability_index in_index, team_type in_team,
                                 bool in_is_check_enable = true) const;
    // Plain sums of the ratios as written in the tables, over all parts and over the growth parts.
    BBNumber get_team_buff_ratio_sum_raw(ability_index in_index, team_type in_team) const;
    BBNumber get_team_buff_ratio_sum_raw_growth(ability_index in_index, team_type in_team) const;
    // Combined like get_team_buff_ratio, over the other parts.
    BBNumber get_team_buff_ratio_without_growth(ability_index in_index, team_type in_team) const;
    // Several kinds together, per part. None unless they all combine in the same way.
    std::optional<global_buff_total_data> get_team_buff_ratio_detail(ns_ability::ability_span in_list,
                                                                     team_type in_team = team_type::MY_TEAM,
                                                                     bool in_is_check_enable = true) const;
    BBNumber get_ratio_buff_atk(part in_part, scene_index in_scene, team_type in_team,
                                ns_ability::ability_enum::buff_atk_type in_attack) const;
    bool has_ability_bool(ability_index in_index) const;  // an ETC kind of the player's team
    bool has_ability_bool(scene_index in_scene, ability_index in_index, team_type in_team) const;
    // The team's record of a PROB kind, and its record of a kind with a sub-ratio. Null for none.
    const record* get_ability_stat_data(ability_index in_index, team_type in_team) const;
    const record* get_multi_data(ability_index in_index, team_type in_team) const;

    static ns_unit::stat_enum::buff_type get_buff_type(part in_part);
    static bool is_growth_part(part in_part);
    static std::string str_part(part in_part);
    static lib_util_buff::util_buff_abstract* get_util_buff(main_type in_source);

    folded_event<> event_refresh_end;  // some source was rebuilt
    bool need_refresh = false;         // reserved: the player's store changed after a battle scene's rebuild

  private:
    global_buff_store* store(team_type in_team, scene_index in_scene) const;
    const global_buff_store* current_store(team_type in_team) const;

    std::vector<scene_index> scenes_;  // every battle scene
    std::vector<std::unique_ptr<global_buff_store>> stores_;
};

}  // namespace ns_global_buff
