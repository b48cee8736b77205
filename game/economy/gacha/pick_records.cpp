/*
 * Names the stored fields of the draw records, and converts a paid draw to a flat journal and
 * back. pick_pending_data::make splits the results into three parallel lists of numbers, and
 * make_draw joins them again by position. The quoted keys belong to the stored form: they differ
 * from the member names in places, and changing one would lose touch with data saved under the old
 * key.
 */
#include "game/economy/gacha/pick_records.h"

#include "engine/base/archive.h"

namespace ns_pick {

void pick_info::fields(archive& a) {
    a("main_type_", main_type);
    a("pick_count_", pick_count);
    a("pick_count_after_max_", pick_count_after_max);
    a("pick_count_total_", pick_count_total);
    a("ad_count_", ad_count);
    a("take_lv_list_", take_lv_list);
}

void pickup_soldier_info::fields(archive& a) {
    a("soldier_index_", soldier_index);
    a("pick_count_", pick_count);
    a("ad_count_", ad_count);
}

void pickup_booking::fields(archive& a) {
    a("soldier_index", soldier_index);
    a("end_time", end_time);
    a("count", count);
}

// pick_count is taken from the rolled results, not from the request. The pickup booking is not
// filled in here.
pick_pending_data pick_pending_data::make(const pick_draw& in_draw) {
    pick_pending_data journal;
    journal.pick_index = in_draw.request.page;
    journal.count_type = in_draw.request.count_type;
    journal.pick_count = in_draw.results.count();
    journal.is_again = in_draw.request.is_again;
    journal.is_goods_key = in_draw.request.is_goods_key;
    for (const auto& result : in_draw.results.items()) {
        journal.reward_type_list.push_back(static_cast<int>(result.type()));
        journal.reward_index_list.push_back(result.index());
        journal.reward_value_list.push_back(result.value_int());
    }
    return journal;
}

// The three lists must have equal lengths because make_draw reads them all with one position.
// Three types with only two values, for example, make the journal invalid.
bool pick_pending_data::is_valid() const {
    const size_t size = reward_type_list.size();
    return pick_index != pick_enum::index::NONE && count_type != pick_enum::count_type::NONE &&
           pick_count > 0 && size > 0 && reward_index_list.size() == size && reward_value_list.size() == size;
}

// The stored count goes into the request's count field. An invalid journal returns before the
// loop, with the request filled in but no results.
pick_draw pick_pending_data::make_draw() const {
    pick_draw draw{{pick_index, count_type, pick_count, is_again, is_goods_key}, {}};
    if (!is_valid()) return draw;
    for (size_t i = 0; i < reward_type_list.size(); ++i) {
        draw.results.add_item({static_cast<ns_reward::reward_enum::type>(reward_type_list[i]),
                               reward_index_list[i], reward_value_list[i]});
    }
    return draw;
}

void pick_pending_data::fields(archive& a) {
    a("pick_index", pick_index);
    a("count_type", count_type);
    a("pick_count", pick_count);
    a("is_again", is_again);
    a("is_goods_key", is_goods_key);
    a("reward_type_list", reward_type_list);
    a("reward_index_list", reward_index_list);
    a("reward_value_list", reward_value_list);
    // The value passes through a local, so no member ever holds it; is_valid judges by the fields
    // themselves.
    bool written_validity = is_valid();  // for readers of the server's copy
    a("is_valid", written_validity);
    a("pickup", pickup);
}

}  // namespace ns_pick
