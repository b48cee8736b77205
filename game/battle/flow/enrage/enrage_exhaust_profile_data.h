#pragma once
#include "game/battle/flow/battle_enum.h"
#include "game/battle/flow/team_enum.h"
#include "game/battle/units/unit_enum.h"
#include "game/save/tables/local_data_abstract.h"

namespace ns_battle {

// How a kind of battle gets harsher when it drags on. Times are seconds on the battle clock.
struct enrage_exhaust_profile_data {
    using target = battle_enum::profile_target;

    battle_enum::content_type content = battle_enum::content_type::NONE;
    battle_enum::battle_type battle_type = battle_enum::battle_type::NONE;

    float enrage_start_sec = 0;
    float enrage_interval_sec = 0;
    float enrage_mul = 1;      // damage factor per stack
    int enrage_stack_max = 0;  // 0: no limit
    target enrage_target = target::NONE;

    float exhaust_start_sec = 0;
    float exhaust_interval_sec = 0;
    float exhaust_rate = 0;     // share of the HP maximum lost per stack
    int exhaust_stack_max = 0;  // 0: off
    target exhaust_target = target::NONE;

    void fields(archive& a);

    bool is_enrage_enable() const;
    bool is_exhaust_enable() const;
    bool is_enrage_target(ns_unit::unit_enum::unit_type in_attacker) const;
    bool is_exhaust_target(ns_team::team_enum::team_type in_team) const;
    float enrage_notice_percent() const;
    float exhaust_notice_percent() const;
};

class local_data_enrage_exhaust_profile
    : public manager<local_data_enrage_exhaust_profile>,
      public local_json_data::local_data_abstract<enrage_exhaust_profile_data> {
  public:
    local_data_enrage_exhaust_profile() : local_data_abstract("enrage_exhaust_profile") {}

    // The first row of that battle type, else the content's last ALL row.
    const enrage_exhaust_profile_data* get_profile(battle_enum::content_type in_content,
                                                   battle_enum::battle_type in_battle_type) const;

  private:
    std::optional<enrage_exhaust_profile_data> make_data(enrage_exhaust_profile_data& in_row) override;
};

}  // namespace ns_battle
