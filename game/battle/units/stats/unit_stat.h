#pragma once
#include <array>
#include <span>

#include "game/battle/units/stats/stat_item.h"

namespace ns_global_buff {
struct global_buff_total_data;
}

namespace ns_unit {

struct unit_base_stat;

// The seven stats of a unit or of an owned soldier. Copy it by assignment.
class unit_stat {
  public:
    using index = stat_enum::index;
    using team_type = ns_team::team_enum::team_type;

    BBNumber attack() const { return at(index::ATTACK).value(); }
    BBNumber hp() const { return at(index::HP).value(); }  // the source of the unit's HP max
    BBNumber critical() const { return at(index::CRITICAL).value(); }
    BBNumber hit() const { return at(index::HIT).value(); }
    BBNumber defense() const { return at(index::DEFENSE).value(); }
    BBNumber dodge() const { return at(index::DODGE).value(); }
    BBNumber attack_speed() const { return at(index::ATTACK_SPEED).value(); }  // attack interval in seconds

    // Null, or zero, for an index that is not one of the seven.
    stat_item* get_stat(index in_index);
    const stat_item* get_stat(index in_index) const;
    BBNumber get_stat_value(index in_index) const;
    BBNumber get_stat_origin_value(index in_index) const;
    BBNumber get_stat_value_for_viewing(index in_index) const;  // rounded to a whole number
    BBNumber get_stat_origin_value_for_viewing(index in_index) const;
    BBNumber get_buff_ratio_total(index in_index) const;
    BBNumber get_buff_ratio(index in_index, int in_id) const;
    BBNumber get_buff_ratio_revise(index in_index) const;
    std::span<stat_item> items() { return items_; }

    bool set_origin_value(index in_index, BBNumber in_value);
    void set_using_base_stat(const unit_base_stat& in_base_stat);  // drops all buffs
    bool reset_stat(index in_index, BBNumber in_origin_value);     // drops that stat's buffs
    void reset();

    // Multiplies a stat until restore_stat is called with the id; see unit_stat_buff_info for the ids.
    bool buff_stat(index in_index, BBNumber in_ratio, int in_id, stat_enum::buff_type in_buff_type,
                   team_type in_maker_team = team_type::NONE, int in_maker_unit_id = -1);
    // One entry for each source part that contributes to a team-wide total.
    bool buff_stat(index in_index, const ns_global_buff::global_buff_total_data& in_total, int in_id,
                   team_type in_maker_team, int in_maker_unit_id);
    bool restore_stat(index in_index, int in_id);
    void reset_buff(bool in_is_except_global_buff);

  private:
    const stat_item& at(index in_index) const { return items_[static_cast<size_t>(in_index)]; }

    std::array<stat_item, static_cast<size_t>(index::END)> items_{
        stat_item(index::ATTACK),      stat_item(index::HP),      stat_item(index::CRITICAL),
        stat_item(index::HIT),         stat_item(index::DEFENSE), stat_item(index::DODGE),
        stat_item(index::ATTACK_SPEED)};
};

}  // namespace ns_unit
