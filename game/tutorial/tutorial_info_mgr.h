#pragma once
#include "game/core/containers/data_struct.h"
#include "game/save/saved.h"
#include "game/tutorial/tutorial_enum.h"

namespace ns_tutorial {

// The tutorials that the player has finished, in the order of finishing: the record "save_tutorial".
class tutorial_info_mgr : public ns_save_data::saved_mgr<tutorial_info_mgr> {
  public:
    using index = tutorial_enum::index;

    struct saved_data {
        data_struct<index, bool> items;
        void fields(archive& a);
    };
    void init() override { data_ = {}; }
    const saved_data& make_save_data() const { return data_; }
    bool load_from_save_data(saved_data in_data);

    bool is_exist(index in_index) const;  // a store-review version counts every tutorial as done
    bool push_data(index in_index, bool in_need_save);    // false when it was done already
    bool remove_data(index in_index, bool in_need_save);  // false when it was not done
    const std::vector<index>& index_list() const { return data_.items.index_list(); }
    int count() const { return data_.items.count(); }

  private:
    saved_data data_;
};

}  // namespace ns_tutorial
