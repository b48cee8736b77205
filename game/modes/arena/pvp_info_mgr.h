#pragma once

#include "game/backpack/model/shop/shop_run_store.h"
#include "game/save/saved.h"

namespace ns_pvp {

// The state of the player's arena run. The shop's share is saved; round and hearts come from the server.
class pvp_info_mgr : public ns_save_data::saved_mgr<pvp_info_mgr>, public ns_shop_equipment::shop_run_store {
  public:
    struct saved_data {
        ns_shop_equipment::shop_run_data shop;
        int shop_show_count = 0;

        void fields(archive& a);
    };

    void init() override;
    const saved_data& make_save_data() const { return data_; }
    bool load_from_save_data(saved_data in_data);

    int round() const { return round_; }  // 0 without a run
    void set_round(int in_round) { round_ = in_round; }
    int heart() const { return heart_; }
    void set_heart(int in_heart) { heart_ = in_heart; }
    bool is_over() const;     // all rounds are won or no heart is left
    bool is_playing() const;  // a round is due, and the season and the player's league are known
    int shop_show_count() const { return data_.shop_show_count; }  // in this run
    void set_shop_show_count(int in_count);
    void save_shop() override { save(); }

  private:
    const ns_shop_equipment::shop_run_data& shop_data() const override { return data_.shop; }

    saved_data data_;
    int round_ = 0, heart_ = 0;
};

}  // namespace ns_pvp
