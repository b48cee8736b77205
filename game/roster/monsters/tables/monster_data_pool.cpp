/*
 * Builds the pools of monster classes and draws random classes from them. The constructor turns
 * class names into ids through the class table, so its rows have to be available by then. A pool
 * is found by its id or by a stage, and random_class_id() then draws from its list.
 */
#include "game/roster/monsters/tables/monster_data_pool.h"

#include "engine/base/format_text.h"
#include "game/core/numbers/random.h"
#include "game/roster/monsters/monster_mgr.h"
#include "game/save/tables/table_rows.h"

REGISTER_TABLE(ns_unit::monster::local_data_pool);

namespace ns_unit::monster {

void json_data_pool::fields(archive& a) {
    a("pool_id", pool_id);
    a("stage_start", stage_start);
    a("stage_end", stage_end);
    for (int slot = 1; auto& name : class_names) a(format_text("class_{0}", slot++), name);
}

monster_data_pool::monster_data_pool(const json_data_pool& in_row)
    : id(in_row.pool_id), stage_start(in_row.stage_start), stage_end(in_row.stage_end) {
    for (auto& name : in_row.class_names) {
        const int class_id = local_data_class::instance().get_id_using_class_type(name);
        // Empty slots and unknown names give -1 and are left out. A pool that ends up without a
        // class is not valid, so get_data_using_stage() passes over it.
        if (class_id >= 0) class_list.push_back(class_id);
    }
}

int monster_data_pool::random_class_id(bool in_is_enable_range, bool in_is_prefer_range) const {
    std::vector<int> ranged, allowed;
    for (int class_id : class_list) {
        const bool is_ranged =
            monster_mgr::instance().get_attack_range_type(class_id) == unit_enum::attack_range_type::RANGE;
        if (is_ranged) ranged.push_back(class_id);
        if (!is_ranged || in_is_enable_range) allowed.push_back(class_id);
    }
    // With class 3 not ranged and class 5 ranged, both flags off draw from {3} and the enable flag
    // alone from {3, 5}, while the prefer flag draws from {5} whatever the enable flag says. A
    // pool of ranged classes with both flags off leaves nothing to draw and gives -1.
    return random_element(in_is_prefer_range && !ranged.empty() ? ranged : allowed, -1);
}

const monster_data_pool* local_data_pool::get_data(int in_id) const {
    return in_id < 0 ? nullptr : find_row(*this, [&](auto& in_row) { return in_row.id == in_id; });
}

// Pools have no open ends as monsters do: is_valid() wants both stages above 0, so a pool without
// an end is never found here.
const monster_data_pool* local_data_pool::get_data_using_stage(int in_stage) const {
    return find_row(*this,
                    [&](auto& in_row) { return in_row.is_valid() && in_row.is_exist_stage(in_stage); });
}

}  // namespace ns_unit::monster
