#include "game/modes/maze_events/destiny/destiny_data.h"
#include "game/modes/maze_events/event_helpers.h"
#include "tests/given/given.h"

namespace {

template <class Cell>
Cell* find_cell_of_floor(ns_maze::maze_enum::maze_obj_type in_type) {
    auto* maze = ns_stage::stage_info_mgr::instance().maze_info();
    return maze ? dynamic_cast<Cell*>(maze->get_item(in_type)) : nullptr;
}

std::vector<int> read_ids(given_words& in_words) {
    std::vector<int> ids;
    for (int i = 0; i < in_words.count(); ++i) ids.push_back(in_words.integer(i));
    return ids;
}

}  // namespace

// relics ID...: the run holds exactly these relics
GIVEN(relics) {
    auto& run = ns_stage::stage_info_mgr::instance();
    while (run.remove_item_adventure_item(0)) {
    }
    return std::ranges::all_of(read_ids(in_words), [&](int id) { return run.add_item_adventure_item(id); });
}

// shrine_gifts ID...: the run has taken these as well
GIVEN(shrine_gifts) {
    auto& run = ns_stage::stage_info_mgr::instance();
    return std::ranges::all_of(read_ids(in_words), [&](int id) { return run.add_item_shrine(id); });
}

// trapped ID: the party has stepped on this trap
GIVEN(trapped) { return ns_stage::stage_info_mgr::instance().add_item_trap(in_words.integer(0)); }

// shrine_offers ID ID ID: what the floor's shrine offers
GIVEN(shrine_offers) {
    auto* cell = find_cell_of_floor<ns_maze::maze_obj_info_shrine>(ns_maze::maze_enum::maze_obj_type::SHRINE);
    if (!cell) return false;
    cell->obj_id_list = read_ids(in_words);
    return ns_stage::stage_info_mgr::instance().save();
}

// merchant_offers RELIC RELIC SPECIAL: what the floor's merchant sells; the special is 0 (revival) or 1
// (food)
GIVEN(merchant_offers) {
    auto* cell =
        find_cell_of_floor<ns_maze::maze_obj_info_merchant>(ns_maze::maze_enum::maze_obj_type::MERCHANT);
    if (!cell) return false;
    cell->adventure_item_id = in_words.integer(0);
    cell->adventure_item_id_2 = in_words.integer(1);
    cell->special_item_index = in_words.integer(2);
    return ns_stage::stage_info_mgr::instance().save();
}

// relic_offers ID...: the mimic or exit on which the party stands is beaten and offers these
GIVEN(relic_offers) {
    auto& run = ns_stage::stage_info_mgr::instance();
    auto* cell = dynamic_cast<ns_maze::maze_obj_info_relic_source*>(run.current_pos_maze_obj());
    if (!cell) return false;
    cell->adventure_item_select_id_list = read_ids(in_words);
    cell->did_take_adventure_item = false;
    ns_maze_obj::clear_cell(*cell);
    return true;
}

// fate success|failure: every destiny card comes out that way, until the tables are loaded again
GIVEN(fate) {
    const bool is_success = in_words.is_first_of(0, "success", "failure");
    for (const auto* row : ns_maze_obj::destiny::local_data::instance().rows())
        const_cast<ns_maze_obj::destiny::destiny_data*>(row)->prob = is_success ? 1 : 0;
    return true;
}
