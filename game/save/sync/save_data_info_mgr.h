#pragma once
#include "game/save/saved.h"

namespace ns_save_data {

// Whether the local files are intact. After a damaged file it stays false until all have been rewritten, and
// meanwhile nothing is uploaded.
class save_data_info_mgr : public saved_mgr<save_data_info_mgr> {
  public:
    struct saved_data {
        bool did_save_properly = true;
        bool did_save_properly_for_pick = true;
        void fields(archive& a);
    };
    void init() override { data_ = {}; }
    const saved_data& make_save_data() const { return data_; }
    bool load_from_save_data(const saved_data& in_data) { return data_ = in_data, true; }

    bool did_save_properly() const { return data_.did_save_properly; }
    void set_did_save_properly(bool in_did);
    bool did_save_properly_for_pick() const;

  private:
    saved_data data_;
};

}  // namespace ns_save_data
