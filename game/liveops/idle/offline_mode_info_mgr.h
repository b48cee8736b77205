#pragma once
#include "game/core/containers/data_struct.h"
#include "game/save/saved.h"

namespace ns_offline_mode {

// What carries over to the next idle claim: the unpaid fraction of each goods, and minutes earned by an ad.
class offline_mode_info_mgr : public ns_save_data::saved_mgr<offline_mode_info_mgr> {
  public:
    struct carry_data {
        int goods_index = -1;
        double carry = 0;
        void fields(archive& a);
    };
    struct saved_data {
        std::vector<carry_data> carry_list;
        int pending_bonus_minute = 0;
        int64_t paid_until = 0;
        void fields(archive& a);
    };
    void init() override {
        carry_ = {};
        pending_bonus_minute_ = 0;
        paid_until_ = 0;
    }
    saved_data make_save_data() const;
    bool load_from_save_data(saved_data in_data);

    double get_carry(int in_goods_index) const { return carry_.get_item(in_goods_index); }
    void set_carry(int in_goods_index, double in_carry);  // below 1; does not save

    static constexpr int BONUS_MINUTE_MAX = 24 * 60;  // an edited file could hold any number
    int pending_bonus_minute() const { return pending_bonus_minute_; }
    void set_pending_bonus_minute(int in_minute);  // saves

    // The server's time of the last claim. The server learns of a claim only after it was paid, and never if
    // the game is killed or disconnected in between.
    int64_t paid_until() const { return paid_until_; }
    void set_paid_until(int64_t in_server_time) { paid_until_ = in_server_time; }  // does not save

  private:
    data_struct<int, double> carry_;
    int pending_bonus_minute_ = 0;
    int64_t paid_until_ = 0;
};

}  // namespace ns_offline_mode
