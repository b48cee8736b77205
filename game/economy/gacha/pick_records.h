#pragma once
#include <optional>
#include <vector>

#include "game/economy/gacha/pick_request.h"

class archive;

// The records inside the save "pick".
namespace ns_pick {

struct pick_info {
    pick_enum::main_type main_type = pick_enum::main_type::NONE;
    int pick_count = 0;  // lowered by draw-count rewards
    int pick_count_total = 0;
    int ad_count = 0;  // today
    // Draw levels are switched off; these two only keep the stored form.
    int pick_count_after_max = 0;
    std::vector<int> take_lv_list;

    void fields(archive& a);
};

struct pickup_soldier_info {
    int soldier_index = -1;
    int pick_count = 0;
    int ad_count = 0;

    void fields(archive& a);
};

// Draws on a banner, which is named by its soldier because its page can change.
struct pickup_booking {
    int soldier_index = -1;
    int64_t end_time = -1;  // seconds since 1970
    int count = 0;

    void fields(archive& a);
};

// The journal of a draw that is paid and not yet granted.
struct pick_pending_data {
    pick_enum::index pick_index = pick_enum::index::NONE;
    pick_enum::count_type count_type = pick_enum::count_type::NONE;
    int pick_count = -1;
    bool is_again = false;
    bool is_goods_key = false;
    std::vector<int> reward_type_list, reward_index_list, reward_value_list;  // one position per result
    std::optional<pickup_booking> pickup;

    static pick_pending_data make(const pick_draw& in_draw);
    bool is_valid() const;
    pick_draw make_draw() const;  // invalid when an entry makes no reward
    void fields(archive& a);
};

}  // namespace ns_pick
