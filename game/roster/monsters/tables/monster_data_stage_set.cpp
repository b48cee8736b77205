/*
 * Builds the fixed monster groups of themed stages and picks one by slot or by floor. The
 * constructor looks the monsters up in the monster table, so its rows have to be available first.
 * Floors count through the valid sets of a stage in slot order, so a floor is a position in that
 * list and not a slot number.
 */
#include "game/roster/monsters/tables/monster_data_stage_set.h"

#include <algorithm>

#include "engine/base/format_text.h"
#include "game/roster/monsters/tables/monster_data.h"
#include "game/roster/monsters/tables/table_words.h"
#include "game/save/tables/table_rows.h"

REGISTER_TABLE(ns_unit::monster::local_data_stage_set);

namespace ns_unit::monster {

void json_data_stage_set::fields(archive& a) {
    // Takes the values of two columns that the record has no member for.
    int unused = 0;
    a("stage", stage);
    a("chapter", unused);
    a("slot", slot);
    a("set_id", set_id);
    a("count", count);
    for (int place = 1; int& index : monsters) a(format_text("monster_{0}", place++), index);
    a("tier", tier);
    a("recommend", unused);
    table_words::designer_note(a, "note");
}

monster_data_stage_set::monster_data_stage_set(const json_data_stage_set& in_row)
    : stage(in_row.stage),
      slot(in_row.slot),
      set_id(table_words::normalize_id(in_row.set_id)),
      count(in_row.count),
      tier(in_row.tier) {
    // Needs an entry for each place in the monsters array, whose size bounds the loop below.
    constexpr int ROW_BY_PLACE[] = {monster_enum::ROW_1, monster_enum::ROW_1, monster_enum::ROW_2};
    for (size_t place = 0; place < in_row.monsters.size(); ++place) {
        // The index stored is that of the row found, which is the fallback's when the named
        // monster is not valid. A place without a usable monster is left out, and the others keep
        // their rows, because the row follows from the place and not from the position in
        // item_list.
        if (auto* row = local_data::instance().get_data_valid(in_row.monsters[place], true))
            item_list.push_back({row->index, ROW_BY_PLACE[place]});
    }
}

std::vector<const monster_data_stage_set*> local_data_stage_set::get_list_using_stage(int in_stage) const {
    auto sets = find_rows(*this, [&](auto& in_row) { return in_row.is_valid() && in_row.stage == in_stage; });
    std::ranges::sort(sets, {}, &monster_data_stage_set::slot);
    return sets;
}

const monster_data_stage_set* local_data_stage_set::get_data(int in_stage, int in_slot) const {
    return find_row(*this, [&](auto& in_row) {
        return in_row.is_valid() && in_row.stage == in_stage && in_row.slot == in_slot;
    });
}

const monster_data_stage_set* local_data_stage_set::get_data_using_floor(int in_stage, int in_floor) const {
    const auto sets = get_list_using_stage(in_stage);
    if (in_floor <= 0 || sets.empty()) return nullptr;
    // With slots 1, 2 and 5, floor 3 gives slot 5, and so does floor 9. The return above is needed
    // first: an empty list would make the index wrap around, and a negative floor would become a
    // huge size_t.
    return sets[std::min<size_t>(in_floor, sets.size()) - 1];
}

}  // namespace ns_unit::monster
