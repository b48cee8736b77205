#pragma once
#include <vector>

#include "game/battle/flow/team_enum.h"
#include "game/meta/hero_gear/equipment_hero_enum.h"
#include "game/meta/hero_gear/jewels/jewel_enum.h"

class archive;
namespace ns_ability {
struct ability_stat_data;
}

namespace ns_jewel {

using ns_equipment_hero::gear_part;

// One jewel. Without an inventory index and a team it only names a kind, as a reward does. Screens keep
// copies; an index is reused once its jewel is gone, so ask is_owned() before acting on one.
struct jewel_info {
    int inventory_index = -1;
    int id = -1;
    gear_part type = gear_part::NONE;
    jewel_tier tier = jewel_tier::NONE;
    ns_team::team_enum::team_type team = ns_team::team_enum::team_type::NONE;

    const ns_ability::ability_stat_data* ability_stat_data() const;
    bool is_valid() const;  // the table has this kind, for this part and in this tier
    bool is_owned() const;  // the player's store holds exactly this record
    bool is_lock() const;
    bool is_tier_max() const { return tier == jewel_enum::TIER_MAX; }
    jewel_tier next_tier() const { return static_cast<jewel_tier>(static_cast<int>(tier) + 1); }

    bool operator==(const jewel_info&) const = default;
    void fields(archive& a);
};

// Owned jewels of one part and tier and, unless ids are ignored, of one id. Never empty; oldest first.
struct jewel_info_combine {
    std::vector<jewel_info> items;

    // The groups come in the order of their first members.
    static std::vector<jewel_info_combine> make_list(const std::vector<jewel_info>& in_jewels,
                                                     bool in_is_ignore_id);
    // As screens list them: higher tier first, then lower part, then higher id.
    static void sort(std::vector<jewel_info_combine>& inout_groups);

    const jewel_info& first() const { return items.front(); }
    int count() const { return static_cast<int>(items.size()); }
};

}  // namespace ns_jewel
