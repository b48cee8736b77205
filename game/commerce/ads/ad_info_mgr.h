#pragma once
#include "game/commerce/ad_enum.h"
#include "game/core/containers/data_struct.h"
#include "game/save/saved.h"

namespace ns_ad {

// Today's record of one placement.
struct ad_info {
    ad_enum::index index = ad_enum::index::NONE;
    int watch_count = 0;
    int64_t cooltime_end_sec = 0;  // server time
    void fields(archive& a);
};

// What the player has watched, today and ever, and the stamps that it earned.
class ad_info_mgr : public ns_save_data::saved_mgr<ad_info_mgr> {
  public:
    using index = ad_enum::index;

    struct saved_data {
        data_struct<index, ad_info> items;
        int stamp_count = 0;
        int stamp_count_daily = 0;
        int ad_watch_count = 0;
        void fields(archive& a);
    };

    void init() override { data_ = {}; }
    const saved_data& make_save_data() const { return data_; }
    bool load_from_save_data(saved_data in_data);

    // ---- placements. One without a table row reads as -1 and can never be watched.
    const std::vector<index>& index_list() const { return data_.items.index_list(); }
    int get_watch_count(index in_index) const;
    int64_t get_cooltime_end_sec(index in_index) const;
    bool is_watch_count_ok(index in_index) const;
    // Watches are left, and the cooltime is over. False offline and while the server time is unknown;
    // ad_mgr::event_refresh tells when that changes.
    bool is_watch_enable(index in_index) const;
    bool watch_complete(index in_index);  // counts a granted watch and adds its stamp
    bool set_cooltime(index in_index);    // false while the server time is unknown
    int ad_watch_count() const { return data_.ad_watch_count; }
    void set_ad_watch_count(int in_count);

    // ---- stamps. The setters refuse a value above the limit.
    int stamp_count() const { return data_.stamp_count; }
    bool set_stamp_count(int in_count);
    int stamp_count_daily() const { return data_.stamp_count_daily; }
    bool set_stamp_count_daily(int in_count);

    // ---- the daily reset
    void reset_items();
    void reset_stamp_daily() { set_stamp_count_daily(0); }

  private:
    ad_info* add_item(index in_index);
    bool is_cooltime_ok(index in_index) const;
    void add_stamp();

    saved_data data_;
};

}  // namespace ns_ad
