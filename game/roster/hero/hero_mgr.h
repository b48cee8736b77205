#pragma once
#include "engine/base/event.h"
#include "game/battle/flow/team_enum.h"
#include "game/battle/units/unit_enum.h"
#include "game/roster/hero/hero_data.h"
#include "game/roster/hero/hero_enum.h"

namespace ns_unit::hero {

// The hero's table row, texts, figure paths and events. Lookups give null or the empty text for none.
class hero_mgr : public manager<hero_mgr> {
  public:
    using team_type = ns_team::team_enum::team_type;

    folded_event<> event_refresh;
    event<team_type, bool> event_stat_reset_ingame;  // first for the unit (true), then for its views

    // Raises event_stat_reset_ingame in the next frame. False when the team has no hero in battle.
    bool dispatch_stat_reset_ingame(team_type in_team);

    const hero_data* get_data(int in_index) const {
        return local_data::instance().get_data_using_list_index(in_index);
    }
    std::string str_name(int in_index) const;
    std::string str_name_with_job(int in_index) const;
    static std::string str_stat_title(hero_enum::stat_index in_stat);
    static std::string str_stat_desc(hero_enum::stat_index in_stat);

    // The skin's file name, or the row's for a skin without one.
    static std::string get_filename(const hero_data& in_row, int in_skin_index,
                                    unit_enum::model_type in_type);
    static std::string get_model_path(std::string_view in_filename, unit_enum::model_type in_type);
    std::string get_ui_path(int in_skin_index, unit_enum::model_type in_type) const;
};

}  // namespace ns_unit::hero
