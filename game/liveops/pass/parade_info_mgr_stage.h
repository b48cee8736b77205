#pragma once
#include "game/core/containers/data_struct.h"
#include "game/save/saved.h"

namespace ns_parade {

struct parade_info {
    int index = -1;
    bool did_receive = false;
    void fields(archive& a);
};

// Which rows of the stage pass the player has claimed.
class parade_info_mgr_stage : public ns_save_data::saved_mgr<parade_info_mgr_stage> {
  public:
    struct saved_data {
        data_struct<int, parade_info> items;
        int record_count = 0;  // records ever made
        void fields(archive& a);
    };
    void init() override { data_ = {}; }
    const saved_data& make_save_data() const { return data_; }
    bool load_from_save_data(saved_data in_data);

    bool did_receive_reward(int in_index) const;
    bool is_lock(int in_index) const;  // an earlier row is unclaimed
    void set_receive(int in_index);

  private:
    saved_data data_;
};

}  // namespace ns_parade
