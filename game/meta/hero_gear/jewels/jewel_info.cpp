/*
 * Resolves jewel records against the table and the teams' stores, and groups them for lists. A
 * record carries only numbers, so its ability and validity are looked up in the table at each
 * call, and its ownership and lock in a store.
 */
#include "game/meta/hero_gear/jewels/jewel_info.h"

#include <algorithm>
#include <map>

#include "game/meta/hero_gear/jewels/jewel_data.h"
#include "game/meta/hero_gear/jewels/jewel_info_mgr.h"

namespace ns_jewel {

// The team is written as well, but the store sets it anew after loading.
void jewel_info::fields(archive& a) {
    a("inventory_index_", inventory_index), a("id_", id), a("type_", type), a("tier_", tier),
        a("team_", team);
}

const ns_ability::ability_stat_data* jewel_info::ability_stat_data() const {
    const jewel_data* row = local_data::instance().get_data_using_id(id);
    return row ? row->get_ability_stat_data(tier) : nullptr;
}

bool jewel_info::is_valid() const {
    const jewel_data* row = local_data::instance().get_data_using_id(id);
    return row && row->is_valid() && row->is_enable_type(type) && row->get_ability_stat_data(tier);
}

bool jewel_info::is_owned() const {
    // A record that only names a kind has index -1, for which the store gives null, so it never
    // counts as owned.
    const jewel_info* stored = jewel_info_mgr_my::instance().get_item(inventory_index);
    return stored && *stored == *this;
}

bool jewel_info::is_lock() const {
    const auto* store = jewel_info_mgr::get_info_mgr(team);
    return store && store->is_lock(id, type, tier);
}

std::vector<jewel_info_combine> jewel_info_combine::make_list(const std::vector<jewel_info>& in_jewels,
                                                              bool in_is_ignore_id) {
    std::vector<jewel_info_combine> groups;
    // Holds positions instead of pointers, because the growing vector may move its groups.
    std::map<std::tuple<int, gear_part, jewel_tier>, size_t> positions;
    for (const jewel_info& jewel : in_jewels) {
        // A new key gets the position of the group that is appended next. With ids ignored, 0
        // stands in for each id, so only part and tier separate the groups.
        const auto [found, is_new] =
            positions.try_emplace({in_is_ignore_id ? 0 : jewel.id, jewel.type, jewel.tier}, groups.size());
        if (is_new) groups.emplace_back();
        groups[found->second].items.push_back(jewel);
    }
    return groups;
}

void jewel_info_combine::sort(std::vector<jewel_info_combine>& inout_groups) {
    std::ranges::sort(inout_groups, {}, [](const jewel_info_combine& in_group) {
        const jewel_info& jewel = in_group.first();
        // The sort is ascending, so tier and id are negated: tier 3 becomes -3 and comes before
        // tier 2.
        return std::tuple(-static_cast<int>(jewel.tier), jewel.type, -jewel.id);
    });
}

}  // namespace ns_jewel
