#pragma once
#include "game/commerce/offers/iap_condition_enum.h"
#include "game/core/containers/data_struct.h"
#include "game/save/saved.h"

namespace ns_iap_condition {

// Names one offer: its family and its milestone row.
struct offer_key {
    iap_condition_enum::condition_type condition_type = iap_condition_enum::condition_type::NONE;
    int index = -1;
    bool operator==(const offer_key&) const = default;
};

// An offer that has opened. It stays in the record for good, so that its milestone opens only once.
struct iap_condition_info_detail {
    offer_key key;
    int order = -1;                 // 1 for the first of its family
    int64_t cooltime_end_sec = -1;  // server time; -1 once it is taken

    bool did_expire() const;
    void fields(archive& a);
};

struct iap_condition_info {
    iap_condition_enum::condition_type condition_type = iap_condition_enum::condition_type::NONE;
    data_struct<int, iap_condition_info_detail> items;
    void fields(archive& a);
};

// The milestone offers that have opened for the player.
class iap_condition_info_mgr : public ns_save_data::saved_mgr<iap_condition_info_mgr> {
  public:
    struct saved_data {
        iap_condition_enum::story_type story_type_current = iap_condition_enum::story_type::TYPE_1;
        data_struct<iap_condition_enum::condition_type, iap_condition_info> items;
        void fields(archive& a);
    };

    void init() override { data_ = {}; }
    const saved_data& make_save_data() const { return data_; }
    bool load_from_save_data(saved_data in_data);

    iap_condition_enum::story_type story_type_current() const { return data_.story_type_current; }
    const iap_condition_info_detail* get_item(offer_key in_key) const;  // null for none
    std::vector<const iap_condition_info_detail*> items() const;        // by family, in opening order
    bool add_item(offer_key in_key, int64_t in_end_sec);                // false if it has opened before
    void set_expire(offer_key in_key);

  private:
    saved_data data_;
};

}  // namespace ns_iap_condition
