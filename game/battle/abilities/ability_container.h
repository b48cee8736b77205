#pragma once
#include <bitset>
#include <string>
#include <vector>

#include "game/battle/abilities/ability_stat_data.h"
#include "game/battle/flow/team_enum.h"
#include "game/battle/units/stat_enum.h"

namespace ns_ability {

// The unit that granted an ability. Sources that are no unit have the id -1.
struct ability_maker {
    ns_team::team_enum::team_type team = ns_team::team_enum::team_type::NONE;
    int unit_id = -1;

    bool operator==(const ability_maker&) const = default;
};

// What one maker team has granted of a STAT_CHANGE kind, by source.
struct ability_container_data_stat_item {
    struct source_amount {
        ns_unit::stat_enum::buff_type source;
        BBNumber amount;
    };
    ability_maker maker;  // the first of its team
    std::vector<source_amount> amounts;

    void add_value(ns_unit::stat_enum::buff_type in_source, BBNumber in_amount);
    BBNumber total_value() const;
};

// One held kind. Which fields are used depends on the kind's effect type.
struct ability_container_data {
    ability_index index = ability_enum::NONE;
    ability_enum::effect_type effect_type = ability_enum::effect_type::NONE;
    ability_maker maker;
    ability_stat_data data;                               // PROB: the best of all grants
    std::vector<ability_container_data_stat_item> items;  // STAT_CHANGE: one per maker team
    BBNumber value;                                       // STAT_CHANGE: the sum of the items

    bool is_proper_maker(ability_maker in_maker) const;
};

// The abilities of one holder: a unit, an owned soldier, or one source of a team. Granting a kind again
// merges it with what is held: PROB kinds keep the best of each value, STAT_CHANGE kinds add up, ETC kinds
// are flags.
class ability_container {
  public:
    using source = ns_unit::stat_enum::buff_type;

    // Grants a record. False for ONCE kinds, and for team-wide kinds without in_is_enable_global_buff.
    bool refresh_ability(const ability_stat_data& in_record, bool in_is_enable_global_buff, source in_source,
                         ability_maker in_maker);
    // Takes back what the maker granted (of a STAT_CHANGE kind: all that its team granted). With in_is_force
    // a PROB or ETC entry is removed regardless of its source.
    bool remove_item(ability_index in_index, ability_maker in_maker, bool in_is_force = false);
    void reset();
    // Replaces the contents by a copy of the source's. False when the source is empty.
    bool clone(const ability_container& in_source);

    bool has_ability(ability_index in_index) const {
        return static_cast<size_t>(in_index) < held_.size() && held_[static_cast<size_t>(in_index)];
    }
    const ability_container_data* get_item(ability_index in_index) const;
    const std::vector<ability_container_data>& items() const { return items_; }  // in order of first grant
    std::vector<ability_index> index_list() const;

    // The ratio as written in the tables; 0 when absent. With the check a PROB kind rolls its probability.
    BBNumber get_ratio(ability_index in_index, bool in_is_check_enable = true) const {
        return has_ability(in_index) ? held_ratio(in_index, in_is_check_enable) : BBNumber::Zero;
    }
    // A percent ratio as a fraction (20 gives 0.2) or, with in_is_add_1, as a factor (1.2); 0 when absent.
    BBNumber get_ratio_convert(ability_index in_index, bool in_is_check_enable = true,
                               bool in_is_add_1 = false) const;
    // The sum over all held kinds that serve this type of attacker.
    BBNumber get_ratio_buff_atk(ability_enum::buff_atk_type in_attack, bool in_is_check_enable = true) const;
    BBNumber get_stat_value(ability_index in_index) const;                         // STAT_CHANGE kinds only
    const ability_stat_data* get_ability_stat_data(ability_index in_index) const;  // PROB kinds only
    float get_duration(ability_index in_index, bool in_is_check_enable = true) const;  // PROB kinds only
    float get_prob(ability_index in_index) const;                                      // PROB kinds only
    bool has_ability_bool(ability_index in_index) const;                               // ETC kinds only

    std::string unit_name;  // the holder, for log lines

  private:
    ability_container_data* find(ability_index in_index);
    ability_container_data& add_item(ability_index in_index, ability_enum::effect_type in_effect_type,
                                     ability_maker in_maker);
    bool init_item_using_data(const ability_stat_data& in_record, ability_maker in_maker);
    bool init_item_using_stat(const ability_stat_data& in_record, source in_source, ability_maker in_maker);
    bool init_item_using_etc(const ability_stat_data& in_record, ability_maker in_maker);
    BBNumber held_ratio(ability_index in_index, bool in_is_check_enable) const;

    std::vector<ability_container_data> items_;
    std::bitset<ability_enum::CAPACITY> held_;  // most reads ask for a kind that is absent
};

}  // namespace ns_ability
