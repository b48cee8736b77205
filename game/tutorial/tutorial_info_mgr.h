#pragma once
#include "game/core/containers/data_struct.h"
#include "game/save/saved.h"
#include "game/tutorial/tutorial_enum.h"

namespace ns_tutorial {

// The saved record "tutorial": the sequences that the player has finished, in that order.
class tutorial_info_mgr : public ns_save_data::saved_mgr<tutorial_info_mgr> {
  public:
    using index = tutorial_enum::index;

    struct saved_data {
        data_struct<int, bool> items;  // by tutorial index
        void fields(archive& a);
    };
    void init() override { data_ = {}; }
    const saved_data& make_save_data() const { return data_; }
    bool load_from_save_data(saved_data in_data);

    bool push_data(index in_index, bool in_need_save = true);  // false for NONE and for a finished one
    bool remove_data(index in_index, bool in_need_save = true);
    bool is_exist(index in_index) const;  // in store review mode every sequence counts as finished
    const std::vector<int>& index_list() const { return data_.items.index_list(); }
    int count() const { return data_.items.count(); }

  private:
    saved_data data_;
};

}  // namespace ns_tutorial
