#pragma once
#include <vector>

#include "engine/base/event.h"
#include "game/core/manager.h"
#include "game/economy/gacha/pick_enum.h"

namespace ns_pick {

// A banner that features one soldier. Its seconds count from when the server's response arrived.
struct pickup_soldier_data {
    int soldier_index = -1;
    bool is_enable = true;
    int remain_sec_start = -1;
    int remain_sec_end = -1;
    pick_enum::index pick_index = pick_enum::index::NONE;  // given once it has started

    bool is_start() const { return remain_sec_start < 1; }
    bool is_end() const { return remain_sec_end < 1; }
    bool is_ing() const { return is_enable && is_start() && !is_end(); }
};

// A banner's time span, in seconds since 1970.
struct pickup_period {
    int soldier_index = -1;
    bool is_ing = false;
    int64_t start_time = 0, end_time = 0;
};

// The banners that the server has announced. A scene change clears them, and the lobby asks again; so does
// the start or the end of a banner.
class pickup_soldier_mgr : public manager<pickup_soldier_mgr> {
  public:
    using index = pick_enum::index;

    folded_event<> event_refresh;
    folded_event<index> event_pick_count_refresh;

    void set_config(const std::vector<pickup_soldier_data>& in_banners);  // assigns the pages
    void reset();
    bool did_receive_config() const { return did_receive_config_; }

    const std::vector<pickup_soldier_data>& items() const { return items_; }
    const pickup_soldier_data* get_item(int in_soldier_index) const;  // null for none
    const pickup_soldier_data* get_item(index in_page) const;
    int get_soldier_index(index in_page) const;  // -1 for none
    index pick_index_ing_first() const;
    bool is_pickup_ing(auto in_soldier_or_page) const {
        const auto* banner = get_item(in_soldier_or_page);
        return banner && banner->is_ing();
    }
    bool is_pickup_end(auto in_soldier_or_page) const {
        const auto* banner = get_item(in_soldier_or_page);
        return banner && banner->is_end();
    }

    // Seconds since 1970; -1 for a soldier without a banner.
    int64_t get_start_time(int in_soldier_index) const;
    int64_t get_end_time(int in_soldier_index) const;
    int get_cooltime_remain_sec_end(index in_page) const;  // -1 unless its banner runs
    std::vector<pickup_period> make_period_list() const;
    static int64_t now_sec();  // the server's clock if it is known

  private:
    routine refresh_after(int in_seconds);

    std::vector<pickup_soldier_data> items_;
    bool did_receive_config_ = false;
    int64_t config_received_time_ = 0;
};

}  // namespace ns_pick
