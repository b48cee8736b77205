#pragma once
#include "game/commerce/shop_enum.h"
#include "game/core/containers/data_struct.h"
#include "game/save/saved.h"

namespace ns_shop {

struct shop_info {
    shop_enum::category category = shop_enum::category::NONE;
    int index = -1;
    int buy_count = 0;  // since the row's last reset
    void fields(archive& a);
};

// How many units of each row of one shop the player has bought.
class shop_info_mgr_abstract : public ns_save_data::saved<shop_info_mgr_abstract> {
  public:
    struct saved_data {
        data_struct<int, shop_info> items;
        int record_count = 0;  // units ever bought
        int period = 0;        // the arena shop's season
        void fields(archive& a);
    };

    void init() override;
    const saved_data& make_save_data() const { return data_; }
    bool load_from_save_data(saved_data in_data);
    virtual shop_enum::category category() const = 0;

    int get_buy_count(int in_index) const;
    bool add_buy_count(int in_index, int in_count);
    // Forgets the rows of that reset type; true if there was one. A row that has left the table stays.
    bool reset_items(shop_enum::reset_type in_reset_type);
    int record_count() const { return data_.record_count; }
    int period() const { return data_.period; }
    void set_period(int in_period);

    // From the server's configuration, and not saved; -1 for none.
    int show_type() const { return show_type_; }
    void set_show_type(int in_type) { show_type_ = in_type; }

  private:
    saved_data data_;
    int show_type_ = -1;
};

template <shop_enum::category CATEGORY>
class shop_info_mgr : public ns_save_data::team_store<shop_info_mgr<CATEGORY>, shop_info_mgr_abstract> {
  public:
    shop_enum::category category() const override { return CATEGORY; }
};

}  // namespace ns_shop
