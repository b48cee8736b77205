#pragma once
#include <array>
#include <vector>

#include "game/battle/abilities/ability_container.h"
#include "game/battle/abilities/ability_list.h"
#include "game/battle/abilities/team/global_buff_data.h"

namespace ns_global_buff {

// The team-wide abilities that one team's sources granted for one battle scene. Every hit reads dozens of
// ratios while the contents change only between battles, so the combined ratios are cached.
class global_buff_store {
  public:
    using team_type = ns_team::team_enum::team_type;
    using part = global_buff_enum::part;
    using record = ns_ability::ability_stat_data;

    // The ways of combining a kind's parts.
    enum class total_type { COMBINED, COMBINED_WITHOUT_GROWTH, SUM_RAW, SUM_RAW_GROWTH, END };

    explicit global_buff_store(team_type in_team) : team_(in_team) { slots_.fill(NOT_HELD); }

    bool add(part in_part, const record& in_record, int in_maker_unit_id);
    bool add_multi(const record& in_record);  // the first record of a kind stays
    bool remove(part in_part, ns_ability::ability_maker in_maker, ability_index in_index);  // NONE: all kinds
    void reset_part(part in_part);  // not the multi records
    void reset();

    BBNumber get_ratio_total(ability_index in_index, total_type in_type, bool in_is_check_enable) const;
    // The sum of the listed kinds in one part, as written in the tables.
    BBNumber get_part_ratio(part in_part, ns_ability::ability_span in_list, bool in_is_check_enable) const;
    // The container that team queries count. Records with another target than TEAM_MY are held apart from it.
    const ns_ability::ability_container* team_container(part in_part) const;
    // In the first part with it.
    const ns_ability::ability_container_data* find(ability_index in_index) const;
    const record* find_multi(ability_index in_index) const;

  private:
    struct global_buff_ability_data {
        global_buff_target_data target;
        ns_ability::ability_container container;
    };
    using global_buff_ability = std::vector<global_buff_ability_data>;  // one part

    struct held_kind {
        bool is_constant;  // false when it is rolled or depends on a count
        std::array<BBNumber, static_cast<size_t>(total_type::END)> totals;
    };
    static constexpr int16_t NOT_HELD = -1;

    BBNumber calc_ratio_total(ability_index in_index, total_type in_type, bool in_is_check_enable) const;
    void rebuild_cache() const;

    team_type team_;
    std::array<global_buff_ability, global_buff_enum::PART_COUNT> parts_;
    std::vector<record> multi_records_;

    mutable bool is_cache_stale_ = false;
    mutable std::array<int16_t, ns_ability::ability_enum::CAPACITY> slots_;  // into held_kinds_
    mutable std::vector<held_kind> held_kinds_;
};

// Some kinds count once per soldier of a faction, per backpack item of a type or per fallen soldier.
bool is_counted_kind(ability_index in_index);
int count_of_kind(ability_index in_index, ns_team::team_enum::team_type in_team);

}  // namespace ns_global_buff
