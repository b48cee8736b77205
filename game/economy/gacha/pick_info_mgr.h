#pragma once
#include "game/core/containers/data_struct.h"
#include "game/economy/gacha/pick_records.h"
#include "game/save/saved.h"

namespace ns_pick {

// The player's draw counts, today's ad draws, the journal of an unfinished draw, and the banner that the
// pickup mileage belongs to. Changes save, and return false when they were refused.
class pick_info_mgr : public ns_save_data::saved_mgr<pick_info_mgr> {
  public:
    using index = pick_enum::index;
    using main_type = pick_enum::main_type;

    struct saved_data {
        data_struct<main_type, pick_info> items;
        data_struct<int, pickup_soldier_info> items_pickup_soldier;
        std::optional<pick_pending_data> pick_pending;
        int mileage_pickup_soldier_index = -1;
        int64_t mileage_pickup_end_time = 0;
        std::vector<pickup_booking> pickup_unbooked;  // granted while the banners were unknown
        void fields(archive& a);
    };
    void init() override { data_ = {}; }
    const saved_data& make_save_data() const { return data_; }
    bool load_from_save_data(saved_data in_data);

    // ---- by main type
    int get_pick_count(main_type in_type) const { return get_item(in_type).pick_count; }
    int get_pick_count_total(main_type in_type) const { return get_item(in_type).pick_count_total; }
    int get_ad_count(main_type in_type) const { return get_item(in_type).ad_count; }
    bool add_pick_count(main_type in_type, int in_value);  // and the total
    bool add_pick_count_total(main_type in_type, int in_value);
    bool sub_pick_count(main_type in_type, int in_value);
    bool set_pick_count(main_type in_type, int in_value);

    // ---- by banner. The counts belong to the soldier who is featured on the page.
    int get_pick_count_pickup_soldier(index in_page) const;
    int get_ad_count_pickup_soldier(index in_page) const;  // 999 for a page without a banner
    bool add_pick_count_pickup_soldier(index in_page, int in_value);
    bool add_pick_count_pickup_soldier(int in_soldier_index, int in_value);
    bool sub_pick_count_pickup_soldier(index in_page, int in_value);
    const std::vector<int>& index_list_pickup_soldier() const {
        return data_.items_pickup_soldier.index_list();
    }
    void remove_item_pickup_soldier(std::vector<int> in_soldier_indices);

    // ---- ad draws
    bool add_ad_count(index in_page, int in_value);
    void reset_ad_count_daily();

    // ---- the journal; written at once
    bool has_pick_pending() const { return data_.pick_pending && data_.pick_pending->is_valid(); }
    const std::optional<pick_pending_data>& get_pick_pending() const { return data_.pick_pending; }
    bool set_pick_pending(pick_pending_data in_journal);
    void clear_pick_pending();

    // ---- pickup mileage
    int mileage_pickup_soldier_index() const { return data_.mileage_pickup_soldier_index; }
    int64_t mileage_pickup_end_time() const { return data_.mileage_pickup_end_time; }
    void set_mileage_pickup_owner(int in_soldier_index, int64_t in_end_time);
    void reset_mileage_pickup_owner() { set_mileage_pickup_owner(-1, 0); }
    void add_pickup_unbooked(const pickup_booking& in_booking);
    std::vector<pickup_booking> take_pickup_unbooked();

  private:
    const pick_info& get_item(main_type in_type) const;  // all zero when there is none
    pick_info* add_item(main_type in_type);
    pickup_soldier_info* add_item_pickup_soldier(int in_soldier_index);
    bool change_pick_count_pickup_soldier(int in_soldier_index, int in_change);
    void save_and_upload();

    saved_data data_;
};

}  // namespace ns_pick
