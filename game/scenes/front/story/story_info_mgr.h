#pragma once
#include "game/core/containers/data_struct.h"
#include "game/save/saved.h"
#include "game/scenes/front/story/story_enum.h"

namespace ns_story {

// The picture stories that the player has seen: the record "story".
class story_info_mgr : public ns_save_data::saved_mgr<story_info_mgr> {
  public:
    struct saved_data {
        data_struct<story_enum::index, bool> items;
        void fields(archive& a);
    };
    void init() override { data_ = {}; }
    const saved_data& make_save_data() const { return data_; }
    bool load_from_save_data(saved_data in_data);

    bool is_exist(story_enum::index in_index) const { return data_.items.get_item(in_index); }
    bool push_data(story_enum::index in_index, bool in_need_save);  // false when it was seen already

  private:
    saved_data data_;
};

}  // namespace ns_story
