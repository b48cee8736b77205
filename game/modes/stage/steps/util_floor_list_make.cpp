/*
 * Chooses at random the floors of a stage that get a merchant, a fate or a blessing event. The
 * stage's length selects its bands, and each band offers a pool of candidate floors from which the
 * unlocked kinds draw in turn.
 */
#include "game/modes/stage/steps/util_floor_list_make.h"

#include "game/core/numbers/random.h"
#include "game/modes/stage/stage_local_data.h"
#include "game/modes/stage/stage_mgr.h"

namespace ns_stage::util_floor_list_make {

namespace {

constexpr int COUNT_MERCHANT_PER_BAND = 1;

// For a stage length without bands in the table: merchants only.
constexpr int FLOOR_MERCHANT_FALLBACK_MIN_1 = 4, FLOOR_MERCHANT_FALLBACK_MAX_1 = 6;
constexpr int FLOOR_MERCHANT_FALLBACK_MIN_2 = 7, FLOOR_MERCHANT_FALLBACK_MAX_2 = 9;

std::vector<stage_data_event_room> find_bands(int in_floor_total) {
    auto bands = local_data_event_room::instance().make_band_list(in_floor_total);
    if (!bands.empty()) return bands;
    // The values are the stage length, the band, and its lowest and highest floor.
    return {{in_floor_total, 1, FLOOR_MERCHANT_FALLBACK_MIN_1, FLOOR_MERCHANT_FALLBACK_MAX_1},
            {in_floor_total, 2, FLOOR_MERCHANT_FALLBACK_MIN_2, FLOOR_MERCHANT_FALLBACK_MAX_2}};
}

// Moves up to in_count random floors from the pool to the list.
void pick_floor_list(std::vector<int>& inout_pool, int in_count, std::vector<int>& inout_list) {
    // An emptied pool ends the loop early: asking for 3 floors from a pool of 2 yields 2.
    for (int i = 0; i < in_count && !inout_pool.empty(); ++i) {
        // The upper bound is the pool's size, so the pick relies on random_value leaving that
        // bound out. The floor is copied before erase invalidates the iterator.
        const auto picked = inout_pool.begin() + random_value(0, static_cast<int>(inout_pool.size()));
        inout_list.push_back(*picked);
        inout_pool.erase(picked);
    }
    // Sorts the whole list, including floors added for earlier bands.
    std::ranges::sort(inout_list);
}

}  // namespace

floor_list_set do_make(int in_stage) {
    const auto& stages = stage_mgr::instance();
    const bool has_blessings = stages.is_maze_obj_enable_blessing(in_stage);
    const bool has_destiny = stages.is_maze_obj_enable_fate(in_stage);
    const bool has_merchant = stages.is_maze_obj_enable_merchant(in_stage);

    floor_list_set lists;
    for (const stage_data_event_room& band : find_bands(stages.find_floor_boss(in_stage))) {
        // The three kinds share this pool, so within a band no candidate is drawn twice. The order
        // sets the priority: with candidates 4, 5 and 6, one merchant and two fates leave nothing
        // for blessings.
        std::vector<int> pool = band.make_floor_candidate_list();
        if (has_merchant) pick_floor_list(pool, COUNT_MERCHANT_PER_BAND, lists.list_merchant);
        if (has_destiny) pick_floor_list(pool, band.fate_count, lists.list_destiny);
        if (has_blessings) pick_floor_list(pool, band.bless_count, lists.list_blessing);
    }
    return lists;
}

}  // namespace ns_stage::util_floor_list_make
