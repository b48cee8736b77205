#pragma once
#include <vector>

#include "game/battle/flow/team_enum.h"
#include "game/battle/units/stat_enum.h"
#include "game/core/numbers/BBNumber.h"

namespace ns_unit {

// One multiplier on a stat.
struct unit_stat_buff_info {
    // A timed buff uses the id of its countdown and is held once. buff_enum::ID_TYPE_INFINITY (lasting) and
    // ID_TYPE_INFINITY_REVISE (a correction that does not count in the value) may repeat.
    int id = -1;
    BBNumber ratio;  // 1.2 is +20 %
    stat_enum::buff_type buff_type = stat_enum::buff_type::NONE;
    ns_team::team_enum::team_type maker_team = ns_team::team_enum::team_type::NONE;
    int maker_unit_id = -1;

    bool is_valid() const { return id >= 0 && buff_type != stat_enum::buff_type::NONE && !ratio.IsZero(); }
};

// One stat: an origin value, the buffs on it, and their product, which every change recomputes.
class stat_item {
  public:
    explicit stat_item(stat_enum::index in_index) : stat_index_(in_index) {}

    stat_enum::index stat_index() const { return stat_index_; }
    BBNumber value() const { return value_; }
    BBNumber origin_value() const { return origin_value_; }
    const std::vector<unit_stat_buff_info>& buff_list() const { return buff_list_; }
    BBNumber total_buff_ratio_multiply() const;  // 0 when no entry counts
    BBNumber get_buff_ratio(int in_id) const;    // sum of the entries with this id
    bool is_exist_buff(int in_id) const;         // false for the two ids that may repeat

    void set_origin_value(BBNumber in_value);  // clamped to the stat's limits
    // False for a negative id, a zero ratio, or a timed buff that is already there.
    bool buff(const unit_stat_buff_info& in_buff);
    bool restore(int in_id);  // removes the first entry with this id
    // Removes a maker's lasting entries. NONE and -1 match every team and every unit.
    bool remove_buff_infinity(ns_team::team_enum::team_type in_maker_team, int in_maker_unit_id);
    void reset_buff(bool in_is_except_global_buff);  // true keeps the lasting and correction entries
    void reset();                                    // origin and value 0, no buffs

  private:
    BBNumber check_exception(BBNumber in_value) const;
    void calc_value();

    stat_enum::index stat_index_;
    BBNumber origin_value_;
    BBNumber value_;
    std::vector<unit_stat_buff_info> buff_list_;
};

}  // namespace ns_unit
